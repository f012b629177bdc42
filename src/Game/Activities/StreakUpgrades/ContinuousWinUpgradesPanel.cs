/*
 * Lays out a stand for each step of the streak, from no wins to TopStep, and marks the one
 * reached. Build creates the stands through Step, which fills steps and itemRows as it goes. Show
 * later uses both to put in the configured items, light one stand and move the frame to it, so the
 * item lists are read afresh at each opening.
 */
using static Veltrane.Game.Activities.StreakUpgrades.ContinuousWinUpgradesSystem;

namespace Veltrane.Game.Activities.StreakUpgrades;

/// <summary>A stall with the gift of each step on its counter, and a frame round the one that the player has reached.</summary>
public sealed class ContinuousWinUpgradesPanel : ActivityPanel<ContinuousWinUpgradesSystem>
{
    private const float CounterY = -34;

    private static readonly Vector2 TagSize = new(286, 190);

    /// <summary>
    /// The position in the list is the step itself, so the stands have to be added in order from 0.
    /// </summary>
    private readonly List<Node> steps = [];
    /// <summary>
    /// Has no entry for step 0, which shows a text in place of items.
    /// </summary>
    private readonly Dictionary<int, Node> itemRows = [];
    private Node frame = null!;

    public void OpenTip() => OpenPanelMangr.OpenUIWindow(nameof(ContinuousWinUpgradesTipPanel));

    protected override void Show(object?[] param)
    {
        TGATrackManager.AddKeyEvent("streak_win_show");
        foreach (var (step, row) in itemRows)
            GiftBox.ShowItems(row, Activity.Param.At(step), step == TopStep ? 86 : 104);
        foreach (var (step, node) in steps.Index())
            node.Child("Light").Active = step == Activity.GetWinCount();
        // GetWinCount never exceeds TopStep, so a longer streak still finds a stand here.
        frame.AnchoredPosition = steps[Activity.GetWinCount()].AnchoredPosition;
    }

    protected override string Describe(TimeSpan left) => TolvikTools.Format(left);

    protected override void OnDisable()
    {
        // Opened from a level's result, where no music plays.
        if (!OpenPanelMangr.IsOpenMainPanel)
            AudioManager._inst?.StopBGAudio();
    }

    [Template(nameof(ContinuousWinUpgradesPanel), PrefabType.UI)]
    private static Node Build() =>
        Kit.Page<ContinuousWinUpgradesPanel>(
            "STREAK_GIFTS_TITLE",
            panel =>
                [
                    .. ((float[])[-616, -320, 616]).Select(Lantern),
                    Kit.Picture("StreakUpgrades/Awning").Pin(Edge.Top),
                    Kit.Picture("StreakUpgrades/Counter").At(0, CounterY - 232),
                    .. Enumerable.Range(0, TopStep + 1).Select(panel.Step),
                    Kit.Plate("StreakUpgrades/Highlight", TagSize.X + 20, TagSize.Y + 16)
                        .Named("EFFBianKuang")
                        .At(0, 0)
                        .Pulsing(0.02f)
                        .Into(out panel.frame),
                    Kit.Text("STREAK_GIFTS_TEXT", TextLook.Outlined.On(Tone.Gold).Sized(28))
                        .Sized(1260, 64)
                        .At(0, -334),
                    Kit.Countdown(220)
                        .Named("Time")
                        .Pin(Edge.TopLeft, 24, -28)
                        .Set<CountdownLabel>(label => panel.TimeLeft = label),
                    Kit.HelpButton(panel.OpenTip).Pin(Edge.TopRight, -104, -23),
                ],
            ribbon: Tone.Purple,
            background: "StreakUpgrades/Stall"
        );

    private static Node Lantern(float x, int index)
    {
        // Gives the lanterns swings of 3.6, 4.1 and 4.6 seconds, so that they drift out of step.
        // Each swing ends at the angle where it began, which lets the loop run on without a jump.
        var seconds = 3.6f + index * 0.5f;
        return new Node("Lantern", Kit.Glow(260).At(0, -156), Kit.Picture("StreakUpgrades/Lantern").Pin(Edge.Top))
            .At(Edge.Top, x, -30 - index % 2 * 24)
            .With(
                new ClipPlayer(
                    new Clip("Swing", seconds, loop: true).Turn("", (0, -4), (seconds / 2, 4), (seconds, -4))
                )
            );
    }

    private Node Step(int step)
    {
        const float toCounter = 156;
        // The assignment inside the expression also files the new row under its step, where Show
        // looks for it.
        var contents = step == 0 ? Kit.Body("STREAK_GIFTS_NONE").Sized(236, 100) : itemRows[step] = Kit.Row(0);
        var tag = Kit.Card(TagSize.X, TagSize.Y)
            .AddChildren(
                Kit.Heading("").Sized(250, 44).At(0, 56).Set<Label>(wins => wins.SetKey("STREAK_GIFTS_WINS", step)),
                contents.At(0, -24)
            );
        // Boxes grow with the streak: 0.62, 0.82, 1.02 and 1.22 for steps 0 to 3.
        var scale = 0.62f + 0.2f * step;
        // Half of TopStep centres the four stands, at x = -474, -158, 158 and 474. The node lies
        // toCounter below the counter line and the box is raised by as much, so the box stands at
        // CounterY while the tag sits on the node's own position, which is the one that the frame
        // copies.
        steps.Add(
            new Node(
                $"Win{step}",
                Kit.Rays(220 + 240 * scale).Named("Light").At(0, toCounter + 110 * scale),
                GiftBox.Build(scale, step).At(0, toCounter),
                tag
            ).At((step - TopStep / 2f) * 316, CounterY - toCounter)
        );
        return steps[^1];
    }
}
