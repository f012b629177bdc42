/*
 * Runs the game from the start screen to its end. StartLinlink takes the price, Deal makes a board
 * and CountIn leads to ShowGame, while Show takes up a saved game through ReturnGame instead.
 * TimerDown is the clock; Pause stops it, and Resume starts it only when nothing holds it any
 * more. A game ends in ClearStage or RunOutOfTime, both of which go through EndGame, and the
 * answer to the end panel leads by way of CarryPointsOff back to the start screen. Progress is
 * kept in the activity's record, and Puzzle is set only while a game is on.
 */
using Veltrane.Game.Battle;

namespace Veltrane.Game.Activities.Linlink;

/// <summary>
/// The tile-link puzzle: the start screen, a game against the clock, and its two endings. The board that it plays on is
/// the saved one, so a game can be taken up again however it was left.
/// </summary>
public sealed partial class LinlinkRankActivityPanel : TimedGamePanel<LinlinkRankActivitySystem>
{
    private const Item_position Source = Item_position.linlinkactivity;
    private const int LastSeconds = 10;
    private const float TimeUpSeconds = 3;
    private const float FlightSeconds = 0.5f;
    private const float CoinSeconds = 1.7f;

    private readonly HeldSound bomb_countdownClip = new("bomb_countdown", isLoop: true);
    /// <summary>
    /// The running clock, or null while it stands still. Resume relies on the null to avoid
    /// starting a second one.
    /// </summary>
    private Routine? clock;

    /// <summary>The end panel shows, and has not been answered.</summary>
    private bool awaitsAnswer;

    /// <summary>The coins for the stage that was cleared last. They are credited as the player moves on.</summary>
    private OwedRewards? stagePrize;

    /// <summary>The points for the time that was left. The bar of wheels gets them as the player moves on.</summary>
    private int timeBonus;

    /// <summary>Null outside a game.</summary>
    public LinlinkBoard? Puzzle { get; private set; }

    /// <summary>The seconds left.</summary>
    public int timeDown => Game.TimeOver;

    protected override ERankingType Board => ERankingType.Linlink;

    protected override string RankingWindow => nameof(LinlinkRankPanel);

    protected override int ShowRankCount
    {
        get => Record.ShowRankCount;
        set => Record.ShowRankCount = value;
    }

    /// <summary>
    /// False only on the start screen, with no count-in running and no wheel due.
    /// </summary>
    protected override bool IsBusy => !startScreen.Active || IsStarting || dueWheel != null;

    private LinlinkRankActivityData Record => Activity.Record!;

    /// <summary>
    /// Read from the record each time, because Deal puts a new object in its place and a kept
    /// reference would go stale.
    /// </summary>
    private LinlinkSaveData Game => Record.LinlinkData;

    /// <summary>
    /// Deal sets Puzzle at once, so a second tap during the count-in is not charged. The first time
    /// the coupons fall short, the rules open to tell how to earn them; after that, the offer to
    /// buy does. Once the activity has closed, only the leaderboard opens.
    /// </summary>
    public void StartLinlink()
    {
        if (Puzzle != null)
            return;
        if (!Activity.CheckOpen())
            OpenRank();
        else if (TryPay(Activity.Param.DiceCost, Source))
            Deal();
        else if (Record.noEnoughCount++ == 0)
            OpenHowToPlay();
        else
            OpenActivityBuy();
        Record.SetChange();
    }

    public void Nextevel() => LeaveEndPanel(movesOn: true);

    public void Restart() => LeaveEndPanel(movesOn: false);

    protected override void Show(object?[] param)
    {
        Enter(EAfDottingType.link_start, EGameEvet.ReplayTimeDown, EGameEvet.CloseLinlinkPanel);
        TGATrackManager.TGATrackEvent(ETGAEvent.link_show);
        this.Listen(EGameEvet.ReplayTimeDown, OnWheelPaid);
        Puzzle = null;
        clock = null;
        dueWheel = null;
        isItemGuideOn = false;
        awaitsAnswer = false;
        // Has to be zero before InitTurntable, which leaves the bonus out of the bar.
        timeBonus = 0;
        InitTurntable();
        // A saved game is taken up only if its board is whole and the activity is still open.
        // Otherwise it is dropped, though the points it earned stay in GetIntegral.
        if (Activity.CheckOpen() && Game is { isPlay: true, TileDatas.Count: LinlinkBoard.CellCount })
            ReturnGame();
        else
        {
            Game.Reset();
            Record.EachRoundIntegral = 0;
            ShowStartScreen();
            // It speaks of the games that are free, which are the first.
            if (Record.GetIntegral == 0)
                GuideToStart(EGuideID.LinlinkFirstEnterActivity, price.Node);
        }
        // The panel may have been closed before the last points had given their wheel.
        if (Activity.CheckOpen())
            UpdateTurntable();
    }

