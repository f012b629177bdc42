using Veltrane.Game.Activities;
using Veltrane.Game.Activities.Linlink;

namespace Veltrane.Dev.Driver;

// The tile-link puzzle.
public sealed partial class Player
{
    /// <param name="arrange">Changes the record before the panel opens.</param>
    public LinlinkRankActivityPanel OpenLinlink(Action<LinlinkRankActivityData>? arrange = null)
    {
        var record = StartActivity<LinlinkRankActivitySystem>(EGameActivityId.Linlink).Record!;
        arrange?.Invoke(record);
        record.SetChange();
        TapEntrance(EGameActivityId.Linlink);
        return WaitFor<LinlinkRankActivityPanel>();
    }

    /// <summary>A saved game of the third stage. The cards fill the rows from the lowest; "." is an empty cell.</summary>
    public static Action<LinlinkRankActivityData> LinlinkGame(string cards, int seconds = 100, int points = 0) =>
        record =>
        {
            (record.curStage, record.GetIntegral) = (3, points);
            record.LinlinkData = new()
            {
                isPlay = true,
                TimeOver = seconds,
                TileDatas = SketchLinlink(cards).Tiles,
            };
        };

    public static LinlinkBoard SketchLinlink(string cards) =>
        LinlinkBoard.createTiles(
            cards.Split(' ').Select(card => card == "." ? 0 : LinlinkBoard.CodeOf(card)).Concat(new int[40])
        );

    /// <summary>Links the pair that the walk points at, or else the first that can be.</summary>
    public void LinkPair(LinlinkRankActivityPanel panel)
    {
        var path = panel.Puzzle!.FindHint(panel.GuidedTile?.idText)!;
        Tap(panel.Tiles[path[0].id]);
        Tap(panel.Tiles[path[^1].id]);
    }
}
