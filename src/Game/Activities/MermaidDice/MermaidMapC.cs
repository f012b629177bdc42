namespace Veltrane.Game.Activities.MermaidDice;

/// <summary>The cells of the mermaid dice board.</summary>
[Form("MermaidMap")]
public sealed class MermaidMapC : Table<MermaidMapC, FMermaidMapData>;

/// <summary>One cell.</summary>
public sealed class FMermaidMapData
{
    public int id;

    /// <summary>1 for an empty cell.</summary>
    public int rewardType;
    public List<GeneralItemData> DiceReward = [];
}
