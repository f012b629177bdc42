/*
 * Builds the flows for what the puzzle activities take and give: bingo, linking, jigsaw, card
 * table and start boxes. Prepare opens a puzzle one move short of a payout or a charge, Steps
 * makes that move and collects, and Marks reads the saved data of that activity. Long chains are
 * split into several steps, and these depend on each other, since each starts from the screen that
 * the one before leaves. The saved data may be missing, so marks fall back to null, false or a
 * default value.
 */
using Veltrane.Game.Activities;
using Veltrane.Game.Activities.Bingo;
using Veltrane.Game.Activities.Linlink;
using Veltrane.Game.Activities.StartBoxes;

namespace Veltrane.Dev.Kills;

/// <summary>What the puzzles cost and pay.</summary>
internal static class PuzzleKills
{
    private static ActivityEntity Saved => ActivityEntity.Current;

    /// <summary>
    /// This one is about the cost of a game: the step only presses play, and Marks shows whether
    /// the game counts as started.
    /// </summary>
    [Kills]
    private static PayingFlow BingoGame(Player player) =>
        new()
        {
            Prepare = () => player.OpenBingo(),
            Steps = [() => player.Tap("PlayBtn")],
            Marks = () => Saved.BinGORankActivityData?.bingoArchivedData.isPlay,
        };

    /// <summary>
    /// The range 1..5 opens the cells at indexes 1 to 4 and leaves index 0 closed, so one daub
    /// completes the line. Marks is true when there is at least one cell and the first is not
    /// completed; with no data or no cells it is false.
    /// </summary>
    [Kills]
    private static PayingFlow BingoLine(Player player) =>
        new()
        {
            Prepare = () => player.ResumeBingo(card => card.Cells[1..5].ForEach(card.Open), called: 0),
            Steps =
            [
                () =>
                {
                    player.Daub(player.WaitFor<BingoActivityPanel>());
                    player.WaitFor<UIGetBingoAward>();
                    player.WaitUntilGone<UIGetBingoAward>();
                },
            ],
            Marks = () => Saved.BinGORankActivityData?.bingoArchivedData.CellDatas is [{ completed: false }, ..],
        };

    /// <summary>
    /// The board holds a single pair, so linking it finishes the stage. The spin and the start of
    /// the next game come afterwards as steps of their own, and the marks hold one value for each:
    /// stage, wheel and play state.
    /// </summary>
    [Kills]
    private static PayingFlow LinlinkStage(Player player) =>
        new()
        {
            Prepare = () => player.OpenLinlink(Player.LinlinkGame("h1 h1", points: 200)),
            Steps =
            [
                () =>
                {
                    player.LinkPair(player.WaitFor<LinlinkRankActivityPanel>());
                    player.Tap("Next");
                },
                () => player.TapEach("ButtonSpin", "REWARD_CLAIM"),
                () => player.Tap("start1"),
            ],
            Marks = () =>
                Saved.LinlinkRankActivityData is { } record
                    ? (record.curStage, record.getTurntable[0], record.LinlinkData.isPlay)
                    : default,
        };

    /// <summary>
    /// With 14 cells open, piece 15 is the next to turn, and its reward is claimed in a separate
    /// step.
    /// </summary>
    [Kills]
    private static PayingFlow JigsawFloor(Player player) =>
        new()
        {
            Prepare = () => player.OpenJigsaw(fragments: 100, openCells: 14),
            Steps = [() => player.OpenPiece(15), player.ClaimReward],
            Marks = () =>
                (Saved.NewJigsawPuzzleActivityData?.OpenedCells(), Saved.NewJigsawPuzzleActivityData?.curMaxFloor),
        };

    /// <summary>
    /// Cards are laid where x is 0, so that one line is full and its reward can be taken at once.
    /// </summary>
    [Kills]
    private static PayingFlow CardTable(Player player) =>
        new()
        {
            Prepare = () => player.OpenCardTable(laid: card => card.x == 0, tokens: 15),
            Steps =
            [
                () => player.TapEach("Reward1300", "REWARD_CLAIM"),
                () =>
                {
                    // The wheel is opened and waited for until its button can be tapped, all
                    // within LeadUp, so that the spin itself begins the paying part.
                    PayingFlow.LeadUp(() =>
                    {
                        player.Tap("Wheel");
                        player.WaitUntil(() => player.CanTap("ButtonSpin"));
                    });
                    player.TapEach("ButtonSpin", "REWARD_CLAIM");
                },
            ],
            Marks = () => Saved.CollectCardActivityData?.cardStateDatas[0],
        };

    [Kills]
    private static PayingFlow StartBox(Player player) =>
        new()
        {
            Prepare = () =>
            {
                player.StartActivity<CardGameStartActivitySystem>(EGameActivityId.CardGameStart, level: 73);
                player.OpenStartPanel(73);
                player.LeaveStartPanel();
                var boxes = player.WaitFor<UIChristmasCardGameStartActivityPanel>();
                // The panel can be present before it accepts a choice, so the wait goes on until
                // TakesPick is true; a tap made earlier could be lost.
                player.WaitUntil(() => boxes.TakesPick);
            },
            Steps =
            [
                () =>
                {
                    player.Tap("Box2");
                    player.WaitUntilGone<UIChristmasCardGameStartActivityPanel>();
                },
                // Until the level opens, closing the game gives back what it took.
                () => PayingFlow.LeadUp(player.WaitForPlay),
            ],
            Marks = () => Saved.CardGameStartActivityDatas.Exists(record => record.CompleteLevelId.Count > 0),
        };

    [Kills]
    private static PayingFlow StartBoxTime(Player player) =>
        new()
        {
            Prepare = () =>
            {
                // The remaining time is cleared to its default before the entrance is tapped, so
                // that Marks starts out false for this record and turns true once bought time is
                // stored. SetChange follows the edits for the same reason as the order: the panel
                // should open on the changed record.
                var boxes = player.StartActivity<CardGameStartActivitySystem>(EGameActivityId.CardGameStart);
                (boxes.Record!.RemainingGameTime, boxes.Record.EveryAutoViewNum) = (default, 1);
                boxes.Record.SetChange();
                player.TapEntrance(EGameActivityId.CardGameStart);
            },
            Steps = [() => player.TapEach("$1.99", "STORE_PAY", "REWARD_CLAIM")],
            Marks = () => Saved.CardGameStartActivityDatas.Exists(record => record.RemainingGameTime != default),
        };
}
