/*
 * Works in two roles. As the parent, Run has every chosen flow played twice in child processes,
 * once through and once quitting early, and then starts one more child for each of the remains
 * that the recordings list. With --only it is such a child, and RunChild either records a play or
 * relaunches a profile. The two roles share only JSON files named after the profile paths, so both
 * must build these names alike. Launch.Judge then compares what a relaunch found with the
 * standings before and after the step that was cut off.
 */
using System.Globalization;
using System.Reflection;
using System.Text.Json;

namespace Veltrane.Dev.Kills;

/// <summary>
/// Plays every <see cref="KillsAttribute"/> flow, launches the game again from what kills and clean quits leave of it,
/// and fails unless each launch shows all of a payment or none of it.
/// </summary>
internal static class KillsCommand
{
    /// <summary>
    /// Each word is both the value of --play and the name of the profile folder, so the parent
    /// finds a recording by the word it has passed.
    /// </summary>
    private const string Through = "through",
        Early = "early";
    private const float SecondsToCatchUp = 4;

    private static readonly TimeSpan Limit = TimeSpan.FromMinutes(5);

    public static int Run(Arguments arguments)
    {
        var flows = Scripts.Marked<KillsAttribute>();
        if (arguments["only"] is { } only)
            return RunChild(only, flows[only], arguments);

        var chosen = Scripts.Choose(flows, arguments[0]);
        using var folder = new TemporaryFolder();
        var failures = Record(chosen, folder.Path);
        // A flow without a recording of its play through is left out, as there are no standings to
        // judge by. A missing early recording costs only its own remains. Those are judged by the
        // standings of the play through, so both plays must number the steps alike.
        var launches = (
            from name in chosen
            let whole = Read<Recording>(ProfileOf(folder.Path, name, Through))
            where whole != null
            from remains in whole.Remains.Concat(Read<Recording>(ProfileOf(folder.Path, name, Early))?.Remains ?? [])
            select new Launch(name, remains, whole.Standings)
        ).ToList();

        List<Verdict> verdicts = [];
        // Counts down the launches still to end for each flow, so that its summary is printed
        // after the last one, in whatever order they end.
        var left = launches.CountBy(launch => launch.Flow).ToDictionary();
        failures += ChildProcess.RunEach(
            launches,
            Limit,
            launch => ChildOf(launch.Flow, launch.Remains.Profile, "--after", $"{launch.Remains.Uptime}"),
            (launch, outcome) =>
            {
                if (outcome.Succeeded)
                    verdicts.Add(launch.Judge(Read<Standing>(launch.Remains.Profile + "-relaunched")!));
                else
                    Console.WriteLine($"{launch} FAILED\n{outcome.Output}");
                // Failed launches count down too, or the summary of their flow would never appear.
                if (--left[launch.Flow] == 0)
                    Console.WriteLine(
                        $"{launch.Flow}: {launches.Count(other => other.Flow == launch.Flow)} launches, {launch.Standings[^1].DescribeSince(launch.Standings[0])}"
                    );
            }
        );

        var (lost, doubled) = (
            verdicts.Count(each => each == Verdict.Lost),
            verdicts.Count(each => each == Verdict.Doubled)
        );
        Console.WriteLine(
            $"flows {chosen.Count} lost {lost} doubled {doubled}{(failures > 0 ? $" failed {failures}" : "")}"
        );
        return failures + lost + doubled == 0 ? 0 : 1;
    }

    /// <returns>How many plays failed.</returns>
    private static int Record(List<string> flows, string folder) =>
        ChildProcess.RunEach(
            flows.SelectMany(name => new[] { (Name: name, How: Through), (Name: name, How: Early) }),
            Limit,
            play => ChildOf(play.Name, ProfileOf(folder, play.Name, play.How), "--play", play.How),
            (play, outcome) =>
            {
                if (!outcome.Succeeded)
                    Console.WriteLine($"{play.Name} FAILED ({play.How})\n{outcome.Output}");
            }
        );

