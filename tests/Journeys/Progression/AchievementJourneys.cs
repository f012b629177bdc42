/*
 * Drives achievements through play and checks the saved records against what the screen shows.
 * Saved is the game's own live dictionary, so the journeys set progress in it directly and read
 * the results from it. The table rows in AchievementC are changed in place too, which fixes the
 * rewards that a claim must pay.
 */
using Veltrane.Game.Progression.Achievements;
using static Veltrane.Game.Progression.Achievements.EAchievementType;

namespace Veltrane.Tests.Journeys.Progression;

public class AchievementJourneys
{
    private static Dictionary<int, AchievementInfo> Saved => AchievementMangr.entityInfo.achievements;

    [Journey]
    public void A_step_reached_in_a_level_shows_on_the_badge_pays_once_and_gives_way_to_the_next(Player player)
    {
        player.GoHome(22);
        var row = AchievementC.Infos[(int)EAchievement1];
        (row.Reward1, row.Reward2) = (
            [new() { itemId = 1008, count = 300 }, new() { itemId = 1002, count = 1 }],
            [new() { itemId = 1008, count = 5 }]
        );
        // Two short of the first step, so the next win has to carry it over.
        Saved[row.id].finishNum = row.Achievement[0].count - 2;
        player.WinNextLevel();
        player.LeaveResult();
        var badge = player.WaitFor<BtnAchievement>().Node.GetInChildren<CountBadge>(includeInactive: true)!;
        player.DropPopups();
        Assert.Equal(1, badge.Count);

        BtnAchievement.OpenTaskPanel();
        var (plaque, coins) = (player.WaitFor<AchievementItem>(), player.Coins);
        player.Tap("REWARD_CLAIM");
        // A second claim straight after the tap must add nothing: the coins rise by 300, not 600,
        // and rewardNum stops at 1.
        plaque.ClaImClock();
        player.ClaimReward();
        player.WaitToSee($"100/{row.Achievement[1].count}");

        Assert.Equal((coins + 300, 1, 0), (player.Coins, Saved[row.id].rewardNum, badge.Count));
        // The first step shows two rewards and the next only one, so a single icon means that the
        // old ones were cleared.
        Assert.Single(plaque.Node.GetAllInChildren<ItemIcon>());
    }

    [Journey]
    public void A_record_without_a_row_is_kept_but_neither_counted_nor_shown(Player player)
    {
        player.GoHome(
            22,
            prepare: () =>
                Saved[99] = new()
                {
                    id = 99,
                    finishNum = 5,
                    rewardNum = 1,
                }
        );
        player.Tap("HOME_MEDALS");
        player.Wait(2);

        Assert.Equal((0, 0), (AchievementMangr.GetRewardCount(), AchievementMangr.GetAddRewardCount().addRewardCount));
        Assert.Equal(Saved.Count - 1, World.FindAll<AchievementItem>().Count);
        Assert.Equal(5, Saved[99].finishNum);
    }

    [Journey]
    public void Seaweed_that_the_shears_cut_counts_too(Player player)
    {
        const int shears = 1021;
        player.GoHome(22);
        player.EnterLevel(Player.SketchLevel, () => LevelSketch.Build("8H KS+Seaweed", "7C 2D"));
        player.BringBoosters(shears);
        player.WaitForPlay();

        player.WaitUntil(() => Saved[(int)EAchievement19].finishNum == 1);
    }

    [Journey]
    public void Nothing_counts_before_the_feature_opens(Player player)
    {
        player.GoHome(15);
        PlayerItemManager.SetChangeItemCount(commonRewardType.coin, -100);
        // Moves the player from level 15 to 16 without a win. Only what is spent from here on
        // counts, so the total is 500 and not 600.
        MapDataEntity.Current.LevelID = 16;
        PlayerItemManager.SetChangeItemCount(commonRewardType.coin, -500);

        Assert.Equal(500, Saved[(int)EAchievement10].finishNum);
    }
}
