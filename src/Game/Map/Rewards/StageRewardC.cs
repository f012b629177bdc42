namespace Veltrane.Game.Map;

/// <summary>The reward cards after a level.</summary>
[Form("stageReward2")]
public sealed class StageRewardC : Table<StageRewardC, FStageRewardData>
{
    private const int AnyLevel = -1;

    /// <summary>The row that serves the current map level.</summary>
    public static int GetRewardId()
    {
        var level = CurrentPlayer.MapLevel;
        return GetDataList().Find(row => row.levelCondition >= level || row.levelCondition == AnyLevel)?.id ?? 1;
    }

    /// <summary>Draws how many reward cards there are.</summary>
    public static int GetRewardCount(int id) =>
        RandomData.DrawBySubtraction(GetDataByID(id)?.NumPro ?? [], entry => entry.pro, total: 100)?.count ?? 1;

    public static FRewardPro? GetRandReward(int id) =>
        RandomData.DrawBySubtraction(GetDataByID(id)?.RewardPro ?? [], entry => entry.pro);

    protected override string MissMessage(int id) => $"StageRewardC not find id: {id}";
}

/// <summary>The reward cards of a range of levels.</summary>
public sealed class FStageRewardData
{
    public int id;

    /// <summary>The fixed rewards, dealt first.</summary>
    public List<FRewardPro> RewardPro1 = [];

    /// <summary>The weighted pool for the remaining cards.</summary>
    public List<FRewardPro> RewardPro = [];

    /// <summary>The highest map level served; -1 for every level.</summary>
    public int levelCondition;
    public List<FNumPro> NumPro = [];
}

/// <summary>A number of reward cards with its chance in percent.</summary>
public sealed class FNumPro
{
    public int count;
    public int pro;
}