    private static string[] ChildOf(string flow, string profile, params string[] task) =>
        ["kills", "--only", flow, "--profile", profile, .. task];

    private static int RunChild(string name, MethodInfo script, Arguments arguments)
    {
        // A play gets a new folder here. For a relaunch the folder exists already, and
        // CreateDirectory leaves its contents as they are.
        var profile = Directory.CreateDirectory(arguments["profile"]!).FullName;
        // The parent writes the uptime in TimeSpan's default format, which does not depend on
        // culture, and this reads it back. A play has no --after and gets zero.
        var lateness = TimeSpan.Parse(arguments["after"] ?? "0", CultureInfo.InvariantCulture);
        var options = new PlayerOptions(profile) { Lateness = lateness, Launch = arguments["play"] == null ? 2 : 1 };
        return Player.Perform(
            options,
            name,
            player =>
            {
                // Without this flag, an exception in the script would arrive wrapped in a
                // TargetInvocationException and hide its own message.
                var flow = (PayingFlow)script.Invoke(null, BindingFlags.DoNotWrapExceptions, null, [player], null)!;
                var recorder = new FlowRecorder(player, flow, Path.GetDirectoryName(profile)!);
                if (arguments["play"] is { } how)
                    Write(profile, how == Through ? recorder.PlayThrough() : recorder.QuitEarly());
                else
                    Write(profile + "-relaunched", Relaunch(player, flow));
            }
        );
    }

    private static Standing Relaunch(Player player, PayingFlow flow)
    {
        if (flow.Relaunch is { } relaunch)
            relaunch();
        else
        {
            player.StartUp();
            player.DropPopups();
            player.Wait(SecondsToCatchUp);
        }
        // Items that are only owed in the ledger are not counted: by now the game must have
        // credited them itself, in the time that SecondsToCatchUp gives it or in the flow's own
        // Relaunch.
        return Standing.Now(flow, countsOwed: false);
    }

    private static string ProfileOf(string folder, string flow, string how) => Path.Combine(folder, flow, how);

    /// <summary>
    /// The name is a path without extension, so the file lies beside the profile and not in it: a
    /// profile "CoinPack/through" gives "CoinPack/through.json".
    /// </summary>
    private static void Write<T>(string name, T value) =>
        File.WriteAllText($"{name}.json", JsonSerializer.Serialize(value));

    /// <summary>
    /// Gives null if there is no such file, which Run relies on for plays that ended before they
    /// could write.
    /// </summary>
    private static T? Read<T>(string name)
        where T : class =>
        File.Exists($"{name}.json") ? JsonSerializer.Deserialize<T>(File.ReadAllText($"{name}.json")) : null;

    private sealed record Launch(string Flow, Remains Remains, List<Standing> Standings)
    {
        /// <summary>Prints what is wrong, if anything is.</summary>
        public Verdict Judge(Standing found)
        {
            // Standings holds one entry more than there are steps: step 0 lies between entries 0
            // and 1, step 1 between entries 1 and 2.
            var (none, all) = (Standings[Remains.Step], Standings[Remains.Step + 1]);
            // A promised payment that has vanished must be caught first, because Standing.Judge
            // calls a standing that equals none sound.
            var verdict = Remains.IsPromised && found.IsSameAs(none) ? Verdict.Lost : found.Judge(none, all);
            if (verdict != Verdict.Sound)
                Console.WriteLine(
                    $"""
                    {this}: {verdict.ToString().ToUpperInvariant()}
                      found {found.DescribeSince(none)}
                      all   {all.DescribeSince(none)}
                      none  {none.DescribeSince(none)}
                    """
                );
            return verdict;
        }

        public override string ToString() =>
            $"{Flow}, {Remains.How} in step {Remains.Step + 1} at {Remains.Uptime.TotalSeconds:0.00} s";
    }
}
