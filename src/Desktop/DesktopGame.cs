using Veltrane.Desktop.Window;
using Veltrane.Engine.Drawing;
using Veltrane.Engine.Hosting;
using Veltrane.Engine.Storage;

namespace Veltrane.Desktop;

/// <summary>The game in its window: takes the profile, opens the devices and launches a session on them.</summary>
public static class DesktopGame
{
    /// <param name="play">Runs the frames. The game quits when it returns.</param>
    /// <returns>Why the game could not start, or null after it has been played.</returns>
    public static string? Run(LaunchOptions options, Action<FrameLoop> play)
    {
        using var profileLock = ProfileLock.TryAcquire(options.ProfileFolder);
        if (profileLock == null)
            return $"The game is already running on the profile {options.ProfileFolder}.";

        var headStart = HeadStart.Begin();
        var size = options.Size ?? Screen.DesignSize;
        using var window = GameWindow.TryOpen(
            "Veltrane Solitaire",
            size,
            fitDisplay: options.Size == null,
            out var problem
        );
        if (window == null)
            return $"Cannot open a window, as there is no usable display: {problem}";

        var host = new WindowHost
        {
            ScreenSize = size,
            ProfileFolder = options.ProfileFolder,
            Seed = Random.Shared.Next(),
        };
        using var speaker = Speaker.TryOpen();
        headStart.Wait();
        using var session = new GameSession(host, options.Session);
        window.SetIcon(Sprite.Named("App/Icon"));
        play(new FrameLoop(window, host, speaker));
        return null;
    }
}
