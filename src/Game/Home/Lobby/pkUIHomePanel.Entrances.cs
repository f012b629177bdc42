/*
 * Builds the home screen's entrances and decides when they show. The dock and row methods collect
 * what the small builders make, and the builders keep in fields the nodes that are needed later.
 * Leading gives an entrance its panel name and often a condition; RefreshEntrances tests these
 * again and sets two of the red dots. The wheel is tested each frame in OnLateUpdate instead. The
 * rows have to be built before either method runs, since both use the captured nodes.
 */
using Veltrane.Game.Activities.Offers;
using Veltrane.Game.Activities.Wheels;
using Veltrane.Game.Map;
using Veltrane.Game.Progression.Achievements;
using Veltrane.Game.Progression.Collections;
using Veltrane.Game.Progression.DailyTasks;
using Veltrane.Game.Progression.Pass;
using Veltrane.Game.Shop;
using Veltrane.Game.Social;

namespace Veltrane.Game.Home;

// Where each entrance stands and when it shows. Hidden ones leave no gap.
public sealed partial class pkUIHomePanel
{
    /// <summary>
    /// An entry in DayOpen: while it is missing the video's red dot shows, and a tap adds it.
    /// </summary>
    private const int VideoOpenedToday = 4;

    /// <summary>
    /// Filled by the Into calls of the builders below, so each is null until its builder has run.
    /// </summary>
    private Node VipBtn = null!,
        m_BtnPassCheck = null!,
        m_BtnDailyTask = null!,
        m_UITaskChallengEntrance = null!,
        _btnFriend = null!,
        _btnMailBox = null!,
        _btnMailBoxRed = null!,
        Btn599 = null!,
        wheelEntrance = null!,
        motivationalVideoRedTip = null!,
        freeCoinsRedTip = null!,
        FacebookBtn = null!,
        FacebookFanspageReward = null!,
        GoogleBtn = null!,
        iOSBtn = null!;

    private SubscriptionBtn subscription = null!;

    public MasterCollectionBtn masterCollectionBtn { get; private set; } = null!;

    public void MotivationalVideoEntrance()
    {
        var user = UserDataEntity.Current;
        motivationalVideoRedTip.Active = false;
        // A union, not an append, keeps the entry single: [1] becomes [1, 4], and a second tap
        // leaves [1, 4].
        user.DayOpen = [.. user.DayOpen.Union([VideoOpenedToday])];
        OpenPanelMangr.OpenUIMotivationalVideo();
    }

    /// <summary>Goes through the stop, which opens the wheel and shows itself finished afterwards.</summary>
    public static void TurntableEntrance() =>
        EventListenerManager.Trigger(EGameEvet.OpenItemPanel, MapLevelController.Instance.showInfo);

    public static void OpenCardPanel() => OpenPanelMangr.OpenUIWindow("OpenCardRewardPanel");

    public static void Open299tPanel() => OpenPanelMangr.OpenUIWindow("UITurntable299Panel");

    public static void Open599tPanel() => OpenPanelMangr.OpenUIWindow("UITurntable599Panel");

    // The wheel belongs to the stop on which the marker stands, and nothing announces the marker's moves.
    protected override void OnLateUpdate() =>
        wheelEntrance.Active =
            MapLevelController.Instance.showInfo is { posType: MapPositionType.MiniGame } stop
            && !MapLevelController.IsStopDone(stop);

    private static bool IsOpen(FunctionOpenID function) => FunctionOpenManager.Instance.GetIsOpenFunction(function);

    private void RefreshEntrances()
    {
        // Hidden entrances have to be found too, because Leading starts them hidden and their own
        // Refresh is what shows them.
        Node.GetAllInChildren<HomeEntrance>(includeInactive: true).ForEach(entrance => entrance.Refresh());
        motivationalVideoRedTip.Active = !UserDataEntity.Current.DayOpen.Contains(VideoOpenedToday);
        freeCoinsRedTip.Active = PlayerCoinGetRvRewardManager.CheckFreeCoinState();
    }

