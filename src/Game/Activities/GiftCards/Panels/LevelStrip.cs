/*
 * Draws a climb's levels as a row of cells and slides the whole row under a mask. Fill must run
 * first, since it builds the cells from the ladder's current mode; CellOf, Mark and JumpToLevel
 * then work on that row. Levels count from 1, the list from 0. Marking and sliding are
 * independent, so a caller that changes level needs both.
 */
namespace Veltrane.Game.Activities.GiftCards;

/// <summary>The levels of a climb, on a band that slides to keep one of them in the middle.</summary>
public sealed class LevelStrip : Component
{
    private const float levelWide = 103;
    private const int LevelsInView = 7;

    private readonly List<UIGrabLevel> LevelList = [];
    private Node levelParent = null!;

    public static Node Build()
    {
        var strip = new LevelStrip();
        return Kit.Plate("GiftCards/Tray", LevelsInView * levelWide + 50, 128)
            .AddChildren(
                Kit.Box(LevelsInView * levelWide + 16, 150, Kit.Box(0, 0).Into(out strip.levelParent))
                    .With(new ClipMask())
            )
            .With(strip);
    }

    public Node CellOf(int level) => LevelList[level - 1].Node;

    public void Fill(GiftLadder ladder)
    {
        // A slide still running would go on moving the band after its reset to level 1.
        levelParent.KillTweens();
        levelParent.At(0, 0).DestroyChildren();
        LevelList.Clear();
        for (var level = 1; level <= ladder.levelCount; level++)
        {
            var cell = UIGrabLevel.Build(level, ladder.GetIsSuperByLevel(level), isLast: level == ladder.levelCount);
            levelParent.AddChildren(cell.At((level - 1) * levelWide, 0).Set<UIGrabLevel>(LevelList.Add));
        }
        levelParent.SetLayerDeep(Node.Layer);
    }

    /// <summary>
    /// The band moves left by as much as the cell lies to the right: level 5 sits at 412, so the
    /// band goes to -412 and the cell ends in the middle.
    /// </summary>
    public Tween JumpToLevel(int level, float time) =>
        levelParent.MoveLocalXTo(-levelWide * (level - 1), time).Eased(Ease.InOutQuad);

    public void Mark(int current)
    {
        // With current at 3, levels 1 and 2 get the tick, 3 gets the ring and later ones get
        // neither.
        foreach (var (index, cell) in LevelList.Index())
            cell.CurLevelShow(show: index + 1 == current, isPassed: index + 1 < current);
    }
}

/// <summary>One level on the <see cref="LevelStrip"/>.</summary>
public sealed class UIGrabLevel : Component
{
    /// <summary>
    /// Both stay hidden until the strip's Mark sets them.
    /// </summary>
    private Node ring = null!,
        tick = null!;

    public static Node Build(int level, bool isSuper, bool isLast)
    {
        var cell = new UIGrabLevel();
        return Kit.Box(
                100,
                100,
                Kit.Picture("GiftCards/Link").At(52, 0).Set<Image>(link => link.Node.Active = !isLast),
                Kit.Picture("GiftCards/Ring", isSuper ? 124 : 108).Pulsing(0.07f).Hidden().Into(out cell.ring),
                isSuper ? Kit.Picture("Icons/Star", 94).At(0, 4) : Kit.Picture("Kit/RoundPurple", 70),
                Kit.Value($"{level}", TextLook.Outlined.Sized(30)).Sized(56, 40).At(0, isSuper ? -2 : 3),
                Kit.Picture("Kit/Tick", 34).At(26, -26).Hidden().Into(out cell.tick)
            )
            .With(cell);
    }

    public void CurLevelShow(bool show, bool isPassed) => (ring.Active, tick.Active) = (show, isPassed);
}
