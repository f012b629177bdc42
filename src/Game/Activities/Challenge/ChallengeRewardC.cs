namespace Veltrane.Game.Activities.Challenge;

/// <summary>The boxes of the challenge map.</summary>
[Form("challengeReward")]
public sealed class ChallengeRewardC : Table<ChallengeRewardC, ChallengeRewardData>
{
    public static ChallengeRewardData? GetDataById(int id) => GetDataByID(id);

    protected override string MissMessage(int id) => $"挑战奖励ID查找失败：{id}";
}

/// <summary>One box.</summary>
public sealed class ChallengeRewardData
{
    public int id;
    public List<ChallengeTaskReward> Reward = [];
}

/// <summary>An item in a box.</summary>
public sealed class ChallengeTaskReward
{
    public int id;
    public int count;
}
