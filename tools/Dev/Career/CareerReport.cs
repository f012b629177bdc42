/*
 * Turns a diary into printed tables and into a list of failures. Print writes the activities
 * first, then the weeks, the tallies, the aims and last the failures, and works out each part from
 * the diary as it goes, so nothing is cached between calls. Runs are grouped by name and days by
 * week number, and both groupings feed the aims as well as the tables. An aim that is missed is
 * only printed as such; it doesn't enter Failures, which holds the faults noted in the diary and
 * two rules on what the runs paid.
 */
using Veltrane.Game.Activities;

namespace Veltrane.Dev.Career;

/// <summary>Sums a diary up: a line for each activity and each week, the aims of the tables, and what went wrong.</summary>
public sealed class CareerReport(Diary diary)
{
    private const int FewestJokers = 3;
    private const int MostJokers = 30;
    private const float MostWindowsALevel = 1.5f;
    private const int MostInARow = 5;
    private const float LargestShareOfOffers = 0.2f;
    private const int RowsPrinted = 8;

    /// <summary>
    /// Built anew at each read. The last rule judges an activity over all its runs together: it
    /// needs one run that must pay and lasted more than one day, and a single payment of coins or
    /// items in any run of that name clears it.
    /// </summary>
    public List<string> Failures =>
        [
            .. diary.Faults,
            .. diary.Runs.Where(run => run.RankChests > 1).Select(run => $"{run.Name} paid its final rank twice"),
            .. Activities
                .Where(runs => runs.Any(run => run is { MustPay: true, Days: > 1 }) && !runs.Any(HasPaid))
                .Select(runs => $"{runs.Key} ran but never paid"),
        ];

    private IEnumerable<IGrouping<string, ActivityRun>> Activities =>
        diary.Runs.GroupBy(run => run.Name).OrderBy(runs => runs.Key);

    /// <summary>
    /// Integer division puts days 1 to 7 in week 1: day 7 gives 13 / 7 = 1, and day 8 gives 14 / 7
    /// = 2.
    /// </summary>
    private List<IGrouping<int, DiaryDay>> Weeks => [.. diary.Days.GroupBy(day => (day.Number + 6) / 7)];

    /// <summary>
    /// The list must hold at least one day, in order: the level and the purse are read from its
    /// last day, while the other figures are summed over all of them, except the longest row, which
    /// is their maximum.
    /// </summary>
    public static string Line(string title, List<DiaryDay> days)
    {
        var last = days[^1];
        return $"{title}  level {last.Level, 4}  attempts {days.Sum(day => day.Attempts), 3}"
            + $"  purse {last.Coins, 7} ({JokersOf(last), 3} jokers)  help {days.Sum(day => day.SpentOnHelp), 6}"
            + $"  windows {WindowsOf(days), 3} ({days.Sum(day => day.Offers)} offers, {days.Max(day => day.MostInARow)} in a row)"
            + $"  shows {days.Sum(day => day.Shows.Values.Sum()), 3}  played {days.Sum(day => day.Played.TotalMinutes):0} min  waited {days.Sum(day => day.Waited.TotalMinutes):0} min";
    }

    public void Print(TextWriter output)
    {
        output.WriteLine("\nactivity               runs days  earned  spent  min/day   coins  items  each run");
        foreach (var runs in Activities)
        {
            var days = runs.Sum(run => run.Days);
            // A run may have no days yet, so the minutes are divided by at least 1. Runs whose
            // outcome is empty are left out of the last column.
            output.WriteLine(
                $"{runs.Key, -22} {runs.Count(), 4} {days, 4} {runs.Sum(run => run.Earned), 7} {runs.Sum(run => run.Spent), 6}"
                    + $" {runs.Sum(run => run.Played.TotalMinutes) / Math.Max(days, 1), 8:0.0} {runs.Sum(run => run.CoinsPaid), 7}"
                    + $" {runs.Sum(run => run.ItemsPaid), 6}  {string.Join("; ", runs.Select(Outcome).Where(outcome => outcome != ""))}"
            );
        }
        output.WriteLine();
        Weeks.ForEach(week => output.WriteLine(Line($"week {week.Key}", [.. week])));
        output.WriteLine($"\nopened by themselves: {Tally(day => day.Windows)}");
        output.WriteLine("\nthe longest rows:");
        foreach (var (day, row) in LongestRows())
            output.WriteLine($"  day {day, 2}: {row}");
        output.WriteLine("\nby level:");
        // Levels are not merged across days: one that got entries on two days is printed on two
        // lines.
        foreach (var (level, names) in diary.Days.SelectMany(day => day.ByLevel))
            output.WriteLine($"  {level}: {string.Join(", ", names)}");
        output.WriteLine($"\npassed by themselves: {Tally(day => day.Shows)}");
        output.WriteLine($"\nnamed by the tables, but never came by itself: {string.Join(", ", NeverCame())}");
        output.WriteLine($"\ncoins came from: {Tally(day => day.Income)}\n");
        foreach (var (aim, isMet) in Aims())
            output.WriteLine($"{(isMet ? "met   " : "MISSED")} {aim}");
        Failures.ForEach(failure => output.WriteLine($"FAILED {failure}"));
    }

