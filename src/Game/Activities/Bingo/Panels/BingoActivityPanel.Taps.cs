/*
 * Turns a tap on a cell into booked results and a timed show. BingoCellClick opens the cell at
 * once, then starts one routine that plays either a bomb's fuse, flight and burst or the wait for
 * a line. AsPendingTap wraps that routine and counts it in pendingTaps, while LitBombs,
 * flyingBombs and dueRewards feed IsHeld, which keeps Resume from starting the draws again. When
 * the panel is disabled, FinishTaps completes the bookkeeping without the show.
 */
namespace Veltrane.Game.Activities.Bingo;

// What follows a tap. Points and line rewards are booked as a cell opens; the flights only show them.
public sealed partial class BingoActivityPanel
{
    private const float GemDelay = 0.5f;
    private const float GemSeconds = 0.8f;
    private const float StampDelay = 0.3f;
    private const float FuseSeconds = 1.9f;
    private const float BombFlightSeconds = 0.6f;
    private const float BurstSeconds = 0.8f;
    private const float LineCheckSeconds = 1.8f;
    private const float LineShowSeconds = 1.5f;

    /// <summary>The line rewards that have yet to be shown, oldest first.</summary>
    private readonly List<LineReward> dueRewards = [];

    /// <summary>The taps whose show has not ended. The game's end waits for them.</summary>
    private int pendingTaps;

    /// <summary>
    /// Bombs that have gone off but whose hit is not on screen yet. Explode raises it before
    /// Detonate lowers LitBombs, so IsHeld stays true from one to the other.
    /// </summary>
    private int flyingBombs;

    /// <summary>A bomb or a line keeps the draws waiting.</summary>
    private bool IsHeld => Card is { Data.LitBombs: > 0 } || flyingBombs + dueRewards.Count > 0;

    private void BingoCellClick(BingoCell cell)
    {
        // While the guide's hand is on screen, a tap on a cell other than the guided one is
        // ignored.
        if (Card is not { } card || !cell.Data.isClick || (hand.Active && cell.Data.count != card.Data.guideBingoCell))
            return;
        // Raised before Open saves, so a game that is killed during the fuse still has its lit
        // bomb in the record, and FinishBombs sets it off when the game is taken up again.
        if (cell.Explodes)
            card.Data.LitBombs++;
        Open(card, cell.Data);
        ShowOpening(card, cell);
        // CheckLines is an argument here, so it books the lines now, before the routine runs. For
        // a bomb the check waits in Explode until the target is open, since that cell can complete
        // a line too.
        StartRoutine(AsPendingTap(cell.Explodes ? Explode(card, cell) : BingoConnection(CheckLines(card))));
    }

    /// <summary>
    /// Resume is tried after each show, but it does nothing while another bomb or line still holds
    /// the draws.
    /// </summary>
    private IEnumerable<Wait> AsPendingTap(IEnumerable<Wait> show)
    {
        pendingTaps++;
        yield return Wait.For(show);
        pendingTaps--;
        Resume();
    }

    /// <summary>
    /// Tapped cells and bomb targets both come through here, so a cell hit by a bomb scores like a
    /// tapped one.
    /// </summary>
    private void Open(BingoCard card, CellData cell)
    {
        card.Open(cell);
        Record.OpenCellCount++;
        rankButton.Score(cell.integral);
        if (cell.integral > 0)
            card.Data.NoteWon([new(UIGetBingoAward.PointsItem, cell.integral)]);
        SaveGameData();
    }

    private void ShowOpening(BingoCard card, BingoCell cell)
    {
        // The hand stays only if the card is still in its guide after the cell was opened.
        hand.Active &= card.Data.isGuide;
        cell.InitShow(CellState.GETINTEGRAL);
        AudioManager.PlaySound("bingostar");
        StartRoutine(ShowGetBaoshi(cell));
    }

    private IEnumerable<Wait> ShowGetBaoshi(BingoCell cell)
    {
        yield return Wait.Seconds(GemDelay);
        var (from, to) = (cell.Node.Position, rankButton.Node.Position);
        var gem = GameScene.Place(GameScene.Comet(PointsIcon, 64), tweenparent, from);
        // The curve bends 30% of the way along, and upwards even if the target is lower: from (0,
        // 0) to (300, -400) the bend is at (90, 120).
        var bend = from + new Vector3(to.X - from.X, Math.Abs(to.Y - from.Y), 0) * 0.3f;
        AudioManager.PlaySound("seStar");
        gem.MoveAlong([bend, to], GemSeconds).Eased(Ease.Linear);
        yield return Wait.Seconds(GemSeconds);
        gem.Destroy();
        rankButton.Land(cell.Data.integral);
        yield return Wait.Seconds(StampDelay);
        cell.InitShow(CellState.END);
    }

