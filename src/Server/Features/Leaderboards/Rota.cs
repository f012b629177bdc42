using System.Globalization;

namespace Veltrane.Server.Features;

/// <summary>When the activities run: the four weeks of <c>content/tables/ActivityRota.tsv</c>, which the game follows too.</summary>
internal static class Rota
{
    private const long Day = TimeSpan.MillisecondsPerDay;
    private const long Cycle = 28 * Day;

    private static readonly long Epoch = new DateTimeOffset(
        2024,
        1,
        1,
        0,
        0,
        0,
        TimeSpan.Zero
    ).ToUnixTimeMilliseconds();

    /// <summary>Each activity's runs in the first cycle.</summary>
    private static readonly ILookup<int, Run> Runs = Read().ToLookup(entry => entry.Activity, entry => entry.Run);

    /// <summary>The run that opened last, whether or not it has closed since.</summary>
    public static Run LatestRun(int activity, long now) =>
        Runs[activity].Select(first => Repeated(first, now)).MaxBy(run => run.Opens);

    public static IEnumerable<(int Activity, Run Run)> Running(long now) =>
        Runs.Select(runs => (Activity: runs.Key, Run: LatestRun(runs.Key, now)))
            .Where(entry => entry.Run.Closes > now && entry.Run.IsInSeason);

    private static Run Repeated(Run first, long now)
    {
        var shift = (long)Math.Floor((double)(now - first.Opens) / Cycle) * Cycle;
        return first with { Opens = first.Opens + shift, Closes = first.Closes + shift };
    }

    private static List<(int Activity, Run Run)> Read()
    {
        using var file = new StreamReader(typeof(Rota).Assembly.GetManifestResourceStream("ActivityRota")!);
        var lines = file.ReadToEnd()
            .Split(['\r', '\n'], StringSplitOptions.RemoveEmptyEntries)
            .Where(line => !line.StartsWith('#'))
            .Select(line => line.Split('\t'))
            .ToList();
        var column = Array.IndexOf(lines[0], "Runs");
        var season = Array.IndexOf(lines[0], "season");
        return
        [
            .. from cells in lines.Skip(1)
            from span in cells[column].Split(';', StringSplitOptions.RemoveEmptyEntries)
            let days = span.Split(',')
            let opens = Epoch + (Number(days[0]) - 1) * Day
            select (Number(cells[0]), new Run(opens, Epoch + Number(days[1]) * Day, Number(cells[season]))),
        ];

        static int Number(string text) => int.Parse(text, CultureInfo.InvariantCulture);
    }
}

/// <summary>One run of an activity, in milliseconds since 1970.</summary>
/// <param name="Season">The first of the two months in which it may open; 0 for the whole year.</param>
internal readonly record struct Run(long Opens, long Closes, int Season)
{
    public bool IsInSeason =>
        Season == 0 || (DateTimeOffset.FromUnixTimeMilliseconds(Opens).Month - Season + 12) % 12 < 2;
}
