using Veltrane.ContentBuild.Art;
using Veltrane.ContentBuild.Sounds;
using Veltrane.ContentBuild.Tables;

namespace Veltrane.ContentBuild;

/// <summary>Turns the content folder and the game's templates into bundles, a bundle map and the registries.</summary>
public static class ContentBuilder
{
    /// <summary>Brings the output up to date and returns what is wrong with the sources, if anything.</summary>
    public static IReadOnlyCollection<ContentException> Build(
        string source,
        string output,
        IEnumerable<Type> templateOwners,
        RenderCache cache
    )
    {
        var plan = new Plan(source, cache);
        TemplatePlanner.AddTo(plan, templateOwners);

        var writer = new BundleWriter(output);
        var stamp = Stamp(plan);
        if (plan.Problems.Count == 0 && writer.IsAt(stamp))
            return [];

        TablePlanner.AddTo(plan);
        LanguagePlanner.AddTo(plan);
        LevelPlanner.AddTo(plan);
        ArtPlanner.AddTo(plan);
        SoundPlanner.AddTo(plan);
        plan.Registries.AddTo(plan);
        if (plan.Problems.Count == 0)
            writer.Write(plan, stamp);
        return plan.Problems;
    }

    // Most builds change only code. Sizes and dates tell that without reading a single source file.
    private static string Stamp(Plan plan) =>
        Keys.Of([
            typeof(ContentBuilder).Module.ModuleVersionId.ToString(),
            plan.Registries.Key,
            .. plan.Assets.Select(asset => asset.Key),
            .. plan.Files("", "*").Select(file => $"{file.FullName} {file.Length} {file.LastWriteTimeUtc.Ticks}"),
        ]);
}
