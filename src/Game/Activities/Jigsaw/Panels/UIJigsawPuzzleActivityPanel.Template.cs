/*
 * Builds the node tree of the panel and keeps the references that its other methods work with.
 * Into and Set fill the fields while the tree is made, so they are usable only after Build. The
 * tabs and chests are stored in the order in which they are built, and the rest of the panel finds
 * them by index: a tab by its floor less 1, a chest by its group. Taps and buttons are bound here
 * to the panel's handlers, which decide for themselves whether the panel is too busy to act.
 */
namespace Veltrane.Game.Activities.Jigsaw;

public sealed partial class UIJigsawPuzzleActivityPanel
{
    private const string FragmentIcon = "ItemIcon/iconItem_1142";
    /// <summary>
    /// PlaceOnBar uses this width too, so the chests keep to their thresholds when it changes.
    /// </summary>
    private const float BarWidth = 730;

    /// <summary>
    /// Both the place of the easel and the point to which a due chest travels before it opens.
    /// </summary>
    private static readonly Vector2 PictureCentre = new(10, 50);
    private static readonly Vector2 BarCentre = new(10, -300);
    /// <summary>
    /// Art for the groups before the big one, in order. The length must equal BigGroup, because the
    /// star chest is added straight after these and is looked up at that index.
    /// </summary>
    private static readonly string[] Chests = ["box1", "box1", "box2", "box2", "box3"];

    private readonly List<UIJigsawPuzzleRewardItem> UiChristmasRewardItems = [];
    private readonly List<JigsawTab> tabs = [];
    private UIJigsawPuzzleActivityFloor CurChapterRoot = null!;
    /// <summary>
    /// The hidden floor. SlideTo swaps it with CurChapterRoot, so neither field stays with one
    /// node.
    /// </summary>
    private UIJigsawPuzzleActivityFloor spareRoot = null!;
    private UIUnlockRewardTips tips = null!;
    private ProgressBar JinDuTiao = null!;
    private Label UnlockPinTuNum = null!;
    /// <summary>
    /// Flying fragments start from here, and the daily gift and one step of the guide are pointed
    /// at it.
    /// </summary>
    private Node CollectItemIcon = null!;
    private Node lockedTip = null!;
    private Node helpPage = null!;
    private Node black = null!;
    private Node cheers = null!;
    /// <summary>
    /// Parent of trails, bursts and shown rewards. Show empties it, which clears what an unfinished
    /// show has left.
    /// </summary>
    private Node effects = null!;

    [Template(nameof(UIJigsawPuzzleActivityPanel), PrefabType.UI)]
    private static Node Build() =>
        GameScene.Build<UIJigsawPuzzleActivityPanel>(
            "UIPinTuActivity/scene",
            panel =>
                [
                    GameScene
                        .Swaying(Kit.Picture("UIPinTuActivity/painter", 230), 2, 3)
                        .At(Edge.BottomRight, -118, 190),
                    panel.Easel().At(PictureCentre.X, PictureCentre.Y),
                    Kit.Column(4, Enumerable.Range(1, JigsawFloor.Most).Select(panel.Tab)).At(-510, -30),
                    Kit.Progress(BarWidth, Tone.Gold).At(BarCentre.X, BarCentre.Y).Into(out panel.JinDuTiao),
                    Kit.Picture("Icons/Star", 96)
                        .At(BarCentre.X - BarWidth / 2 - 24, BarCentre.Y + 4)
                        .AddChildren(
                            Kit.Value("", TextLook.Outlined).Sized(90, 36).At(0, -6).Into(out panel.UnlockPinTuNum)
                        ),
                    TokenButton.Build<FragmentCounter>(190).At(Edge.TopLeft, 118, -50).Into(out panel.CollectItemIcon),
                    Kit.Countdown(210).At(Edge.TopLeft, 128, -112).Into(out panel.TimeLeft),
                    Kit.CloseButton(panel.Closelick)
                        .With(new BusyGrey(() => panel.IsPlayTween))
                        .Pin(Edge.TopRight, -20, -16),
                    Kit.HelpButton(panel.HowToPlayClick).Pin(Edge.TopRight, -104, -20),
                    GameScene
                        .SideButton("ARCADE_MORE", FragmentIcon, Tone.Green, panel.ShopBtnClick)
                        .At(Edge.TopRight, -GameScene.Column, -190),
                    .. Chests.Select((kind, group) => panel.Chest(group, kind, 76)),
                    Kit.Layer("black", Kit.Backdrop(), Kit.Title("JIGSAW_BIG_REWARD").Sized(1100, 64).At(0, 290))
                        .FadingIn()
                        .Hidden()
                        .Into(out panel.black),
                    panel.Chest(BigGroup, "star", 124),
                    Kit.Layer("Effects").Into(out panel.effects),
                    Kit.Confetti().Hidden().Into(out panel.cheers),
                    UIUnlockRewardTips.Build().Into(out panel.tips),
                    Kit.Box(0, 0, Kit.Bubble(Edge.Left, Kit.Body("JIGSAW_LOCKED", 340)).Pin(Edge.Left, 64))
                        .Hidden()
                        .Into(out panel.lockedTip),
                    HowToPlaySheet
                        .Build(
                            panel.HowToPlayClose,
                            (Kit.Picture(FragmentIcon, 150), "JIGSAW_RULE_EARN"),
                            (Kit.Picture("UIPinTuActivity/poster", 210), "JIGSAW_RULE_OPEN"),
                            (Kit.Picture("Chests/staropened", 170), "JIGSAW_RULE_CHESTS")
                        )
                        .Into(out panel.helpPage),
                ]
        );

    /// <summary>
    /// Both floors share one clipped box of the picture's size, so during a slide only the parts
    /// within the frame are seen. They also share one tap handler, which takes a bare cell id and
    /// applies it to the floor on screen.
    /// </summary>
    private Node Easel()
    {
        var size = UIJigsawPuzzleActivityFloor.Size;
        return Kit.Box(
            0,
            0,
            Kit.Picture("UIPinTuActivity/easel").At(0, -50),
            Kit.Box(
                    size.X,
                    size.Y,
                    UIJigsawPuzzleActivityFloor.Build(Exchange).Named("Floor1").Into(out CurChapterRoot),
                    UIJigsawPuzzleActivityFloor.Build(Exchange).Named("Floor2").Hidden().Into(out spareRoot)
                )
                .With(new ClipMask()),
            Kit.Picture("UIPinTuActivity/frame"),
            Kit.Twinkles(size.X, size.Y)
        );
    }

    /// <summary>
    /// Floors count from 1 but the list from 0, so floor 3 is tabs[2].
    /// </summary>
    private Node Tab(int floor) => JigsawTab.Build(floor, () => BtnYeQian(floor)).Set<JigsawTab>(tabs.Add);

    /// <summary>
    /// The tap keeps the group it was given, while the list index comes from the order of calls;
    /// call this in rising group order or the two will differ.
    /// </summary>
    private Node Chest(int group, string kind, float size) =>
        UIJigsawPuzzleRewardItem
            .Build(kind, size, () => OpenUnlockRewardTips(group))
            .Named($"Chest{group + 1}")
            .Set<UIJigsawPuzzleRewardItem>(UiChristmasRewardItems.Add);

    private sealed class FragmentCounter() : TokenButton(commonRewardType.newJigsawpuzzleFragment);
}