    /// <summary>Above the limited-time offers.</summary>
    private Node[] LeftDock() => [StarChest(), FreeCoins()];

    /// <summary>Below the limited-time offers, in their column.</summary>
    private static Node[] StandingOffers() =>
        [
            pkUIBtnActivity.Build(
                EActivityType.kFirstPurchasePack,
                nameof(FirstPurchasePackPanel),
                FirstPurchasePackPanel.Picture
            ),
            pkUIBtnActivity.Build(EActivityType.kFirstRecharge, nameof(FirstRechargePanel), FirstRechargePanel.Picture),
            pkUIBtnActivity.Build(EActivityType.kBuyCoin, nameof(pkUIGoldAddPanel), pkUIGoldAddPanel.Picture),
        ];

    /// <summary>Above the activities, and growing leftwards along the top: room for four.</summary>
    private Node[] RightDock() => [SubscriptionBtn.Build().Into(out subscription), PaidWheel(), Vip()];

    /// <summary>Room for seven. Left of the play button, the timed coins have a place of their own.</summary>
    private Node[] BottomRow() =>
        [Shop(), Video(), DailyTasks(), SeasonPass(), MasterCollection(), Achievements(), Wheel()];

    private Node[] TopRow() => [.. SignInButtons(), FanPage(), Friends(), MailBox()];

    /// <summary>
    /// Leading joins two tests: the template named here must exist and the function must be open,
    /// or the chest stays hidden.
    /// </summary>
    private static Node StarChest() =>
        pkUIBtnHomeBox.Build().Leading(nameof(pkUINewStarBoxPanel), () => IsOpen(FunctionOpenID.StarBox));

    private Node TaskChallenge() =>
        UITaskChallengEntrance
            .Build()
            .Leading("UITaskChallengeMap", () => IsOpen(FunctionOpenID.TaskChalleng))
            .Into(out m_UITaskChallengEntrance);

    private Node DailyTasks() =>
        BtnDailyTask
            .Build()
            .Leading("pkUIDailyTaskPanel", () => IsOpen(FunctionOpenID.EveryDayTask))
            .Into(out m_BtnDailyTask);

    /// <summary>
    /// The second test keeps the entrance up even while the function itself is not open.
    /// </summary>
    private Node SeasonPass() =>
        BtnPassCheck
            .Build()
            .Leading("PassCheckPanel", () => IsOpen(FunctionOpenID.Pass) || PassCheckMangr.IsFinishPassCheckBuy)
            .Into(out m_BtnPassCheck);

    /// <summary>
    /// Set reaches the component on the built node, since the property holds the button itself and
    /// not its node.
    /// </summary>
    private Node MasterCollection() =>
        MasterCollectionBtn
            .Build()
            .Leading(nameof(MasterCollectionPanel), () => IsOpen(FunctionOpenID.MasterCollection))
            .Set<MasterCollectionBtn>(button => masterCollectionBtn = button);

    private static Node Achievements() =>
        BtnAchievement.Build().Leading(nameof(AchievementPanel), () => IsOpen(FunctionOpenID.BtnAchievement));

    /// <summary>
    /// Two things can hide it: the function it shares with the video entrance, or having nothing
    /// left to collect. The dot is separate and follows CheckFreeCoinState.
    /// </summary>
    private Node FreeCoins() =>
        HomeEntrance
            .Button(
                "ShopPanel/img_coins_5",
                "HOME_FREE_COINS",
                () => pkUIFreeCoinPanel.Open(EOpen_source_coins.homePanel),
                Tone.Green
            )
            .AddChildren(Kit.RedDot().At(Edge.TopRight, -22, -16).Into(out freeCoinsRedTip))
            .Leading(
                nameof(pkUIFreeCoinPanel),
                () => IsOpen(FunctionOpenID.MotivationalVideo) && PlayerCoinGetRvRewardManager.HasAnyLeft
            );

    /// <summary>
    /// The configuration value must be exactly 1 and the function open; either alone leaves the
    /// button hidden.
    /// </summary>
    private Node Vip() =>
        VipButton
            .Build()
            .Leading("GameVipPanel", () => ConstConfig.mData.isOpenVipModel == 1 && IsOpen(FunctionOpenID.VipMocel))
            .Into(out VipBtn);

