namespace Veltrane.Dev.Career;

/// <summary>
/// <c>./dev career</c>: weeks of one player who never buys. Each day is a launch, and so a process, of its own; the
/// diary in the profile carries the figures from one to the next.
/// </summary>
internal static class CareerCommand
{
    private const int DefaultDays = 56;
    private const int LevelsADay = 15;

    /// <summary>Real time, on a machine that may be busy. A player who gets nowhere is noticed by the game's own clock.</summary>
    private static readonly TimeSpan LongestDay = TimeSpan.FromHours(1);

    public static int Run(Arguments arguments)
    {
        if (arguments["play"] != null)
            return PlayDay(arguments);

        using var scratch = new TemporaryFolder();
        var profile = Directory.CreateDirectory(arguments["profile"] ?? scratch.Path).FullName;
        var first = Math.Max(arguments.Number("from", 1), Diary.Load(profile).Days.LastOrDefault()?.Number + 1 ?? 1);
        for (var day = first; day <= arguments.Number("days", DefaultDays); day++)
        {
            if (!IsMissed(day))
                Launch(arguments, profile, day);
        }

        var report = new CareerReport(Diary.Load(profile));
        report.Print(Console.Out);
        return report.Failures.Count == 0 ? 0 : 1;
    }

    /// <summary>A few single days, and a holiday that takes nothing from the rota's first round.</summary>
    private static bool IsMissed(int day) => day is 10 or 20 or 27 or 52 or (>= 37 and < 47);

    private static void Launch(Arguments arguments, string profile, int day)
    {
        string[] words = ["career", .. arguments.Words, "--profile", profile, "--play", $"{day}"];
        var outcome = ChildProcess.Run(typeof(CareerCommand).Assembly, LongestDay, words).GetAwaiter().GetResult();
        Console.Write(outcome.Output);
        if (outcome.Succeeded)
            return;

        // The next day goes on from whatever was saved, as after a crash.
        var diary = Diary.Load(profile);
        var reason = outcome.Output.Split('\n').FirstOrDefault(line => line.StartsWith("At "));
        diary.Faults.Add($"day {day}: {reason ?? "the launch did not end"}");
        diary.CoinsAtQuit = null;
        diary.Save(profile);
    }

    private static int PlayDay(Arguments arguments)
    {
        var (profile, day) = (arguments["profile"]!, arguments.Number("play", 1));
        var (diary, seed) = (Diary.Load(profile), arguments.Number("seed", 1));
        var options = new PlayerOptions(profile)
        {
            Seed = seed * 1000 + day,
            Launch = diary.Days.Count + 1,
            // Seven seeds in a row start on all weekdays, on which some offers and coupons depend.
            Lateness = PlayerOptions.UntilSeasons + TimeSpan.FromDays(day - 1 + seed - 1),
        };
        var result = Player.Perform(
            options,
            $"career-day-{day}",
            player =>
            {
                if (player.Launch == 1 && arguments["level"] != null)
                    player.GivePast(arguments.Number("level", 1));
                new CareerPlayer(player, diary, day, isThrifty: arguments["thrifty"] != null).PlayDay(
                    arguments.Number("levels", LevelsADay)
                );
            }
        );
        diary.Save(profile);
        Console.WriteLine(CareerReport.Line($"day {day, 2}", diary.Days[^1..]));
        return result;
    }
}
