namespace Veltrane.Game.Configuration;

/// <summary>The coefficients of the three behaviour factors that correct a player's difficulty.</summary>
[Form("DifficultyScoreRule")]
public sealed class DifficultyScoreRuleC : Table<DifficultyScoreRuleC, FDifficultyScoreRuleData>
{
    protected override string MissMessage(int id) => $"FFDifficultyScoreRuleDataID查找失败：{id}";
}

/// <summary>The coefficients of one factor.</summary>
public sealed class FDifficultyScoreRuleData
{
    public int id;
    public double a;
    public double b;
    public double power;
}
