namespace Veltrane.Game.Map;

/// <summary>The props that wait on the map to be collected.</summary>
[Form("collectPropsLevel")]
public sealed class CollectPropsLevelC : Table<CollectPropsLevelC, CollectPropsLevelInfo>
{
    public static CollectPropsLevelInfo? GetDataById(int id) => GetDataByID(id);

    public static Dictionary<int, CollectPropsLevelInfo> GetData() => Infos;

    protected override string MissMessage(int id) => $"请查看 <CollectPropsLevelInfo> 表数据。";
}

/// <summary>A prop and its level.</summary>
public sealed class CollectPropsLevelInfo
{
    public int id;
    public int level;
    public int itemId;
}
