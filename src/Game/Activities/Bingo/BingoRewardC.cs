namespace Veltrane.Game.Activities.Bingo;

/// <summary>The prizes of a bingo line: row 1 is fixed, row 0 is drawn from.</summary>
[Form("bingoReward")]
public sealed class BingoRewardC : Table<BingoRewardC, BingoRewardData>
{
    public static BingoRewardData? GetDataById(int id) => GetDataByID(id);

    /// <summary>What lines that were completed together pay: one drawn prize and the fixed one, each once a line.</summary>
    public static List<GeneralItemData> Draw(int lines)
    {
        var drawn = GetDataById(0) is { } pool
            ? pool.Reward.ElementAtOrDefault(RandomData.RandomByWeight(pool.Prop.ConvertAll(weight => weight.Value)))
            : null;
        GeneralItemData?[] prizes = [drawn, GetDataById(1)?.Reward.FirstOrDefault()];
        return [.. prizes.OfType<GeneralItemData>().Select(prize => new GeneralItemData(prize.Id, prize.Num * lines))];
    }

    protected override string MissMessage(int id) => $"BingoRewardData not find id: {id}";
}

/// <summary>Prizes with a weight for each.</summary>
public sealed class BingoRewardData
{
    public int id;
    public List<GeneralItemData> Reward = [];
    public List<IntClass> Prop = [];
}
