/*
 * Plays two roles in one command. Without --probe it is the parent, which opens a virtual display,
 * runs the chosen parts in order and starts the same assembly again for each probe. With --probe
 * it is such a child, runs one script and prints its figures to standard output. Probe parses that
 * output, and the parts print either a figure as it is or a ratio to the bare window, which takes
 * the speed of the machine out of the number.
 */
using System.Diagnostics;

namespace Veltrane.Dev.Bench;

/// <summary>
/// Measures the game on a virtual display and prints "name value" lines; progress and the figures behind them go to
/// the error stream. Each probe is a process of its own, and they run one at a time.
/// </summary>
internal sealed class BenchCommand(VirtualDisplay display)
{
    private const int Starts = 5;

    public static int Run(Arguments arguments)
    {
        // Only a child gets past this test, and it needs --profile and --since as well, which
        // Probe passes along each time.
        if (arguments["probe"] is { } probe)
            return RunProbe(probe, arguments["profile"]!, long.Parse(arguments["since"]!));

        using var display = new VirtualDisplay(Screen.DesignSize);
        var bench = new BenchCommand(display);
        (string Name, Action Measure)[] parts =
        [
            ("start", bench.MeasureStart),
            ("frames", bench.MeasureFrames),
            ("pace", () => bench.Probe("pace").Print("between_levels_s")),
            ("pusher", bench.MeasurePusher),
            ("memory", bench.MeasureMemory),
            ("headless", bench.MeasureHeadless),
        ];
        // No argument becomes an empty string, which each name contains, so the whole list runs.
        // An argument of "me" picks frames and memory, still in the order of the list.
        var chosen = Array.FindAll(parts, part => part.Name.Contains(arguments[0] ?? ""));
        if (chosen.Length == 0)
            throw new UsageException($"The parts are {string.Join(", ", parts.Select(part => part.Name))}.");
        // The first probe that fails ends the run with exit code 1, and the parts after it are not
        // measured.
        try
        {
            Array.ForEach(chosen, part => part.Measure());
            return 0;
        }
        catch (ProbeFailedException failure)
        {
            Console.Error.WriteLine(failure.Message);
            return 1;
        }
    }

    private static int RunProbe(string probe, string profile, long since) =>
        probe switch
        {
            "bare" => StartProbes.BareWindow(since),
            "past" => StartProbes.GivePast(profile),
            "start" => StartProbes.Game(profile, since),
            "frames" => Play(FrameProbe.Run),
            "pace" => Play(PaceProbe.Run),
            "pusher" => Play(PusherProbe.Run),
            "resident" => Play(CareerProbes.Resident),
            "heap" => Play(CareerProbes.Heap),
            "speed" => Play(CareerProbes.Speed),
            _ => throw new UsageException($"There is no probe \"{probe}\"."),
        };

    /// <summary>
    /// A script gets an empty profile that is deleted after it, so no save carries over from one
    /// probe to the next.
    /// </summary>
    private static int Play(Action<Player> script)
    {
        using var profile = new TemporaryFolder();
        return Player.Perform(new PlayerOptions(profile.Path), "bench", script);
    }

    /// <summary>
    /// The "past" probe has to fill the profile first, because the "start" probes open that same
    /// folder and would otherwise land in the first level instead of on the map. Bare and game
    /// starts alternate, so a slow spell of the machine weighs on both medians.
    /// </summary>
    private void MeasureStart()
    {
        using var profile = new TemporaryFolder();
        Probe("past", profile.Path);
        List<Figures> bare = [],
            game = [];
        for (var i = 0; i < Starts; i++)
        {
            bare.Add(Probe("bare"));
            game.Add(Probe("start", profile.Path));
        }
        Figures.Print("first_frame_ratio", Median(game, "first_frame_ms") / Median(bare, "first_frame_ms"));
        Figures.Print("ready_ms", Median(game, "ready_ms"));

        static double Median(List<Figures> runs, string name) => Figures.Percentile(runs.Select(run => run[name]), 50);
    }

    private void MeasureFrames()
    {
        // Most players meet each effect for the first time, with nothing that the driver has compiled before.
        Environment.SetEnvironmentVariable("MESA_SHADER_CACHE_DISABLE", "true");
        var (bare, game) = (Probe("bare"), Probe("frames"));
        // Child processes inherit the environment, so the variable is cleared before a later part
        // starts its own probes.
        Environment.SetEnvironmentVariable("MESA_SHADER_CACHE_DISABLE", null);
        Figures.Print("frame_ratio", game["level_frame_ms"] / bare["frame_ms"]);
        Figures.Print("frame_p99_ratio", game["frame_p99_ms"] / bare["frame_ms"]);
        Figures.Print("worst_frame_ratio", game["worst_frame_ms"] / bare["frame_ms"]);
        game.Print("late_frames_percent");
        game.Print("idle_alloc_bytes");
    }

    private void MeasurePusher() =>
        Figures.Print("pusher_frame_ratio", Probe("pusher")["pusher_frame_ms"] / Probe("bare")["frame_ms"]);

    private void MeasureMemory()
    {
        Probe("resident").Print("peak_rss_mb");
        Probe("heap").Print("heap_growth_mb");
    }

    private void MeasureHeadless()
    {
        // The probe, with all its threads, inherits the one core. That is also why this part comes last.
        if (OperatingSystem.IsLinux())
        {
            using var self = Process.GetCurrentProcess();
            // A mask combined with its own negative keeps just its lowest set bit: 12 (binary
            // 1100) becomes 4 (binary 0100), which is one core out of those allowed.
            self.ProcessorAffinity &= -self.ProcessorAffinity;
        }
        Probe("speed").Print("headless_speed");
    }

    private Figures Probe(string name, string profile = "")
    {
        Console.Error.Write($"  {name}: ");
        // The timestamp is taken right before the start, so a child that measures from it counts
        // its own process start-up too.
        var process = display.Start(
            typeof(BenchCommand).Assembly,
            ["bench", "--probe", name, "--profile", profile, "--since", $"{Stopwatch.GetTimestamp()}"]
        );
        // Both pipes have to be drained at once. If the error stream were read only after the
        // output, a child that filled it would block, and this process would wait for it without
        // end.
        var errors = process.StandardError.ReadToEndAsync();
        var output = process.StandardOutput.ReadToEnd();
        process.WaitForExit();
        if (process.ExitCode != 0)
            throw new ProbeFailedException($"failed.\n{output}{errors.Result}");
        Console.Error.WriteLine(output.Trim().Replace("\n", ", "));
        Console.Error.Write(errors.Result);
        return new Figures(output);
    }

    private sealed class ProbeFailedException(string message) : Exception(message);
}
