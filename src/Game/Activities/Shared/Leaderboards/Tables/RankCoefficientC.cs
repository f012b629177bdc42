namespace Veltrane.Game.Activities;

/// <summary>Scales a league's match score by the player's past rankings.</summary>
[Form("RankCoefficient")]
public sealed class RankCoefficientC : Table<RankCoefficientC, RankCoefficientData>
{
    public static RankCoefficientData? GetDataByRankLevel(int id) => GetDataList().Find(row => row.ranklevel == id);
}

/// <summary>The coefficient of one ranking.</summary>
public sealed class RankCoefficientData
{
    public int id;
    public int ranklevel;
    public float coefficient;
}
