using System.Text.RegularExpressions;

namespace Veltrane.Dev.Campaign;

/// <summary>
/// Fits the deal piles to the automatic player. It keeps what was measured of each level with which pile, so that every
/// sweep makes the next fit better.
/// </summary>
public static partial class PileFit
{
    /// <summary>What a deal card adds to the log-odds of a win: some ten points where half of all attempts are won.</summary>
    private const float Steepness = 0.42f;

    /// <summary>So many attempts that went as they should are added to each sweep, since luck exaggerates.</summary>
    private const float Doubt = 6;

    private const string Header = """
        level	cards	measured
        # Written by ./dev campaign --fit. The deal cards that a level has beyond the formula's, and what was won with how many.

        """;

    private static string Table => Repository.PathOf("tools/Dev/Campaign/corrections.tsv");

    /// <summary>The deal cards that each level has beyond the formula's.</summary>
    public static Dictionary<int, int> Corrections() => Read().ToDictionary(row => row.Key, row => row.Value.Cards);

    /// <summary>Learns from lines that <c>./dev autoplay</c> printed of the campaign as it stands, and fits every level anew.</summary>
    public static void Learn(IEnumerable<string> sweep, IEnumerable<GeneratedLevel> campaign)
    {
        var rows = Read();
        var measured = rows.ToDictionary(row => row.Key, row => row.Value.Measured);
        foreach (var result in sweep.Select(line => ResultLine().Match(line)).Where(result => result.Success))
        {
            var level = int.Parse(result.Groups["level"].Value);
            var latest = $"{rows.GetValueOrDefault(level).Cards}:{result.Groups["won"].Value}";
            measured[level] = $"{measured.GetValueOrDefault(level)} {latest}".TrimStart();
        }

        var lines = campaign
            .Select(level => level.Plan)
            .DistinctBy(plan => plan.Id)
            .Where(plan => measured.ContainsKey(plan.Id))
            .Select(plan => $"{plan.Id}\t{CardsFor(plan)}\t{measured[plan.Id]}\n");
        File.WriteAllText(Table, Header + string.Concat(lines));

        // A correction that was made by hand stands until its level is measured.
        int CardsFor(LevelPlan plan) =>
            measured[plan.Id] is { Length: > 0 } results ? Fit(results, plan.Difficulty.WinRate) : rows[plan.Id].Cards;
    }

    /// <summary>The cards with which an attempt is won so often, judging by measurements such as <c>-1:9/20 2:31/40</c>.</summary>
    public static int Fit(string measured, float winRate)
    {
        var (evenCards, weights) = (0f, 0f);
        foreach (var entry in measured.Split(' '))
        {
            var numbers = Array.ConvertAll(entry.Split(':', '/'), int.Parse);
            var won = numbers[1] + Doubt * winRate;
            var lost = numbers[2] + Doubt - won;
            var weight = won * lost / (won + lost);
            evenCards += weight * (numbers[0] - MathF.Log(won / lost) / Steepness);
            weights += weight;
        }
        return (int)MathF.Round(evenCards / weights + MathF.Log(winRate / (1 - winRate)) / Steepness);
    }

    private static Dictionary<int, (int Cards, string Measured)> Read() =>
        File.ReadLines(Table)
            .Where(line => line is [>= '0' and <= '9', ..])
            .Select(line => line.Split('\t'))
            .ToDictionary(cells => int.Parse(cells[0]), cells => (int.Parse(cells[1]), cells[2]));

    [GeneratedRegex(@"^(?<level>\d+) +won +(?<won>\d+/\d+)")]
    private static partial Regex ResultLine();
}
