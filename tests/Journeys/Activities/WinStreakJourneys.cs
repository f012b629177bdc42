/*
 * Follows a streak of won levels from its introduction to its loss, mainly through the cards it
 * adds to the draw pile and the "n/5" count on screen. StartStreak puts the player at a level with
 * a given number of wins, and levels with a single 8H over a 7C are won by one merge. The count
 * lives in saved data, so it has to survive a restart, while replays of levels already won leave
 * it alone. Two activities take turns in offering the streak and use the same record.
 */
using Veltrane.Game.Activities;
using Veltrane.Game.Activities.WinStreak;
using Veltrane.Game.Battle;
using Veltrane.Game.Home;
using Veltrane.Game.Map;

namespace Veltrane.Tests.Journeys.Activities;

public class WinStreakJourneys
{
    private const EGameActivityId Id = EGameActivityId.ContinuousWin;
    private const int Level = 33;

    /// <summary>
    /// The method runs once per launch of the game, and player.Launch tells which half to play.
    /// Only saved data links the two halves.
    /// </summary>
    [Journey(Launches = 2)]
    public void A_third_win_brings_three_cards_also_after_a_restart_and_giving_up_ends_the_streak(Player player)
    {
        if (player.Launch == 1)
        {
            player.StartStreak<ContinuousWinActivitySystem>(Id, wins: 2, Level);
            player.StartLevel("8H", "7C", level: Level);
            Assert.Equal(2, player.CardsToDraw);
            player.Merge("8H");
            // The result shows the old count before the new one, so both are awaited in this
            // order.
            player.WaitToSee("2/5");
            player.WaitToSee("3/5");
            // The game is closed before the result has shown, which must not cost the win.
            return;
        }

        player.StartActivity<ContinuousWinActivitySystem>(Id);
        // At least one star for level 33 proves that the win itself was saved, not just the
        // streak.
        Assert.InRange(MapLevelController.Instance.GetLevelStarCount(Level), 1, 3);
        player.WaitToSee("3/5");
        PlayerItemManager.SetChangeItemNun(commonRewardType.coin, 20_000);
        player.StartLevel("8H KS", "7C", level: Level + 1);
        // Three wins now give three cards, where two wins gave two before the restart.
        Assert.Equal(3, player.CardsToDraw);

        while (player.CardsToDraw > 0)
            player.Draw();
        player.Tap("End");
        player.WaitFor<ContinuousWinExit>();
        player.Tap("Play on");
        // Playing on returned to the level, so End is needed again. Give up then leads from the
        // streak's warning to the ordinary exit panel, which has a Give up of its own.
        player.TapEach("End", "Give up");
        player.WaitFor<pkUIExitLevelPanel>();
        player.Tap("Give up");
        player.LeaveResult();
        player.WaitToSee("0/5");
    }

    [Journey]
    public void The_first_win_introduces_a_streak_that_the_entrance_has_not(Player player)
    {
        var streak = player.StartStreak<ContinuousWinActivitySystem>(Id, wins: 0, Level);
        // The first win must bring the introduction; the second finds the streak introduced and
        // must show the reward without it.
        foreach (var (win, isNew) in ((int, bool)[])[(0, true), (1, false)])
        {
            player.StartLevel("8H", "7C", level: Level + win);
            if (isNew)
                PlayerGuideDataEntity.Current.ClearDataByID(streak.FGameActivityData.guidId);
            player.Merge("8H");
            player.WaitFor<ContinuousWinReward>();
            player.Wait(1);
            Assert.Equal(isNew, player.Sees("New event: Win Streak!"));
            Assert.True(streak.IsIntroduced);
            player.LeaveResult();
        }
    }

    [Journey]
    public void A_replay_neither_gets_the_gift_nor_changes_the_streak(Player player)
    {
        var streak = player.StartStreak<ContinuousWinActivitySystem>(Id, wins: 2, Level);
        player.StartLevel("8H", "7C", level: Level - 1);
        // Level 32 lies behind the player, so the two wins in hand bring no cards here.
        Assert.Equal(0, player.CardsToDraw);
        player.Tap("End");
        player.WaitFor<pkUIExitLevelPanel>();
        player.Tap("Give up");
        player.WaitForResult();

        player.StartLevel("8H", "7C", level: Level - 1);
        player.WinWithStars("8H", stars: 3);
        // One replay was given up and one was won with three stars, and the count of 2 has moved
        // neither down nor up.
        Assert.Equal(2, streak.WinStreak);
    }

