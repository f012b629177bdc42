/*
 * Run splits the levels into batches and starts a child process for each, while Play takes one
 * batch through a single Player with a temporary profile. For each level Play calls Stands twice,
 * first for undo without boosters, then for the goal with some. Stands turns an exception into a
 * printed failure, so the next trial still runs.
 */
using Veltrane.Dev.Autoplay;
using Veltrane.Game.Battle;

namespace Veltrane.Dev.Monkey;

/// <summary>
/// Holds an <see cref="UndoTrial"/> and a <see cref="GoalTrial"/> on each of the levels given, instead of letting a monkey loose.
/// </summary>
internal static class UndoSweep
{
    /// <summary>
    /// Sets the minutes given to RunEach as well, at one for each level of a full batch.
    /// </summary>
    private const int LevelsInARow = 8;

    public static int Run(Arguments arguments)
    {
        var (levels, seed) = (AutoplayCommand.LevelsOf(arguments), arguments.Number("seed", 1));
        var failures = ChildProcess.RunEach(
            levels.Chunk(LevelsInARow),
            TimeSpan.FromMinutes(LevelsInARow),
            batch => ["monkey", "--boards", string.Join(',', batch), "--seed", $"{seed}"],
            (_, outcome) => Console.Write(outcome.Output)
        );
        return failures == 0 ? 0 : 1;
    }

    public static int Play(string[] levels, int seed)
    {
        using var profile = new TemporaryFolder();
        var faults = 0;
        // The single | runs the second trial even when the first fails. A level that fails both
        // still counts as one fault.
        var exitCode = Player.Perform(
            new PlayerOptions(profile.Path) { Seed = seed, Offline = true },
            $"undo-{levels[0]}",
            player =>
                faults = levels.Count(level =>
                    !Stands(player, level, seed, boosters: false, RestoresBoard)
                    | !Stands(player, level, seed, boosters: true, ReachesGoal)
                )
        );
        return exitCode + faults;
    }

    /// <summary>
    /// Reads the level that is current, so it is of use only after EnterLevel. A level without data
    /// offers nothing.
    /// </summary>
    private static IEnumerable<int> Offered =>
        StageInfoC.GetDataById(GameDataCenter.GameStageLevelID)?.CanUsePropID.Select(slot => slot.skillID) ?? [];

    private static string RestoresBoard(Player player, Random dice) =>
        new UndoTrial(player, dice).Run() is { } count ? $"{count} moves taken back" : "ended";

    private static string ReachesGoal(Player player, Random dice) => new GoalTrial(player, dice).Run();

    private static bool Stands(Player player, string level, int seed, bool boosters, Func<Player, Random, string> trial)
    {
        if (int.TryParse(level, out var id))
            player.EnterLevel(id);
        else
            player.EnterLevel(level);
        // Level 37 with seed 1 gives 10037; a level named by a file leaves id at 0 and gives
        // 10000. The draws below come in a fixed order, which a replay relies on.
        var dice = new Random(seed * 10_000 + id);
        if (boosters)
            player.BringBoosters([.. Offered.Where(_ => dice.Next(2) == 0)]);
        Rng.Seed(seed);
        try
        {
            player.WaitForPlay();
            if (dice.Next(3) == 0)
                player.UnlockTank();
            Console.WriteLine($"{level}: {trial(player, dice)}");
            return true;
        }
        catch (Exception fault)
        {
            Console.WriteLine(
                $"{level} FAILED: {fault.Message}\nPicture: {player.Snap($"undo-{level}")}\nReplay: ./dev monkey --levels {level} --seed {seed}"
            );
            return false;
        }
    }
}
