using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Veltrane.ContentBuild.Tables;

namespace Veltrane.ContentBuild.Planning;

/// <summary>Packs the level files and their difficulty-template tables, one bundle for each folder.</summary>
internal static class LevelPlanner
{
    public static void AddTo(Plan plan)
    {
        plan.ForEach(plan.Files("levels", "*.json"), file => file.FullName, file => AddLevel(plan, file));
        plan.ForEach(plan.Files("levels", "*.tsv"), file => file.FullName, file => AddDifficultyTable(plan, file));
    }

    private static void AddLevel(Plan plan, FileInfo file)
    {
        var json = JObject.Parse(File.ReadAllText(file.FullName)).ToString(Formatting.None);
        plan.AddText($"stagedata/{file.Directory!.Name}", AssetPaths.Level(IdOf(file)), file.FullName, json);
    }

    private static void AddDifficultyTable(Plan plan, FileInfo file)
    {
        var chapter = file.Directory!.Name;
        var path = $"{ABUtility.AssetRootPath}/StagePokerData/{chapter}/{IdOf(file)}.txt";
        plan.AddText(
            $"stagepokerdata/{chapter}",
            path,
            file.FullName,
            Sheet.Join([Sheet.Read(file.FullName)]).ToTableText()
        );
        plan.Registries.Add(
            nameof(StagePokerDataGroup),
            IdOf(file),
            new StagePokerData(IdOf(file), path),
            file.FullName
        );
    }

    private static string IdOf(FileInfo file) => Path.GetFileNameWithoutExtension(file.Name);
}
