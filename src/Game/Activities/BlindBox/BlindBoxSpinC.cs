namespace Veltrane.Game.Activities.BlindBox;

/// <summary>Blind-box prizes without series. Loaded, but no feature reads it.</summary>
[Form("BlindBoxSpin")]
public sealed class BlindBoxSpinC : Table<BlindBoxSpinC, FBlindBoxSpinData>
{
    public static List<FBlindBoxSpinData> GetData() => GetDataList();
}

/// <summary>One prize.</summary>
public sealed class FBlindBoxSpinData
{
    public int id;
    public int itemInfoId;
    public string name = "";
    public List<GeneralItemData> Reward = [];
    public int spinPro;
    public string graypic = "";
    public string pic = "";
    public int collectNum;
}
