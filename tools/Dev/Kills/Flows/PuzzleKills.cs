using Veltrane.Game.Activities;
using Veltrane.Game.Activities.Bingo;

namespace Veltrane.Dev.Kills;

/// <summary>What the puzzles cost and pay.</summary>
internal static class PuzzleKills
{
    private static ActivityEntity Saved => ActivityEntity.Current;

    [Kills]
    private static PayingFlow BingoGame(Player player) =>
        new()
        {
            Prepare = () => player.OpenBingo(),
            Steps = [() => player.Tap("PlayBtn")],
            Marks = () => Saved.BinGORankActivityData?.bingoArchivedData.isPlay,
        };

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

    [Kills]
    private static PayingFlow LinlinkStage(Player player) =>
        new()
        {
            Prepare = () =>
            {
                player.LinkPair(player.OpenLinlink(Player.LinlinkGame("h1 h1", points: 200)));
                player.WaitUntil(() => player.CanTap("Next"));
            },
            Steps =
            [
                () => player.Tap("Next"),
                () => player.TapEach("ButtonSpin", "REWARD_CLAIM"),
                () => player.Tap("start1"),
            ],
            Marks = () =>
                Saved.LinlinkRankActivityData is { } record
                    ? (record.curStage, record.getTurntable[0], record.LinlinkData.isPlay)
                    : default,
        };
}
