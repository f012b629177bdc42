/*
 * Turns command-line options into simulator settings, plays the levels and reports the outcome.
 * Run reads the options first, so that a usage error surfaces before a profile is made, and then
 * does all its work inside the callback of Player.Perform. There each finished attempt is both
 * kept and printed, and the kept ones are grouped into a verdict per level once the simulator
 * returns. The exit code is that of the player only if workbooks were written, otherwise 1.
 */
namespace Veltrane.Dev.Simulator;

/// <summary>Runs the stage simulator on a scratch profile, and prints each attempt as it ends.</summary>
internal static class SimulateCommand
{
    private const int DefaultAttempts = 5;
    /// <summary>
    /// Used for both the check and its message, so the two agree when it changes.
    /// </summary>
    private const int WorstGrade = 8;

    public static int Run(Arguments arguments)
    {
        var settings = SettingsOf(arguments);
        using var profile = new TemporaryFolder();
        // Set inside the callback and read after it. An early return there, as when no level has a
        // row, leaves it false and makes the exit code 1.
        var isWritten = false;
        var exitCode = Player.Perform(
            new PlayerOptions(profile.Path) { Seed = arguments.Number("seed", 1) },
            "simulate",
            player =>
            {
                player.LoadSave();
                // Splits the levels by whether the table has a row for them. It needs the player
                // running, so it cannot move up to where the options are read.
                var levels = settings.SetStageIdS.ToLookup(StageInfoC.mDataTxt.ContainsKey);
                if (levels[false].Any())
                    Console.Error.WriteLine(
                        $"Left out, as the table stageInfo has no row for them: {string.Join(", ", levels[false])}"
                    );
                if (!levels[true].Any())
                    return;
                List<StageSimulationData> records = [];
                // Only the level list is replaced, so the names of the workbooks show the levels
                // that remain, not those asked for.
                var simulator = player.Simulate(
                    settings with
                    {
                        SetStageIdS = [.. levels[true]],
                    },
                    record =>
                    {
                        // Replays arrive here as records of their own too, as Summary marks them,
                        // and so they count in the verdict.
                        records.Add(record);
                        Console.WriteLine(Summary(record));
                    }
                );
                foreach (var level in records.GroupBy(record => record.StageId))
                    Console.WriteLine(Verdict(level.Key, [.. level]));
                // Equal messages are folded into one line with their count, which keeps a repeated
                // error from flooding the output.
                foreach (var errors in player.LoggedErrors.GroupBy(error => error))
                    Console.Error.WriteLine($"{errors.Count(), 4} x {errors.Key}");
                // Both parts are needed: HasFailed is also false when nothing was exported, and
                // Written may hold paths from before a failed export.
                isWritten = simulator.Workbooks is { HasFailed: false, Written.Count: > 0 };
                Console.WriteLine($"{simulator.CurAllStageSimulationCount} attempts.");
                if (simulator.CurAllStageSimulationCount == 0)
                    Console.Error.WriteLine(
                        "None of these levels can be simulated: it is missing, has a clown or a tortoise, or lacks such templates."
                    );
                foreach (var workbook in simulator.Workbooks.Written)
                    Console.WriteLine(workbook);
            }
        );
        return isWritten ? exitCode : 1;
    }

    /// <summary>
    /// Negative widths pad on the right, so the columns line up from one attempt to the next. The
    /// run list comes last because its length varies.
    /// </summary>
    private static string Summary(StageSimulationData record) =>
        $"{(record.IsReplay ? "  replay" : "level"), -8} {record.StageId, -5} template {record.TemplateId, -3} grade {record.Difficulty}   stars {record.StarNum}"
        + $"   refills {record.DealCardAddNum, -2} {(record.GetValuable() ? "valuable" : ""), -9}"
        + $"{(record.IsDeadEnd ? "dead end" : ""), -9}runs {record.MergeCardStack}";

    /// <summary>A level's attempts and replays in plain words.</summary>
    private static string Verdict(int level, List<StageSimulationData> attempts)
    {
        // Stuck attempts are counted apart whether or not they bought cards, so the three groups
        // do not overlap: of 10 attempts with 3 stuck and 5 unaided, 2 were won with bought cards.
        var stuck = attempts.Count(attempt => attempt.IsDeadEnd);
        var unaided = attempts.Count(attempt => attempt is { IsDeadEnd: false, DealCardAddNum: 0 });
        return $"Level {level}: of {attempts.Count} attempts, {unaided} cleared it unaided, {attempts.Count - unaided - stuck} with bought cards,"
            + $" and {stuck} got stuck. They earned {attempts.Average(attempt => attempt.StarNum):0.0} stars on average,"
            + $" and {attempts.Count(attempt => attempt.GetValuable())} had faces worth keeping.";
    }

