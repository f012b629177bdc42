/*
 * Checks what a winning streak brings and how it is lost: a free undo after one win, and also the
 * storage tank and a Hurricane booster at the top step of three. StartStreak sets the number of
 * wins; opening the start panel then puts the booster on the static StareSkillList. Giving up, by
 * button or by closing the window, sets the count back to 0, while the end of the run takes the
 * booster off the list. Several panels share the text "Give up", so the journeys wait for the
 * panel they mean before they tap.
 */
using Veltrane.Game.Activities;
using Veltrane.Game.Activities.StreakUpgrades;
using Veltrane.Game.Battle;

namespace Veltrane.Tests.Journeys.Activities;

public class StreakUpgradeJourneys
{
    private const EGameActivityId Id = EGameActivityId.ContinuousWinUpgrades;
    private const int Level = 33;

    /// <summary>
    /// The cases are no win, one win, more wins than the three steps need, and the same high streak
    /// in the level before the current one. The last frees nothing, because that level is not a new
    /// one.
    /// </summary>
    [Journey]
    [Case(0, Level, false, false)]
    [Case(1, Level, true, false)]
    [Case(5, Level, true, true)]
    [Case(5, Level - 1, false, false)]
    public void Each_step_frees_its_helpers_in_a_new_level(Player player, int wins, int level, bool undo, bool tank)
    {
        player.StartStreak<ContinuousWinUpgradesSystem>(Id, wins, Level);
        player.StartLevel("8H KS", "7C 2D", level: level);
        Assert.Equal(tank, BirthManager.StorageTank.Active);

        var coins = player.Coins;
        // Each undo needs a draw to take back. With one win or more the first is free, but the
        // second costs coins in all cases, so a single undo is given away.
        player.Draw();
        player.Use("Undo");
        Assert.Equal(undo, player.Coins == coins);
        player.Draw();
        player.Use("Undo");
        Assert.True(player.Coins < coins);
    }

    [Journey]
    public void The_top_step_is_explained_brings_a_free_booster_and_the_tank_and_is_lost_by_giving_up(Player player)
    {
        player.LeaveGuides(EGuideID.StartContinuousWinUpgrades, EGuideID.StorageTank);
        var streak = player.StartStreak<ContinuousWinUpgradesSystem>(Id, wins: 3, Level);
        player.OpenStartPanel(Level);
        player.WaitForGuide(EGuideID.StartContinuousWinUpgrades);
        player.FollowGuide();
        player.TapEach("Panel", "Help");
        player.Tap(player.WaitFor<ContinuousWinUpgradesTipPanel>().Node.Children[0]);
        player.Tap("Close");
        player.WaitUntilGone<ContinuousWinUpgradesPanel>();
        // The start panel has put the booster on the list before the level begins.
        Assert.Equal([(int)commonRewardType.Hurricane], GameDataCenter.StareSkillList);

        player.PressPlay();
        player.WaitForGuide(EGuideID.StorageTank);
        player.FollowGuide();
        // Noted before the tap, because the card then moves into the tank.
        var top = player.TopCard;
        player.TapTank();
        Assert.Equal(top, LevelSketch.NameOf(BattleFieldStorageTank.CurCard!));

        // Empties the pile first, so that the level can be left through End.
        while (player.CardsToDraw > 0)
            player.Draw();
        player.Tap("End");
        player.WaitFor<ContinuousWinUpgradesExit>();
        // The warning about the streak comes first and the usual question second. The wait between
        // them keeps the second tap from landing on the first panel.
        player.Tap("Give up");
        player.WaitFor<pkUIExitLevelPanel>();
        player.Tap("Give up");
        player.WaitToSee("0/3");
        player.RetryFromResult();
        // With the count at 0, the retry gets no booster either.
        Assert.Equal((0, 0), (streak.GetWinCount(), GameDataCenter.StareSkillList.Count));
    }

    [Journey]
    public void Closing_the_window_warns_of_the_lost_gifts_as_giving_up_does(Player player)
    {
        var streak = player.StartStreak<ContinuousWinUpgradesSystem>(Id, wins: 1, Level);
        player.StartLevel("8H KS", "7C 2D", level: Level);
        player.Host.RequestClose();
        // When the window is closed the order is reversed: first the question about leaving, then
        // the warning about the streak. After the first answer nothing may be lost yet.
        player.Tap("Give up");
        player.WaitFor<ContinuousWinUpgradesExit>();
        Assert.Equal((1, false), (streak.GetWinCount(), player.Host.QuitRequested));

        player.Tap("Give up");
        player.WaitUntil(() => player.Host.QuitRequested);
        Assert.Equal(0, streak.GetWinCount());
    }

