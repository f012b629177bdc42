namespace Veltrane.Game.Activities.BlindBox;

/// <summary>The series of the blind-box activity, by floor.</summary>
[Form("BlindBoxSpinSerie")]
public sealed class BlindBoxSpinSerieC : Table<BlindBoxSpinSerieC, FBlindBoxSpinSerieData>
{
    public static List<FBlindBoxSpinSerieData> GetData() => GetDataList();
}

/// <summary>One series, with three lists of weights over its dolls.</summary>
public sealed class FBlindBoxSpinSerieData
{
    public int id;
    public List<IntClass> Dollid = [];

    /// <summary>The cost of one draw.</summary>
    public int toyNum;
    public int changetime;
    public int musttime;
    public List<GeneralItemData> FinalReward = [];
    public List<IntClass> EquityA = [];
    public List<IntClass> EquityB = [];
    public List<IntClass> EquityC = [];
}
