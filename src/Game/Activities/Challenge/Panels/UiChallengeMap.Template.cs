/*
 * Builds the challenge map: the points of the trail, the cursor and notices over them, and the two
 * island scenes. ChallengeTrail decides what each point is; Point creates the matching widget,
 * files it in stages or boxes under the point's index, and places it by PlaceOf. Jungle and Frost
 * are templates of their own that share the layout in Scene, and uiBkRoot is created empty beneath
 * the points.
 */
using Veltrane.Game.Map;
using static Veltrane.Game.Activities.Challenge.ChallengeTrail;

namespace Veltrane.Game.Activities.Challenge;

public sealed partial class UiChallengeMap
{
    private const int PointsInARow = 8;

    /// <summary>
    /// Keyed by point, not by the number shown: two boxes come before point 12, so it shows stage
    /// 11.
    /// </summary>
    private readonly Dictionary<int, UiChallengeMapPointItem> stages = [];
    /// <summary>
    /// Holds the points 5, 11, 17 and 23, the last being the big box.
    /// </summary>
    private readonly Dictionary<int, UiChallengeMapLevelBox> boxes = [];
    private Node uiBkRoot = null!;
    private Node objNewStageEffect = null!;
    private UiChallengeCurSelect curSelect = null!;
    private UiChallengeLevelItemTip lockedTip = null!;
    /// <summary>
    /// One slot serves all the boxes; each tap shows it at the tapped box with that box's rewards.
    /// </summary>
    private RewardTipSlot rewardTip = null!;
    private ChallengeFishGuide guide = null!;
    private Node chapterChange = null!;
    private Label chapterName = null!;

    /// <summary>Three winding rows from the bottom left. The road in the island's drawing runs through these places.</summary>
    private static Vector3 PlaceOf(int point)
    {
        var (row, step) = Math.DivRem(point, PointsInARow);
        // Odd rows run backwards, so the trail turns at the edge instead of jumping across the
        // map. Point 7 ends row 0 at (511, -248), and point 8 starts row 1 straight above it at
        // (511, -72). The 14 up or down by column makes the road wind.
        var column = row % 2 == 0 ? step : PointsInARow - 1 - step;
        return new(-511 + 146 * column, -262 + 176 * row + (column % 2 == 0 ? -14 : 14), 0);
    }

    /// <summary>
    /// The points are added from last to first, which puts earlier points later among the siblings.
    /// The rays come before them all, the cursor and the locked notice after them.
    /// </summary>
    [Template(nameof(UiChallengeMap), PrefabType.UI)]
    private static Node Build() =>
        Kit.Panel<UiChallengeMap>(
            map =>
                [
                    Kit.Backdrop(),
                    Kit.Layer("uiBkRoot").Into(out map.uiBkRoot),
                    Kit.Box(
                        0,
                        0,
                        [
                            Kit.Rays(210).Into(out map.objNewStageEffect),
                            .. Enumerable.Range(0, Length).Reverse().Select(map.Point),
                            UiChallengeCurSelect.Build().Into(out map.curSelect),
                            UiChallengeLevelItemTip.Build().Into(out map.lockedTip),
                        ]
                    ),
                    map.Heading("CHALLENGE_JUNGLE_NAME", Tone.Green),
                    Kit.Plate("Kit/Pill", 190, 44)
                        .Pin(Edge.TopRight, -108, -28)
                        .AddChildren(Kit.Text("", TextLook.Light.Sized(23)).Sized(166, 32).Into(out map.chapterName)),
                    RewardTipSlot.Build().Into(out map.rewardTip),
                    Kit.Layer("EFF_UI_HuoDongTiaoZhanSai_01", Kit.Confetti()).Hidden().Into(out map.chapterChange),
                    ChallengeFishGuide.Build().Into(out map.guide),
                ],
            PanelMotion.Fade
        );

    /// <summary>
    /// Scene spaces the pieces by their index, so the counts matter. Eight skyline pieces run from
    /// x -540 to 524, and seven wayside pieces from -438 to 438, each midway between two columns of
    /// points and alternately in the lower and the upper gap between the rows.
    /// </summary>
    [Template("ChallengeJungle", PrefabType.UI, UiType = UiType.Cell)]
    private static Node Jungle() =>
        Scene(
            "Map/SeaLagoon",
            "jungle",
            skyline: [Piece.Palm, "Waterfall", "Blossom", "StoneHead", Piece.Palm, "Hut", "Oak", "Temple"],
            wayside: ["Bush", "Parrot", "Flowers", "Mushrooms", "Turtle", "Bush", "Flowers"],
            afloat: Piece.Sailboat
        );

    /// <summary>
    /// Keeps the jungle's counts of eight and seven, as the positions are shared. A ninth skyline
    /// piece would land at x 676, well past the last column of points at 511.
    /// </summary>
    [Template("ChallengeFrost", PrefabType.UI, UiType = UiType.Cell)]
    private static Node Frost() =>
        Scene(
            "Map/SeaFrost",
            "frost",
            skyline: ["Pine", "Peak", "FrostTree", "Cabin", "Pine", "Igloo", "Snowman", "IceCastle"],
            wayside: ["Drift", "Penguin", "Ice", "Seal", "Drift", "Penguin", "Ice"],
            afloat: new("Floe", Motion.Afloat)
        );

    /// <param name="skyline">From left to right, behind the last row.</param>
    /// <param name="wayside">Between the rows.</param>
    private static Node Scene(string sea, string island, Piece[] skyline, Piece[] wayside, Piece afloat) =>
        Kit.Layer(
            "Scene",
            [
                new Node("Sea").Stretch().With(new Image(sea)),
                Kit.Picture($"ActivityChallenge/{island}"),
                .. skyline.Select(
                    (piece, i) => piece.Build(i * 0.3f).At(-540 + 152 * i, 172 + i % 2 * 8).Scaled(0.66f)
                ),
                .. wayside.Select(
                    (piece, i) => piece.Build(0).At(-438 + 146 * i, i % 2 == 0 ? -196 : -22).Scaled(0.8f)
                ),
                afloat.Build(0).At(-650, 130).Scaled(0.6f),
                Piece.Waves.Build(0.2f).At(620, -370),
                Piece.Waves.Build(0.6f).At(-630, -372),
                Piece.Gull.Build(0.4f).At(430, 270).Scaled(0.7f),
            ]
        );

    private Node Point(int point)
    {
        // A stage's tap selects its point, while a box's tap only shows what is inside and claims
        // nothing. The box is looked up when it is tapped, because it is not yet in the dictionary
        // while Build runs.
        var widget =
            TypeAt(point) == EPointType.Stage
                ? UiChallengeMapPointItem
                    .Build(StageOrdinal(point) + 1, () => SelectPoint(point))
                    .Set<UiChallengeMapPointItem>(stage => stages[point] = stage)
                : UiChallengeMapLevelBox
                    .Build(
                        BoxOrdinal(point),
                        isBig: point == Last,
                        () => rewardTip.Show(boxes[point].Node, ChallengeActivitySystem.RewardsAt(point))
                    )
                    .Set<UiChallengeMapLevelBox>(box => boxes[point] = box);
        return widget.At(PlaceOf(point).X, PlaceOf(point).Y);
    }
}
