using Newtonsoft.Json;
using static Veltrane.Editor.StageEditorConfig;

namespace Veltrane.Editor;

/// <summary>Writes and reads a level's two files: the editor's own and the game's. A write returns its failure, or "".</summary>
public sealed class StageDataManager
{
    private const string Extension = ".txt";

    private static readonly JsonSerializerSettings Reading = new() { NullValueHandling = NullValueHandling.Ignore };

    private static string EditorFolder => DataFolder + editorGameDataPath;

    public static bool IsPlainName(string? id) =>
        !string.IsNullOrWhiteSpace(id)
        && !id.Contains("..")
        && !id.Any(letter => char.IsControl(letter) || "/\\:*?\"<>|".Contains(letter));

    public static string EditorFileOf(string id, bool isModel) => Path.Combine(EditorFolder, id + EndOf(isModel));

    public static string GameFileOf(string id) => DataFolder + trueGameDataPath + id + Extension;

    /// <summary>What a level's two files hold now, to tell later whether somebody else has changed them; "" without any.</summary>
    public static string OnDisk(string id) =>
        IsPlainName(id)
            ? string.Concat(
                new[] { EditorFileOf(id, isModel: false), GameFileOf(id) }.Where(File.Exists).Select(File.ReadAllText)
            )
            : "";

    /// <summary>The ids of the levels, or of the models, that have been saved.</summary>
    public static List<string> SavedIds(bool isModel) =>
        Directory.Exists(EditorFolder)
            ?
            [
                .. Directory
                    .GetFiles(EditorFolder, "*" + EndOf(isModel))
                    .Select(file => Path.GetFileName(file)[..^EndOf(isModel).Length])
                    .OrderBy(id => id.Length)
                    .ThenBy(id => id),
            ]
            : [];

    public static string SaveStageDataForEditor(StageLevelEditorData stageData, bool isModel) =>
        Write(stageData.LevelID, id => EditorFileOf(id, isModel), stageData);

    public string SaveStageDataForGame(LevelGameData stageData) => Write(stageData.LevelID, GameFileOf, stageData);

    /// <exception cref="JsonException">The text is not an editor file.</exception>
    public static StageLevelEditorData StringToData(string text) => Parse<StageLevelEditorData>(text);

    /// <exception cref="JsonException">The text is not a level file.</exception>
    public static LevelGameData StringToDataForGame(string text) => Parse<LevelGameData>(text);

    /// <summary>A level's file as it is on disk, or else as the last content build packed it.</summary>
    public static LevelGameData? LoadStageDataForGame(string stage_id)
    {
        if (File.Exists(GameFileOf(stage_id)))
            return StringToDataForGame(File.ReadAllText(GameFileOf(stage_id)));
        var path = AssetPaths.Level(stage_id);
        if (AssetEditorSimulation.LoadSync<TextAsset>(path) is { } file)
            return StringToDataForGame(file.Text);
        DebugEx.LogError(Messages.NoSuchFile.With(path));
        return null;
    }

    /// <summary>Whether a level's file is another level than the editor's own file, as when it was changed by hand.</summary>
    public static bool IsChangedByHand(string id)
    {
        if (!IsPlainName(id) || !File.Exists(EditorFileOf(id, isModel: false)) || !File.Exists(GameFileOf(id)))
            return false;
        try
        {
            var saved = StringToData(File.ReadAllText(EditorFileOf(id, isModel: false))).ToLevel();
            // Saving takes broken ropes out of the game's file only.
            StageRules.CheckSatgeData(saved);
            var found = StringToDataForGame(File.ReadAllText(GameFileOf(id)));
            return JsonConvert.SerializeObject(saved) != JsonConvert.SerializeObject(found);
        }
        catch (JsonException)
        {
            // Opening it will say what is wrong.
            return false;
        }
    }

    private static string EndOf(bool isModel) => (isModel ? editorModelDataEndWith : editorGameDataEndWith) + Extension;

    private static T Parse<T>(string text) =>
        JsonConvert.DeserializeObject<T>(text, Reading) ?? throw new JsonException("The file is empty.");

    /// <summary>The old file stays until the new one is complete.</summary>
    private static string Write(string? id, Func<string, string> pathOf, object record)
    {
        if (!IsPlainName(id))
            return Messages.BadId.With(id);
        var (path, text) = (pathOf(id!), JsonConvert.SerializeObject(record));
        DebugEx.Log(text);
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            File.WriteAllText(path + ".new", text + "\n");
            File.Move(path + ".new", path, overwrite: true);
            return "";
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return Messages.NotWritten.With(error.Message);
        }
    }
}
