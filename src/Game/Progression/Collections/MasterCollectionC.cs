namespace Veltrane.Game.Progression.Collections;

/// <summary>The steps of the master collection's categories.</summary>
[Form("MasterCollection")]
public sealed class MasterCollectionC : GroupedTable<MasterCollectionC, FMasterCollectionData>
{
    public static Dictionary<int, FMasterCollectionData> infos => Infos;

    /// <summary>The steps of each category.</summary>
    public static Dictionary<int, List<FMasterCollectionData>> CollectionData => Groups;

    public static FMasterCollectionData? GetCollectionDataForIndex(int collectionType, int index) =>
        CollectionData.GetValueOrDefault(collectionType)?.ElementAtOrDefault(index)
        ?? Missing($"CollectionData not find data type {collectionType} index {index}");

    /// <summary>The steps of the player's current category.</summary>
    public static List<FMasterCollectionData> GetTypeCollectionData() =>
        CollectionData.GetValueOrDefault(CurrentPlayer.CollectionType) ?? [];

    protected override int GroupOf(FMasterCollectionData row) => row.type;

    protected override string MissMessage(int id) => $"FMasterCollectionData not find id: {id}";
}

/// <summary>One step.</summary>
public sealed class FMasterCollectionData
{
    public int id;
    public int type;
    public List<GeneralItemData> Rewards = [];

    /// <summary>The collected count that reaches it.</summary>
    public int count;
}

/// <summary>The master collection's categories.</summary>
public enum ECollectionType
{
    Non,
    Diamonds,
    Spade,
    Hearts,
    Clubs,
}
