/*
 * Fills a pooled chapter view and empties it again. Init sizes the strip, stands the marker,
 * registers the event handlers and then requests a node for each position; these arrive through
 * callbacks, perhaps after the view has been given back. OnDisable undoes all this and raises the
 * build count, by which late callbacks know that they are stale. A star box takes the place of a
 * level's node, which stays in Items, hidden, until the box moves on.
 */
namespace Veltrane.Game.Map;

/// <summary>The view of one chapter: a node on each position, the player's marker, and the scrolling.</summary>
public sealed partial class GameMap : Component
{
    private const float TipSeconds = 2;

    /// <summary>
    /// Build fills these fields, except mapPanel, which stays null until Init.
    /// </summary>
    private GameMapContent strip = null!;
    private ScrollView scroll = null!;
    private LevelIndexTip levelIndexTip = null!;
    private Node UnlockTip = null!;
    private BtnNextChapter nextChapter = null!;
    private BtnPreviousChapter previousChapter = null!;
    private Node MapEffDecorate = null!;
    private Node ChristmasEffDecorate = null!;
    private MapPanel mapPanel = null!;

    /// <summary>Counts the builds of this pooled view, so that a node that arrives too late can be dropped.</summary>
    private int build;

    /// <summary>The nodes of this chapter, in the order in which they arrived.</summary>
    public List<Node> Items { get; } = [];

    /// <summary>The node of the next star box, if that stands in this chapter.</summary>
    public MapStarBoxItem? StarBox { get; private set; }

    public Node Content => strip.Node;

    /// <summary>The player's marker.</summary>
    public Node PosIndexTip => levelIndexTip.Node;

    private static MapLevelController Model => MapLevelController.Instance;

    /// <summary>
    /// Includes the level that is hidden behind the star box.
    /// </summary>
    private IEnumerable<MapLevelItem> LevelItems =>
        Items.Select(item => item.Get<MapLevelItem>()).OfType<MapLevelItem>();

    /// <summary>
    /// Makes a new array on each read. Removal can still match what was registered, because
    /// delegates with the same target and method are equal.
    /// </summary>
    private (EGameEvet, GameEventHandler)[] Handlers =>
        [
            (EGameEvet.ShowLevelUnlockTip, ShowUnlockLevelTip),
            (EGameEvet.OnLevelItemClock, OnLevelItemClock),
            (EGameEvet.OpenNextMapIndex, OpenNextMapIndex),
            (EGameEvet.OpenMapItemState, OpenMapItemState),
            (EGameEvet.RemoveAutoNextLevel, RemoveAutoNextLevel),
            (EGameEvet.OpenNextStarBox, OpenNextStarBox),
            (EGameEvet.BoxJumpChapter, BoxJumpChapter),
            (EGameEvet.PlayShowAlpha, levelIndexTip.PlayShowAlpha),
        ];

    /// <summary>
    /// Must run on each reuse of the view. Without a shown position it stops early, with nothing
    /// loaded or registered.
    /// </summary>
    public void Init(MapPanel map)
    {
        (mapPanel, UnlockTip.Active, IsAutoMove) = (map, false, false);
        if (Model.showInfo is not { chapter: var chapter })
            return;

        var positions = Model.GetMapInfo(chapter);
        // The width comes before the marker, since ShowLevelIndexTip centres the view on it and
        // clamps to how far the strip can travel.
        strip.FitTo(positions.Count);
        ShowLevelIndexTip();
        RecordVisit(chapter);

        EventListenerManager.Register(Handlers);
        // Kept out of Handlers because it is wanted only when the marker is to walk on by itself,
        // and SetOff or a tapped level removes it alone.
        if (MapLevelController.IsAutoNextLevel)
            EventListenerManager.Register(EGameEvet.OnAutoNextLevel, OnAutoNextLevel);

        positions.ForEach(AddNode);
        ShowEffDecorate(isChristmas: false);
        previousChapter.Node.Active = chapter > 1;
        previousChapter.Init();
        nextChapter.Init();
        // Called by hand because the islands start hidden and must appear before the player first
        // scrolls.
        onValueChanged();
    }

    /// <summary>
    /// Null when there is no position or the strip has no anchor of that number; callers must
    /// handle both.
    /// </summary>
    public Node? AnchorOf(MapPositionInfo? position) =>
        position == null ? null : strip.GetLevelTransform(position.posIndex);

    public void ShowEffDecorate(bool isChristmas) =>
        (ChristmasEffDecorate.Active, MapEffDecorate.Active) = (isChristmas, !isChristmas);

    /// <summary>Stops listening and moving.</summary>
    public void RemoveEvent()
    {
        // ChangeChapter calls this before the clouds close and OnDisable calls it again, so it
        // must bear being repeated.
        EventListenerManager.Remove(Handlers);
        EventListenerManager.Remove(EGameEvet.OnAutoNextLevel, OnAutoNextLevel);
        // Also lifts the map's mask if a walk was pending.
        CancelWalk();
        PosIndexTip.KillTweens();
    }

