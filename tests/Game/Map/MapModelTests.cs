/*
 * Tests the map model on small invented tables: where levels and reward stops lie, what loading
 * skips, and which reward is announced next. LayOut fills the tables and starts the game, then Win
 * and direct writes to Save set the progress. InitMapInfo has to run after those writes, because
 * it works out the current position and the opened boxes from them. Positions count levels and
 * stops together, so they run ahead of level numbers once a stop has been passed.
 */
using Veltrane.Game.Battle;
using Veltrane.Game.Map;

namespace Veltrane.Tests.Game.Map;

public class MapModelTests : SavedGameTest
{
    private const int Chest = 1;
    private const int Wheel = 2;

    private static MapLevelController Map => MapLevelController.Instance;

    private static MapDataEntity Save => MapDataEntity.Current;

    [Isolated]
    public void Stops_push_levels_into_later_chapters_and_none_follows_the_last_level()
    {
        LayOut(levels: 150, (0, Chest), (10, Wheel), (150, Chest));

        // 150 levels and the stops after 0 and 10 make 152 positions, as the stop after the last
        // level is left out. The first chapter holds 143 of them, two being stops, so the second
        // starts with level 142 at position 144.
        Assert.Equal([143, 9], Map.MapPosInfo.Values.Select(chapter => chapter.Count));
        Assert.Equal(MapPositionType.Reward, Map.GetMapInfo(1)[0].posType);
        Assert.Equal((142, 144), (Map.GetMapInfo(2)[0].levelId, Map.GetMapInfo(2)[0].levelIndex));
        Assert.Equal(
            [6, 7, 8, 9, 10, 16, 17, 18, 19, 20],
            Enumerable.Range(1, 25).Where(level => Map.PositionOfLevel(level)!.stageType == 1)
        );
    }

    [Isolated]
    public void Loading_walks_over_all_that_is_finished_and_counts_passed_boxes_as_opened()
    {
        LayOut(levels: 30, (3, Chest), (16, Chest));
        Win(through: 16);
        // The stop after level 3 takes position 4, which puts level 16 at 17. Loading moves on to
        // 18, the unopened stop after it.
        Save.MapItemIndex = 17;

        Map.InitMapInfo();

        Assert.Equal((18, 16), (Save.MapItemIndex, Save.LevelID));
        Assert.Equal([4], Save.OpenStageReward);
        Assert.Equal([15], Save.OpenStarBox);
        // Box 15 has been passed, so 20 is next. The 2 fits levels 15 and 16 with one star each.
        Assert.Equal((20, 2), (Map.OpenStarBoxId, Map.GetBoxStarCount()));
    }

    /// <summary>
    /// Level 12 already has one star, so only a better result adds to the next box. Level 9 lies
    /// before the range of that box and adds nothing.
    /// </summary>
    [Isolated]
    [Case(12, 1, 0)]
    [Case(12, 3, 1)]
    [Case(9, 3, 0)]
    public void A_replay_queues_the_slider_only_for_stars_that_the_next_box_gains(int level, int stars, int sliders)
    {
        LayOut(levels: 30, (12, Chest));
        Win(through: 14);
        // The stop after level 12 is at position 13. Marking it as opened lets loading pass it.
        Save.OpenStageReward.Add(13);
        Map.InitMapInfo();
        Map.SetShowInfo(Map.PositionOfLevel(level));

        Map.SetLevelStarCount(stars, level);
        Map.CheckOpenNextPos();

        Assert.Equal((sliders, 15), (WindowsTaskManager.Instance.GetTackCount(), Save.LevelID));
        Assert.Equal(Map.PositionOfLevel(level), Map.GetShowInfo());
    }

    /// <summary>
    /// The chest is already opened, so the wheel at position 4 is the next stop, 3 away. A prop at
    /// level 3 ties and wins, at level 4 it loses, and at level 2 it is nearer.
    /// </summary>
    [Isolated]
    [Case(3, true, 3)]
    [Case(4, false, 3)]
    [Case(2, true, 2)]
    public void The_nearest_reward_is_announced_and_a_prop_wins_a_tie(int propLevel, bool isProp, int count)
    {
        LayOut(levels: 30, (1, Chest), (2, Wheel));
        Save.OpenStageReward.Add(2);
        CollectPropsLevelC.SetRows(new() { [1] = new() { level = propLevel } });

        var next = Map.GetNextRewardCount(Map.PositionOfLevel(1)!);

        Assert.Equal((isProp, count), (next.IsBiological, next.count));
    }

    [Isolated]
    public void An_opened_star_box_is_not_announced_again()
    {
        LayOut(levels: 30);
        Win(through: 14);
        Save.MapItemIndex = 15;
        Map.InitMapInfo();
        // There are no stops here, so positions equal levels and box 15 is two away from level 13.
        Assert.Equal(2, Map.GetNextRewardCount(Map.PositionOfLevel(13)!).count);

        Map.TakeStarBox();
        Map.OpenNextStarBox();

        // Zero means that no reward is announced.
        Assert.Equal(0, Map.GetNextRewardCount(Map.PositionOfLevel(13)!).count);
    }

    [Isolated]
    public void A_worse_result_is_recorded_as_a_play_but_keeps_the_best_stars()
    {
        LayOut(levels: 5);
        GameDataCenter.LevelGameData = new LevelGameData { LevelID = "1" };

        Map.SetLevelStarCount(3, 1);
        Map.SetLevelStarCount(2, 1);

        Assert.Equal(3, Map.GetLevelStarCount(1));
        // Both plays are listed in order, while the level's own star count stays at the best, 3.
        Assert.Equal([3, 2], Save.MapDatas[1].StartNum);
        Assert.Equal(1, Save.MapDatas[1].FirstCompleteDifficulty);
    }

    private static void Win(int through)
    {
        // This writes the save directly, past the rules for finishing a level, so the model learns
        // of it only through InitMapInfo.
        for (var level = 1; level <= through; level++)
            Save.LeverStarCount[level] = 1;
    }

    /// <summary>Star boxes open at level 10 and stand every five levels.</summary>
    private static void LayOut(int levels, params (int After, int Type)[] stops)
    {
        foreach (var id in Enumerable.Range(1, levels))
            StageInfoC.mDataTxt[id] = [$"{id}"];
        RewardSettingC.SetRows(
            stops.ToDictionary(stop => stop.After, stop => new FRewardSettingData { type = stop.Type })
        );
        FunctionOpenC.SetRows(
            new()
            {
                [17] = new() { function_type = 1, function_inf = 10 },
            }
        );
        StarBoxInfoC.SetRows(
            new()
            {
                [1] = new() { levelCount = 5, RangeLevel = [new() { min = 1, max = 9999 }] },
            }
        );
        // Starting comes last because the map is built from the rows set above.
        Start();
    }
}