    /// <summary>
    /// CheckTaskController queues the wheel's pop-up on the same condition, so button and pop-up
    /// agree on whether it is on offer.
    /// </summary>
    private Node PaidWheel() =>
        HomeBtn599
            .Build(Open599tPanel)
            .Leading(nameof(UITurntable599Panel), () => WheelOffer.IsOnShow)
            .Into(out Btn599);

    /// <summary>
    /// The lambda reads coins when tapped, not while the row is being built, so the field may be
    /// filled afterwards.
    /// </summary>
    private Node Shop() =>
        HomeEntrance.Button("Icons/CoinsMedium", "HOME_SHOP", () => coins.BtnClick(), Tone.Coral).Leading("ShopPanel");

    /// <summary>
    /// The tap goes through MotivationalVideoEntrance and not straight to the panel, so that the
    /// dot goes out and the entry in DayOpen is made.
    /// </summary>
    private Node Video() =>
        HomeEntrance
            .Button("StartGamePanel/VideoTicket", "HOME_VIDEO", MotivationalVideoEntrance, Tone.Green)
            .AddChildren(Kit.RedDot().At(Edge.TopRight, -22, -16).Into(out motivationalVideoRedTip))
            .Leading("UIMotivationalVideo", () => IsOpen(FunctionOpenID.MotivationalVideo));

    /// <summary>
    /// Hidden without Leading, so RefreshEntrances passes it by. With a HomeEntrance, that refresh
    /// could show the wheel at a stop that has none, until OnLateUpdate hid it again.
    /// </summary>
    private Node Wheel() =>
        HomeEntrance.Button("Map/Wheel", "HOME_WHEEL", TurntableEntrance).Hidden().Into(out wheelEntrance);

    /// <summary>
    /// No condition is given, so the template alone decides.
    /// </summary>
    private Node Friends() =>
        FriendBtn.Build(OpenFriend).Named("HOME_FRIENDS").Leading("FriendPanel").Into(out _btnFriend);

    private Node MailBox() =>
        Kit.IconButton("Kit/GlyphMail", OpenMailBox, size: 64)
            .AddChildren(Kit.RedDot().Into(out _btnMailBoxRed))
            .Leading(MailPanel)
            .Into(out _btnMailBox);

    /// <summary>
    /// These carry no HomeEntrance, so RefreshEntrances leaves them as they are; showing or hiding
    /// them takes the captured fields.
    /// </summary>
    private Node[] SignInButtons() =>
        [
            SignInButton(LoginPlatformType.Google, GoogleLoginBtnClick).Into(out GoogleBtn),
            SignInButton(LoginPlatformType.iOS, iOSLoginBtnClick).Into(out iOSBtn),
            SignInButton(LoginPlatformType.FaceBook, FBLoginBtnClick).Into(out FacebookBtn),
        ];

    private static Node SignInButton(LoginPlatformType platform, Action signIn) =>
        Kit.Tappable(
                Kit.Picture(ProviderLook.IconOf(platform), 64),
                () =>
                {
                    // Built without HomeEntrance.Button, so the test for whether the map takes
                    // taps has to be repeated here.
                    if (MapLevelController.OpenTouchEvent)
                        signIn();
                }
            )
            .Named(ProviderLook.NameKeyOf(platform));

    /// <summary>
    /// The gift is captured on its own, so that it can be switched without the button, which needs
    /// an address to show at all.
    /// </summary>
    private Node FanPage() =>
        Kit.IconButton("Friend/GlyphFan", FBFansPageBtnClick, size: 64)
            .Named("FanPage")
            .AddChildren(
                Kit.Picture("Icons/Gift", 36).Pulsing(0.12f).At(Edge.TopRight, -6, -8).Into(out FacebookFanspageReward)
            )
            .Leading(nameof(GetRewardByRateNowPanel), () => SDKManager.fanPageURL != "");
}
