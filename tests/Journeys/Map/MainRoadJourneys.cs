/*
 * Plays the main level road through a simulated player and checks which level the map offers once
 * a level has been won, replayed or left. The usual path is GoHome, then Win, which returns as
 * soon as the map is back; rewards, star counting and the marker's walk are still to come, so a
 * journey waits for the panel it needs before it asserts. Progress is read from the shared save,
 * from GameDataCenter and from MapLevelController.showInfo, which do not change at the same
 * moment. Journeys about chapters first replace the stop and reward tables through TwoChapters.
 */
using Veltrane.Game.Activities;
using Veltrane.Game.Activities.StarfishDice;
using Veltrane.Game.Battle;
using Veltrane.Game.Home;
using Veltrane.Game.Map;
using Veltrane.Game.Progression.Collections;
using Veltrane.Game.Progression.Pass;

namespace Veltrane.Tests.Journeys.Map;

public sealed class MainRoadJourneys
{
    /// <summary>
    /// Looked up at each use, so it follows whatever Current holds after a save is loaded instead
    /// of keeping an older object.
    /// </summary>
    private static MapDataEntity Save => MapDataEntity.Current;

    [Journey]
    [Case(2, MapLevelItem.Silver)]
    [Case(3, MapLevelItem.Gold)]
    public void A_won_level_shows_its_stars_and_its_reward_and_then_the_next_is_offered(
        Player player,
        int stars,
        string look
    )
    {
        player.GoHome(level: 4);

        Win(player, 4, stars);
        player.WaitFor<LevelRewardPanel>();
        Assert.True(player.LevelNode(4).itemAnimagor.IsIn(look));
        // While the reward is up, the map still shows the level just won. Only after Collect do
        // the saved level and the stage to be played both become 5, as asserted below.
        Assert.Equal(4, MapLevelController.Instance.showInfo!.levelId);
        player.Tap("Collect");
        player.WaitFor<LevelStartPanel>();

        Assert.Equal((5, 5), (Save.LevelID, GameDataCenter.GameStageLevelID));
        Assert.True(player.LevelNode(5).itemAnimagor.IsIn(MapLevelItem.Current));
        Assert.Equal(player.LevelNode(5).Node.Position.X, player.Map.PosIndexTip.Position.X, 0.01f);
    }

    [Journey]
    public void The_walk_opens_a_stop_that_lies_on_the_way_and_goes_on_to_the_next_level(Player player)
    {
        player.GoHome(level: 6);

        Win(player, 6, stars: 1);
        // A stop lies between levels 6 and 7. Its shell game has to open without a tap on the map,
        // since FinishShells only waits for the panel.
        FinishShells(player);

        Assert.True(player.CanTap("Level 7"));
        player.WaitFor<LevelStartPanel>();
        Assert.Equal(7, GameDataCenter.GameStageLevelID);
    }

    [Journey]
    public void A_level_chosen_while_stars_are_counted_cancels_the_walk(Player player)
    {
        player.GoHome(level: 16);
        Win(player, 16, stars: 3);
        // The slider marks the moment when stars are being counted and the walk is still pending,
        // which is when the tap below has to arrive.
        player.WaitFor<MapStarSlider>(seconds: 40);

        player.TapLevel(14);
        player.WaitFor<LevelStartPanel>();
        player.Tap("Close");
        player.WaitUntilGone<MapStarSlider>();
        // Leaves time for a walk that was not cancelled to open a start panel by itself. Such a
        // walk would show 17 here instead of the chosen 14.
        player.Wait(2);

        Assert.Equal(14, MapLevelController.Instance.showInfo!.levelId);
        Assert.False(player.IsActive<LevelStartPanel>());
    }

    [Journey]
    public void The_play_button_leads_on_while_stars_are_counted(Player player)
    {
        player.GoHome(level: 16);
        Win(player, 16, stars: 3);
        player.WaitFor<MapStarSlider>(seconds: 40);

        player.Tap("Level 17");
        // The short limit ties the panel to the tap, rather than to the walk that would get there
        // later.
        player.WaitFor<LevelStartPanel>(seconds: 1.5f);

        Assert.Equal((17, 17), (MapLevelController.Instance.showInfo!.levelId, GameDataCenter.GameStageLevelID));
    }

