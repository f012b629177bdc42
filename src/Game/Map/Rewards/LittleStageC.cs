namespace Veltrane.Game.Map;

/// <summary>The small rewards of single levels, by level.</summary>
[Form("LittleStage")]
public sealed class LittleStageC : Table<LittleStageC, FLittleStageData>;

/// <summary>The reward of one level.</summary>
public sealed class FLittleStageData
{
    public int level;
    public List<GeneralItemData> Reward = [];
}
