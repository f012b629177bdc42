namespace Veltrane.Game.Activities.Bingo;

/// <summary>The prizes of a bingo line: row 1 is fixed, row 0 is drawn from.</summary>
[Form("bingoReward")]
public sealed class BingoRewardC : Table<BingoRewardC, BingoRewardData>
{
    public static BingoRewardData? GetDataById(int id) => GetDataByID(id);

    protected override string MissMessage(int id) => $"BingoRewardData not find id: {id}";
}

/// <summary>Prizes with a weight for each.</summary>
public sealed class BingoRewardData
{
    public int id;
    public List<GeneralItemData> Reward = [];
    public List<IntClass> Prop = [];
}
