namespace Veltrane.Game.Progression.Achievements;

/// <summary>Counts progress towards the achievements, each of which pays for up to five steps.</summary>
public static class AchievementMangr
{
    public static AchievementDataEntity entityInfo => AchievementDataEntity.Current;

    /// <summary>The achievements that are shown. A record whose row has left the table stays in the save, unseen.</summary>
    public static List<AchievementInfo> Records =>
        [.. entityInfo.achievements.Values.Where(record => AchievementC.Infos.ContainsKey(record.id))];

    /// <summary>Counts from the opening of the feature on, but for the sign-in, which is done once.</summary>
    /// <param name="finishCount">Negative takes progress back.</param>
    public static void SetAchievementData(EAchievementType achievementType, int finishCount)
    {
        if (
            achievementType != EAchievementType.EAchievement17
            && !FunctionOpenManager.Instance.GetIsOpenFunction(FunctionOpenID.BtnAchievement)
        )
            return;
        if (entityInfo.achievements.TryGetValue((int)achievementType, out var record))
        {
            var (before, after) = (record.finishNum, (int)Math.Min((long)record.finishNum + finishCount, int.MaxValue));
            if (GoalsOf(record).FindIndex(goal => before < goal && goal <= after) is >= 0 and var step)
                TGATrackManager.TGATrackEvent(
                    ETGAEvent.achievements_success,
                    new() { ["achievements_success_id"] = record.id, ["achievements_success_level"] = step + 1 }
                );
            record.finishNum = after;
        }
        entityInfo.SaveData();
    }

    public static List<int> GoalsOf(AchievementInfo record) =>
        AchievementC.Infos.GetValueOrDefault(record.id)?.Achievement.ConvertAll(step => step.count) ?? [];

    public static bool IsClaimable(AchievementInfo record) =>
        GoalsOf(record).Skip(record.rewardNum).Take(1).Any(goal => record.finishNum >= goal);

    /// <summary>How many achievements have a step to claim.</summary>
    public static int GetRewardCount() => Records.Count(IsClaimable);

    public static GetRewardInfo GetAddRewardCount() =>
        new(Records.Sum(record => record.rewardNum), Records.Sum(record => GoalsOf(record).Count));
}

/// <summary>The steps claimed, and all that there are.</summary>
public readonly record struct GetRewardInfo(int addRewardCount, int maxCount);
