/*
 * Runs the sign-in window from opening to a single answer. Opening paints the days from the saved
 * count; a claim reports and pays the next day and advances the count, while closing resets it.
 * Both go through Answer, which records the day and decides whether the window stays due. After a
 * claim, the window closes through the callback given to the award window.
 */
using Veltrane.Game.Activities.Offers;
using Veltrane.Game.Shop;

namespace Veltrane.Game.Progression.SignIn;

/// <summary>The week of daily gifts. Claiming moves it on by a day; closing it unclaimed starts it over.</summary>
public sealed class DailySignInPanel : UiWindow
{
    private const int CoinRounding = 1000;
    private const int Coin = (int)commonRewardType.coin;

    /// <summary>
    /// Day 1 has to come first, since a claim finds its leaf at day - 1.
    /// </summary>
    private readonly List<DailySiginInItem> items = [];
    private bool isAnswered;
    /// <summary>
    /// The day on which the window opened, which may have passed by the time the player answers.
    /// </summary>
    private DateTime openedOn;

    /// <summary>What a day pays at the player's level, before any VIP bonus.</summary>
    public static List<GeneralItemData> RewardsOf(int day) =>
        DailySiginInC
            .GetDataByID(day)
            ?.Reward.ConvertAll(reward => new GeneralItemData(
                reward.itemId,
                reward.itemId == Coin
                    ? GameActivityController.GetActivityCoinCount(
                        MapDataEntity.Current.LevelID,
                        reward.count,
                        CoinRounding
                    )
                    : reward.count
            ))
        ?? [];

    public override void OpenWindow(object?[] param)
    {
        (isAnswered, openedOn) = (false, DailySignInMangr.Today);
        ShowDays();
        GameDotting.SetAfDotting(EAfDottingType.dailyReward_show);
    }

    /// <summary>
    /// Order matters here. The day is read before SetSignInData moves the count, and Report runs
    /// before AddVipCoins so that the bonus is not counted twice: 1000 coins with a bonus of 200
    /// are reported as 1000 for dailyreward and 200 for vip, while ItemChangeDot and the award get
    /// 1200.
    /// </summary>
    public void OnSignInClick()
    {
        if (isAnswered)
            return;
        Answer();

        var day = DailySignInMangr.signInData.SignInCount + 1;
        var rewards = RewardsOf(day);
        Report(day, rewards);
        AddVipCoins(rewards);
        rewards.ForEach(reward => TGATrackManager.ItemChangeDot(reward.Id, reward.Num, Item_position.dailysignin));
        OpenPanelMangr.OpenUIGeneralAward(rewards, ClosePanel);
        DailySignInMangr.signInData.SetSignInData();
        // With a count of 0 the day is 1 and the leaf is items[0], so the count must be below 7 at
        // a claim.
        items[day - 1].OnSinInClick();
        FireBaseManager.SubscribeAsync(PushTopics.DailyBonus);
    }

    public void OnCloseClick()
    {
        if (isAnswered)
            return;
        Answer();
        DailySignInMangr.signInData.ResetDailySignInData();
        ClosePanel();
    }

    public void ClosePanel() => CloseUIWindow(isAnimator: false);

    protected override void OnEnable() => this.Listen(EGameEvet.NewDay, ShowDays);

    /// <summary>Days away start the week over, also under the open window.</summary>
    private void ShowDays()
    {
        // After a claim the count has already moved on, so repainting would light the following
        // day as claimable.
        if (!isAnswered)
            items.ForEach(item => item.Init());
    }

    /// <summary>
    /// Opened on Monday and answered after midnight, the window records Monday and stays due for
    /// Tuesday; answered on Monday, it is no longer due.
    /// </summary>
    private void Answer()
    {
        isAnswered = true;
        DailySignInMangr.signInData.AnsweredOn = openedOn;
        // The gift of a day that has begun under the open window comes with the next arrival home.
        DailySignInMangr.Instance.isOpenSignIn = DailySignInMangr.Today > openedOn;
    }

    /// <summary>
    /// Changes the list in place, adding to the coins or appending an entry if the day pays none.
    /// RewardsOf creates new items on each call, so the table's rows keep their amounts.
    /// </summary>
    private static void AddVipCoins(List<GeneralItemData> rewards)
    {
        if (GameVipMangr.Instance.GetVipBenifit(EBenifitType.EBenifit4) is not { } benefit)
            return;
        var bonus = (int)benefit.value;
        TGATrackManager.AddKeyEvent("daily_vip", "vip_coin", benefit.value);
        TGATrackManager.AddCoinEvent("vip", bonus);
        if (rewards.Find(reward => reward.Id == Coin) is { } coins)
            coins.Num += bonus;
        else
            rewards.Add(new(Coin, bonus));
    }

    private static void Report(int day, List<GeneralItemData> rewards)
    {
        // A day without a matching enum name sends no milestone event.
        if (Enum.TryParse<EAfDottingType>($"dailyReward_DAY{day}", out var milestone))
            GameDotting.SetAfDotting(milestone);
        foreach (var reward in rewards)
        {
            if (reward.Id == (int)commonRewardType.vipValue)
                TGATrackManager.AddKeyEvent("add_vip", "add_vip_type", "daily_bonus", "vip_get_number", reward.Num);
            else if (reward.Id == (int)commonRewardType.life)
                TGATrackManager.AddLiveEvent("dailyreward", reward.Num);
            else if (reward.Id == Coin)
                TGATrackManager.AddCoinEvent("dailyreward", reward.Num);
        }
        // The ids are joined with a bar before each, so rewards 3 and 8 give "|3|8".
        TGATrackManager.TGATrackEvent(
            ETGAEvent.dailyreward_reward_get,
            new() { ["signin_reward"] = string.Concat(rewards.Select(reward => $"|{reward.Id}")), ["day_num"] = day }
        );
    }

    [Template(nameof(DailySignInPanel), PrefabType.UI)]
    private static Node Build() =>
        Kit.Dialog<DailySignInPanel>(
            "SIGN_IN_TITLE",
            Kit.Wide,
            panel =>
                [
                    Kit.Row(
                        12,
                        Kit.Grid(3, 12, Enumerable.Range(1, DailySiginInItem.LastDay - 1).Select(panel.Day)),
                        panel.Day(DailySiginInItem.LastDay)
                    ),
                    Kit.Caption("SIGN_IN_RULE"),
                    new VipTip(EBenifitType.EBenifit4).Build().At(Edge.Bottom, 210, 24),
                    Kit.Footer(Kit.Primary("REWARD_CLAIM", panel.OnSignInClick, Kit.BigButton)),
                ],
            panel => panel.OnCloseClick(),
            ribbon: Tone.Gold
        );

    private Node Day(int day) => DailySiginInItem.Build(day).Set<DailySiginInItem>(items.Add);
}
