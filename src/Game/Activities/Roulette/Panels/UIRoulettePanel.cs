/*
 * Runs the roulette's main panel, from a ball's arrival to score, chests and slot spins. Show
 * subscribes to the game's events and starts the game; each arrival then comes to EnterDropArea as
 * a node whose name is either the slot's or the id of a row in RouletteRewardC. Points go through
 * Pay, and viewReflash afterwards pays due chests, redraws the bar and saves the record. OnUpdate
 * only mirrors the bonus time, and OnDisable settles the balls that are still rolling. The flag
 * isInSlot holds back both scoring and chests during a spin.
 */
using Veltrane.Game.Activities.Offers;

namespace Veltrane.Game.Activities.Roulette;

/// <summary>The roulette: it scores the pockets that balls reach, and pays the slot's spins and three chests along the score.</summary>
public sealed partial class UIRoulettePanel : DropGamePanel<RouletteActivitySystem, RouletteGame>
{
    private const int LuckySeven = 7;
    private const int TapsBeforeOffer = 50;
    private const float BonusSeconds = 5;
    private const float SecondsToSlotMachine = 1;
    private const float CountdownIn = 160;
    private const float CountdownSlideSeconds = 0.3f;

    /// <summary>
    /// Tells which way the countdown was last sent, so that a slide starts only when the bonus
    /// begins or ends and not in every frame.
    /// </summary>
    private bool isCountdownIn;

    protected override ERankingType Board => ERankingType.Roulette;

    protected override EGameEvet PauseEvent => EGameEvet.RoulettePauseGame;

    protected override string RulesWindow => nameof(UIRouletteTip);

    protected override string RankingWindow => nameof(UIRouletteRankingPanel);

    protected override string SlotWindow => nameof(UIRouletteSlotMachinePanel);

    /// <summary>
    /// Without a record it reads as 0 and a write is dropped.
    /// </summary>
    protected override int ShowRankCount
    {
        get => Record?.ShowRankCount ?? 0;
        set => Record?.ShowRankCount = value;
    }

    private RouletteActivityData? Record => Activity?.Record;

    protected override void Show(object?[] param)
    {
        if (Record is not { } record)
            return;
        this.Listen([
            (EGameEvet.RouletteEnterDropArea, EnterDropArea),
            (EGameEvet.OpenNotEnoughBallPanel, OpenNotEnoughPanel),
            (EGameEvet.RouletteTapShow, ShowTapHint),
            (EGameEvet.RoulettePausePanel, (sender, _) => PauseGame(sender is true)),
        ]);
        this.Listen(EGameEvet.RouletteViewReflash, viewReflash);
        this.Listen(EGameEvet.CloseRoulettePanel, CloseUI);
        (isCountdownIn, timeView.LocalPosition) = (false, Vector3.Zero);
        lights.ChangeState(UISlotMachinePaoMaDeng.State.Shan4);
        chests.Node.Active = !record.openchest3;
        Enter(new RouletteGameCtrl(), EAfDottingType.roulette_start);
        viewReflash();
    }

    public override void OnClickIap() =>
        GameActivityController.AddActivityModelBuyBtn((int)EGameActivityId.Roulette, isOpenPanel: true, isTop: true);

    public override void OpenAds()
    {
        // Hidden at once, so that a second tap cannot ask for another video; viewReflash decides
        // anew once the award is done.
        btnAds.Active = false;
        UIRouletteADPanel.ShowVideo(balls => OpenPanelMangr.OpenUIGeneralAward(OwedRewards.Owe(balls), viewReflash));
    }

    public override void PassiveOpenPanelOver() => ShowAdvertButton();

    /// <summary>The spin of a run's first ball is always the jackpot.</summary>
    protected override List<int> ResetRandomResultIdList(int rollingCount) =>
        Record?.ballTapCount == 1
            ? [.. Enumerable.Repeat(LuckySeven, rollingCount)]
            : FRouletteActivity_RewardCData.Strip.DrawLine(RouletteActivity_CoinC.GetDataByID(1), rollingCount);

    protected override OwedRewards? GetSlotMachineResult(int symbol) =>
        RouletteActivity_RewardC.GetDataByID(symbol)?.Reward is { } reward ? RouletteActivitySystem.Owe(reward) : null;

    protected override void LeaveSlot()
    {
        // The base call comes first, as viewReflash pays no chest while isInSlot is set. A chest
        // reached before the spin can open now.
        base.LeaveSlot();
        viewReflash();
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        SpawnBallTimeShow(Record?.waitSpawnBallTime ?? 0);
    }

    protected override void OnDisable()
    {
        ScoreBallsInPlay();
        timeView.KillTweens();
        base.OnDisable();
    }

    /// <summary>
    /// Gives null for a missing point, a name that is no number, or an id without a row. Callers
    /// rely on this to tell the slot from a pocket.
    /// </summary>
    private static FRouletteRewardCData? PocketAt(Node? point) =>
        int.TryParse(point?.Name, out var id) ? RouletteRewardC.GetDataByID(id) : null;