    [Journey]
    public void Closing_the_window_over_the_question_whether_to_leave_ends_the_streak(Player player)
    {
        var streak = player.StartStreak<ContinuousWinUpgradesSystem>(Id, wins: 1, Level);
        player.StartLevel("8H KS", "7C 2D", level: Level);
        OpenPanelMangr.OpenExitLevelPanel();
        player.WaitFor<pkUIExitLevelPanel>();

        // The question is already open, so this request counts as the answer: the game quits
        // without another tap and the streak is gone.
        player.Host.RequestClose();

        player.WaitUntil(() => player.Host.QuitRequested);
        Assert.Equal(0, streak.GetWinCount());
    }

    [Journey]
    public void A_tap_cuts_the_gifts_short_and_leaves_the_undo_marked_as_free(Player player)
    {
        player.StartStreak<ContinuousWinUpgradesSystem>(Id, wins: 1, Level);
        player.OpenStartPanel(Level);
        player.LeaveStartPanel();
        player.WaitFor<ContinuousWinUpgradesOpenBoxPanel>();

        player.TapAt(Screen.Size / 2);

        // The limit of one second is the point here: without it, a panel that closed in its own
        // time would pass too.
        Assert.True(player.TryWaitUntil(() => !player.IsActive<ContinuousWinUpgradesOpenBoxPanel>(), seconds: 1));
        Assert.True(BattleCenter.uiBattelPanel!.backFree.Active);
    }

    [Journey]
    public void The_gift_shows_no_booster_that_the_level_has_no_place_for(Player player)
    {
        player.StartStreak<ContinuousWinUpgradesSystem>(Id, wins: 3, Level);
        // Has to happen before the start panel opens. Three wins bring three gifts, and without a
        // place for Hurricane in this level two remain to be shown.
        StageInfoC.GetDataById(Level)!.CanUsePropID.RemoveAll(slot => slot.skillID == (int)commonRewardType.Hurricane);
        player.OpenStartPanel(Level);
        player.LeaveStartPanel();

        var gift = player.WaitFor<ContinuousWinUpgradesOpenBoxPanel>();

        // Inactive icons are counted as well, so a third one that is merely hidden would still be
        // noticed.
        Assert.Equal(2, gift.Node.GetAllInChildren<ItemIcon>(includeInactive: true).Count);
    }

    [Journey]
    public void A_win_fills_the_bar_on_the_result_which_leads_to_the_stall_and_back(Player player)
    {
        player.StartStreak<ContinuousWinUpgradesSystem>(Id, wins: 0, Level);
        player.StartLevel("8H", "7C", level: Level);
        player.WinWithStars("8H", stars: 1);
        var bar = player.WaitFor<ContinuousWinUpgradesTip>().Node.GetInChildren<ProgressBar>()!;
        // The bar appears with the old value and fills afterwards. The limit of 0.33 lies just
        // below one win out of three.
        Assert.Equal(0, bar.Value);
        player.WaitUntil(() => bar is { Value: > 0.33f, Label.Text: "1/3" });

        player.Tap("Panel");
        var stall = player.WaitFor<ContinuousWinUpgradesPanel>();
        // Goes to the stall's own child, so that a Close on another panel cannot take the tap.
        player.Tap(stall.Node.Child("Close"));
        player.WaitUntilGone<ContinuousWinUpgradesPanel>();
        player.LeaveResult();
        player.WaitToSee("1/3");
    }

    [Journey]
    public void The_free_booster_goes_when_the_run_ends_under_the_start_panel(Player player)
    {
        var streak = player.StartStreak<ContinuousWinUpgradesSystem>(Id, wins: 3, Level);
        player.OpenStartPanel(Level);
        Assert.NotEmpty(GameDataCenter.StareSkillList);

        // The run ends while the start panel is open, so a booster that is already on the list
        // must be taken off again.
        player.PassTime(streak.GetCountDownTime());
        player.Wait(1);
        Assert.Empty(GameDataCenter.StareSkillList);
        Assert.Contains("00:00", player.Texts);
    }
}
