/*
 * Ties the panel to its activity system: opening, locking, bets, shortages and guides. Show resets
 * the system's spin state, prepares the reels and the button, and subscribes to the system's
 * events; Release undoes the subscriptions at the next disable and settles what the latest spin
 * owes. OpenPanelOver starts the league strip and gives the spin button its action through the
 * daily reward's callback. IsLocked is the shared guard, read by the spin press, the bet button
 * and whatever goes through WhenFree.
 */
namespace Veltrane.Game.Activities.SlotMachine;

/// <summary>
/// The slot machine over its league. After the activity's id it is opened with two flags: run the ending, and fetch the
/// league's list.
/// </summary>
public sealed partial class UISlotMachineRankActivityPanel : ActivityPanel<SlotMachineRankActivitySystem>
{
    private const float TipSeconds = 2;

    /// <summary>So many shortages of a run show the rules; later ones show the offer.</summary>
    private const int ShortagesExplained = 2;

    private bool IsLocked => Activity.IsMove || strip.isGetReward;

    public override void OpenPanelOver()
    {
        strip.Start();
        // With strip.isGetReward set or the activity closed, PointAtButton is not handed on, so
        // the button gets no spin action here.
        if (!strip.isGetReward && Activity.CheckOpen())
            Activity.ActivityDailyReward(gems, Activity.TokenId, PointAtButton, Item_position.slot);

        void PointAtButton()
        {
            spinButton.clickAction = SPINClick;
            if (Activity.CheckOpen())
                Guide(EGuideID.SlotFirstEnterActivity, spinButton.Node);
        }
    }

    protected override void Show(object?[] param)
    {
        TGATrackManager.TGATrackEvent(ETGAEvent.slot_show);
        GameDotting.SetAfDotting(EAfDottingType.slot_show);

        // A panel closed during a spin leaves IsMove set, and without this reset the machine would
        // open locked. The count of losses towards the pity line starts again too.
        Activity.ResetSlotMachine();
        foreach (var (index, reel) in SlotMachineRollingControllerList.Index())
            reel.Init<FSlotRankActivity_RewardCData>(index);
        spinButton.Init(Activity);
        howToPlay.Active = noGemTip.Active = betTip.Active = false;
        ShowChips(0);
        RefershUI();
        strip.Open(Activity.League, close: () => CloseUIWindow(), param.OfType<LeagueOpening>().FirstOrDefault());

        // Subscribed after RefershUI, so a bet that it drops to 1 for want of gems raises no tip
        // on opening.
        Activity.RRollingOver += RRollingOver;
        Activity.RListArrived += strip.ReLoadRank;
        Activity.BetChanged += ShowDoubleTips;
        AtNextDisable(Release);
        ReportPlayed();
    }

    /// <summary>The machine stops taking gems. The ending waits for the next visit.</summary>
    protected override void OnTimeUp()
    {
        spinButton.Reset();
        spinButton.Node.Require<Button>().Interactable = false;
    }

    protected override string Describe(TimeSpan left) => TolvikTools.Format(left);

    private static void ShowBriefly(Node tip)
    {
        tip.Active = true;
        tip.Require<GameObjectAutoHide>().SetDelay(TipSeconds);
    }

    /// <summary>
    /// The system outlives the panel: handlers left on it would run twice after the next opening.
    /// Spin is null if none was made since Show, and Prize is null without a win.
    /// </summary>
    private void Release()
    {
        Activity.RRollingOver -= RRollingOver;
        Activity.RListArrived -= strip.ReLoadRank;
        Activity.BetChanged -= ShowDoubleTips;
        Activity.Spin?.Chips.Settle();
        Activity.Spin?.Prize?.Settle();
        slots_spinAudio.Stop();
    }

    /// <summary>Puts the machine at rest.</summary>
    private void RefershUI()
    {
        coins.SetIsTrggerClickEvent(Activity.CheckOpen());
        spinButton.Node.Require<Button>().Interactable = Activity.CheckOpen();
        marquee.ChangeState(UISlotMachinePaoMaDeng.State.Shan4);
        rays.Active = false;
        RefershDoubleUI();
    }

    private void RefershDoubleUI()
    {
        if (Activity.Tokens < Activity.Cost)
            Activity.SetDoubleNum(1);
        cost.Text = Kit.Grouped(Activity.Cost);
        betText.SetKey("SLOT_BET_BUTTON", Activity.DoubleNum);
    }

    private void Doublelick()
    {
        if (IsLocked)
            return;
        GameDotting.SetAfDotting(EAfDottingType.slot_bet_click);
        if (Activity.NextBet() is { } bet)
            Activity.SetDoubleNum(bet);
        else
        {
            betTip.Active = false;
            ShowBriefly(noGemTip);
        }
        RefershDoubleUI();
    }

    private void ShowDoubleTips(int doubleNum)
    {
        noGemTip.Active = false;
        betTipText.SetKey("SLOT_BET", doubleNum);
        ShowBriefly(betTip);
    }

    /// <summary>
    /// With the limit at 2, the first two shortages find the count at 0 and 1 and show the rules;
    /// the third finds 2 and gets the offer, as does a missing record.
    /// </summary>
    private void ExplainShortage()
    {
        if (Activity.Record is not { HowToPlayShowNum: < ShortagesExplained } record)
        {
            Activity.ShowOffer();
            return;
        }
        howToPlay.Active = true;
        record.HowToPlayShowNum++;
        record.SetChange();
    }

    private void HowToPlayClick() => WhenFree(() => howToPlay.Active = true);

    private void GameActivityEntranceBtn() => WhenFree(Activity.ShowOffer);

    private void Closelick() => WhenFree(() => CloseUIWindow());

    private void WhenFree(Action act)
    {
        if (!IsLocked)
            act();
    }

    private void Guide(EGuideID id, Node target)
    {
        if (IsLive)
            NoviceGuideManager
                .Instance.OpenNoviceGuideView(id)
                .OnBeforeStepStart(_ => new() { GaoLiangGameObject = target });
    }
}