    [Journey]
    public void Play_pressed_at_once_leads_on_by_way_of_the_levels_reward(Player player)
    {
        player.GoHome(level: 8);
        Win(player, 8, stars: 3);

        player.Tap("Level 9");
        // The first tap does not skip the reward of level 8: it brings that panel up within a
        // second, and level 9 is offered after Collect.
        player.WaitFor<LevelRewardPanel>(seconds: 1);
        player.Tap("Collect");
        player.WaitFor<LevelStartPanel>(seconds: 4);

        Assert.Equal(9, GameDataCenter.GameStageLevelID);
    }

    [Journey]
    [Case(nameof(MasterCollectionRewardPanel), "COLLECTOR_PLAY")]
    [Case(nameof(pkUILifeFullPanel), "GETLIFE_ENOUGH_LIFE_BUTTON")]
    [Case(nameof(pkUIWithdrawFailPanel), "STARS_LEVEL_BUTTON_PLAY")]
    public void Play_in_any_window_leads_past_the_level_just_won(Player player, string window, string button)
    {
        player.GoHome(level: 16);
        Win(player, 16, stars: 3);
        player.WaitUntil(() => MapPanel.IsMapLoadFinish);

        // Windows are opened by class name, which is why the cases pass nameof values. Each button
        // has to lead to 17, although 16 was the last level played.
        OpenPanelMangr.OpenUIWindow(window);
        player.Tap(button);

        player.WaitFor<LevelStartPanel>();
        Assert.Equal(17, GameDataCenter.GameStageLevelID);
    }

    [Journey]
    public void After_a_retry_that_was_closed_play_leads_to_the_next_level(Player player)
    {
        player.GoHome(level: 16);
        player.WinNextLevel();
        // The retry makes the won level 16 the current stage again. Closing it must not leave 16
        // behind as the level that play opens.
        player.RetryFromResult();
        player.Tap("Close");
        player.DropPopups();

        player.Tap("Level 17");

        player.WaitFor<LevelStartPanel>();
        Assert.Equal(17, GameDataCenter.GameStageLevelID);
    }

    [Journey]
    public void After_a_chapters_last_level_play_leads_into_the_next_chapter(Player player)
    {
        // The only stop is put after level 1000, far from this road, so 143 closes chapter one and
        // 144 opens chapter two.
        player.GoHome(level: 143, prepare: () => TwoChapters(player, stopAfter: 1000));
        Win(player, 143, stars: 1);
        player.DropPopups();

        player.Tap("Level 144");

        player.WaitFor<LevelStartPanel>();
        Assert.Equal((144, 2), (GameDataCenter.GameStageLevelID, MapLevelController.Instance.showInfo!.chapter));
    }

    [Journey]
    public void After_the_very_last_level_the_map_rests_and_that_level_can_be_played_again(Player player)
    {
        // Loaded before GoHome, because the number of the last level is needed as an argument to
        // it.
        player.LoadSave();
        var last = StageInfoC.GetMapLevelCount();
        // The last star box stands on this level, and has been opened.
        player.GoHome(last, prepare: () => MapDataEntity.Current.OpenStarBox.Add(last));

        Win(player, last, stars: 3);
        player.DropPopups();
        // Popups are dropped on both sides of the pause, so that late ones do not cover the
        // button. With no next level, the button keeps naming the last one.
        player.Wait(6);
        player.DropPopups();
        player.Tap($"Level {last}");

        player.WaitFor<LevelStartPanel>();
        Assert.Empty(player.LoggedErrors);
    }

    [Journey]
    public void A_player_who_has_won_every_level_earns_in_each_and_is_asked_for_no_new_stars(Player player)
    {
        const int level = 20,
            starsTask = 2;
        player.LoadSave();
        var last = StageInfoC.GetMapLevelCount();
        // Level 20 already has three stars, but the last level is still unwon, so at first
        // entering level 20 earns nothing and the stars task stays open.
        var dice = player.StartActivity<DiceActivitySystem>(
            EGameActivityId.DiceActivity,
            level: last,
            prepare: () => Save.LeverStarCount[level] = 3
        );
        PassCheckMangr.passData.ResetPassTask(starsTask);
        PassCheckMangr.CheckTaskInfo();
        Assert.Equal((false, starsTask), (Earns(), PassCheckMangr.passData.OpenTaskInfos[^1].TaskId));

        // This one star is all that changes between the two checks. It completes the road, which
        // makes level 20 earn and moves the open task from 2 to 3.
        Save.LeverStarCount[last] = 1;
        PassCheckMangr.CheckTaskInfo();

        Assert.Equal((true, starsTask + 1), (Earns(), PassCheckMangr.passData.OpenTaskInfos[^1].TaskId));
        var stars = PlayerItemManager.GetStarCount();
        player.StartLevel("8H", "7C", level: last);
        player.WinWithStars("8H", stars: 3);
        // The last level already had one star, yet the win adds the full 3 and not just the 2 it
        // gained.
        Assert.Equal(stars + 3, PlayerItemManager.GetStarCount());

        bool Earns() => ((IElementCollect)dice).EnterLevel(level);
    }

