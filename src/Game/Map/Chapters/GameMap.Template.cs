/*
 * Builds the node tree for each chapter number from 1 to ChapterScenery.Count and stores the
 * pieces that GameMap works with in its fields. The scrolled content holds the islands, an empty
 * anchor per position, the chapter buttons, the marker and the lock bubble. Level nodes are not
 * made here: Init loads them later under the anchors, which are found by name.
 */
namespace Veltrane.Game.Map;

public sealed partial class GameMap
{
    /// <summary>
    /// Whole-number division, so positions beyond the last full island would get no island.
    /// </summary>
    private const int IslandCount = MapLevelController.MapPositionCount / IslandPlan.Positions;

    [Template("GameMap{0}", PrefabType.UI, UiType = UiType.Cell, From = 1, To = ChapterScenery.Count)]
    private static Node Build(int chapter)
    {
        var (map, scenery) = (new GameMap(), ChapterScenery.Of(chapter));
        var islands = Enumerable.Range(0, IslandCount).Select(index => new Island(scenery, index)).ToList();
        // Islands start hidden, and ShowIslandsWithin turns on those in view. The list order must
        // match the island index, by which GameMapContent computes each centre.
        var drawn = islands.ConvertAll(island => island.Build().At(Edge.Left, island.Centre, 0).Hidden());
        // Has no x yet, because FitTo moors it behind the last island that the chapter uses.
        var farShore = Kit.Box(0, 0, BtnNextChapter.Build().Into(out map.nextChapter)).At(Edge.Left);

        var content = new Node("Content") { Pivot = Edge.Left, Size = Screen.DesignSize }
            .Anchor(0, 0.5f)
            .AddChildren(Kit.Layer("BG", drawn).With(MapOrder.Canvas(MapOrder.Scenery)))
            .AddChildren(islands.SelectMany(island => island.Positions).Select(Anchor))
            .AddChildren(
                Kit.Layer(
                        "Chapters",
                        Kit.Box(0, 0, BtnPreviousChapter.Build().Into(out map.previousChapter))
                            .At(Edge.Left, GameMapContent.Margin - GameMapContent.RaftClearance, 20),
                        farShore
                    )
                    .With(MapOrder.Canvas(MapOrder.Nodes)),
                LevelIndexTip.Build().Into(out map.levelIndexTip),
                Kit.Box(0, 0, Kit.Bubble("MAP_LOCK", 260).Pin(Edge.Bottom, 0, 48))
                    .Named("UnlockTip")
                    .With(MapOrder.Canvas(MapOrder.GainingNode))
                    .Into(out map.UnlockTip)
            );
        map.strip = content.Add(new GameMapContent(drawn, farShore));
        map.scroll = new ScrollView
        {
            Content = content,
            Horizontal = true,
            Vertical = false,
            Elastic = false,
        };

        var viewport = Kit.Layer("Viewport", content);
        // With the left edge as pivot, positions count from the left of the view, as the
        // arithmetic in MoveMap expects.
        viewport.Pivot = Edge.Left;
        return Kit.Layer(
                $"GameMap{chapter}",
                viewport.Stretch(),
                Weather.Of(scenery.Air).Into(out map.MapEffDecorate),
                Weather.Of(Weather.Snow).Hidden().Into(out map.ChristmasEffDecorate)
            )
            .With(MapOrder.Canvas(MapOrder.Sea), new Image($"Map/Sea{scenery.Name}"), map.scroll, map);
    }

    /// <summary>
    /// The index runs on across islands and starts at 0, while posIndex starts at 1: the first
    /// place becomes "level (1)". A changed name or offset would break GetLevelTransform.
    /// </summary>
    private static Node Anchor(Vector2 place, int index) =>
        Kit.Box(0, 0)
            .Named(GameMapContent.AnchorName(index + 1))
            .At(Edge.Left, place.X, place.Y)
            .With(MapOrder.Canvas(MapOrder.Nodes));
}
