/*
 * Holds the corner points of each tortoise path and builds a template from them for each name.
 * Segments turns neighbouring points into outlines, and Build lays these out as stone-covered
 * colliders beside the list of points. SceneGoHomeController reads both by position, so point i
 * must be the start of collider i.
 */
using static Veltrane.Game.Battle.EffectArt;

namespace Veltrane.Game.Battle;

/// <summary>The paths that a level can give a tortoise, by template name. Points are seen from the prop's place.</summary>
public static class TortoisePaths
{
    /// <summary>A card blocks the path when it reaches into this width.</summary>
    public const float Width = 0.5f;

    private const float StoneSpacing = 0.68f;

    public static IReadOnlyDictionary<string, Vector2[]> All { get; } =
        new Dictionary<string, Vector2[]>
        {
            ["PathStraight"] = [new(-6.2f, 0.5f), new(6.2f, 0.5f)],
            ["PathStep"] = [new(-6.2f, -1.2f), new(0, -1.2f), new(0, 2.2f), new(6.2f, 2.2f)],
            ["PathArch"] = [new(-5.2f, -1.8f), new(-5.2f, 2.2f), new(5.2f, 2.2f), new(5.2f, -1.6f)],
            ["PathHairpin"] = [new(-6.2f, 2.3f), new(5.2f, 2.3f), new(5.2f, -1.2f), new(-6.2f, -1.2f)],
            ["PathZigzag"] = [new(-6.2f, -1.3f), new(-2.1f, 2.3f), new(2.1f, -1.3f), new(6.2f, 2.3f)],
        };

    private static string[] Names => [.. All.Keys];

    /// <summary>The stretches between the points of a path.</summary>
    public static IEnumerable<CardOutline> Segments(Vector2[] points) =>
        points.Zip(
            points.Skip(1),
            (from, to) => new CardOutline((from + to) / 2, Heading(to - from), new(Vector2.Distance(from, to), Width))
        );

    /// <summary>
    /// Degrees from the positive X axis, counterclockwise: (0, 1) gives 90 and (-1, 0) gives 180.
    /// </summary>
    public static float Heading(Vector2 direction) => float.RadiansToDegrees(MathF.Atan2(direction.Y, direction.X));

    [Template("{0}", PrefabType.Item, Each = nameof(Names))]
    private static Node Build(string name)
    {
        var points = All[name];
        return new Node(
            "",
            new Node(
                "Orgin",
                new Node(
                    "Points",
                    [.. points.Select((at, i) => new Node($"Point{i + 1}") { LocalPosition = at.WithZ() })]
                ),
                new Node("Colliders", [.. Segments(points).Select(Stretch)])
            )
        );
    }

    private static Node Stretch(CardOutline segment, int index)
    {
        var length = segment.Size.X;
        // A stretch of 12.4 divided by 0.68 is 18.2, so 18 stones, which then stand 0.69 apart to
        // fill the length evenly.
        var count = (int)MathF.Round(length / StoneSpacing);
        // Stones run from the start, at -0.5 of the length, and stop one gap short of the end,
        // where the next stretch lays its first stone, so corners get one stone and not two.
        var stones = Enumerable
            .Range(0, count)
            .Select(i =>
                Piece("Stone", "Props/PathStone", length * (i / (float)count - 0.5f) * Sprite.PixelsPerUnit, 0, 0)
            );
        return new Node($"Collider{index + 1}", [.. stones])
        {
            LocalPosition = segment.Centre.WithZ(),
            LocalAngles = new(0, 0, segment.Degrees),
        }.With(ScenePropsBasic.BoxOf(segment.Size));
    }
}