    [Journey]
    public void Replaying_the_end_of_a_chapter_leaves_the_frontier_in_the_next(Player player)
    {
        player.GoHome(level: 143, prepare: () => TwoChapters(player, stopAfter: 1000));
        player.Tap("nextChapter");
        // The next chapter stays shut while 143 is unwon; the arrow only brings up this hint.
        player.WaitToSee("Finish this chapter");
        Win(player, 143, stars: 1);
        player.DropPopups();

        ChangeChapter(player, "nextChapter", to: 2);
        Assert.Equal(0, player.Map.Content.LocalPosition.X);
        Assert.True(player.CanTap("Level 144"));
        Win(player, 144, stars: 1);
        player.DealSketch(145, field: "8H", pile: "7C");
        player.WaitFor<LevelStartPanel>();
        player.DropPopups();
        ChangeChapter(player, "previousChapter", to: 1);
        Win(player, 143, stars: 3);
        player.DropPopups();

        // Winning 143 again, now from chapter one, must not pull the frontier back: 144 was won
        // before, so the save stays at 145 in chapter two.
        Assert.Equal((145, 145, 2), (Save.MapItemIndex, Save.LevelID, MapLevelController.OpenChapter));
    }

    [Journey]
    public void A_chapter_that_ends_on_a_stop_opens_its_button_at_once(Player player)
    {
        // The stop after level 142 is the chapter's last place, so the way to chapter two must
        // open once its shells are done, with no further level to win.
        player.GoHome(level: 142, prepare: () => TwoChapters(player, stopAfter: 142));
        Win(player, 142, stars: 1);
        FinishShells(player);

        ChangeChapter(player, "nextChapter", to: 2);
    }

    private static void FinishShells(Player player)
    {
        var game = player.WaitFor<StageRewardPanel>();
        // TakeWhile runs lazily and asks before each tap whether the game is over, so tapping ends
        // with the deciding shell. Copying the list first would tap the rest as well.
        foreach (var shell in game.Shells.TakeWhile(_ => !game.OpenGameOver))
            player.Tap(shell);
        player.Tap("Collect");
        player.WaitUntilGone<StageRewardPanel>();
        player.Wait(0.1f);
    }

    /// <summary>
    /// Leaves a single stop and no level rewards, so no reward panel comes between a win and the
    /// next step. MapItemIndex counts stops as well as levels, so it is reset along with the rows
    /// it refers to. Run it as a prepare step, before the map is shown.
    /// </summary>
    private static void TwoChapters(Player player, int stopAfter)
    {
        RewardSettingC.SetRows(new() { [stopAfter] = new() { type = 1 } });
        LittleStageC.SetRows([]);
        Save.MapItemIndex = 1;
    }

    private static void ChangeChapter(Player player, string button, int to)
    {
        player.Tap(button);
        // The chapter number alone is not enough: the map must also be idle before the next tap or
        // scroll.
        player.WaitUntil(() => MapLevelController.Instance.showInfo!.chapter == to && player.IsMapIdle);
    }

    /// <summary>
    /// The layout must be dealt before the level is entered. The method ends when the map is back,
    /// with popups possibly still to come, so callers either wait for a panel or drop them. It also
    /// works for replays, as the level is tapped on the map and not taken from the play button.
    /// </summary>
    private static void Win(Player player, int level, int stars)
    {
        player.DealSketch(level, field: "8H", pile: "7C");
        player.TapLevel(level);
        player.PressPlay();
        player.WinWithStars("8H", stars);
        player.LeaveResult();
        player.WaitFor<GameMap>();
    }
}