    private IEnumerable<Wait> Explode(BingoCard card, BingoCell bomb)
    {
        // The draws stop for the fuse, and Resume refuses to start them while LitBombs is above
        // zero.
        Pause();
        yield return Wait.Seconds(FuseSeconds);
        flyingBombs++;
        // The hit and its lines are booked before the flight begins, so leaving the panel during
        // the flight loses neither.
        var hit = Detonate(card);
        var reward = CheckLines(card);
        if (cells.Find(cell => cell.Data == hit) is { } target)
        {
            yield return Wait.For(BombEffShow(bomb.Node.Position, target.Node.Position));
            ShowOpening(card, target);
        }

        // Lowered before the lines are shown, because from here a reward in dueRewards holds the
        // draws by itself.
        flyingBombs--;
        yield return Wait.For(BingoConnection(reward));
    }

    private CellData? Detonate(BingoCard card)
    {
        // Lowered even if no target is found, which is what lets the loop in FinishBombs end.
        card.Data.LitBombs--;
        var target = card.PickBombTarget();
        if (target != null)
            Open(card, target);
        return target;
    }

    private IEnumerable<Wait> BombEffShow(Vector3 from, Vector3 to)
    {
        var bomb = GameScene.Place(GameScene.Comet("BingoPanel/zhadan", 84), tweenparent, from);
        bomb.JumpLocalTo(tweenparent.ToLocal(to), 130, 1, BombFlightSeconds).Eased(Ease.Linear);
        yield return Wait.Seconds(BombFlightSeconds);
        bomb.Destroy();
        AudioManager.PlaySound("bingo_bomb");
        // The flash grows to full size in 0.25 s, swells on to 1.15 until 0.8 s, and fades from
        // 0.45 s.
        var flash = new Clip("End", BurstSeconds)
            .Scale("", (0, 0.3f), (0.25f, 1, Ease.OutBack), (BurstSeconds, 1.15f))
            .Fade("", (0.45f, 1), (BurstSeconds, 0));
        var blast = GameScene.Place(Kit.Picture("BingoPanel/blast", 190).With(new ClipPlayer(flash)), tweenparent, to);
        GameScene.Burst(tweenparent, to, 130);
        yield return Wait.Seconds(BurstSeconds);
        blast.Destroy();
    }

    /// <summary>Books the reward of any new lines, and stops the draws for it.</summary>
    private LineReward? CheckLines(BingoCard card)
    {
        // The pattern matches a list with at least one line, so without a new line nothing is
        // booked, saved or paused.
        if (card.TakeNewLines() is not [_, ..] lines)
            return null;
        var prizes = BingoRewardC.Draw(lines.Count);
        prizes.ForEach(prize => TGATrackManager.ItemChangeDot(prize.Id, prize.Num, Item_position.bingoactivity));
        var points = prizes.Where(prize => prize.Id == UIGetBingoAward.PointsItem).Sum(prize => prize.Num);
        if (points > 0)
            rankButton.Score(points);
        card.Data.NoteWon(prizes);
        Record.BingoCount += lines.Count;
        SaveGameData();
        Pause();
        // The points travel with the reward so that ShowLines can land them on the button after
        // the award window has closed; they were scored above.
        dueRewards.Add(new LineReward(lines, OwedRewards.Owe(prizes), points));
        return dueRewards[^1];
    }

    private IEnumerable<Wait> BingoConnection(LineReward? reward)
    {
        // The wait runs even without a reward, so a plain tap stays pending for at least this
        // long.
        yield return Wait.Seconds(LineCheckSeconds);
        if (reward != null)
            yield return Wait.For(ShowLines(reward));
    }

    private IEnumerable<Wait> ShowLines(LineReward reward)
    {
        // Rewards are shown one at a time: a later one waits here until the earlier one has been
        // removed at the end of its own show.
        yield return Wait.Until(() => dueRewards[0] == reward);
        var lit = reward.Lines.SelectMany(BingoCard.PositionsOf).Select(position => cells[position]).ToList();
        lit.ForEach(cell => cell.ShowSG(true));
        AudioManager.PlaySound("effect_ui_bingo");
        yield return Wait.Seconds(LineShowSeconds);

        var isClosed = false;
        OpenPanelMangr.OpenUIWindow(nameof(UIGetBingoAward), new RewardShow(reward.Prize, () => isClosed = true));
        yield return Wait.Until(() => isClosed);
        rankButton.Land(reward.Points);
        lit.ForEach(cell => cell.ShowSG(false));
        dueRewards.Remove(reward);
    }

    /// <summary>Bombs whose fuse burned as the game was left go off unseen. They can complete lines.</summary>
    private void FinishBombs(BingoCard card)
    {
        while (card.Data.LitBombs > 0)
            Detonate(card);
    }

    /// <summary>The panel is going, and every reward is credited.</summary>
    private void FinishTaps()
    {
        if (Card is { } card)
        {
            // Bombs come before the check, so that lines completed by their targets are paid as
            // well.
            FinishBombs(card);
            CheckLines(card);
        }

        dueRewards.ForEach(reward => reward.Prize.Settle());
        dueRewards.Clear();
        pendingTaps = flyingBombs = 0;
    }

    /// <summary>
    /// Lines that were completed together, their prizes, and the part of the prizes that is
    /// leaderboard points.
    /// </summary>
    private sealed record LineReward(List<int> Lines, OwedRewards Prize, int Points);
}
