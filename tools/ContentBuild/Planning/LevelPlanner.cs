using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Veltrane.ContentBuild.Tables;

namespace Veltrane.ContentBuild.Planning;

/// <summary>Packs the level files and their difficulty-template tables, one bundle for each folder.</summary>
internal static class LevelPlanner
{
    public static void AddTo(Plan plan)
    {
        plan.ForEach(FilesInForce(plan, "*.txt", "*.json"), file => file.FullName, file => AddLevel(plan, file));
        plan.ForEach(
            FilesInForce(plan, "*.tsv", "*.tsv"),
            file => file.FullName,
            file => AddDifficultyTable(plan, file)
        );
    }

    /// <summary>What was made by hand takes the place of any other file for the same level.</summary>
    private static List<FileInfo> FilesInForce(Plan plan, string handmade, string shipped)
    {
        var files = plan.Files("editor/Update/StageData", handmade);
        var replaced = files.Select(IdOf).ToHashSet();
        return [.. files, .. plan.Files("levels", shipped).Where(file => !replaced.Contains(IdOf(file)))];
    }

    private static void AddLevel(Plan plan, FileInfo file)
    {
        var json = JObject.Parse(File.ReadAllText(file.FullName)).ToString(Formatting.None);
        plan.AddText($"stagedata/{file.Directory!.Name}", AssetPaths.Level(IdOf(file)), file.FullName, json);
    }

    private static void AddDifficultyTable(Plan plan, FileInfo file)
    {
        // Those of the folder chapter03 are in the bundle stagepokerdata/3.
        var chapter = file.Directory!.Name.Replace("chapter", "").TrimStart('0');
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
