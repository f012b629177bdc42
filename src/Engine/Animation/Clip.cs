namespace Veltrane.Engine.Animation;

/// <summary>
/// A keyed animation of the nodes under a player, addressed by path ("" is the player's own node). A clip holds no
/// state, so one can serve many players:
/// <c>new Clip("Pop", 0.3f).Scale("Body", (0, 0.6f), (0.2f, 1.1f), (0.3f, 1))</c>.
/// </summary>
public sealed class Clip(string name, float length, bool loop = false)
{
    public string Name => name;

    public float Length => length;

    public bool Loops => loop;

    /// <summary>The paths that the clip animates.</summary>
    public IEnumerable<string> Paths => Tracks.Select(track => track.Path).Distinct();

    internal List<(string Path, Action<Node, float> Set, Curve Curve)> Tracks { get; } = [];

    internal List<(float Time, Action<Node> Action)> Events { get; } = [];

    /// <summary>Animates any number, through <paramref name="set"/>.</summary>
    public Clip Track(string path, Action<Node, float> set, params CurveKey[] keys)
    {
        Tracks.Add((path, set, new Curve(keys)));
        return this;
    }

    /// <summary>Calls <paramref name="action"/> with the player's node each time the clip passes <paramref name="time"/>.</summary>
    public Clip Event(float time, Action<Node> action)
    {
        Events.Insert(Events.FindLastIndex(other => other.Time <= time) + 1, (time, action));
        return this;
    }

    /// <summary>Animates x as seen from the node's anchors, which outside a canvas is its local x.</summary>
    public Clip X(string path, params CurveKey[] keys) =>
        Track(path, static (node, x) => node.AnchoredPosition = node.AnchoredPosition with { X = x }, keys);

    public Clip Y(string path, params CurveKey[] keys) =>
        Track(path, static (node, y) => node.AnchoredPosition = node.AnchoredPosition with { Y = y }, keys);

    public Clip Scale(string path, params CurveKey[] keys) =>
        Track(path, static (node, scale) => node.LocalScale = new Vector3(scale, scale, 1), keys);

    public Clip ScaleX(string path, params CurveKey[] keys) =>
        Track(path, static (node, x) => node.LocalScale = node.LocalScale with { X = x }, keys);

    public Clip ScaleY(string path, params CurveKey[] keys) =>
        Track(path, static (node, y) => node.LocalScale = node.LocalScale with { Y = y }, keys);

    /// <summary>Turns in the screen plane, counter-clockwise, in degrees.</summary>
    public Clip Turn(string path, params CurveKey[] keys) =>
        Track(path, static (node, z) => node.LocalAngles = node.LocalAngles with { Z = z }, keys);

    /// <summary>Turns about the upright axis, as a card flips.</summary>
    public Clip Flip(string path, params CurveKey[] keys) =>
        Track(path, static (node, y) => node.LocalAngles = node.LocalAngles with { Y = y }, keys);

    /// <summary>Switches a node on or off at the given times.</summary>
    public Clip Active(string path, params (float Time, bool On)[] switches)
    {
        var steps = switches.SelectMany(
            (change, i) =>
                new CurveKey[]
                {
                    (change.Time, switches[Math.Max(i - 1, 0)].On ? 1 : 0),
                    (change.Time, change.On ? 1 : 0),
                }
        );
        return Track(path, static (node, on) => node.Active = on > 0.5f, [.. steps]);
    }
}
