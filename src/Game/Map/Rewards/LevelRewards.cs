/*
 * Queues a reward window for each level that has at least one star and is not yet in the player's
 * handled list. QueueUnpaid filters the table, and every window carries a Paid callback that
 * records the level and then reports it. Because a level with rewards is recorded only on payment,
 * an unpaid one is found again by the next call.
 */
namespace Veltrane.Game.Map;

/// <summary>The small rewards of single levels. One stays due, at every arrival on the map, until it has been paid.</summary>
public static class LevelRewards
{
    private static List<int> Handled => PlayerDataEntity.Current.OpenLittleStageReward;

    public static void QueueUnpaid()
    {
        var queue = WindowsTaskManager.Instance;
        // Due levels stay due while their windows wait, so a second call without the IsWaiting
        // test would queue the same rewards twice.
        if (ConstConfig.mData.close_little_reward != 0 || queue.IsWaiting(QueueID.LevelRewardPanel))
            return;

        foreach (var row in LittleStageC.GetDataList().Where(IsDue))
        {
            // A row without rewards has nothing to show or pay, so it is recorded at once and
            // drops out of later calls.
            if (row.Reward.Count == 0)
                Record(row.level);
            else
                queue.AddWindowInfo(
                    queue.GetTaskInfo(EWindowTaskType.ENormal, QueueID.LevelRewardPanel, Describe(row))
                );
        }
    }

    private static bool IsDue(FLittleStageData row) =>
        MapLevelController.Instance.GetLevelStarCount(row.level) > 0 && !Handled.Contains(row.level);

    private static ParamInfo Describe(FLittleStageData row) =>
        new()
        {
            Reward = [.. row.Reward],
            DecTip = StrUtil.GetText("STAGE_REWARD_LEVEL", $"{row.level}"),
            RewardType = ECommonRewardType.ELittleStage,
            Paid = () =>
            {
                Record(row.level);
                Report(row);
            },
        };

    private static void Record(int level)
    {
        Handled.Add(level);
        PlayerDataEntity.Current.SetChange();
    }

    private static void Report(FLittleStageData row)
    {
        TGATrackManager.AddKeyEvent("stage_level", "levelid", row.level);
        foreach (var reward in row.Reward)
        {
            TGATrackManager.AddKeyEvent("stage_level_reward", "stage_level_reward_type", reward.Id);
            if (reward.Id == (int)commonRewardType.coin)
                TGATrackManager.AddCoinEvent("level_reward_coin", reward.Num);
        }
    }
}
