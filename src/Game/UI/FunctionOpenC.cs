namespace Veltrane.Game.UI;

/// <summary>When each feature unlocks. A feature without a row is open.</summary>
[Form("functionOpen")]
public sealed class FunctionOpenC : Table<FunctionOpenC, FunctionOpenData>
{
    /// <summary>The map level at which a feature unlocks; 1 when it has another rule.</summary>
    public static int GetFunOpenLevel(int id) => GetDataByID(id) is { function_type: 1 } row ? row.function_inf : 1;

    protected override string MissMessage(int id) => $"FunctionOpen: FunctionOpenData{id}";
}

/// <summary>The rule of one feature.</summary>
public sealed class FunctionOpenData
{
    public int id;

    /// <summary>1 by map level, 2 by VIP points, anything else always open.</summary>
    public int function_type;

    /// <summary>The threshold.</summary>
    public int function_inf;
}