    /// <summary>Gives the view back to the pool, with all its nodes.</summary>
    public void RemvoePanelAndAllItem() => UIManager.Instance.RemoveUI(Node);

    /// <summary>
    /// Belongs here rather than in Init, which runs on each reuse and would add another
    /// subscription every time.
    /// </summary>
    protected override void OnCreate() => scroll.Scrolled += _ => onValueChanged();

    protected override void OnDisable()
    {
        RemoveEvent();
        CancelCalls();
        Content.KillTweens();
        Items.Clear();
        StarBox = null;
        // A load asked for in build 3 now finds 4, and hands its node back instead of adding it to
        // the next chapter.
        build++;
    }

    /// <summary>The timed coins grow with each chapter visited.</summary>
    private static void RecordVisit(int chapter)
    {
        var player = PlayerDataEntity.Current;
        // Chapter 1 earns nothing, and a chapter already in the list is not counted twice.
        if (chapter == 1 || player.CollectReward.Contains(chapter))
            return;
        // The list is changed before the event goes out, so that listeners which read it see the
        // new chapter.
        player.CollectReward.Add(chapter);
        player.SetChange();
        EventListenerManager.Trigger(EGameEvet.UITimingForceRefresh, null);
    }

    private void AddNode(MapPositionInfo position)
    {
        switch (position.posType)
        {
            case MapPositionType.Reward:
                Load<MapLevelBox>(position, chest => chest.Init(position));
                break;
            case MapPositionType.MiniGame:
                Load<MapMiniGame>(position, wheel => wheel.Init(position));
                break;
            case MapPositionType.Level:
                Load<MapLevelItem>(position, level => LevelItemLoadedCall(level, position));
                break;
        }
    }

    private void Load<T>(MapPositionInfo position, Action<T> loaded)
        where T : Component
    {
        // Captured now and compared in the callback, since the view may have been reused for
        // another chapter in between.
        var askedIn = build;
        UIManager.Instance.AddUI(
            typeof(T).Name,
            AnchorOf(position) ?? Content,
            Node,
            UiType.Cell,
            (node, _) =>
            {
                if (askedIn != build)
                {
                    UIManager.Instance.RemoveUI(node);
                    return;
                }
                // A pooled level node may still be switched off from an earlier use, when
                // OpenStarBox hid it.
                node.Active = true;
                Items.Add(node);
                loaded(node.Require<T>());
            }
        );
    }

    private void LevelItemLoadedCall(MapLevelItem level, MapPositionInfo position)
    {
        level.Init(position);
        if (Model.HasStarBox(position.levelId))
            OpenStarBox(level.Node, position);
    }

    /// <summary>Puts the star box in the place of a level's node.</summary>
    private void OpenStarBox(Node levelNode, MapPositionInfo position)
    {
        // Hidden, not removed, so that OpenNextStarBox can find it in Items once the box has
        // moved.
        levelNode.Active = false;
        // StarBox stays null until the node arrives, and OpenEnterBattleTip skips the box's guide
        // until then.
        Load<MapStarBoxItem>(position, box => (StarBox = box).Init(position));
    }

    private void OpenNextStarBox(object? sender, EventArgs? args)
    {
        Items.RemoveAll(item => item == StarBox?.Node);
        StarBox = null;
        // Copied first, because OpenStarBox adds to Items if its load completes at once, and that
        // would break a running enumeration.
        foreach (var level in LevelItems.ToList())
        {
            // If the box moves from level 5 to level 10, level 10 is hidden behind the new box,
            // while level 5, still inactive, gets the new-level effect.
            if (Model.HasStarBox(level.LevelInfo.levelId))
                OpenStarBox(level.Node, level.LevelInfo);
            else if (!level.Node.Active)
                level.ChageNewLevelTipEffShow(true);
        }
    }

    private void OpenMapItemState(object? sender, EventArgs? args)
    {
        if (sender is not MapPositionInfo opened || !opened.IsLevel())
            return;

        foreach (var level in LevelItems)
        {
            // Runs on every level, so that only the opened one ends up with the added state.
            level.RemoveItem();
            if (level.LevelInfo == opened)
                level.SetItemState(isadd: true);
        }
    }

    private void ShowUnlockLevelTip(object? sender, EventArgs? args)
    {
        // A sender that is not a position becomes null, which has no anchor, so nothing is shown.
        if (AnchorOf(sender as MapPositionInfo) is not { } anchor)
            return;

        (UnlockTip.LocalPosition, UnlockTip.LocalScale, UnlockTip.Active) = (anchor.LocalPosition, new(0.6f), true);
        UnlockTip.ScaleTo(1, 0.25f).Eased(Ease.OutBack);
        // Restarts the clock: a second tap after 1.5 seconds keeps the tip until 3.5, where the
        // first call would have hidden it at 2.
        CancelCalls(HideUnlockTip);
        CallAfter(TipSeconds, HideUnlockTip);
    }

    private void HideUnlockTip() => UnlockTip.Active = false;
}
