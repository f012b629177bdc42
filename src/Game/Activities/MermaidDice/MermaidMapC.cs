namespace Veltrane.Game.Activities.MermaidDice;

/// <summary>The cells of the mermaid dice board.</summary>
[Form("MermaidMap")]
public sealed class MermaidMapC : Table<MermaidMapC, FMermaidMapData>;

/// <summary>One cell.</summary>
public sealed class FMermaidMapData
{
    public int id;

    /// <summary>1 for an empty cell, 2 for a reward that flies to the die counter, 3 for one that flies to the coins.</summary>
    public int rewardType;
    public List<GeneralItemData> DiceReward = [];

    public bool IsEmpty => rewardType == 1 || DiceReward.Count == 0;

    public bool IsForDieCounter => rewardType == 2;
}
