/*
 * Runs a game of bingo from its payment to its results. PlayBtn pays, deals and saves a card, and
 * BringInCard slides the table in; Resume then starts CallingAreaLogic, which draws until no ball
 * is left and hands over to BingoSingleBureauEnd. Pause and Resume stop and start the draws, and
 * the tap code calls them around bombs and lines. The record holds the card's data, so Show can
 * rebuild the table through GetGameDataInit instead of opening the start screen.
 */
namespace Veltrane.Game.Activities.Bingo;

/// <summary>
/// The bingo hall: the start screen, and a game from its payment to its last ball. The card that it plays on is the saved
/// one, so a game can be taken up again however it was left.
/// </summary>
public sealed partial class BingoActivityPanel : TimedGamePanel<BingoRankActivitySystem>
{
    private const int Themes = 3;
    private const float SlideSeconds = 0.6f;
    private const float SecondsToDraw = 1;
    private const float SecondsBetweenDraws = 5;
    private const float SecondsForLastTaps = 3;
    private const float GuideDelay = 2;
    private const float SecondsForWinnings = 4;

    /// <summary>
    /// The routine of the draws, or null while they are paused. It stays set through the wait for
    /// the last taps, so a Resume at that time does not start a second one.
    /// </summary>
    private Routine? draws;

    /// <summary>The game is over, and takes no more taps.</summary>
    private bool isresult;

    /// <summary>Null on the start screen.</summary>
    public BingoCard? Card { get; private set; }

    public IReadOnlyList<BingoCell> Cells => cells;

    protected override ERankingType Board => ERankingType.BINGO;

    protected override string RankingWindow => nameof(BingoRankPanel);

    protected override int ShowRankCount
    {
        get => Record.ShowRankCount;
        set => Record.ShowRankCount = value;
    }

    /// <summary>
    /// True while a card is brought in or the show of a tap is still running.
    /// </summary>
    protected override bool IsBusy => IsStarting || pendingTaps > 0;

    private BinGORankActivityData Record => Activity.Record!;

    public void PlayBtn()
    {
        // Card is null again as soon as a game ends, so isresult keeps the button shut until the
        // start screen is back in place.
        if (Card != null || isresult)
            return;
        if (!Activity.CheckOpen())
            OpenRank();
        else if (!TryPay(Activity.Param.DiceCost, Item_position.bingoactivity))
            OpenActivityBuy();
        else
        {
            // Only the first game of a record is dealt as the tutorial. The mode below steps
            // through 1, 2, 3 and back to 1, and a fresh 0 becomes 1.
            Card = BingoCard.Deal(Activity.Param.DiceCost, isTutorial: Record.PlayCount++ == 0);
            (Record.BingoCount, Record.OpenCellCount, Activity.Mode) = (0, 0, Activity.Mode % Themes + 1);
            // The paid card goes into the record before the countdown, so a player who leaves
            // during it finds the game again.
            SaveGameData();
            StartRoutine(BringInCard(Card));
        }
    }

    protected override void Show(object?[] param)
    {
        Enter(EAfDottingType.bingo_start, EGameEvet.CloseRankOpenActivity, EGameEvet.CloseBingoPanel);
        (Card, draws, isresult, results.Active) = (null, null, false, false);
        price.Show(Activity.Param.DiceCost);
        // A saved game is taken up only while the activity is open and its cells are complete;
        // otherwise Reset clears it. Card is assigned before GetGameDataInit runs, because
        // finishing a bomb there saves through Card.
        if (Activity.CheckOpen() && Record.bingoArchivedData is { isPlay: true, CellDatas.Count: BingoCard.CellCount })
            GetGameDataInit(Card = new BingoCard(Record.bingoArchivedData));
        else
        {
            Reset();
            ShowOnly(startScreen);
            // It says that the first card is a gift.
            if (Record.showCount == 0)
                GuideToStart(EGuideID.BingoFirstEnterActivity, price.Node);
        }
    }

    /// <summary>The first try to leave in a run shows the rules instead.</summary>
    protected override void Leave()
    {
        if (Record.CloseCount > 0 || !Activity.CheckOpen())
        {
            base.Leave();
            return;
        }

        // Counted before the rules open, so the next try reaches base.Leave.
        Record.CloseCount++;
        Record.SetChange();
        OpenHowToPlay();
    }

    protected override void Pause()
    {
        // A wait that is cut off here is not continued: Resume starts the routine anew, with a
        // full SecondsToDraw before the next ball.
        draws?.Stop();
        (draws, Record.canPlay) = (null, false);
    }

