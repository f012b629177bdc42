namespace Veltrane.Game.Activities.MermaidDice;

/// <summary>The floors of the mermaid dice board, from 1.</summary>
[Form("MermaidSet")]
public sealed class MermaidSetC : Table<MermaidSetC, FMermaidSetData>
{
    public static List<FMermaidSetData> GetData() => GetDataList();
}

/// <summary>One floor.</summary>
public sealed class FMermaidSetData
{
    public int id;

    /// <summary>The cells in path order.</summary>
    public List<IntClass> MapID = [];

    /// <summary>The weight of each die face.</summary>
    public List<IntClass> DiceEquity = [];

    /// <summary>The progress marks.</summary>
    public List<IntClass> RewardNum = [];

    /// <summary>The reward paid at each mark.</summary>
    public List<IntClass> RewardID = [];

    /// <summary>Dice spent by one roll.</summary>
    public int dicenum;

    /// <summary>Null for the start and the end point, which have no cell.</summary>
    public FMermaidMapData? CellAt(int position) =>
        position > 0 && position < MapID.Count ? MermaidMapC.GetDataByID(MapID[position - 1].Value) : null;
}