    /// <summary>Some need a purchase, a friend, a loss or another weekday, so this is to be read, not to be empty.</summary>
    private IEnumerable<string> NeverCame() =>
        diary
            .Meant.Windows.Except(diary.Days.SelectMany(day => day.Windows.Keys.Concat(day.Shows.Keys)))
            .Concat(diary.Meant.Guides.Except(diary.Explained).Select(id => $"guide {(EGuideID)id}"))
            .DefaultIfEmpty("-");

    /// <summary>
    /// A rank of 0 counts as no rank, and the progress notes are listed instead, in the order of
    /// their days because the dictionary is sorted by day. With no notes either the result is
    /// empty, which Print filters out.
    /// </summary>
    private static string Outcome(ActivityRun run) =>
        run.Rank > 0 ? $"rank {run.Rank} with {run.Score} in {run.Days} days" : string.Join(", ", run.Progress.Values);

    private static bool HasPaid(ActivityRun run) => run.CoinsPaid + run.ItemsPaid > 0;

    /// <summary>
    /// Whole jokers only: 950 coins at a price of 300 give 3. A price of 0 is taken as 1, so that
    /// the division can't fail.
    /// </summary>
    private static int JokersOf(DiaryDay day) => day.Coins / Math.Max(day.JokerPrice, 1);

    /// <summary>
    /// A row is its window names joined by commas, so counting commas ranks rows by length: three
    /// windows have two commas. Equal rows keep the order of their days, as the sort is stable.
    /// </summary>
    private IEnumerable<(int Day, string Row)> LongestRows() =>
        diary
            .Days.SelectMany(day => day.Rows.Select(row => (day.Number, Row: row)))
            .OrderByDescending(entry => entry.Row.Count(letter => letter == ','))
            .Take(RowsPrinted);

    private static int WindowsOf(List<DiaryDay> days) => days.Sum(day => day.Windows.Values.Sum());

    private IEnumerable<(string Aim, bool IsMet)> Aims()
    {
        // Max further down throws on an empty list, so a diary without days yields no aims at all.
        if (diary.Days.Count == 0)
            yield break;

        // A run counts as met only if its name is spelled exactly like the enum member.
        var unmet = Enum.GetNames<EGameActivityId>().Except(Activities.Select(runs => runs.Key)).ToList();
        yield return ($"every activity was met (not: {string.Join(", ", unmet.DefaultIfEmpty("-"))})", unmet is []);

        // The purse is judged by each week's last day, and a week that has only begun is judged
        // like a full one.
        var jokers = Weeks.ConvertAll(week => JokersOf(week.Last()));
        yield return (
            $"each week's purse buys {FewestJokers} to {MostJokers} jokers ({string.Join(' ', jokers)})",
            jokers.TrueForAll(count => count is >= FewestJokers and <= MostJokers)
        );

        // Kept as a float so that the two divisions below don't drop their fractions.
        var windows = (float)WindowsOf(diary.Days);
        var perLevel = windows / Math.Max(diary.Days.Sum(day => day.Attempts), 1);
        yield return (
            $"at most {MostWindowsALevel} windows a level played ({perLevel:0.00})",
            perLevel <= MostWindowsALevel
        );

        var inARow = diary.Days.Max(day => day.MostInARow);
        yield return ($"at most {MostInARow} in a row ({inARow})", inARow <= MostInARow);

        // 3 offers among 20 windows make 0.15, printed as 15%. With no windows the divisor is 1.
        var offers = diary.Days.Sum(day => day.Offers) / Math.Max(windows, 1);
        yield return ($"at most {LargestShareOfOffers:0%} are offers ({offers:0%})", offers <= LargestShareOfOffers);
    }

    /// <summary>
    /// Adds the counts up by name over all days, largest first: A 2 on one day, then A 1 and B 4 on
    /// the next, become "B 4, A 3".
    /// </summary>
    private string Tally(Func<DiaryDay, SortedDictionary<string, int>> counts) =>
        string.Join(
            ", ",
            diary
                .Days.SelectMany(day => counts(day))
                .AggregateBy(entry => entry.Key, 0, (sum, entry) => sum + entry.Value)
                .OrderByDescending(entry => entry.Value)
                .Select(entry => $"{entry.Key} {entry.Value}")
        );
}
