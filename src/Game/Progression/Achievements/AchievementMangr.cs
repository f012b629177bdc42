namespace Veltrane.Game.Progression.Achievements;

/// <summary>Counts progress towards the achievements.</summary>
public static class AchievementMangr
{
    // Pending: achievements
    public static void SetAchievementData(EAchievementType achievementType, int finishCount) { }
}
