/*
 * Run checks the level list and hands it in batches to child processes, while Play holds the
 * trials themselves, two for each level, in one offline game with one temporary profile. Both
 * return a number that is zero only if nothing failed.
 */
using Veltrane.Dev.Autoplay;

namespace Veltrane.Dev.Monkey;

/// <summary>Holds a <see cref="BoosterTrial"/> on each of the levels given, on the first visit and on a later one.</summary>
internal static class BoosterSweep
{
    /// <summary>
    /// Also the number of minutes in the time limit: 30 levels make batches of 12, 12 and 6, each
    /// with a limit of 12 minutes.
    /// </summary>
    private const int LevelsInARow = 12;

    public static int Run(Arguments arguments)
    {
        var (levels, seed) = (AutoplayCommand.LevelsOf(arguments), arguments.Number("seed", 1));
        // Find gives null when every entry is a number, so this throws only for the first that is
        // not, before any child starts.
        if (levels.Find(level => !int.TryParse(level, out var _)) is { } file)
            throw new UsageException($"Nothing is on sale for {file}, which has no row.");
        var failures = ChildProcess.RunEach(
            levels.Chunk(LevelsInARow),
            TimeSpan.FromMinutes(LevelsInARow),
            batch => ["monkey", "--starts", string.Join(',', batch), "--seed", $"{seed}"],
            (_, outcome) => Console.Write(outcome.Output)
        );
        return failures == 0 ? 0 : 1;
    }

    public static int Play(IEnumerable<int> levels, int seed)
    {
        using var profile = new TemporaryFolder();
        var faults = 0;
        var exitCode = Player.Perform(
            new PlayerOptions(profile.Path) { Seed = seed, Offline = true },
            "boosters",
            player =>
                faults = levels.Sum(level => ((bool[])[true, false]).Count(isFirst => !Helps(player, level, isFirst)))
        );
        return exitCode + faults;
    }

    /// <summary>
    /// Catches whatever a trial throws, so that one bad level is counted and the rest are still
    /// tried.
    /// </summary>
    private static bool Helps(Player player, int level, bool isFirstVisit)
    {
        var visit = $"{level}, {(isFirstVisit ? "first" : "later")} visit";
        try
        {
            Console.WriteLine($"{visit}: {new BoosterTrial(player, level, isFirstVisit).Run()}");
            return true;
        }
        catch (Exception fault)
        {
            Console.WriteLine(
                $"{visit} FAILED: {fault.Message}\nPicture: {player.Snap($"boosters-{level}")}\nReplay: ./dev monkey --boosters --levels {level}"
            );
            return false;
        }
    }
}
