namespace Veltrane.Game.Activities.Linlink;

/// <summary>Turns the path of a link into line pieces and the stars along them, in the board's own coordinates.</summary>
public static class DrawLine
{
    /// <summary>The most room between stars, across and up.</summary>
    private const float wide = 46,
        high = 47.5f;

    /// <summary>How far a turn in the ring is drawn in towards the tiles.</summary>
    private static readonly Vector2 RingInset = new(14, 39);

    public static List<LineData> SetLine(List<TileData> waypoints) =>
        [.. waypoints.Zip(waypoints.Skip(1)).Select((ends, index) => SetData(ends.First, ends.Second, index == 0))];

    /// <param name="first">Later pieces leave out the star on their start, which the piece before has laid.</param>
    private static LineData SetData(TileData from, TileData to, bool first)
    {
        var isVertical = from.pos.x == to.pos.x;
        var gaps = (int)MathF.Ceiling(Vector3.Distance(from.position, to.position) / (isVertical ? high : wide));
        var (start, end) = (PointOf(from), PointOf(to));
        var stars = Enumerable.Range(0, gaps + 1).Skip(first ? 0 : 1);
        return new(
            isVertical ? 90 : 0,
            (start + end) / 2,
            Vector2.Distance(start, end),
            [.. stars.Select(star => Vector2.Lerp(start, end, (float)star / gaps))]
        );
    }

    private static Vector2 PointOf(TileData cell)
    {
        var last = new Vector2(LinlinkBoard.Columns - 2, LinlinkBoard.Rows - 2);
        var inward = Vector2.Clamp(cell.pos, Vector2.One, last) - cell.pos;
        return cell.pos * LinlinkBoard.Pitch + inward * RingInset;
    }
}

/// <summary>One straight piece of a link, by its centre.</summary>
public sealed record LineData(float angle, Vector2 linepos, float linelength, List<Vector2> integralPos);
