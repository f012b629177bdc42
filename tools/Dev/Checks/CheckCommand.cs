/*
 * Runs the content checks from the command line and turns their findings into an exit code. The
 * order matters: the world is started on a headless host, the table sources are tested, and only
 * if they are faultless are the registries and tables loaded and the chosen checks run.
 */
namespace Veltrane.Dev.Checks;

/// <summary><c>./dev check [filter]</c>: loads the registries and the tables as start-up does, then runs every check.</summary>
public static class CheckCommand
{
    public static int Run(Arguments arguments)
    {
        // Checks are found by reflection, so a new class needs only the interface and a
        // constructor without parameters. Without a filter the empty text matches each name.
        var checks = typeof(CheckCommand)
            .Assembly.GetTypes()
            .Where(type => type.IsAssignableTo(typeof(IContentCheck)) && !type.IsAbstract)
            .Where(type => type.Name.Contains(arguments[0] ?? "", StringComparison.OrdinalIgnoreCase))
            .ToList();
        if (checks.Count == 0)
            throw new UsageException($"No check is called {arguments[0]}.");

        using var profile = new TemporaryFolder();
        var host = new HeadlessHost { ProfileFolder = profile.Path };
        World.Start(host);

        var findings = new Findings();
        new TableSources(findings).Check(Repository.PathOf("content"));
        // The other checks rely on what the tables say.
        if (findings.Problems.Count == 0)
        {
            if (ContentLoader.LoadRegistries(host) && ContentLoader.LoadTables(host))
                checks.ForEach(check => Run((IContentCheck)Activator.CreateInstance(check)!, findings));
            else
                findings.Add("start-up", "the content does not load");
        }
        // Read last, so that errors logged while loading or by the checks themselves also fail the
        // run.
        foreach (var (_, message) in host.Logged.Where(line => line.Level >= LogLevel.Error))
            findings.Add("log", message);

        foreach (var problem in findings.Problems)
            Console.WriteLine(problem);
        Console.WriteLine(
            $"{checks.Count} checks of {ShippedAssets.Paths.Count()} assets: {findings.Problems.Count} problems."
        );
        return findings.Problems.Count == 0 ? 0 : 1;
    }

    /// <summary>Content that a check stumbles over is one more finding.</summary>
    private static void Run(IContentCheck check, Findings findings)
    {
        // One check that throws does not stop those after it; the findings it made before the
        // fault are kept.
        try
        {
            check.Run(findings);
        }
        catch (Exception fault)
        {
            findings.Add(check.GetType().Name, $"{fault.Message} (in {fault.TargetSite?.DeclaringType?.Name})");
        }
    }
}
