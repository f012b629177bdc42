namespace Veltrane.Game.Activities.BlindBox;

/// <summary>The dolls of the blind-box activity.</summary>
[Form("BlindBoxSpinDoll")]
public sealed class BlindBoxSpinDollC : Table<BlindBoxSpinDollC, FBlindBoxSpinDollData>
{
    public static List<FBlindBoxSpinDollData> GetData() => GetDataList();
}

/// <summary>One doll.</summary>
public sealed class FBlindBoxSpinDollData
{
    public int id;
    public int itemInfoId;
    public string name = "";

    /// <summary>Shown with the doll in the collection.</summary>
    public List<GeneralItemData> Reward = [];

    /// <summary>Granted by the draw that yields the doll.</summary>
    public List<GeneralItemData> FirstReward = [];
    public string pic = "";
}
