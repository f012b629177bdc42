namespace Veltrane.Game.Map;

/// <summary>
/// One island of a chapter. The plans take turns, mirrored in every second round, and the chapter's pieces take turns
/// on them, so a few drawings make a long road that hardly repeats. No chance is involved.
/// </summary>
public sealed class Island(ChapterScenery scenery, int index)
{
    private const int RoadStrokes = 36;
    private const float RoadWidth = 44;
    private const float RoadEdgeWidth = 54;
    private const float JettyReach = 72;
    private const int WaveCount = 14;
    private const float Edgeways = IslandPlan.Width / 2;

    private const string RoadName = "Road";
    private const string JettyName = "Jetty";
    private const float PalaceSpan = 500;
    private const float PalaceClearance = 330;
    private static readonly Piece Palace = "StarPalace";

    /// <summary>The share of the road between each bridge and the nearest position.</summary>
    private const float RoadMargin = 0.035f;

    private readonly IslandPlan plan = IslandPlan.All[(index + scenery.Name.Length) % IslandPlan.All.Length];
    private readonly float facing = index / IslandPlan.All.Length % 2 == 0 ? 1 : -1;

    /// <summary>The middle of the island on the chapter's strip.</summary>
    public float Centre => GameMapContent.IslandCentre(index);

    /// <summary>Where its positions lie on the strip, evenly along the road.</summary>
    public IEnumerable<Vector2> Positions =>
        Enumerable
            .Range(0, IslandPlan.Positions)
            .Select(i => float.Lerp(RoadMargin, 1 - RoadMargin, i / (IslandPlan.Positions - 1f)))
            .Select(share => Road.At(share).XY() + new Vector2(Centre, 6));

    /// <summary>Lets the road of the campaign's last island end at a palace, <paramref name="x"/> from its middle.</summary>
    public static void EndRoadAt(Node island, float x)
    {
        if (island.Find(Palace.Art) != null)
            return;

        var palace = Palace.Build(0).At(x + PalaceSpan / 3, -40);
        foreach (var thing in island.Children)
        {
            var place = thing.AnchoredPosition;
            var isInTheWay =
                MathF.Abs(place.X - palace.AnchoredPosition.X) < PalaceClearance && place.Y is > -100 and < 200;
            thing.Active = thing.Name switch
            {
                RoadName => place.X < palace.AnchoredPosition.X,
                JettyName => place.X < x,
                _ => !isInTheWay || thing == island.Children[0],
            };
        }
        island.AddChildren(palace);
    }

    private Route Road => field ??= LayRoad();

    public Node Build() =>
        Kit.Box(
                0,
                0,
                [
                    Ground(),
                    .. Water(),
                    .. RoadLayer(RoadEdgeWidth, scenery.RoadEdge),
                    .. RoadLayer(RoadWidth, scenery.Road),
                    .. Bridges(),
                    .. Things().OrderByDescending(thing => thing.AnchoredPosition.Y),
                    Piece.Gull.Build(Scatter(1)).At(Scatter(2) * 900 - 450, 250),
                ]
            )
            .Named($"Island{index + 1}");

    private Route LayRoad()
    {
        var heights = facing > 0 ? plan.RoadHeights : [.. Enumerable.Reverse(plan.RoadHeights)];
        var step = 2 * IslandPlan.RoadEnd / (heights.Length - 1);
        var points = heights.Select((y, i) => new Vector3(i * step - IslandPlan.RoadEnd, y, 0)).ToArray();
        return new Route(points[0], points[1..], PathShape.CatmullRom);
    }

    private Node Ground()
    {
        var ground = Kit.Picture($"Map/Island{plan.Shape}{scenery.Name}");
        ground.LocalScale = new Vector3(facing, 1, 1);
        return ground;
    }

    private IEnumerable<Node> RoadLayer(float width, Color colour)
    {
        for (var i = 0f; i < RoadStrokes; i++)
        {
            var (from, to) = (Road.At(i / RoadStrokes).XY(), Road.At((i + 1) / RoadStrokes).XY());
            var middle = (from + to) / 2;
            yield return Kit.Box(Vector2.Distance(from, to) + width, width)
                .Named(RoadName)
                .At(middle.X, middle.Y)
                .Turned(Geometry.AngleOf(to - from))
                .With(
                    new Image
                    {
                        Color = colour,
                        CornerRadius = width / 2,
                        BlocksPointer = false,
                    }
                );
        }
    }

    /// <summary>Each island has its half of the bridge on either side; at a chapter's ends that is a jetty.</summary>
    private static IEnumerable<Node> Bridges()
    {
        foreach (var side in new[] { -1, 1 })
        {
            var half = Kit.Picture("Scenery/Jetty");
            half.LocalScale = new Vector3(side, 1, 1);
            yield return half.At(side * (Edgeways - JettyReach), -4);
        }
    }

    private IEnumerable<Node> Water()
    {
        for (var i = 0; i < WaveCount; i++)
        {
            var x = (i + Scatter(i)) / WaveCount * 2 - 1;
            // The island is round, so there is more open water towards its ends.
            var y = 315 + Scatter(i + 20) * 50 - MathF.Pow(x, 6) * 200;
            yield return scenery.Ripple.Build(Scatter(i + 40)).At(x * Edgeways, (i % 2 == 0 ? y : -y) - 14);
        }
        yield return scenery.Swimmer.Build(Scatter(3)).At(Scatter(4) * 700 - 350, -362);
    }

    private IEnumerable<Node> Things() =>
        [
            .. Stand(scenery.Landmarks, [plan.Landmark], index),
            .. Stand(scenery.Sights, plan.Sights, index * 2),
            .. Stand(scenery.Trees, plan.Trees, index, variety: 0.25f),
            .. Stand(scenery.Plants, plan.Plants, index, variety: 0.3f),
            .. Stand(scenery.Shore, plan.Shore, index),
            .. Stand(scenery.Channel, [new(-640 * facing, 205), new(660 * facing, -335)], index * 2),
        ];

    /// <param name="variety">By how much a piece may be smaller than drawn.</param>
    private IEnumerable<Node> Stand(Piece[] pieces, Vector2[] places, int first, float variety = 0) =>
        places.Select(
            (place, i) =>
            {
                var thing = pieces[(first + i) % pieces.Length].Build(Scatter(i)).At(place.X * facing, place.Y);
                var size = 1 - variety * Scatter(i + 60);
                thing.LocalScale = new Vector3(Scatter(i + first + 80) < 0.5f ? size : -size, size, 1);
                return thing;
            }
        );

    /// <summary>A number from 0 to 1 that looks random, and is always the same for this island and salt.</summary>
    private float Scatter(int salt) => (index * 7919 + salt * salt * 613 + salt * 389) % 997 / 997f;
}