    protected override void Resume()
    {
        // Callers need not know whether the draws may run, since the reasons to wait are all
        // tested here: draws already running, no card, the guide, the bringing in, a covered
        // panel, the end of the game, and a bomb or line.
        if (draws != null || Card is not { Data.isGuide: false } card || IsStarting || IsCovered || isresult || IsHeld)
            return;
        Record.canPlay = true;
        draws = StartRoutine(CallingAreaLogic(card));
    }

    protected override void OnDisable() => FinishTaps();

    private void GetGameDataInit(BingoCard card)
    {
        // Done before the card is shown, so cells hit by leftover bombs appear as opened.
        FinishBombs(card);
        ShowOnly(table);
        ShowCard(card);
        cells.ForEach(cell => cell.ShowXiaoguo());
        GetCellTween(card, card.Shown.LastOrDefault());
        CallAfter(SecondsToDraw, GuideShow);
        // The game may have been killed between a bomb's tap and the check of its lines.
        if (CheckLines(card) is { } reward)
            StartRoutine(AsPendingTap(ShowLines(reward)));
        // Does nothing if a line reward was just found, as it holds the draws; AsPendingTap tries
        // again after its show.
        Resume();
    }

    private void ShowCard(BingoCard card)
    {
        // A card can be taken up while Mode is still 0, and the pictures are numbered from 1.
        var theme = Math.Max(Activity.Mode, 1);
        CellBg.Show($"BingoPanel/gridbg{theme}");
        TitleBg.Show($"BingoPanel/groove{theme}");
        callingArea.Show(theme, card);
        foreach (var (cell, data) in cells.Zip(card.Cells))
            cell.SetData(data);
    }

    private IEnumerable<Wait> BringInCard(BingoCard card)
    {
        // Blocks Resume and marks the panel busy until the markers have landed, so no ball is
        // drawn onto a table that is still moving.
        IsStarting = true;
        yield return Wait.For(countdown.Count());
        ShowCard(card);
        yield return Wait.For(Slide(startScreen, table));
        AudioManager.PlaySound("seStar");
        yield return Wait.Seconds(0.5f);
        foreach (var cell in cells.Where(cell => cell.HasMarker))
        {
            cell.ShowXiaoguo(from: UI["pointTop1"].Position);
            yield return Wait.Seconds(0.1f);
        }

        IsStarting = false;
        Resume();
    }

    private IEnumerable<Wait> CallingAreaLogic(BingoCard card)
    {
        while (card.allball > 0)
        {
            yield return Wait.Seconds(SecondsToDraw);
            // Tested before each draw. If the activity has closed, the ranking opens half a second
            // later and the card's remaining balls stay undrawn.
            if (!Activity.CheckOpen())
            {
                CallAfter(0.5f, OpenRank);
                Pause();
                yield break;
            }

            Draw(card);
            if (card.Data.isGuide)
            {
                // In the guide the draws stop after this ball. The Resume that follows a tap
                // starts them again once isGuide is off.
                CallAfter(GuideDelay, GuideShow);
                Pause();
                yield break;
            }

            // With the wait at the top of the loop, balls come 6 seconds apart. The last one goes
            // straight on to the wait below.
            if (card.allball > 0)
                yield return Wait.Seconds(SecondsBetweenDraws);
        }

        // A bomb or line during this wait stops the routine. Resume then starts it again, the loop
        // is skipped with no balls left, and the 3 seconds begin anew.
        yield return Wait.Seconds(SecondsForLastTaps);
        yield return Wait.Until(() => pendingTaps == 0);
        // Started as a routine of its own, because Reset calls Pause, which would stop the end of
        // the game if it ran inside draws.
        StartRoutine(BingoSingleBureauEnd());
    }

    private void Draw(BingoCard card)
    {
        // The count is passed as it was before this draw, so the first draw of a record gets 0.
        var number = card.RandomRangeBall(Record.showCount++, Activity.Param.Pro);
        PlayerDataEntity.Current.BingoGetBallCount++;
        SaveGameData();
        callingArea.ShowLeft(card.allball);
        AudioManager.PlaySound("uiClickButton");
        // It runs apart from draws, so a Pause does not leave the ball halfway down the chute.
        StartRoutine(RollIn(card, number));
    }

