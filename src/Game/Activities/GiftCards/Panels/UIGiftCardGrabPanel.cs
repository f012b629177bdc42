/*
 * Runs the tent's choice screen and hands over to the game screen once a climb starts. Show loads
 * the packages on sale and opens the screen that the ladder's state calls for; ShowMain fills the
 * choice screen and starts a repeating tick. The tick refreshes the wait for a free climb and also
 * tries to start a paid one, so a purchase is honoured whether its callback or the tick gets there
 * first. The chosen package and its price both follow Ladder.Run.power, so ShowTier must run after
 * that changes.
 */
using Veltrane.Game.Activities.Offers;
using Veltrane.Game.Shop;

namespace Veltrane.Game.Activities.GiftCards;

/// <summary>The gift-card tent. It has two screens: one to choose a climb, which is in this file, and one to play it.</summary>
public sealed partial class UIGiftCardGrabPanel : ActivityPanel<GiftCardGrabActivitySystem>
{
    private const float OverPanelAfter = 0.5f;
    private const int HighestTier = 3;

    private List<BuyItem> BuyItems = [];

    /// <summary>A climb that is under way may be finished after the activity's end, also by a player who returns to it.</summary>
    protected override bool IsBusy => gamePanel.Active;

    private GiftLadder Ladder => Activity.Ladder;

    /// <summary>
    /// Tiers count from 1 and the list from 0. A tier without a package gives null, as tier 3 does
    /// with two packages, and ClickPay then does nothing.
    /// </summary>
    private BuyItem? ChosenPackage => BuyItems.ElementAtOrDefault(Ladder.Run.power - 1);

    public override void OpenPanelOver()
    {
        if (mainPanel.Active)
            OpenGuide(EGiftCardGuidState.EnterFree, btnFreeStart.Node);
    }

    protected override void Show(object?[] param)
    {
        TGATrackManager.TGATrackEvent("grab_start");
        BuyItems = GameActivityController.GetBuyItems(Activity.Param.BuyId);
        CancelCalls();
        // The panel still opens after the end, so that a climb under way can be finished; the
        // routine announces the end later.
        if (!Activity.CheckOpen())
            StartRoutine(EndWhenFree());
        if (Ladder.State == GiftCardGrabStateType.Main)
            ShowMain();
        else
            EnterGame();
    }

    /// <summary>
    /// IsBusy is first read after the half second, when Show has already picked the screen. A climb
    /// in play holds the notice back until the game panel is hidden.
    /// </summary>
    private IEnumerable<Wait> EndWhenFree()
    {
        yield return Wait.Seconds(OverPanelAfter);
        yield return Wait.Until(() => !IsBusy);
        SayOver();
    }

    private void ShowMain()
    {
        (mainPanel.Active, gamePanel.Active) = (true, false);
        textFreeWinCount.Text = $"x {Kit.Grouped(Ladder.GrandPrize(GiftCardGrabStateType.Free).Num)}";
        textPayWinCount.Text = $"x {Kit.Grouped(Ladder.GrandPrize(GiftCardGrabStateType.Pay).Num)}";
        textbtnAd.Text = FormattableString.Invariant($"-{Activity.Param.AdTime} H");
        ShowTier();
        // ShowMain can run again while the panel stays open; without this a second timer would run
        // beside the first.
        CancelCalls(CountdownReflesh);
        CallEvery(1, 1, CountdownReflesh);
        CountdownReflesh();
    }

    private void CountdownReflesh()
    {
        // Comes first because it may leave the choice screen, in which case the rest has nothing
        // to refresh.
        StartPaidClimb();
        if (!mainPanel.Active)
            return;
        var wait = Ladder.FreeWait;
        var isFree = btnFreeStart.Interactable = wait <= TimeSpan.Zero;
        btnAd.Active = !isFree && AdsManager.IsNeedShow(GameAdType.giftcardgrab);
        (freeWord.Active, textFreeBtn.Node.Active) = (isFree, !isFree);
        textFreeBtn.Text = wait.ToString(@"hh\:mm\:ss", System.Globalization.CultureInfo.InvariantCulture);
    }

    /// <summary>The tiers show only for an offer that has more than one package.</summary>
    private void ShowTier()
    {
        var power = Ladder.Run.power;
        tiers.Active = BuyItems.Count > 1;
        textWinX.SetKey("GIFT_CARD_TIER", power);
        textPayBtn.Text =
            ChosenPackage is { } item && GameActivityItemInfoC.GetDataByID(item.itemID) is { } package
                ? GameActivityItemInfoC.GetItemBuyInfo(package).itembuy
                : $"$ {power}";
    }

    private void ChangeTier(int step)
    {
        // Keeps the tier within 1 to 3, so a step down from 1 stays at 1.
        Ladder.Run.power = Math.Clamp(Ladder.Run.power + step, 1, HighestTier);
        ShowTier();
    }

    private void StartGameFree()
    {
        if (Activity.CheckOpen() && Ladder.TryStartFree())
            EnterGame();
    }

    private void ClickPay()
    {
        if (!Activity.CheckOpen() || ChosenPackage is not { } package)
            return;
        DebugEx.Log("GCG payid: {0}", package.itemID);
        if (package.itemID == PurchaseManager.NotBought)
        {
            // An offer may name no product, and then gives its climb away.
            Activity.Record!.ClimbsBought++;
            StartPaidClimb();
            return;
        }
        // The callback ignores its argument: StartPaidClimb asks the ladder whether a paid climb
        // is there to start.
        PurchaseManager.Instance.Init(PurchaseType.GiftCardClimb, null);
        PurchaseManager.Instance.Buy(package.itemID, _ => StartPaidClimb(), "");
    }

    private void StartPaidClimb()
    {
        // The store may answer after the panel has closed or after the tick has started the climb;
        // the first two checks make such a late call harmless.
        if (IsLive && mainPanel.Active && Activity.CheckOpen() && Ladder.TryStartPaid())
            EnterGame();
    }

    private void OpenAds() => RewardedVideo.Watch(GameAdType.giftcardgrab, Node, Ladder.ShortenWait, CountdownReflesh);

    private static void OnClickTip() => OpenPanelMangr.OpenUIWindow(nameof(UIGiftCardGrabGuidePanel));

    /// <summary>Each step is offered once in a run of the activity.</summary>
    private void OpenGuide(EGiftCardGuidState state, Node target)
    {
        if (!IsLive || !Activity.CheckOpen() || Activity.Record!.GetGuidState(state))
            return;
        // The step is marked as shown while the argument is evaluated, before the guide opens.
        NoviceGuideManager
            .Instance.OpenNoviceGuideView((EGuideID)Activity.Record.SetGuidState(state, isOpen: true))
            .OnBeforeStepStart(_ => new() { GaoLiangGameObject = target });
    }

    /// <summary>
    /// When OpenGuide has nothing to show, the wait ends as soon as no guide is running.
    /// </summary>
    private Wait Guided(EGiftCardGuidState state, Node target)
    {
        OpenGuide(state, target);
        return Wait.Until(() => !NoviceGuideManager.Instance.IsRun && !GuideFsm.IsRun);
    }
}
