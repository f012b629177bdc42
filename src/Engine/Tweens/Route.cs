/*
 * Turns waypoints into straight pieces between samples, each sample holding its distance from the
 * start, so equal fractions cover equal lengths. The constructor does all the measuring, and At
 * only looks points up. Follow builds on At and keeps its count in the returned delegate, so
 * followers of one route don't disturb each other.
 */
namespace Veltrane.Engine.Tweens;

public enum PathShape
{
    Linear,
    CatmullRom,
}

/// <summary>A line through waypoints, measured so that it can be travelled at an even pace.</summary>
public sealed class Route
{
    private const int CurvedSamplesPerLeg = 16;

    private readonly List<(Vector3 Point, float Distance)> samples = [];
    private readonly List<float> waypointDistances = [];

    public Route(Vector3 start, IReadOnlyList<Vector3> waypoints, PathShape shape)
    {
        // Within 0.0001 units the start counts as the first waypoint, reached at distance 0.
        // Either way, entry i of waypointDistances belongs to waypoints[i].
        var startsOnWaypoint = waypoints.Count > 0 && Vector3.DistanceSquared(start, waypoints[0]) < 1e-8f;
        Vector3[] points = startsOnWaypoint ? [.. waypoints] : [start, .. waypoints];
        samples.Add((points[0], 0));
        if (startsOnWaypoint)
            waypointDistances.Add(0);

        var perLeg = shape == PathShape.Linear ? 1 : CurvedSamplesPerLeg;
        for (var leg = 0; leg < points.Length - 1; leg++)
        {
            for (var i = 1; i <= perLeg; i++)
            {
                var point = i == perLeg ? points[leg + 1] : CatmullRom(points, leg, (float)i / perLeg);
                // Length still ends at the previous sample here, so this is a running sum.
                samples.Add((point, Length + Vector3.Distance(samples[^1].Point, point)));
            }
            waypointDistances.Add(Length);
        }
    }

    public float Length => samples[^1].Distance;

    /// <summary>The point after a fraction of the route's length.</summary>
    public Vector3 At(float fraction)
    {
        var distance = Math.Max(fraction, 0) * Length;
        for (var i = 1; i < samples.Count; i++)
        {
            var (from, to) = (samples[i - 1], samples[i]);
            // The strict comparison skips pieces of zero length, which would divide by zero.
            if (distance < to.Distance)
                return Vector3.Lerp(from.Point, to.Point, (distance - from.Distance) / (to.Distance - from.Distance));
        }
        return samples[^1].Point;
    }

    internal Action<float> Follow(Action<Vector3> place, Action<int>? onWaypoint)
    {
        var reached = 0;
        return fraction =>
        {
            place(At(fraction));
            // Moving back only lowers the count, so a waypoint is reported again when passed
            // again.
            while (reached > 0 && waypointDistances[reached - 1] > fraction * Length)
                reached--;
            while (reached < waypointDistances.Count && waypointDistances[reached] <= fraction * Length)
                Guard.Run(onWaypoint, reached++);
        };
    }

    private static Vector3 CatmullRom(Vector3[] points, int leg, float t)
    {
        var (b, c) = (points[leg], points[leg + 1]);
        // A missing neighbour is mirrored: b = 0 and c = 3 give a = -3.
        var a = leg > 0 ? points[leg - 1] : 2 * b - c;
        var d = leg + 2 < points.Length ? points[leg + 2] : 2 * c - b;
        return b + t / 2 * (c - a + t * (2 * a - 5 * b + 4 * c - d + t * (3 * (b - c) + d - a)));
    }
}
