namespace Veltrane.Game.Configuration;

/// <summary>
/// The base of every table. It gives the table class its static rows, lookups, loading and remote override; the class
/// adds its own lookups and overrides what differs. Rows are shared, so callers read them and never change them.
/// </summary>
public abstract class Table<TSelf, TRow>
    where TSelf : Table<TSelf, TRow>, new()
    where TRow : class, new()
{
    private static readonly TSelf Self = new();
    private static List<TRow> _dataItemList = [];
    private static string? form;

    /// <summary>The rows by id, in file order.</summary>
    public static Dictionary<int, TRow> Infos { get; private set; } = [];

    protected static bool IsLoaded { get; private set; }

    /// <summary>Whether the game starts without this table's file.</summary>
    protected virtual bool IsOptional => false;

    /// <summary>The rows in file order.</summary>
    public static List<TRow> GetDataList() => _dataItemList;

    public static TRow? GetDataByID(int id) => Infos.GetValueOrDefault(id) ?? Missing(Self.MissMessage(id));

    /// <summary>Starts the load. The callback gets whether it succeeded and the table's type, which is also returned.</summary>
    public static Type Read(string formName, Action<bool, Type>? loadCallBack)
    {
        form = formName;
        ReadForm.Instance.Read(
            formName,
            text =>
            {
                var loaded = text == null ? Self.IsOptional : Load(formName, text);
                loadCallBack?.Invoke(loaded, typeof(TSelf));
            }
        );
        return typeof(TSelf);
    }

    /// <summary>Replaces all rows from a JSON object of rows by id. When that throws, the old rows stay.</summary>
    public static bool SetRemoteData(string newJson)
    {
        SetRows(RemoteJson.Parse<Dictionary<int, TRow>>(newJson));
        return true;
    }

    /// <summary>Replaces all rows and derives their data. When a row is rejected, the old rows stay.</summary>
    public static void SetRows(Dictionary<int, TRow> rows)
    {
        if (rows.Values.Any(row => row is null))
            throw new FormatException($"A row of {typeof(TSelf).Name} is null.");
        foreach (var row in rows.Values.OfType<IDerivingRow>())
            row.InitData();

        Infos = rows;
        _dataItemList = [.. rows.Values];
        IsLoaded = true;
        Self.InitData();
    }

    /// <summary>Reads the table's form again, at once, dropping any remote override. For the level editor.</summary>
    public static void ResetEditorTable()
    {
        if (form != null && ReadForm.ReadEditor<TRow>(form) is { } rows)
            SetRows(rows);
    }

    /// <summary>Logs a failed lookup and gives its empty result.</summary>
    protected static TRow? Missing(string? message)
    {
        if (message != null)
            DebugEx.LogError(message);
        return null;
    }

    /// <summary>The error logged for an id without a row; null where a miss is ordinary.</summary>
    protected virtual string? MissMessage(int id) => null;

    /// <summary>Rebuilds the table's indexes once new rows are in place. Checks belong in <see cref="IDerivingRow"/>.</summary>
    protected virtual void InitData() { }

    private static bool Load(string formName, string text)
    {
        var rows = ReadForm.Attempt(
            AssetPaths.Table(formName),
            () =>
            {
                SetRows(ReadBase.GetDicData<TRow>(formName, text));
                return Infos;
            }
        );
        if (rows != null)
            FireBaseConfigManager.Instance.AddOrginData(formName, SetRemoteData, rows);
        return rows != null;
    }
}

/// <summary>A row with members that are worked out from its columns, after every load and remote override.</summary>
public interface IDerivingRow
{
    /// <exception cref="FormatException">The columns make no sense together.</exception>
    void InitData();
}
