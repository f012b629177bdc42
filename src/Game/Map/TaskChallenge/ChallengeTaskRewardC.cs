namespace Veltrane.Game.Map;

/// <summary>The reward of each stage group of the task challenge.</summary>
[Form("challengeTaskReward")]
public sealed class ChallengeTaskRewardC : Table<ChallengeTaskRewardC, FChallengeTaskRewardData>
{
    public static FChallengeTaskRewardData? GetDataByID(int chapterId, int stageId) =>
        GetDataList().Find(row => row.chapterId == chapterId && row.stageId == stageId)
        ?? Missing($"FChallengeTaskRewardData ID查找失败：chapterId：{chapterId}  stageId：{stageId}");
}

/// <summary>The reward of one group.</summary>
public sealed class FChallengeTaskRewardData
{
    public int id;
    public int chapterId;
    public int stageId;
    public List<GeneralItemData> Reward = [];
}
