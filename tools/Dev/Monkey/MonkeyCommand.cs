using Veltrane.Game.Activities;

namespace Veltrane.Dev.Monkey;

/// <summary>
/// Lets a <see cref="MonkeyPlayer"/> loose once for each seed. A run is several launches on one profile, each of which
/// ends by closing the window or by being cut off unsaved. The seed decides everything, so it replays a failure.
/// </summary>
internal static class MonkeyCommand
{
    private const int DefaultMinutes = 10;
    private const int ShortestLaunch = 20;
    private const int LongestLaunch = 600;
    private const string PlayedFile = "monkey-seconds.txt";
    private const string LevelFile = "monkey-level.txt";
    private const string ClockFile = "monkey-clock.txt";

    /// <summary>Longer than a launch takes on the busiest machine, so that only a step that never ends reaches it.</summary>
    private static readonly TimeSpan Hang = TimeSpan.FromHours(1);

    /// <summary>Has no factor in common with the rota's length, so that 28 seeds in a row start on all of its days.</summary>
    private const int DaysBetweenSeeds = 11;

    private static readonly int[] HoursAway = [0, 0, 1, 9, 20, 24, 30, 48, 100, 250];

    public static int Run(Arguments arguments)
    {
        if (arguments["starts"] is { } starts)
            return BoosterSweep.Play(starts.Split(',').Select(int.Parse), arguments.Number("seed", 1));
        if (arguments["boosters"] != null)
            return BoosterSweep.Run(arguments);
        if (arguments["levels"] != null)
            return UndoSweep.Run(arguments);
        if (arguments["boards"] is { } boards)
            return UndoSweep.Play(boards.Split(','), arguments.Number("seed", 1));

        var minutes = arguments.Number("minutes", DefaultMinutes);
        if (arguments["profile"] is { } profile)
            return PlayLaunch(profile, arguments.Number("only", 0), arguments.Number("launch", 1), minutes);
        if (arguments["only"] != null)
            return PlayRun(arguments.Number("only", 0), minutes);

        var seeds = arguments.Range("seeds");
        var census = new MonkeyCensus();
        var failures = ChildProcess.RunEach(
            seeds,
            2 * Hang,
            seed => ["monkey", "--only", $"{seed}", "--minutes", $"{minutes}"],
            (seed, outcome) =>
            {
                var output = census.Collect(seed, outcome.Output);
                Console.WriteLine(
                    outcome.Succeeded
                        ? $"seed {seed}: {output.ReplaceLineEndings(" ").Trim()}"
                        : $"seed {seed} FAILED\n{output}Replay: ./dev monkey --seeds {seed} --minutes {minutes}"
                );
            }
        );
        census.PrintTotals();
        Console.WriteLine($"{seeds.Count - failures} of {seeds.Count} runs ended without a fault.");
        return failures == 0 ? 0 : 1;
    }

    private static int PlayRun(int seed, int minutes)
    {
        using var profile = new TemporaryFolder();
        for (var launch = 1; SecondsPlayed(profile.Path) < minutes * 60; launch++)
        {
            string[] words =
            [
                "monkey",
                "--only",
                $"{seed}",
                "--minutes",
                $"{minutes}",
                "--launch",
                $"{launch}",
                "--profile",
                profile.Path,
            ];
            var outcome = ChildProcess.Run(typeof(MonkeyCommand).Assembly, Hang, words).GetAwaiter().GetResult();
            Console.Write(outcome.Output);
            if (!outcome.Succeeded)
                return 1;
        }
        return 0;
    }

    private static int PlayLaunch(string profile, int seed, int launch, int minutes)
    {
        // Scrambled, because neighbouring seeds would start with neighbouring draws.
        var dice = new Random((int)BitOperations.Crc32C(0, (uint)(seed * 1000 + launch)));
        var played = SecondsPlayed(profile);
        var options = new PlayerOptions(profile)
        {
            Seed = dice.Next(),
            Launch = launch,
            Offline = launch > 1 && dice.Next(5) == 0,
            Screen = seed % 7 == 0 ? new Vector2(1024, 768) : Screen.DesignSize,
            Lateness =
                launch == 1
                    ? PlayerOptions.UntilSeasons + TimeSpan.FromDays(seed * DaysBetweenSeeds % ActivityRota.Days)
                    : TimeSpan.FromSeconds(Noted(profile, ClockFile))
                        + TimeSpan.FromHours(dice.GetItems(HoursAway, 1)[0]),
        };
        var seconds = Math.Min(dice.Next(ShortestLaunch, LongestLaunch), minutes * 60 - played);
        return Player.Perform(
            options,
            $"monkey-{seed}",
            player =>
            {
                // With logging on, the game also tells of the errors that it gets over.
                GameSetting.Instance.EnableLog = seed % 4 == 0;
                Player.FollowRota();
                Player.AllowProgressionPopups();
                var monkey = new MonkeyPlayer(player, dice);
                if (!options.Offline && seed % 10 == 3)
                {
                    PublishNewLevels(profile, launch);
                    monkey.SitThroughUpdate();
                }
                if (launch == 1)
                    monkey.GiveProfile(ProfileOf(seed));
                else if (dice.Next(2) == 0)
                    monkey.RememberActivities();
                CheckNothingWasLost(player, profile);
                monkey.Play(seconds);

                File.WriteAllText(Path.Combine(profile, PlayedFile), $"{played + (int)Clock.RealTime + 1}");
                File.WriteAllText(Path.Combine(profile, LevelFile), $"{MapDataEntity.Current.LevelID}");
                File.WriteAllText(Path.Combine(profile, ClockFile), $"{(int)player.Host.Uptime.TotalSeconds + 1}");
                monkey.Census.PrintFinds(player);
                Console.WriteLine($"[{monkey.Actions} actions, to level {MapDataEntity.Current.LevelID}]");
                if (!player.Host.QuitRequested && dice.Next(2) == 0)
                    Environment.Exit(0);
            }
        );
    }

    /// <summary>Has the profile's own server offer a new version, whose levels differ in nothing but their length.</summary>
    private static void PublishNewLevels(string profile, int version)
    {
        GameSetting.Instance.EnableAssetsUpdate = true;
        var cdn = new TestCdn(profile);
        foreach (var chapter in (int[])[1, 2, 3, 4])
            cdn.With($"stagedata/chapter{chapter:00}", text => text + new string(' ', version));
        cdn.Publish();
    }

    private static MonkeyProfile ProfileOf(int seed) =>
        (seed % 9) switch
        {
            0 => MonkeyProfile.New,
            1 or 5 => MonkeyProfile.Middle,
            _ => MonkeyProfile.Late,
        };

    /// <summary>A launch that is cut off may lose its last two seconds, and so one step along the map.</summary>
    private static void CheckNothingWasLost(Player player, string profile)
    {
        player.LoadSave();
        var (before, now) = (Noted(profile, LevelFile), MapDataEntity.Current.LevelID);
        if (now < before - 1)
            throw new InvalidOperationException($"The last launch ended at level {before}; this one starts at {now}.");
    }

    private static int SecondsPlayed(string profile) => Noted(profile, PlayedFile);

    private static int Noted(string profile, string file) =>
        Path.Combine(profile, file) is var path && File.Exists(path) ? int.Parse(File.ReadAllText(path)) : 0;
}
