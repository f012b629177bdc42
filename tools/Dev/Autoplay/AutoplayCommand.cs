using Veltrane.Game.Battle;
using Veltrane.Game.Map;

namespace Veltrane.Dev.Autoplay;

/// <summary>Plays levels many times over, a process for each level, and prints how they went.</summary>
internal static class AutoplayCommand
{
    private const int DefaultAttempts = 5;
    private const int MostStars = 3;

    public static int Run(Arguments arguments)
    {
        var (attempts, seed) = (arguments.Number("attempts", DefaultAttempts), arguments.Number("seed", 1));
        if (attempts < 1)
            throw new UsageException("--attempts must be at least 1.");
        if (arguments["only"] is { } only)
            return Play(only, attempts, seed);

        var levels = LevelsOf(arguments);
        var failures = ChildProcess.RunEach(
            levels,
            TimeSpan.FromMinutes(2 + attempts),
            level => ["autoplay", "--only", level, "--attempts", $"{attempts}", "--seed", $"{seed}"],
            (level, outcome) => Console.Write($"{(outcome.Succeeded ? "" : $"{level} FAILED\n")}{outcome.Output}")
        );
        Console.WriteLine($"{levels.Count - failures} of {levels.Count} levels played without a fault.");
        return failures == 0 ? 0 : 1;
    }

    /// <summary>Ranges of map levels and names of files, separated by commas.</summary>
    private static List<string> LevelsOf(Arguments arguments) =>
        [
            .. (arguments["levels"] is { Length: > 0 } list ? list : throw new UsageException("--levels is needed."))
                .Split(',', StringSplitOptions.RemoveEmptyEntries)
                .SelectMany(entry =>
                    char.IsAsciiDigit(entry[0])
                        ? new Arguments(["--levels", entry]).Range("levels").Select(id => $"{id}")
                        : [entry]
                ),
        ];

    private static int Play(string level, int attempts, int seed)
    {
        using var profile = new TemporaryFolder();
        List<LevelOutcome> outcomes = [];
        var exitCode = Player.Perform(
            new PlayerOptions(profile.Path) { Seed = seed, Offline = true },
            $"autoplay-{level}",
            player =>
            {
                while (outcomes.Count < attempts)
                    outcomes.Add(Attempt(player, level));
            }
        );
        Console.WriteLine(
            exitCode == 0
                ? Summary(level, outcomes)
                : $"Replay: ./dev autoplay --levels {level} --attempts {Math.Min(outcomes.Count + 1, attempts)} --seed {seed}"
        );
        return exitCode;
    }

    private static LevelOutcome Attempt(Player player, string level)
    {
        // Measure the level's own difficulty, not the kinder one of a day's first games or of a thin purse.
        player.LoadSave();
        DailyProbC.SetRows([]);
        CoinCardProbailityC.SetRows([]);

        if (int.TryParse(level, out var id))
            player.EnterLevel(id);
        else
            player.EnterLevel(level);
        var outcome = player.PlayLevel();

        // Every attempt is that of a player who has not won the level yet.
        player.WaitFor<pkUIBattleResultPanel>();
        MapDataEntity.Current.LeverStarCount.Remove(GameDataCenter.GameStageLevelID);
        MapLevelController.Instance.InitMapInfo();
        return outcome;
    }

    private static string Summary(string level, List<LevelOutcome> outcomes)
    {
        var (won, lost) = (outcomes.FindAll(outcome => outcome.Won), outcomes.FindAll(outcome => !outcome.Won));
        var stars = Enumerable.Range(1, MostStars).Select(count => won.Count(outcome => outcome.Stars == count));
        return $"{level, -16} won {won.Count, 3}/{outcomes.Count}   1/2/3 stars {string.Join('/', stars), -8}"
            + $"   spare cards {Mean(won, outcome => outcome.PileLeft)}   left in a loss {Mean(lost, outcome => outcome.FieldLeft)}";

        static string Mean(List<LevelOutcome> some, Func<LevelOutcome, int> figure) =>
            some.Count == 0 ? "   -" : $"{some.Average(figure), 4:0.0}";
    }
}