    [Journey]
    public void Once_every_level_is_won_any_level_gets_the_gift(Player player)
    {
        player.StartStreak<ContinuousWinActivitySystem>(Id, wins: 2, Level);
        // Stars on the last level make the whole map count as won. From then on level 32, a plain
        // replay in the journey before, gets the two cards and adds to the streak.
        MapLevelController.mapData.LeverStarCount[MapLevelController.maxLevelCount] = 3;
        player.StartLevel("8H", "7C", level: Level - 1);
        Assert.Equal(2, player.CardsToDraw);
        player.Merge("8H");
        player.WaitToSee("3/5");
    }

    [Journey]
    public void The_fifth_win_is_celebrated_once_and_the_count_goes_on_quietly(Player player)
    {
        var streak = player.StartStreak<ContinuousWinActivitySystem>(Id, wins: 4, Level);
        player.StartLevel("8H", "7C", level: Level);
        player.Merge("8H");
        player.WaitToSee("5/5");
        player.LeaveResult();
        player.WaitToSee("Five in a row!");
        player.TapEach("Dismiss", "Close");
        player.WaitUntilGone<ContinuousWinActivityPanel>();

        player.StartLevel("8H", "7C", level: Level + 1);
        // From five wins on the gift is one card and a combo that starts at 2, rather than a
        // larger number of cards.
        Assert.Equal((1, 2), (player.CardsToDraw, GameDataCenter.GetInitCombCount()));
        player.Merge("8H");
        // Waits for whichever window comes first, so that a wrongly opened reward is caught by the
        // next check instead of ending in a timeout.
        player.WaitUntil(() => player.IsActive<pkUIBattleResultPanel>() || player.IsActive<ContinuousWinReward>());
        Assert.False(player.IsActive<ContinuousWinReward>());
        player.LeaveResult();
        player.WaitToSee("6/5");
        // The count reads 6/5 by now; eight quiet seconds show that the celebration does not come
        // back.
        Assert.False(player.TryWaitUntil(player.IsActive<ContinuousWinActivityPanel>, seconds: 8));
        Assert.True(streak.Record!.OpenMask);
    }

    [Journey]
    public void By_the_rota_the_two_streaks_take_turns_and_each_run_starts_from_nothing(Player player)
    {
        Player.FollowRota();
        player.GoHome(Level);
        HashSet<int> met = [];
        for (var week = 0; week < 3; week++)
        {
            var streak = (BaseGameActivitySystem)Assert.Single(GameActivitySystemManager.Running<IWinCounter>());
            // Exactly one streak may be running in any week, whichever of the two it is.
            var record = (ContinuousWinData)streak.BaseActivityData!;
            // Both activities keep their wins in the same saved record, so a fresh run has to find
            // it at zero.
            Assert.Equal((0, record), (record.WinCount, ActivityEntity.Current.ContinuousWinData));
            Assert.Equal([streak.ActivityId], Entrances());
            met.Add(streak.ActivityId);
            // Leaves a win behind on purpose; without it the zero expected next week would prove
            // nothing.
            record.AddWinCount();
            player.Host.SkipTime(TimeSpan.FromDays(7));
            // The calendar may look before the old entrance has counted down.
            GameActivitySystemManager.UpdateActivityState();
            // Two update intervals give the old entrance time to go and the new one time to
            // appear.
            player.Wait(2 * GameActivitySystemManager.UpdateInterval);
        }
        // Three weeks but two different ids: one of the streaks has come round again.
        Assert.Equal(2, met.Count);

        // Lists the streak entrances that exist on the home screen, to be compared with the one
        // activity that is running.
        static IEnumerable<int> Entrances() =>
            new[] { EGameActivityId.ContinuousWin, EGameActivityId.ContinuousWinUpgrades }
                .Where(id => pkUIHomePanel.ActivityEntrance(id) != null)
                .Select(id => (int)id);
    }

    [Journey]
    public void A_run_begins_with_its_guide_and_the_automatic_player_can_give_a_streak_up(Player player)
    {
        // Keeps this guide for the journey to follow.
        player.LeaveGuides(EGuideID.ContinuousBattleWin);
        var streak = player.StartStreak<ContinuousWinActivitySystem>(Id, wins: 1, Level);
        player.WaitForGuide(EGuideID.ContinuousBattleWin);
        player.FollowGuide();

        // No card on the field is next to the 7C in rank, so the automatic player is left without
        // a merge and has to give up, which costs the one win.
        player.StartLevel("KS/2D/KH/5C", "7C", level: Level);
        player.PlayLevel();
        player.WaitForResult();
        Assert.Equal(0, streak.WinStreak);
    }
}