    private void EnterDropArea(object? sender, EventArgs? args)
    {
        if (isInSlot || sender is not Node point)
            return;
        if (point.Name == RouletteTable.SlotName)
        {
            EnterSlot();
            CallAfter(SecondsToSlotMachine, () => AudioManager.PlaySound("roulette_slot"));
            CallAfter(SecondsToSlotMachine, OpenSlotMachinePanel);
        }
        else if (PocketAt(point) is { } pocket)
            ScorePocket(pocket, OnPanel(point.Position));
        viewReflash();
    }

    private void ScorePocket(FRouletteRewardCData pocket, Vector3 seenAt)
    {
        AudioManager.PlaySound("roulette_in");
        if (pocket.IsInfinite)
            AudioManager.PlaySound("roulette_bonus");
        // Must be read before Pay, which raises the score.
        var isFirst = Score == 0;
        Pay(pocket);
        // A pocket may lengthen the bonus and still be worth 0. It then shows no points and leaves
        // the first guide for a later ball.
        if (pocket.value <= 0)
            return;
        if (isFirst && Record is { firstGuide: true } record)
        {
            record.firstGuide = false;
            OpenGuide(EGuideID.LunPanprogress, _ => chests.Node);
        }
        UIJettonCell.AddTo(Node, cell => cell.Display(seenAt, $"+{pocket.value}", ac: null));
    }

    private void Pay(FRouletteRewardCData pocket)
    {
        if (pocket.IsInfinite)
            EventListenerManager.Trigger(EGameEvet.RouletteAddSpawnBallTime, BonusSeconds);
        if (pocket.value > 0)
            AddPoints(pocket.value);
    }

    /// <summary>Balls that are paid for but still rolling as the panel closes count as if they had arrived.</summary>
    private void ScoreBallsInPlay()
    {
        // Release runs the ball's collectComplete, so listening stops first, or an arrival
        // reported from there could be scored a second time.
        this.StopListening();
        // Works on a copy, because releasing a ball may change the list.
        foreach (var ball in Game?.BallsInPlay.ToList() ?? [])
        {
            if (PocketAt(ball.target) is { } pocket)
                Pay(pocket);
            else if (!isInSlot)
                EnterSlot();
            ball.Release(ball.target!);
        }
    }

    private void viewReflash()
    {
        if (!IsLive || Record is not { } record)
            return;
        // One chest is paid per call, the highest first, and GoOn calls again for the rest. With
        // thresholds of 10, 30 and 60, a score of 35 pays chest 2, then chest 1, then finds none.
        if (!isInSlot && record.TakeHighestDue(Score) is { } prize)
            OpenChest(prize);
        chests.Show(record, Score);
        if (record.ballTapCount == TapsBeforeOffer)
        {
            // Moves the count from 50 to 51, so that further refreshes before the next throw do
            // not open the shop again.
            record.ballTapCount++;
            OnClickIap();
        }
        ShowAdvertButton();
        record.SaveData();
    }

    /// <summary>The wheel waits, so that no spin is missed behind the prize.</summary>
    private void OpenChest(GeneralItemData prize)
    {
        PauseGame(true);
        OpenPanelMangr.OpenUIGeneralAward(RouletteActivitySystem.Owe(prize), GoOn);

        void GoOn()
        {
            PauseGame(false);
            // The bar goes away once chest 3 is open, even if lower chests are still to be paid. A
            // missing record hides it too.
            chests.Node.Active = Record?.openchest3 == false;
            viewReflash();
        }
    }

    private void ShowAdvertButton() =>
        btnAds.Active = Activity.Tokens == 0 && AdsManager.IsNeedShow(GameAdType.roulette);

    /// <summary>Follows the game's own count, so it stands still whenever that does.</summary>
    private void SpawnBallTimeShow(float secondsLeft)
    {
        // Rounded up, so 4.2 seconds read 00:05 and 0.3 read 00:01. At zero the text stays as it
        // was while the countdown slides out.
        if (secondsLeft > 0)
            coinTime.Text = $"{TimeSpan.FromSeconds(MathF.Ceiling(secondsLeft)):mm\\:ss}";
        // The comparison with 0 binds first: it returns when the flag already matches whether time
        // is left.
        if (isCountdownIn == secondsLeft > 0)
            return;
        isCountdownIn = !isCountdownIn;
        timeView.KillTweens();
        timeView.MoveLocalXTo(isCountdownIn ? CountdownIn : 0, CountdownSlideSeconds);
        chests.fillTip.Active = isCountdownIn;
        lights.ChangeState(isCountdownIn ? UISlotMachinePaoMaDeng.State.Shan : UISlotMachinePaoMaDeng.State.Shan4);
    }
}
