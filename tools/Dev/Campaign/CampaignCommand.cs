/*
 * Regenerates the campaign in memory and writes the files whose text differs from the
 * repository's. Run starts the world on a headless host with a temporary profile, then loads
 * registries and tables, since the level rules need them before anything is generated. With --fit,
 * PileFit learns from a first generation, and a second one makes the levels that are listed and
 * written.
 */
namespace Veltrane.Dev.Campaign;

/// <summary>
/// <c>./dev campaign [--list] [--fit FILE]</c>: writes the generated level files and stage rows that are out of date,
/// once the deal piles have been fitted to what <c>./dev autoplay</c> printed into a file.
/// </summary>
internal static class CampaignCommand
{
    public static int Run(Arguments arguments)
    {
        if (arguments["fit"] is { } file && !File.Exists(file))
            throw new UsageException($"There is no file {file}.");
        using var profile = new TemporaryFolder();
        var host = new HeadlessHost { ProfileFolder = profile.Path };
        World.Start(host);
        if (!ContentLoader.LoadRegistries(host) || !ContentLoader.LoadTables(host))
        {
            Console.Error.WriteLine("The tables, which the level rules need, do not load. See ./dev check.");
            return 1;
        }

        if (arguments["fit"] is { } sweep)
            PileFit.Learn(File.ReadLines(sweep), CampaignGenerator.Generate());
        // Generate is lazy and reads the corrections when enumeration starts, so it runs after
        // Learn; the list keeps later passes from making the levels again.
        var levels = CampaignGenerator.Generate().ToList();
        if (arguments["list"] != null)
            levels.ForEach(level => Console.WriteLine(Describe(level)));
        var files = CampaignFiles.OutOfDate(levels);
        foreach (var (path, text) in files)
        {
            // WriteAllText makes no folders, and a chapter may not have one yet.
            Directory.CreateDirectory(Path.GetDirectoryName(Repository.PathOf(path))!);
            File.WriteAllText(Repository.PathOf(path), text);
        }
        Console.WriteLine($"{levels.Count} levels; {files.Count} files written.");
        return 0;
    }

    /// <summary>
    /// Grade is what Make settled on, lowered if the pile outgrew its limit; pile counts the cards
    /// after correction.
    /// </summary>
    private static string Describe(GeneratedLevel level) =>
        $"{level.Data.LevelID, -10} {level.Layout, -20} cards {level.Data.CurOpreationCardCount}  breadth {level.Breadth, 4:0.0}"
        + $"  grade {level.Plan.Difficulty.Grade}  spare {level.Plan.Difficulty.SpareCards, 4:0.0}  cost {level.FeatureCost, 4:0.0}"
        + $"  pile {level.Data.DealCardDatas.Count, 2}  {string.Join(' ', level.Plan.Features.Select(feature => feature.Name))}";
}
