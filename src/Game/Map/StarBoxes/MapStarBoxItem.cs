/*
 * Draws the next star box on the map and opens the window that fits its state. Init copies the row
 * and star count from CurrentStarBox, and Standing hands those copies to the panels. A tap, or an
 * OpenItemPanel event for this position, goes to OnOpenBox; the OpenStarBox event opens the box's
 * panel, and FinishStarBox removes the node.
 */
namespace Veltrane.Game.Map;

/// <summary>The next star box, standing on the map in place of its level's node.</summary>
public sealed class MapStarBoxItem : Component
{
    private MapPositionInfo LevelInfo = null!;
    private FBoxInfo boxInfo = null!;
    private int _starCount;
    private int _boxLevel;
    private ProgressBar progress = null!;
    private Node Star = null!;
    private Image box = null!;
    private Node glow = null!;

    private static MapLevelController Model => MapLevelController.Instance;

    private static bool IsFunctionOpen => FunctionOpenManager.Instance.GetIsOpenFunction(FunctionOpenID.StageStarBox);

    /// <summary>
    /// The level just before the box has at least one star.
    /// </summary>
    private static bool IsReached => Model.GetLevelStarCount(Model.OpenStarBoxId - 1) > 0;

    private (EGameEvet, GameEventHandler)[] Handlers =>
        [
            (EGameEvet.OpenItemPanel, OpenItemPanel),
            (EGameEvet.OpenStarBox, OpenStarBox),
            (EGameEvet.FinishStarBox, FinishStarBox),
        ];

    public MapPositionInfo GetMapPositionInfo() => LevelInfo;

    /// <summary>
    /// Carries the values of the last Init, so stars won later show after another Init.
    /// </summary>
    private StarBoxStanding Standing => new(_starCount, boxInfo, _boxLevel, LevelInfo);

    public void Init(MapPositionInfo info)
    {
        (LevelInfo, boxInfo, _starCount) = (info, CurrentStarBox.Row, CurrentStarBox.Stars);
        // LevelOf can fall below 0, when the stars do not yet reach the first level; the box then
        // still shows as level 0.
        var reached = boxInfo.LevelOf(_starCount);
        _boxLevel = Math.Max(reached, 0);
        glow.Active = IsReached;
        // The bar aims at the next level's stars, and at the top level it stays on that level's
        // own.
        progress.Show(_starCount, boxInfo.StarsFor(Math.Min(reached + 1, FBoxInfo.TopLevel)));
        Star.Active = IsFunctionOpen || Model.GetLevelStarCount(MapLevelController.StarBoxOpenLevel - 1) > 0;
        // Levels count from 0 and pictures from 1.
        box.Show($"MapBox/rukou_baoxiang_{_boxLevel + 1}");
    }

    public void OnOpenBox()
    {
        if (!IsFunctionOpen)
            return;

        // A reached box is passed on as a click on its map position; one that is not reached only
        // explains itself.
        if (IsReached)
            EventListenerManager.Trigger(EGameEvet.OnLevelItemClock, LevelInfo);
        else
            OpenPanelMangr.OpenUIWindow(nameof(MapStarBoxTipPanel), Standing);
    }

    protected override void OnEnable() => this.Listen(Handlers);

    [Template(nameof(MapStarBoxItem), PrefabType.UI, UiType = UiType.Cell)]
    private static Node Build()
    {
        var item = new MapStarBoxItem();
        // Star is the progress bar's own node, so hiding it hides the bar along with the star
        // picture.
        var face = Kit.Box(
            112,
            120,
            Kit.Box(0, 0, Kit.Rays(230), Kit.Twinkles(130, 110)).At(0, 14).Into(out item.glow),
            Kit.Picture("MapBox/rukou_baoxiang_1").At(0, 10).Into(out item.box),
            Kit.Progress(104, Tone.Gold, 28)
                .At(8, -58)
                .Into(out item.progress)
                .AddChildren(Kit.Picture("Icons/Star", 36).At(Edge.Left, -2, 2))
                .Into(out item.Star)
        );
        return Kit.Tappable(face, item.OnOpenBox).With(item);
    }

    private void OpenItemPanel(object? sender, EventArgs? args)
    {
        // Compares references, so the event must be sent with the very object that Init received.
        if (sender == LevelInfo)
            OnOpenBox();
    }

    private void OpenStarBox(object? sender, EventArgs? args) =>
        OpenPanelMangr.OpenUIWindow(nameof(MapStarBoxPanel), Standing);

    private void FinishStarBox(object? sender, EventArgs? args) => UIManager.Instance.RemoveUI(Node);
}
