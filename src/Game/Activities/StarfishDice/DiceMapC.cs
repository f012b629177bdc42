namespace Veltrane.Game.Activities.StarfishDice;

/// <summary>The cells of the starfish dice board, the greatest prize last.</summary>
[Form("diceMap")]
public sealed class DiceMapC : Table<DiceMapC, DiceMapItemData>
{
    public static DiceMapItemData? GetDataById(int id) => GetDataByID(id);

    protected override string MissMessage(int id) => $"骰子数据出错：ID:{id}";
}

/// <summary>One cell.</summary>
public sealed class DiceMapItemData
{
    public int id;
    public int rewardType;
    public int reward;
    public int rewardNumber;
    public int rewardProbability;
    public string icon = "";
}
