using System.Text;
using System.Text.RegularExpressions;
using Newtonsoft.Json;
using Veltrane.Dev.Workbooks;
using Veltrane.Game.Battle;

namespace Veltrane.Dev.SelfTests;

/// <summary>Odd jobs that a developer runs by hand, each on one file, folder or text. Each answers what it has to say.</summary>
public static partial class SelfTest
{
    [MakeButton]
    public static string CalculateFileCRC32(string assetPath) => $"{assetPath} {Utility.GetCRC32HashByPath(assetPath)}";

    /// <summary>Writes a bundle map beside itself, as JSON.</summary>
    [MakeButton]
    public static string AssetBundleMapABToJson(string assetPath)
    {
        var provider = new AssetBundleMapProvider();
        if (!provider.Init(assetPath))
            throw new InvalidDataException($"{assetPath} is no bundle map.");
        var target =
            Path.GetExtension(assetPath) == ".ab" ? Path.ChangeExtension(assetPath, "json") : $"{assetPath}.json";
        File.WriteAllText(target, JsonConvert.SerializeObject(provider.AssetBundleMap, Formatting.Indented));
        return CalculateFileCRC32(assetPath);
    }

    [MakeButton]
    public static string CalculateByte(string text) =>
        $"{text}  length {text.Length}  countOfBytes:{Encoding.Default.GetByteCount(text)}";

    [MakeButton]
    public static string Test(string _) => $"  {6f / 11} > {false}";

    /// <summary>Starts every public text field under a folder as the empty text.</summary>
    [MakeButton]
    public static string SetDfaultValueForSource(string folderPath)
    {
        foreach (var file in Directory.GetFiles(folderPath, "*.cs", SearchOption.AllDirectories))
        {
            var source = File.ReadAllText(file);
            if (BareTextField().IsMatch(source))
                File.WriteAllText(file, BareTextField().Replace(source, "$1 = \"\";"));
        }
        return "修改完成";
    }

    /// <summary>Lists the difficulty templates of all levels in one workbook.</summary>
    [MakeButton]
    public static string ConvertJson(string folderPath)
    {
        List<StageVariantData> rows = [];
        foreach (var table in StagePokerDataGroup.Instance!.All)
        foreach (var row in ReadForm.ReadConfigEditorByFilePath<FLevelGameDataVariant>(table.path).Values)
        {
            rows.Add(
                new()
                {
                    id = $"{rows.Count + 1}",
                    levelId = table.name,
                    dataId = $"{row.id}",
                    difficulty = $"{row.difficulty}",
                    cardData = row.cardData,
                }
            );
        }
        var path = Path.Combine(Directory.CreateDirectory(folderPath).FullName, "All.xlsx");
        EXCEL_ExportHelper.Export(rows, path);
        return path;
    }

    /// <summary>Puts a stack trace on one line, without the engine's name.</summary>
    [MakeButton]
    public static string LibHolmarParse(string assetPath) =>
        "LibHolmarParse:"
        + File.ReadAllText(assetPath).Replace($"{typeof(World).Assembly.GetName().Name}.", " ").ReplaceLineEndings("");

    [GeneratedRegex(@"^([ \t]*public string \w+);(?!.*=)", RegexOptions.Multiline)]
    private static partial Regex BareTextField();

    private sealed class StageVariantData
    {
        public string id = "";
        public string levelId = "";
        public string dataId = "";
        public string difficulty = "";
        public string cardData = "";
    }
}
