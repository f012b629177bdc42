namespace Veltrane.Game.Battle;

/// <summary>
/// When failed attempts lower the difficulty. The id is the highest level served, in ascending order.
/// </summary>
[Form("reduceDifficultyRule")]
public sealed class ReduceDifficultyRuleC : Table<ReduceDifficultyRuleC, FReduceDifficultyRuleData>
{
    protected override string MissMessage(int id) => $"FReduceDifficultyRuleDataID查找失败：{id}";
}

/// <summary>The rule for a range of levels.</summary>
public sealed class FReduceDifficultyRuleData
{
    public int id;

    /// <summary>The failures that lower each difficulty from 2 to 7.</summary>
    public List<IntClass> Difficulty = [];
}
