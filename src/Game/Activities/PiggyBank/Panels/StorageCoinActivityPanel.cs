/*
 * Shows the savings bank with its coins, level, price and time left, and sells it. Show fills
 * every part from the bank's current state, and the buy button hands the purchase to
 * PurchaseManager, which reports back to Bought. After a purchase the window stays with its button
 * disabled, until BrokenPiggyPanel finds it and closes it. Build and Offer lay out the page and
 * fill the fields that Show relies on.
 */
using Veltrane.Game.Shop;

namespace Veltrane.Game.Activities.PiggyBank;

/// <summary>The bank on its beach, with what it holds and the button that buys it.</summary>
public sealed class StorageCoinActivityPanel : ActivityPanel<StorageCoinSystem>
{
    private const float SealDelay = 0.5f;
    private const float TextWidth = 390;

    private BindingActivityItem ActivityRes = null!;
    private VipValueTab VipValueTab = null!;
    private Piggy pigAnim = null!;
    private Button grayBtn = null!;
    private Label StorageCoinCount = null!,
        btnText = null!,
        advice = null!;
    private ProgressBar level = null!;

    public void OpenStorageCoinBuy() => PurchaseManager.Instance.Buy(Activity.BuyID, Bought, "");

    /// <summary>
    /// The rules window receives the capacity as its parameter.
    /// </summary>
    public void OpenStorageCoinTip() => OpenPanelMangr.OpenUIWindow(nameof(StorageCoinTipPanel), Activity.Capacity);

    /// <summary>
    /// A full bank and a filling one have separate guides. The pig's node is handed over before
    /// each step as the object of that guide.
    /// </summary>
    public override void OpenPanelOver() =>
        NoviceGuideManager
            .Instance.OpenNoviceGuideView(Activity.IsFull ? EGuideID.StorageCoinMax : EGuideID.StorageCoinOngoing)
            .OnBeforeStepStart(_ => new GuideMergeEventData { GaoLiangGameObject = pigAnim.Node });

    protected override void Show(object?[] param)
    {
        var coins = StorageCoinSystem.Coins;
        // The row for BuyID must exist, as its absence is not handled here. An empty bank cannot
        // be bought: the button below works from one coin up.
        var price = GameActivityItemInfoC.GetItemBuyInfo(GameActivityItemInfoC.GetDataByID(Activity.BuyID)!);
        (StorageCoinCount.Text, btnText.Text, grayBtn.Interactable) = (Kit.Grouped(coins), price.itembuy, coins > 0);
        VipValueTab.InitTab(Activity.BuyID);
        pigAnim.Show(Activity);
        level.Show(coins, Activity.Capacity);
        advice.SetKey(Activity.IsFull ? "PIGGY_FULL_TEXT" : "PIGGY_FILL_TEXT");
        ActivityRes.Init(StorageCoinMangr.entity.StorageBingingActivityId);

        // Show may run again on an open window, so the seal is hidden and the pending calls are
        // dropped first. CancelCalls has to come before CallAfter, or it would drop the new call
        // as well.
        UI["Empty"].Active = false;
        CancelCalls();
        if (Activity.IsFull)
            CallAfter(SealDelay, () => UI["Empty"].Active = true);
        Report(coins);
    }

    protected override string Describe(TimeSpan left) => CountdownLabel.ToTheSecond(left);

    /// <summary>A player who is looking at the bank when its time runs out may still buy it.</summary>
    protected override void OnTimeUp() { }

    /// <summary>
    /// The &amp;= can hide the row but not bring it back, so a row hidden by Init stays hidden. It
    /// goes when no activity is bound while the bank is open. Once the bank has closed it is left
    /// as it was, for a player who still buys.
    /// </summary>
    protected override void OnUpdate() =>
        ActivityRes.Node.Active &= StorageCoinMangr.entity.StorageBingingActivityId > 0 || !Activity.CheckOpen();

    /// <summary>The window stays until the bank bursts over it.</summary>
    private void Bought(int package)
    {
        // A purchase that did not happen leaves the button enabled, so the player can try again.
        if (package == PurchaseManager.NotBought)
            return;
        GameDotting.SetAfDotting("piggy_buy_success");
        // Blocks a second purchase while the window waits to be closed.
        grayBtn.Interactable = false;
    }

    private void Report(int coins)
    {
        GameDotting.SetAfDotting("piggy_show");
        FirebaseAnalyticsManager.FirebaseAnalyticsTrackEvent(FirebaseAnalyticsEvent.Actvity_played);
        GameDotting.SetAfDotting(EAfDottingType.Actvity_played);
        TGATrackManager.TGATrackEvent(ETGAEvent.Actvity_played);
        TGATrackManager.AddKeyEvent("piggy_bank_show", "piggy_coin", coins, "piggy_max_coin", Activity.Capacity);
    }

    [Template(nameof(StorageCoinActivityPanel), PrefabType.UI)]
    private static Node Build() =>
        Kit.Page<StorageCoinActivityPanel>(
            "PIGGY_NAME",
            panel =>
                [
                    Kit.Rays(720).At(-270, -20),
                    Kit.Picture("PiggyBank/cushion").At(-270, -262),
                    Kit.Tappable(Piggy.Build().Into(out panel.pigAnim), panel.Tickle).At(-280, -30),
                    Kit.Twinkles(560, 440).At(-270, 0),
                    Kit.Stamped(
                            Kit.Picture("PiggyBank/seal")
                                .AddChildren(
                                    Kit.Text("GETLIFE_ENOUGH_LIFE_FULL", TextLook.Title).Sized(112, 56).Turned(12)
                                )
                        )
                        .At(-60, 140)
                        .Part("Empty"),
                    panel.Offer().At(330, -30),
                    Kit.HelpButton(panel.OpenStorageCoinTip).Pin(Edge.TopRight, -104, -23),
                ],
            ribbon: Tone.Purple,
            background: "PiggyBank/beach"
        );

    /// <summary>
    /// The buy button is a single node that fills two fields, grayBtn for enabling it and btnText
    /// for the price, which is why it is built with an empty text.
    /// </summary>
    private Node Offer() =>
        Kit.Box(
            490,
            470,
            Kit.Plate("Kit/Shadow").Stretch(-30, -18, -30, -42),
            Kit.Plate("Kit/Frame").Stretch(),
            Kit.Countdown(220).At(Edge.Top, 0, -8).Into(out TimeLeft),
            Kit.Column(
                    14,
                    Kit.Amount("Icons/Coin", "0", TextLook.Prize).Into(out StorageCoinCount),
                    Kit.Progress(TextWidth, Tone.Gold, 38).Into(out level),
                    Kit.Body("PIGGY_FILL_TEXT").Sized(TextWidth, 100).Into(out advice),
                    BindingActivityItem.Build(TextWidth).Into(out ActivityRes)
                )
                .At(0, 12),
            Kit.Primary("", OpenStorageCoinBuy, Kit.BigButton)
                .Named("Buy")
                .At(Edge.Bottom, 0, 10)
                .Into(out grayBtn)
                .Into(out btnText),
            VipValueTab.Build().At(Edge.Bottom, 150, 44).Into(out VipValueTab)
        );

    /// <summary>
    /// Plays a sound and the wriggle, after which the pig returns to idling; the bank itself is not
    /// touched.
    /// </summary>
    private void Tickle()
    {
        AudioManager.PlaySound("piggyOink");
        pigAnim.Play(Piggy.Tickled);
    }
}
