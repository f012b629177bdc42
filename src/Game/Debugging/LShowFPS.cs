/*
 * Shows the frame rate in a corner over the game. Show creates the component and its label,
 * OnStart opens a span, and OnUpdate closes it once more than a second has passed, prints the rate
 * and opens the next.
 */
namespace Veltrane.Game.Debugging;

/// <summary>Shows how many frames were drawn in the last second. The world's steps would always come to sixty.</summary>
public sealed class LShowFPS : Singleton<LShowFPS>
{
    private Label mFps = null!;
    private TimeSpan start;
    private long framesAtStart;

    public static void Show()
    {
        var display = new LShowFPS();
        DevKit.Overlay(
            nameof(LShowFPS),
            Kit.Value("", TextLook.Outlined.Sized(16)).Pin(Edge.BottomRight, -8, 2).Into(out display.mFps).With(display)
        );
    }

    protected override void OnStart() => StartSecond();

    protected override void OnUpdate()
    {
        var seconds = (World.Host.Uptime - start).TotalSeconds;
        if (seconds <= 1)
            return;
        // Divides by the true length of the span, which runs a little over a second: 61 frames in
        // 1.02 seconds give 60.
        mFps.Text = $"Fps: {(World.Host.FramesDrawn - framesAtStart) / seconds:0}";
        StartSecond();
    }

    private void StartSecond() => (start, framesAtStart) = (World.Host.Uptime, World.Host.FramesDrawn);
}
