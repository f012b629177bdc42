namespace Veltrane.Game.Activities.MermaidDice;

/// <summary>The rewards at the mermaid board's progress marks.</summary>
[Form("MermaidReward")]
public sealed class MermaidRewardC : Table<MermaidRewardC, FMermaidRewardData>;

/// <summary>One reward.</summary>
public sealed class FMermaidRewardData
{
    public int id;
    public List<GeneralItemData> DiceReward = [];
}