    protected override void Pause()
    {
        clock?.Stop();
        clock = null;
        bomb_countdownClip.Stop();
    }

    protected override void Resume()
    {
        // Whatever held the clock calls this when it is done, and the call does nothing while
        // another hold remains. A new reason to hold the clock therefore needs its own condition
        // here. The test for an empty board matters when the last link also ends a step of the
        // walk.
        if (
            clock == null
            && Puzzle is { IsEmpty: false }
            && !(IsStarting || IsCovered || Game.InGuide || isItemGuideOn)
            && dueWheel == null
        )
            clock = StartRoutine(TimerDown());
    }

    protected override void OnDisable()
    {
        Pause();
        // Pays the prize if the panel closes before the player moves on. It also runs after
        // LeaveEndPanel has settled the same prize, so it counts on a second call paying nothing.
        stagePrize?.Settle();
    }

    private void Deal()
    {
        Report(ETGAEvent.link_start, "link_num", Activity.Tokens);
        Puzzle = LinlinkBoard.SpawneGnerate(Record.curStage);
        Record.EachRoundIntegral = 0;
        // The game counts as being played before the count-in starts, so if the panel is closed
        // during it, the game that was paid for can still be taken up.
        Record.LinlinkData = new()
        {
            isPlay = true,
            TimeOver = Activity.Param.time,
            TileDatas = Puzzle.Tiles,
            InGuide = Record.curStage == 1,
        };
        StartRoutine(CountIn());
    }

    private IEnumerable<Wait> CountIn()
    {
        (IsStarting, startScreen.Active) = (true, false);
        yield return Wait.For(countdown.Count());
        // Has to be cleared before ShowGame, whose call to Resume would otherwise leave the clock
        // standing.
        IsStarting = false;
        // The clock's first tick comes with the deal, also where the walk then holds it.
        if (Game.InGuide)
            Game.TimeOver--;
        AudioManager.PlaySound("seLicensing");
        ShowGame();
    }

    private void ReturnGame()
    {
        // ShowGame comes before the endings below, since it hides the end panel that ShowCleared
        // brings up. A board with no tiles left is booked as cleared, and one with no time left as
        // lost.
        Puzzle = new LinlinkBoard(Game.TileDatas);
        ShowGame();
        if (Puzzle.IsEmpty)
        {
            ClearStage();
            ShowCleared();
        }
        else if (timeDown <= 0)
            StartRoutine(RunOutOfTime());
    }

    private void ShowGame()
    {
        (startScreen.Active, endPanel.Active, playArea.Active) = (false, false, true);
        helpers.Active = Record.curStage > 1;
        Part<Label>("Level").SetKey("ROUND", Record.curStage);
        ParentLine.DestroyChildren();
        ShowTiles();
        ShowTime();
        UpdateSeekItemState();
        // The guides come before Resume, so that they can hold the clock from the start.
        StartGuides();
        Resume();
    }

    private void ShowStartScreen()
    {
        (startScreen.Active, endPanel.Active, playArea.Active) = (true, false, false);
        Part<Label>("level").SetKey("ROUND", Record.curStage);
        price.Show(Activity.Param.DiceCost);
    }

    /// <summary>Every start of the clock takes a second off at once, so pausing gains no time.</summary>
    private IEnumerable<Wait> TimerDown()
    {
        while (timeDown > 0)
        {
            Game.TimeOver--;
            Record.SetChange();
            ShowTime();
            if (timeDown <= LastSeconds)
                bomb_countdownClip.Play();
            // At zero only a frame is waited for. From 3 seconds, the clock shows 2 and 1 for a
            // second each, and then 0 just before the game ends.
            yield return timeDown > 0 ? Wait.Seconds(1) : Wait.Frame;
        }

        // Started as a routine of its own because EndGame calls Pause, which stops this one.
        StartRoutine(RunOutOfTime());
    }

    private void ShowTime()
    {
        var isUrgent = timeDown is > 0 and <= LastSeconds;
        // 125 seconds show as 02:05.
        timeLabel.Text = $"{timeDown / 60:00}:{timeDown % 60:00}";
        timeLabel.Color = isUrgent ? Palette.Coral : Color.White;
        if (isUrgent)
            timeLabel.Node.Require<ClipPlayer>().Play();
    }

