/*
 * Draws a score's progress towards a row of chests. Build creates the stops once and keeps them in
 * box order; Show then stores the scale and sets the score, goals and chest positions. FillTo
 * measures against the scale that Show stored, so Show has to come first.
 */
namespace Veltrane.Game.Activities;

/// <summary>A score's way past a few chests. A chest that has been taken leaves a tick.</summary>
public sealed class BoxBar : Component
{
    private const float ChestSize = 78;

    private readonly List<(Node Stop, Node Chest, Label Goal)> boxes = [];
    private ProgressBar bar = null!;
    private Label score = null!;
    private int fullScale;

    /// <summary>Told the number of a tapped chest, from 1.</summary>
    public event Action<int>? Tapped;

    /// <summary>The picture of what is counted, at the bar's start.</summary>
    public Node Icon { get; private set; } = null!;

    /// <summary>The bar with all that juts out of it, for a guide to point at.</summary>
    public Node Outline => Node.Child(nameof(Outline));

    public static Node Build(string icon, int count, float width)
    {
        var self = new BoxBar();
        self.Icon = Kit.Picture(icon, 70).At(Edge.Left, -26, 4);
        return Kit.Box(
                width,
                100,
                [
                    Kit.Progress(width, Tone.Gold, 34).Into(out self.bar),
                    Kit.Layer(nameof(Outline)).Stretch(-56, 0, -36, -6),
                    self.Icon,
                    Number().At(Edge.Left, -26, -42).Into(out self.score),
                    .. Enumerable.Range(1, count).Select(box => self.BuildBox(box, rank: count + 1 - box)),
                ]
            )
            .Named(nameof(BoxBar))
            .With(self);
    }

    /// <summary>
    /// Boxes count from 1, as in Tapped, but the list counts from 0.
    /// </summary>
    public Node Box(int box) => boxes[box - 1].Chest;

    public void Show(int shownScore, int full, Func<int, int> goalOf, Func<int, bool> isTaken)
    {
        // A fill still running would go on overwriting the value set next.
        Tween.KillAll(bar);
        (fullScale, bar.Value, score.Text) = (full, (float)shownScore / full, Kit.Grouped(shownScore));
        foreach (var (index, box) in boxes.Index())
        {
            var goal = goalOf(index + 1);
            // A goal of 50 on a scale of 200 stands a quarter of the way along; one beyond the
            // scale stays at the right end.
            box.Stop.At(Edge.Left, Node.Size.X * Math.Min((float)goal / full, 1));
            (box.Goal.Text, box.Chest.Active) = (Kit.Grouped(goal), !isTaken(index + 1));
        }
    }

    public void FillTo(int newScore, float seconds)
    {
        // The number changes at once and may pass the full scale, while the bar takes its time and
        // stops at 1.
        score.Text = Kit.Grouped(newScore);
        bar.FillTo(Math.Min((float)newScore / fullScale, 1), seconds);
    }

    private static Node Number() => Kit.Value("", TextLook.Outlined.Sized(22)).Sized(72, 30);

    private Node BuildBox(int box, int rank)
    {
        // Ranks run against the box order: of three chests, box 1 gets the art of rank 3 and box 3
        // that of rank 1.
        var art = ChestArt.Build(RankArt.ChestOf(rank), ChestSize).With(new ClipPlayer(ChestArt.Eager("Eager")));
        var chest = Kit.Tappable(art, () => Tapped?.Invoke(box)).Named($"box{box}").At(0, 10);
        // The tick is never switched itself; it is left in view when Show hides the chest.
        var stop = Kit.Box(0, 0, Kit.Picture("Kit/Tick", 46), chest, Number().At(0, -42).Into(out Label goal));
        boxes.Add((stop, chest, goal));
        return stop;
    }
}
