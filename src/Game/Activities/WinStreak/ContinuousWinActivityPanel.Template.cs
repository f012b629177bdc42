/*
 * Builds the sea scene of the win streak page: a row of rising stacks, a progress bar beneath them
 * and a hidden celebration on top. Stacks and bar markers both take their horizontal place from
 * SliderValue, which keeps each stack above its number. Building also fills the fields for the
 * shells, the slider, the marker and the mask, and Show in the other half of the class sets these
 * at each opening.
 */
using Veltrane.Game.Battle;
using static Veltrane.Game.Activities.WinStreak.ContinuousWinActivitySystem;

namespace Veltrane.Game.Activities.WinStreak;

public sealed partial class ContinuousWinActivityPanel
{
    /// <summary>
    /// The left end of the bar, from which the stacks are measured too. Step 1 stands at -560 + 236
    /// = -324, step 2 at -560 + 442 = -118.
    /// </summary>
    private const float BarLeft = -560;

    /// <summary>
    /// The golden shells in step order, so the shell of step n is at index n - 1. StreakArt.Light
    /// depends on that order.
    /// </summary>
    private readonly List<Node> shells = [];
    private ProgressBar Slider = null!;
    private Node progress = null!;
    private Node mask = null!;

    /// <summary>
    /// Counts from 1, as the numbers on the bar do.
    /// </summary>
    private static IEnumerable<int> Steps => Enumerable.Range(1, Goal);

    /// <summary>The length of the bar up to the stack of a step.</summary>
    private static float SliderValue(int step) => 30 + 206 * step;

    /// <summary>
    /// The bar is placed by its middle, so half its length is added to BarLeft to put its left end
    /// there. The celebration is added to the finished panel's own node, after the page's content,
    /// so that it can cover the whole page.
    /// </summary>
    [Template(nameof(ContinuousWinActivityPanel), PrefabType.UI)]
    private static Node Build() =>
        Kit.Page<ContinuousWinActivityPanel>(
                "WIN_STREAK_TITLE",
                panel =>
                    [
                        .. Sky(),
                        .. Steps.Select(panel.Stack),
                        Drifting(Kit.Picture("ContinuousWin/Surf"), 40, 6).At(0, -362),
                        StreakArt.Fish(0.78f).At(-530, 10),
                        panel.Bar().At(BarLeft + SliderValue(Goal) / 2, -258),
                        Kit.Text("WIN_STREAK_TEXT", TextLook.Outlined.Sized(28)).Sized(1240, 64).At(0, -334),
                        Kit.Countdown(200)
                            .Pin(Edge.TopLeft, 24, -28)
                            .Set<CountdownLabel>(label => panel.TimeLeft = label),
                        Kit.HelpButton(panel.OpenTip).Pin(Edge.TopRight, -104, -23),
                    ],
                ribbon: Tone.Blue,
                background: "ContinuousWin/OpenSea"
            )
            .Set<ContinuousWinActivityPanel>(panel => panel.Node.AddChildren(panel.Celebration()));

    private static Node[] Sky() =>
        [
            Drifting(Kit.Picture("LevelBG/Cloud", 260), 60, 30).At(-470, 220),
            Drifting(Kit.Picture("LevelBG/Cloud", 150), 50, 22).At(-130, 200),
            Drifting(Kit.Picture("LevelBG/Cloud", 190), 40, 26).At(590, 230),
            Drifting(Kit.Picture("Scenery/Gull", 70), 30, 7).At(-290, 190),
            Drifting(Kit.Picture("Scenery/Sailboat", 84), 14, 16).At(630, 20),
        ];

    /// <summary>
    /// Swings a picture sideways for ever. The clip moves the inner "Body", which leaves the outer
    /// node free for the caller to place. It ends where it starts, so the loop has no jump: with a
    /// reach of 40 and 6 seconds it goes from -40 to 40 at 3 seconds and back to -40 at 6.
    /// </summary>
    private static Node Drifting(Node picture, float reach, float seconds) =>
        new Node("Drift", picture.Named("Body")).With(
            new ClipPlayer(
                new Clip("Drift", seconds, loop: true).X("Body", (0, -reach), (seconds / 2, reach), (seconds, -reach))
            )
        );

    /// <summary>
    /// The icon sits in a box of fixed width, so the counts of two gifts line up whatever the icon
    /// sizes.
    /// </summary>
    private static Node Gift(string icon, float size, int count) =>
        Kit.Row(2, Kit.Box(40, 52, Kit.Picture(icon, size)), Kit.Value($"+{count}", TextLook.Heading));

    private Node Stack(int step)
    {
        var (cards, headStart) = (GameDataCenter.StreakCards(step), GameDataCenter.StreakHeadStart(step));
        var gifts = Kit.Column(0, Gift("Poker2/img_win_card", 48, cards));
        if (headStart > 0)
            gifts.AddChildren(Gift("Icons/Shell", 46, headStart));

        // The card grows for a second gift. Half its height is taken off its position, which holds
        // the top edge at -44: the middle is at -85 for a height of 82 and at -110 for 132.
        var height = headStart > 0 ? 132 : 82;
        return new Node(
            $"Step{step}",
            Kit.Picture("ContinuousWin/Stack").Pin(Edge.Top, 0, 26),
            StreakArt.Shell(108 + 7 * step, step - 1, shells).At(0, 54 + 3 * step).Pulsing(0.03f),
            Kit.Card(132, height, golden: step == Goal).At(0, -44 - height / 2).AddChildren(gifts.At(0, 3))
        ).At(BarLeft + SliderValue(step), -46 + 34 * step);
    }

    /// <summary>
    /// The round marker is fixed to the left edge, so Show can use the filled width as its
    /// position. It comes before the numbers, which are therefore drawn over it.
    /// </summary>
    private Node Bar() =>
        Kit.Progress(SliderValue(Goal), Tone.Gold)
            .Into(out Slider)
            .AddChildren([
                new Node(nameof(progress), Kit.Rays(190), Kit.Picture("Kit/RoundGold", 82).At(0, -1))
                    .At(Edge.Left)
                    .Into(out progress),
                .. Steps.Select(step =>
                    Kit.Picture("Kit/RoundCoral", 58)
                        .At(Edge.Left, SliderValue(step))
                        .AddChildren(Kit.Value($"{step}", TextLook.Title.Sized(30)).At(0, 3))
                ),
            ]);

    private Node Celebration() =>
        Kit.Layer(
                "Mask",
                Kit.ReadingBackdrop(HideMask).Named("Dismiss"),
                Kit.Rays(760).At(0, 70),
                Kit.Picture("ContinuousWin/ShellWon", 260).At(0, 70).Pulsing(),
                StreakArt.Fish(0.8f).At(-290, 60),
                new Node("Partner", StreakArt.Fish(0.8f)) { LocalScale = new(-1, 1, 1) }.At(290, 60),
                Kit.Text("WIN_STREAK_FULL", TextLook.Prize).At(0, -130),
                Kit.Text("WIN_STREAK_FULL_TEXT", TextLook.Light).At(0, -198),
                Kit.TapToContinue().At(0, -300),
                Kit.Confetti()
            )
            .Hidden()
            .Into(out mask);
}