    private IEnumerable<Wait> RollIn(BingoCard card, int number)
    {
        // A full chute needs a second to let its oldest ball out, and the new number is marked on
        // the card only after that, together with its ball.
        if (callingArea.IsFull)
        {
            callingArea.MakeRoom();
            yield return Wait.Seconds(BingoCallingArea.ExitSeconds);
        }

        AudioManager.PlaySound("bingo_ball");
        callingArea.Drop(number);
        GetCellTween(card, number);
    }

    /// <summary>Only the cell of the newest number pulses.</summary>
    private void GetCellTween(BingoCard card, int num)
    {
        // Renewed before the loop reads isClick. An older cell that was not tapped loses its pulse
        // here but keeps its isClick, so it can still be tapped.
        card.MarkTappable();
        foreach (var cell in cells)
        {
            if (cell.Data.isClick && cell.Data.count == num)
                cell.CanClickTween();
            else
                cell.StopClickTween();
        }
    }

    private void GuideShow()
    {
        // It is called after a delay, so it checks again that a guided card is in play; otherwise
        // the hand stays as it is.
        if (
            Card?.Data is { isGuide: true } game
            && cells.Find(cell => cell.Data.count == game.guideBingoCell) is { } guided
        )
            (hand.Active, hand.Position) = (true, guided.Node.Position);
    }

    private IEnumerable<Wait> BingoSingleBureauEnd()
    {
        // Set before Reset clears Card, so PlayBtn is refused without a gap.
        isresult = true;
        // Sent before Reset, which sets both counts of the game to zero.
        TGATrackManager.TGATrackEvent(
            ETGAEvent.bingoboard_show,
            new()
            {
                ["spinticket_num"] = Activity.Tokens,
                ["bingoleaderboard_start_times"] = Record.PlayCount,
                ["bingo_show"] = Record.BingoCount,
                ["match_numbers"] = Record.OpenCellCount,
            }
        );
        // Taken before Reset, which lets go of the card.
        var won = Card?.Data.Won ?? [];
        Reset();
        AudioManager.PlaySound("game_over");
        banner.Show("BINGO_OVER", pace: 0.5f, stay: 1.5f);
        yield return Wait.Seconds(2.5f);
        if (won.Count > 0)
            yield return ShowWinnings(won);
        yield return Wait.For(Slide(table, startScreen));
        isresult = false;
        // StartRun zeroes this count, so the offer of balls opens by itself after the first game
        // of a run.
        if (PlayerDataEntity.Current.BingoPlayCount++ == 0)
            OpenActivityBuy();
    }

    /// <summary>Sums the game up, until a tap or for a few seconds. Everything has been credited already.</summary>
    private Wait ShowWinnings(List<GeneralItemData> won)
    {
        ItemIcon.ShowAll(winnings, won);
        results.Active = true;
        AudioManager.PlaySound("effect_mission_clear");
        var end = Clock.Time + SecondsForWinnings;
        return Wait.Until(() =>
        {
            // The wait closes the window itself once its 4 seconds are over; a tap that hides it
            // earlier ends the wait too.
            results.Active &= Clock.Time < end;
            return !results.Active;
        });
    }

    private void CloseResults() => results.Active = false;

    private void Reset()
    {
        Pause();
        (Card, Record.OpenCellCount, Record.BingoCount) = (null, 0, 0);
        Record.bingoArchivedData.ClearData();
        Record.SetChange();
    }

    private void SaveGameData()
    {
        // Needs a card in play, so Card has to be set before anything that saves.
        Record.bingoArchivedData = Card!.Data;
        Record.SetChange();
    }

    private void ShowOnly(Node screen)
    {
        // A slide that was cut short may have left the screen off its place, so its movement is
        // ended and its position set back to the centre.
        screen.KillTweens();
        (startScreen.Active, table.Active, screen.LocalPosition) = (screen == startScreen, screen == table, default);
    }

    /// <summary>One screen comes down from above and pushes the other out.</summary>
    private IEnumerable<Wait> Slide(Node leaving, Node coming)
    {
        (coming.Active, coming.LocalPosition) = (true, new Vector3(0, Node.Size.Y, 0));
        // Both screens travel one panel height in the same time and with the same easing, so their
        // edges stay together.
        coming.MoveLocalYTo(0, SlideSeconds).Eased(Ease.InOutCubic);
        leaving.MoveLocalYTo(-Node.Size.Y, SlideSeconds).Eased(Ease.InOutCubic);
        yield return Wait.Seconds(SlideSeconds);
        leaving.Active = false;
    }
}