    private IEnumerable<Wait> RunOutOfTime()
    {
        // Comes first, so that taps are ignored while the banner shows.
        EndGame();
        AudioManager.PlaySound("game_over");
        banner.Show("ACTIVITY_OVER", pace: 0.5f, stay: 2);
        yield return Wait.Seconds(TimeUpSeconds);
        ShowEndPanel(isCleared: false);
    }

    /// <summary>The last link clears the stage. The end panel only tells of it, once the stars have landed.</summary>
    private void ClearStage()
    {
        // Read before EndGame, which sets the time to zero. The bonus joins the run's points at
        // once but is held back from the bar: with 200 points and a bonus of 50, the record has
        // 250 and the bar shows 200.
        timeBonus = LinlinkBoard.TimeBonus(timeDown);
        rankButton.Score(timeBonus);
        Record.GetIntegral += timeBonus;
        EndGame();
        // Raised only after EndGame, which reports the stage that was played.
        Record.curStage++;
        stagePrize = OwedRewards.Owe(new GeneralItemData(commonRewardType.coin, Activity.Param.GoldAward));
        TGATrackManager.ItemChangeDot((int)commonRewardType.coin, Activity.Param.GoldAward, Source);
    }

    private void ShowCleared()
    {
        AudioManager.PlaySound("effect_mission_clear");
        ShowEndPanel(isCleared: true);
    }

    private void EndGame()
    {
        // Reported before the reset below clears the time.
        Report(ETGAEvent.link_end, "link_time", timeDown);
        Pause();
        Puzzle = null;
        Game.Reset();
        Record.SetChange();
    }

    private void ShowEndPanel(bool isCleared)
    {
        // ClearStage has raised the stage by now, so after clearing stage 3 the record says 4 and
        // the panel shows 3.
        Part<Label>("EndLevel").SetKey("ROUND", isCleared ? Record.curStage - 1 : Record.curStage);
        Part<Label>("chipCount").Text = Kit.Grouped(Record.EachRoundIntegral);
        Part<Label>("TimechipCount").Text = Kit.Grouped(timeBonus);
        Part<Label>("COMPLETION_NUM").Text = Kit.Grouped(Activity.Param.GoldAward);
        UI["COMPLETION"].Active = UI["Next"].Active = UI["Cheers"].Active = isCleared;
        UI["Replay"].Active = !isCleared;
        endPanel.Active = awaitsAnswer = true;
    }

    private void LeaveEndPanel(bool movesOn)
    {
        if (!awaitsAnswer)
            return;
        // The panel stays up while the points fly off, so this keeps a second tap from starting
        // that again.
        awaitsAnswer = false;
        if (movesOn)
            stagePrize?.Settle();
        StartRoutine(CarryPointsOff(movesOn));
    }

    /// <summary>
    /// Moving on takes 1.7 seconds, the first 0.5 of them for the flight of the points. After a
    /// lost game only that flight is waited for, and with no points the start screen comes at once.
    /// </summary>
    private IEnumerable<Wait> CarryPointsOff(bool movesOn)
    {
        if (movesOn)
            CoinFlight.Throw(endPanel, from: UI["COMPLETION_NUM"], to: purse);
        if (Record.EachRoundIntegral != 0)
        {
            var token = GameScene.Place(GameScene.Comet(PointsIcon, 72), endPanel, UI["chipCount"].Position);
            token.MoveTo(rankButton.Node.Position, FlightSeconds).OnComplete(token.Destroy);
            yield return Wait.Seconds(FlightSeconds);
            rankButton.Land(timeBonus);
        }

        if (movesOn)
            yield return Wait.Seconds(CoinSeconds - FlightSeconds);

        // Setting the bonus to zero lets it into the bar, so it has to happen before
        // UpdateTurntable, which may then find that a further wheel has been reached.
        Record.EachRoundIntegral = timeBonus = 0;
        ShowStartScreen();
        UpdateTurntable();
    }

    /// <summary>
    /// Changes what the player holds and logs it with the same signed count; a negative count takes
    /// away.
    /// </summary>
    private static void Change(commonRewardType item, int count)
    {
        PlayerItemManager.SetChangeItemCount(item, count);
        TGATrackManager.ItemChangeDot((int)item, count, Source);
    }

    private void Report(ETGAEvent type, string property, int value) =>
        TGATrackManager.TGATrackEvent(type, new() { [property] = value, ["link_stage"] = Record.curStage });
}
