using Veltrane.Game.Battle;
using Veltrane.Game.Map;

namespace Veltrane.Dev.Autoplay;

/// <summary>
/// Plays levels many times over and prints how they went. Each level has a process of its own, unless <c>--batch</c>
/// lets several share one: that is four times as quick, but a level's deals then depend on those before it.
/// </summary>
internal static class AutoplayCommand
{
    private const int DefaultAttempts = 5;
    private const int MostStars = 3;

    public static int Run(Arguments arguments)
    {
        var (attempts, seed) = (arguments.Number("attempts", DefaultAttempts), arguments.Number("seed", 1));
        var batchSize = arguments.Number("batch", 1);
        if (attempts < 1 || batchSize < 1)
            throw new UsageException("--attempts and --batch must be at least 1.");
        if (arguments["only"] is { } only)
            return Play(only.Split(','), attempts, seed);

        var levels = LevelsOf(arguments);
        if (levels.FindAll(level => !ShippedAssets.Exists(AssetPaths.Level(level))) is [_, ..] missing)
            throw new UsageException($"There is no level {string.Join(", ", missing)}.");
        var played = 0;
        var failures = ChildProcess.RunEach(
            levels.Chunk(batchSize),
            TimeSpan.FromMinutes(2 + attempts * batchSize),
            batch => ["autoplay", "--only", string.Join(',', batch), "--attempts", $"{attempts}", "--seed", $"{seed}"],
            (batch, outcome) =>
            {
                played += outcome.Succeeded ? batch.Length : 0;
                Console.Write($"{(outcome.Succeeded ? "" : $"{string.Join(',', batch)} FAILED\n")}{outcome.Output}");
            }
        );
        Console.WriteLine($"{played} of {levels.Count} levels played without a fault.");
        return failures == 0 ? 0 : 1;
    }

    /// <summary>Ranges of map levels and names of files, separated by commas.</summary>
    internal static List<string> LevelsOf(Arguments arguments) =>
        [
            .. (arguments["levels"] is { Length: > 0 } list ? list : throw new UsageException("--levels is needed."))
                .Split(',', StringSplitOptions.RemoveEmptyEntries)
                .SelectMany(entry =>
                    char.IsAsciiDigit(entry[0]) ? Arguments.Range("levels", entry).Select(id => $"{id}") : [entry]
                ),
        ];

    private static int Play(string[] levels, int attempts, int seed)
    {
        using var profile = new TemporaryFolder();
        var exitCode = Player.Perform(
            new PlayerOptions(profile.Path) { Seed = seed, Offline = true },
            $"autoplay-{levels[0]}",
            player =>
            {
                foreach (var level in levels)
                    Console.WriteLine(
                        Summary(level, [.. Enumerable.Range(0, attempts).Select(_ => Attempt(player, level))])
                    );
            }
        );
        if (exitCode != 0)
            Console.WriteLine(
                $"Replay: ./dev autoplay --levels {string.Join(',', levels)} --batch {levels.Length} --attempts {attempts} --seed {seed}"
            );
        return exitCode;
    }

    private static LevelOutcome Attempt(Player player, string level)
    {
        // Measure the level's own difficulty, not the kinder one of a day's first games or of a thin purse.
        player.LoadSave();
        DailyProbC.SetRows([]);
        CoinCardProbailityC.SetRows([]);
        DifficultyScoreRuleC.SetRows([]);

        // A file without a row of its own, such as one that the editor has just saved, borrows a map level's.
        if (int.TryParse(level, out var id) && StageInfoC.mDataTxt.ContainsKey(id))
        {
            // On the first visit, some levels are replaced by their award level.
            MapDataEntity.Current.MapDatas[id] = new() { PlayCount = 1 };
            player.EnterLevel(id);
        }
        else
            player.EnterLevel(level);
        PlayerDataEntity.Current.ResetCountNextDay();
        var outcome = player.PlayLevel();

        // Every attempt is that of a player who has not won the level yet.
        player.WaitFor<pkUIBattleResultPanel>();
        MapDataEntity.Current.LeverStarCount.Remove(GameDataCenter.GameStageLevelID);
        MapDataEntity.Current.MapDatas.Remove(GameDataCenter.GameStageLevelID);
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
