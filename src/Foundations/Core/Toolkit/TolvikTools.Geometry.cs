namespace Veltrane.Game.Core;

// Paths, polygons and lines.
public static partial class TolvikTools
{
    public static float CalcPathLength(IReadOnlyList<Vector3> path) => path.Zip(path.Skip(1), Vector3.Distance).Sum();

    /// <summary>The centre of a point, a line or a polygon; a polygon's is rounded to whole units.</summary>
    public static Vector2 GetCenterPoint(Vector3[]? p) =>
        p switch
        {
            null => throw new ArgumentException("获取多边形中心点坐标时传入的参数为空。"),
            [var only] => new Vector2(only.X, only.Y),
            [var a, var b] => Midpoint(a, b),
            [var a, var b, var c] when a == c => Midpoint(a, b),
            _ => Centroid(p),
        };

    /// <summary>The foot of the perpendicular from <paramref name="pos"/> on the line through two points.</summary>
    public static Vector2 GetIntersection(Vector2 pt1, Vector2 pt2, Vector2 pos)
    {
        var line = pt2 - pt1;
        return line == Vector2.Zero ? pt1 : pt1 + line * (Vector2.Dot(pos - pt1, line) / line.LengthSquared());
    }

    private static Vector2 Midpoint(Vector3 a, Vector3 b) => new Vector2(a.X + b.X, a.Y + b.Y) / 2;

    private static Vector2 Centroid(Vector3[] corners)
    {
        double area = 0,
            x = 0,
            y = 0;
        for (var i = 0; i < corners.Length; i++)
        {
            var from = corners[i == 0 ? ^1 : i - 1];
            var to = corners[i];
            var cross = (double)from.X * to.Y - (double)to.X * from.Y;
            area += cross;
            x += (from.X + to.X) * cross;
            y += (from.Y + to.Y) * cross;
        }
        return area == 0
            ? Vector2.Zero
            : new Vector2((float)Math.Round(x / (3 * area)), (float)Math.Round(y / (3 * area)));
    }
}
