using System.Diagnostics;
using Veltrane.Desktop.Window;

namespace Veltrane.Dev.Bench;

/// <summary>Memory and speed over many levels, each entered from the map and left by its result screen.</summary>
internal static class CareerProbes
{
    private const int FirstLevel = 2;
    private const int PastEveryUnlock = 97;

    /// <summary>In the window, through every activity and over levels from all of the campaign.</summary>
    public static void Resident(Player player)
    {
        // Drawing every step would take a quarter of an hour. Whatever shows for longer than a blink is still drawn.
        const int StepsPerFrame = 12;
        using var window = new TimedWindow();
        // Without a device, music and sounds would never be loaded.
        using var speaker = Speaker.TryOpen();
        player.Host.Stepper = () =>
        {
            if (Clock.Frame % StepsPerFrame == 0)
                window.RunFrame();
            else
                World.Step();
        };
        player.LoadSave();
        ActivityTour.ScheduleAll(player);
        player.GoHome(PastEveryUnlock);
        ActivityTour.OpenEach(player);
        ActivityTour.EndAll(player);
        Play(player, Spread(player, 30));
        using var self = Process.GetCurrentProcess();
        Figures.Print("peak_rss_mb", self.PeakWorkingSet64 / Figures.BytesPerMegabyte);
    }

    public static void Heap(Player player)
    {
        var levels = Spread(player, 100);
        Play(player, levels[..10]);
        var early = LiveMegabytes();
        Play(player, levels[10..]);
        Figures.Print("early_heap_mb", early);
        Figures.Print("heap_growth_mb", LiveMegabytes() - early);
    }

    /// <summary>With start-up and the automatic player's thinking.</summary>
    public static void Speed(Player player)
    {
        var watch = Stopwatch.StartNew();
        Play(player, Spread(player, 20));
        Figures.Print("headless_speed", Clock.RealTime / watch.Elapsed.TotalSeconds);
    }

    /// <summary>So many map levels, evenly spaced from the start of the campaign to its end.</summary>
    private static int[] Spread(Player player, int count)
    {
        player.LoadSave();
        var span = StageInfoC.GetMapLevelCount() - FirstLevel;
        return [.. Enumerable.Range(0, count).Select(i => FirstLevel + i * span / count)];
    }

    private static void Play(Player player, int[] levels)
    {
        foreach (var level in levels)
        {
            player.EnterLevel(level);
            player.PlayLevel();
            player.WaitForResult();
            player.LeaveResult();
            player.DropPopups();
        }
    }

    private static double LiveMegabytes() => GC.GetTotalMemory(forceFullCollection: true) / Figures.BytesPerMegabyte;
}
