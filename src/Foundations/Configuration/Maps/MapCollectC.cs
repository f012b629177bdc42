namespace Veltrane.Game.Configuration;

/// <summary>The map's collection milestones, in rising level order.</summary>
[Form("mapCollect")]
public sealed class MapCollectC : Table<MapCollectC, FMapCollectData>
{
    public static List<FMapCollectData> GetData() => GetDataList();

    /// <summary>Whether a level lies past the first milestone, where the second set of art is shown.</summary>
    public static bool IsLand(int lv) => lv > GetDataByID(1)?.collectEndLevel;
}

/// <summary>One milestone.</summary>
public sealed class FMapCollectData
{
    public int id;
    public int collectEndLevel;
    public List<StringClass> CollectIcon = [];
    public List<GeneralItemData> Reward = [];
    public int collectNum;
    public string collectEffect = "";
}
