/*
 * Lays out a button, a slider, a list and a text field at fixed places, so that the same input can
 * be given headless or in a real window and the results compared as one line of text. Spawn builds
 * the scene for both ways. RunInWindow first opens a window and starts a world, prints "ready"
 * shortly after the scene is up, and prints Outcome once the frame loop has ended.
 */
using Veltrane.Desktop.Window;

namespace Veltrane.Tests.Desktop;

/// <summary>A button, a slider, a list and a text field, that tell what was done to them once Escape is pressed.</summary>
internal sealed class InputBench : Component
{
    public const string Argument = "--input-bench";

    private Slider slider = null!;
    private ScrollView list = null!;
    private TextField field = null!;
    private int clicks;

    /// <summary>
    /// Rounding to two decimals and to one keeps tiny differences between two runs out of the text,
    /// which is compared as a whole.
    /// </summary>
    public string Outcome =>
        $"clicks {clicks}, slider {slider.Value:0.00}, list {list.VerticalPosition:0.0}, text {this.field.Text}";

    public static InputBench Spawn()
    {
        // Made before the tree, because the click handler captures it and each Into call fills one
        // of its fields.
        var bench = new InputBench();
        var camera = new Node("Camera").Spawn().Add(new Camera { Background = Palette.Sand });
        new Node(
            "Stage",
            Kit.IconButton("Kit/GlyphGear", () => bench.clicks++).At(Edge.TopLeft, 100, -100),
            Kit.Slider(400).At(Edge.TopLeft, 500, -100).Into(out bench.slider),
            Kit.ScrollList(300, 200, Enumerable.Range(0, 8).Select(_ => Kit.Plate("Kit/Row", 280, 60)))
                .At(Edge.TopLeft, 200, -400)
                .Into(out bench.list),
            Kit.Field(300).At(Edge.TopLeft, 700, -400).Into(out bench.field)
        )
            .With(new Canvas { Camera = camera }, new CanvasScaler(), bench)
            .Spawn();
        return bench;
    }

    public static int RunInWindow()
    {
        using var window =
            GameWindow.TryOpen("Bench", Screen.DesignSize, fitDisplay: false, out var problem)
            ?? throw new InvalidOperationException(problem);
        var host = new WindowHost();
        World.Start(host);
        var bench = Spawn();
        bench.CallAfter(0.2f, () => Console.WriteLine("ready"));
        new FrameLoop(window, host, speaker: null).Run();
        Console.WriteLine(bench.Outcome);
        return 0;
    }

    protected override void OnUpdate()
    {
        // The wait lets the list come to rest.
        if (Keyboard.WasReleased(Key.Escape))
            CallAfter(1, World.Host.RequestQuit);
    }
}
