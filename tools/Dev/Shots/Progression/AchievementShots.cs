/*
 * Pictures the medal wall twice: first with mixed progress from GiveMedals, then with one reward
 * on every record.
 */
using Veltrane.Game.Progression.Achievements;

namespace Veltrane.Dev.Shots.Progression;

/// <summary>The wall of medals.</summary>
internal static class AchievementShots
{
    [Shot]
    private static void Wall(Player player)
    {
        player.GoHome(60, prepare: GiveMedals);
        player.Tap("HOME_MEDALS");
        player.Wait(1.5f);
        player.Snap("achievements");

        player.Tap("Close");
        // Changed while the wall is closed, so that it opens on the new values. Record 19 gets
        // 9,999 to show a wide number.
        foreach (var record in AchievementMangr.Records)
            (record.rewardNum, record.finishNum) = (1, record.id == 19 ? 9_999 : 1);
        player.Tap("HOME_MEDALS");
        player.Wait(1.5f);
        player.Snap("achievements-all");
    }

    private static void GiveMedals()
    {
        AchievementMangr.entityInfo.OpenAchievement();
        foreach (var record in AchievementMangr.Records)
        {
            var goals = AchievementMangr.GoalsOf(record);
            // Record 4 has every goal rewarded; the others have 0, 1 or 2. The count then reaches
            // 70% of the next goal, or all of it for record 2: with goals 10, 50 and 100, record 5
            // has 2 rewards and a count of 70. Past the last goal, Take stops at the last one.
            record.rewardNum = record.id == 4 ? goals.Count : record.id % 3;
            record.finishNum = goals.Take(record.rewardNum + 1).Last() * (record.id == 2 ? 10 : 7) / 10;
        }
    }
}
