namespace Veltrane.Game.Progression.Achievements;

/// <summary>The achievements, by kind.</summary>
[Form("achievement")]
public sealed class AchievementC : Table<AchievementC, FAchievementData>
{
    /// <summary>The rewards of an achievement's stage, from 1 to 5.</summary>
    public static List<CRewardInfo> GetReward(int id, int index) =>
        index switch
        {
            1 => GetDataByID(id)?.Reward1,
            2 => GetDataByID(id)?.Reward2,
            3 => GetDataByID(id)?.Reward3,
            4 => GetDataByID(id)?.Reward4,
            5 => GetDataByID(id)?.Reward5,
            _ => null,
        } ?? [];

    protected override string MissMessage(int id) => $"AchievementC not find id: {id}";
}

/// <summary>One achievement with the goal and reward of each stage.</summary>
public sealed class FAchievementData
{
    public int id;
    public List<CAchievement> Achievement = [];
    public List<CRewardInfo> Reward1 = [];
    public List<CRewardInfo> Reward2 = [];
    public List<CRewardInfo> Reward3 = [];
    public List<CRewardInfo> Reward4 = [];
    public List<CRewardInfo> Reward5 = [];
    public string achievementName = "";
    public string achievementInfo = "";
    public string icon = "";
    public int isHide;
    public int openLevel;
}

/// <summary>The count that completes a stage.</summary>
public sealed class CAchievement
{
    public int count;
}

/// <summary>An item paid for a stage.</summary>
public sealed class CRewardInfo
{
    public int itemId;
    public int count;
}
