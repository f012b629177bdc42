using System.Diagnostics;
using Veltrane.Desktop;
using Veltrane.Desktop.Window;
using Veltrane.Game.Home;
using Veltrane.Game.Map;

namespace Veltrane.Dev.Bench;

/// <summary>How long a process takes to show something, counted from a timestamp taken just before it was started.</summary>
internal static class StartProbes
{
    private const int BareFrames = 600;
    private const int ReturningLevel = 13;
    private const float FixedWaits = pkUILoadingPanel.FinalProgressTime + MapPanel.CurtainHold;
    private static readonly TimeSpan Patience = TimeSpan.FromMinutes(1);

    private static bool IsMapTappable =>
        MapPanel.IsMapLoadFinish && !pkUILoadingPanel.Exists && !MapLoadingPanel.Exists;

    /// <summary>The same window, which is only cleared and swapped.</summary>
    public static int BareWindow(long since)
    {
        using var window = new TimedWindow();
        window.RunFrame();
        var firstFrame = Stopwatch.GetElapsedTime(since);
        var camera = new Node("Camera").Spawn().Add<Camera>();
        var frames = window.Time(() =>
        {
            for (var i = 0; i < BareFrames; i++)
            {
                // Were the colour to stay, the window would not even be cleared.
                camera.Background = i % 2 == 0 ? Color.White : Color.Black;
                window.RunFrame();
            }
        });
        Figures.Print("first_frame_ms", firstFrame.TotalMilliseconds);
        Figures.Print("frame_ms", Figures.Percentile(frames, 50));
        return 0;
    }

    /// <summary>Makes a profile that opens on the map; a new one goes straight into the first level.</summary>
    public static int GivePast(string profile) =>
        Player.Perform(new PlayerOptions(profile), "bench", player => player.GoHome(ReturningLevel));

    /// <summary>The game as ./run starts it, in real time, with its server.</summary>
    public static int Game(string profile, long since)
    {
        return DesktopGame.Run(
            new LaunchOptions(profile, Screen.DesignSize, new SessionOptions()),
            loop =>
            {
                var firstFrame = RunUntil(loop, since, () => pkUILoadingPanel.Exists);
                var ready = RunUntil(loop, since, () => IsMapTappable);
                Figures.Print("first_frame_ms", firstFrame.TotalMilliseconds);
                Figures.Print("ready_ms", (ready.TotalSeconds - FixedWaits) * 1000);
            }
        );
    }

    /// <summary>The time at which the first frame in which the condition holds has been shown.</summary>
    private static TimeSpan RunUntil(FrameLoop loop, long since, Func<bool> condition)
    {
        while (!condition())
        {
            if (Stopwatch.GetElapsedTime(since) > Patience)
                throw new StalledException($"Start-up is stuck in the state {GameMain.CurGameFsmState}.");
            loop.Turn();
        }
        return Stopwatch.GetElapsedTime(since);
    }
}