    /// <summary>
    /// Collects all options into one settings object and throws a UsageException on a bad value.
    /// Options left out fall back to the simulator's own defaults or to the values given here.
    /// </summary>
    private static SimulatorSettings SettingsOf(Arguments arguments)
    {
        // The pattern demands at least one number, which also covers a missing option, since
        // Numbers then gives an empty list. The lookups of --levels below rely on this.
        if (Numbers(arguments, "levels") is not [_, ..] levels)
            throw new UsageException("--levels is needed.");
        var usual = new SimulatorSettings(levels, arguments["out"] ?? Repository.PathOf("artifacts/simulator"));
        // A comma in --levels makes it a list, and without one even a single level is an area,
        // whose bounds then appear in the file names.
        return usual with
        {
            SimulatorAreaType = arguments["levels"]!.Contains(',')
                ? StageSimulatorAreaType.List
                : StageSimulatorAreaType.Area,
            mSimulationSchema = arguments["measure"] switch
            {
                null or "layouts" => SimulationSchema.Nomal,
                "templates" => SimulationSchema.Verify,
                "initial" => SimulationSchema.InitialDifficultyVerify,
                _ => throw new UsageException("--measure takes layouts, templates or initial."),
            },
            TimeScale = Positive(arguments, "time-scale", (int)usual.TimeScale),
            Accelerate = Positive(arguments, "accelerate", (int)usual.Accelerate),
            UpdateInterval = Positive(arguments, "interval", (int)usual.UpdateInterval),
            SetStageSimulationCount = Positive(arguments, "attempts", DefaultAttempts),
            SetStageSimulationLoopCount = Positive(arguments, "passes", 1),
            SetStageSimulationVerifyCount = AtLeast(0, arguments, "replays", 0),
            SetDifficultyS = Grades(arguments, "grades")
                .ConvertAll(grade => new SetDifficultyData(grade, Positive(arguments, "refined", 1))),
            SetTemplateSimulationCount = Positive(arguments, "template-attempts", 1),
            SetTemplateIdS = Numbers(arguments, "templates"),
            SetTemplateDifficultyS = Grades(arguments, "template-grades"),
            Generator = new()
            {
                segmentNum = AtLeast(0, arguments, "segments", 0),
                Cir = Numbers(arguments, "cir").ConvertAll(ratio => new IntClass { Value = ratio }),
                cscp = Percentage(arguments, "cscp"),
                vcfp = Percentage(arguments, "vcfp"),
                dcmp = Percentage(arguments, "dcmp"),
            },
        };
    }

    /// <summary>Numbers and ranges, separated by commas.</summary>
    private static List<int> Numbers(Arguments arguments, string option) =>
        [
            .. (arguments[option] ?? "")
                .Split(',', StringSplitOptions.RemoveEmptyEntries)
                .SelectMany(entry => Arguments.Range(option, entry)),
        ];

    /// <summary>
    /// An empty list passes, as TrueForAll holds for it, so leaving the option out gives no grades
    /// and no error.
    /// </summary>
    private static List<int> Grades(Arguments arguments, string option) =>
        Numbers(arguments, option) is var grades && grades.TrueForAll(grade => grade is >= 1 and <= WorstGrade)
            ? grades
            : throw new UsageException($"--{option} takes grades from 1 to {WorstGrade}.");

    /// <summary>-1 when it is not given, which leaves it to the level's row.</summary>
    private static int Percentage(Arguments arguments, string option) =>
        arguments[option] == null ? -1
        : arguments.Number(option, 0) is >= 0 and <= 100 and var number ? number
        : throw new UsageException($"--{option} takes a percentage.");

    private static int Positive(Arguments arguments, string option, int fallback) =>
        AtLeast(1, arguments, option, fallback);

    /// <summary>
    /// The fallback goes through the same check as a given number, so it must not be below the
    /// least value itself. With a least of 1, --attempts 0 is refused.
    /// </summary>
    private static int AtLeast(int least, Arguments arguments, string option, int fallback) =>
        arguments.Number(option, fallback) is var number && number >= least
            ? number
            : throw new UsageException($"--{option} must be at least {least}.");
}
