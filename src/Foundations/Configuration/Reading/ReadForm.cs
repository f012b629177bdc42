using Newtonsoft.Json;

namespace Veltrane.Game.Configuration;

/// <summary>
/// Loads tables, sheets and level files from the bundles. Every load answers in a later frame, with null when the
/// file is missing or malformed; the cause is logged even with logging off, since the game cannot go on without it.
/// </summary>
public sealed class ReadForm : ReadBase
{
    /// <summary>Loads a form's whole text, unparsed.</summary>
    public void Read(string formName, Action<string?>? callBack) =>
        Load(AssetPaths.Table(formName), text => text, callBack);

    /// <summary>Loads a table that is no form, such as a difficulty template.</summary>
    public void ReadByPath<TRow>(string path, Action<Dictionary<int, TRow>?>? callBack)
        where TRow : new() => Load(path, text => GetDicData<TRow>(path, text), callBack);

    /// <summary>Loads a key and value sheet. A missing sheet gives one of defaults.</summary>
    public void ReadConstForm<TSheet>(string formName, Action<TSheet>? callBack)
        where TSheet : class, new() =>
        Load(
            AssetPaths.Table(formName),
            text => _readConstFormByString<TSheet>(formName, text),
            sheet => callBack?.Invoke(sheet ?? new())
        );

    public void ReadStage<TRecord>(string stageId, Action<TRecord?>? callBack)
        where TRecord : class => Load(AssetPaths.Level(stageId), StoredJson.Read<TRecord>, callBack);

    public static TSheet _readConstFormByString<TSheet>(string name, string text)
        where TSheet : class, new() => DeserializeStringToClass<TSheet>(name, Cut(text));

    /// <summary>Reads a shipped form at once, for the development tools. A malformed one gives null.</summary>
    public static Dictionary<int, TRow>? ReadEditor<TRow>(string formName)
        where TRow : new() =>
        Attempt(AssetPaths.Table(formName), () => ReadConfigEditorByFilePath<TRow>(AssetPaths.Table(formName)));

    /// <summary>Reads a shipped table at once, for the development tools. A missing one has no rows.</summary>
    public static Dictionary<int, TRow> ReadConfigEditorByFilePath<TRow>(string path)
        where TRow : new() =>
        TextOf(path, ShippedAssets.Load<TextAsset>(path)) is { } text ? GetDicData<TRow>(path, text) : [];

    /// <summary>Runs a parse; when the file turns out malformed, logs why and gives null.</summary>
    internal static T? Attempt<T>(string path, Func<T?> parse)
        where T : class
    {
        try
        {
            return parse();
        }
        catch (Exception fault) when (CellParser.IsBadValue(fault) || fault is JsonException)
        {
            Log.Error($"{path}: {fault.Message}");
            return null;
        }
    }

    private void Load<T>(string path, Func<string, T?> parse, Action<T?>? callBack)
        where T : class =>
        AssetManager.LoadAsync<TextAsset>(
            path,
            this,
            (_, entry) =>
            {
                var result = TextOf(path, entry?.asset as TextAsset) is { } text
                    ? Attempt(path, () => parse(text))
                    : null;
                callBack?.Invoke(result);
            }
        );

    private static string? TextOf(string path, TextAsset? asset)
    {
        if (asset == null)
            Log.Error($"查无此表：  {path}");
        return asset?.Text;
    }
}
