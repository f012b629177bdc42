/*
 * Walks the pass through a season: tasks that open steps, free and premium rewards, the purchase,
 * and the change to the next season. OpenRoadCount is the step reached, and the two NewPassCheck
 * lists hold the steps whose free or premium reward has been taken. GivePass or direct writes to
 * Record set the starting point. Then the journeys tap through the river panel, or move the clock,
 * and compare the record with coins, panels and the rewards still owed.
 */
using Veltrane.Game.Progression.Pass;
using static Veltrane.Game.Progression.Pass.EPassTaskType;

namespace Veltrane.Tests.Journeys.Progression;

public class PassJourneys
{
    private const int Level = 22;

    private static PassCheckDataEntity Record => PassCheckMangr.passData;

    [Journey]
    public void A_finished_task_breaks_a_stone_and_each_reward_of_the_step_pays_once(Player player)
    {
        player.GoHome(Level);
        // One short of its goal, so that a single win finishes the task and opens step 2.
        Record.OpenTaskInfos[0].FinishCount = Record.OpenTaskInfos[0].MaxCount - 1;
        player.WinNextLevel();
        player.LeaveResult();
        player.DropPopups();
        OpenPanelMangr.OpenUIPassCheckPanel();
        var river = player.WaitFor<PassCheckPanel>().Node;
        player.WaitUntil(() => Record.OpenRoadCount == 2);
        Assert.Equal(29, river.GetAllInChildren<PassRock>().Count(stone => stone.Rock.Active));

        var (step, coins) = (river.FindDeep("Step2")!, player.Coins);
        player.Tap(step.Child("Free/REWARD_CLAIM"));
        // Claims again straight after the tap; the free reward may be paid only once.
        step.Require<PassCheckItem>().OnClaimClick(isFree: true);
        player.ClaimReward();
        Assert.Equal(coins + Record.PassDataInfos[2].FreeRewards[0].count, player.Coins);

        // Without the pass, claiming the premium side leads to the store instead of paying.
        player.Tap(step.Child("Premium/REWARD_CLAIM"));
        player.Tap("STORE_PAY");
        player.ClaimReward();
        Assert.Equal((true, false), (PassCheckMangr.IsFinishPassCheckBuy, player.CanTap("Buy")));
        // Buying the pass does not take the step's premium reward, so it can still be claimed
        // below.
        Assert.Empty(Record.NewPassCheckVipReward);

        coins = player.Coins;
        player.ClaimPassStep(2, "Premium");
        Assert.Equal(coins + Record.PassDataInfos[2].GoldRewards[0].count, player.Coins);
    }

    [Journey]
    [Case(1, 4)]
    [Case(29, 31)]
    public void Waiting_tasks_are_worth_a_step_each_until_the_river_ends(Player player, int from, int to)
    {
        player.GoHome(Level, prepare: () => Player.GivePass(from, finishedTasks: 3));
        player.Tap("HOME_PASS");
        var view = player.WaitFor<PassCheckPanel>().Node.GetInChildren<ScrollRectHandler>()!;
        player.WaitUntil(() => view.OpenHandler);

        Assert.Equal((to, false), (Record.OpenRoadCount, Record.CanTakeStep()));
    }

    [Journey]
    public void A_tap_cuts_the_show_of_many_waiting_steps_short(Player player)
    {
        player.GoHome(Level, prepare: () => Player.GivePass(step: 1, finishedTasks: 15));
        player.Tap("HOME_PASS");
        var view = player.WaitFor<PassCheckPanel>().Node.GetInChildren<ScrollRectHandler>()!;
        // Waits until the show is under way, with one of its fifteen steps taken, so that the tap
        // really interrupts it.
        player.WaitUntil(() => Record.OpenRoadCount == 2);

        player.Tap("Hurry");

        player.WaitUntil(() => view.OpenHandler, seconds: 2);
        // Cutting the show short must not lose steps: 1 + 15 = 16.
        Assert.Equal(16, Record.OpenRoadCount);
    }

    [Journey]
    public void Progress_goes_to_the_last_task_and_the_tasks_come_round(Player player)
    {
        player.GoHome(Level);
        Record.ResetPassTask(3);
        // The calls run from left to right on the same task. Two of its own type give 2, another
        // type leaves it at 2, and -1 sets it back to 0 instead of 1.
        Assert.Equal([2, 2, 0], [After(EPTaskType3, 2), After(EPTaskType1, 1), After(EPTaskType3, -1)]);
        Record.ResetPassTask(4);
        Assert.Equal([0, 1], [After(EPTaskType4, -1), After(EPTaskType4, 1)]);
        Record.ResetPassTask(6);
        // Far more than the task needs: it finishes, and the next one opened is number 1, so the
        // tasks start over after 6.
        After(EPTaskType2, 99);
        Assert.Equal([6, 1], Record.OpenTaskInfos.Select(task => task.TaskId));

        // Feeds progress of one type but returns the count of the first open task, whichever type
        // that has.
        static int After(EPassTaskType type, int count)
        {
            Record.SetPassTaskInfo(type, count);
            return Record.OpenTaskInfos[0].FinishCount;
        }
    }

    [Journey(Launches = 2)]
    public void A_pass_bought_from_its_offer_survives_a_restart_and_ends_with_its_season(Player player)
    {
        Player.AllowProgressionPopups();
        player.GoHome(Level);
        if (player.Launch == 1)
        {
            Assert.Equal(1, PassCheckMangr.CheckAddWindow());
            WindowsTaskManager.Instance.OpenNextWindow();
            player.Buy("BUY $4.99");
            player.ClaimReward();
            Assert.False(player.IsActive<PassCheckBuyTip>());
            return;
        }
        Assert.Equal(
            (true, 1, 0),
            (PassCheckMangr.IsFinishPassCheckBuy, Record.OpenRoadCount, PassCheckMangr.CheckAddWindow())
        );
        // Step 9 with free rewards taken up to 8 and premium ones up to 7 leaves three unclaimed:
        // free 9, premium 8 and premium 9.
        Record.OpenRoadCount = 9;
        Record.NewPassCheckFreeReward = [.. Enumerable.Range(1, 8)];
        Record.NewPassCheckVipReward = [.. Enumerable.Range(1, 7)];
        var unclaimed = PassCheckMangr.Merge([
            .. Record.PassDataInfos[9].FreeRewards,
            .. Record.PassDataInfos[8].GoldRewards,
            .. Record.PassDataInfos[9].GoldRewards,
        ]);
        player.Tap("HOME_PASS");
        var river = player.WaitFor<PassCheckPanel>().Node;

        // Moves the clock exactly to the end of the season while the panel is open, so the panel
        // has to show the new season as well.
        player.PassTime(Record.PassCheckResetTime - NetTimeTool.Instance.GetLocalNetTime());

        Assert.Equal((false, 1), (PassCheckMangr.IsFinishPassCheckBuy, Record.OpenRoadCount));
        Assert.Equal(2, river.GetAllInChildren<PassPedestal>().Count(side => side.CanClaim));
        Assert.Equal(NetTimeTool.Instance.GetLocalNetTime().Date.AddDays(28), Record.PassCheckResetTime);
        // The leftovers must be owed as one merged parcel. Joining the items into text compares
        // their content and order.
        Assert.Equal(string.Join(' ', unclaimed), string.Join(' ', Assert.Single(PlayerItemDataEntity.Current.Owed)));
    }

    [Journey]
    public void A_pass_bought_at_the_last_moment_counts_for_its_season_whenever_it_is_verified(Player player)
    {
        player.GoHome(Level, prepare: () => Player.GivePass(step: 5));
        // Stops one minute before the season ends, and the purchase is begun in that minute.
        player.PassTime(Record.PassCheckResetTime - NetTimeTool.Instance.GetLocalNetTime() - TimeSpan.FromMinutes(1));
        player.DropPopups();
        player.TapEach("HOME_PASS", "Buy");
        player.WaitFor<LocalStoreDialog>();
        // Without a network the payment cannot be verified. Five more minutes carry the clock past
        // the end, yet the season must stay open at step 5 until the answer comes.
        player.Host.IsOnline = false;
        player.Tap("STORE_PAY");
        player.PassTime(TimeSpan.FromMinutes(5));
        Assert.Equal(5, Record.OpenRoadCount);

        player.Host.IsOnline = true;
        player.WaitUntil(() => Record.OpenRoadCount == 1, seconds: 60);
        // The purchase belonged to the old season. Its premium rewards are owed, but the new
        // season starts unbought.
        Assert.False(PassCheckMangr.IsFinishPassCheckBuy);
        var premium = Record.PassDataInfos[5].GoldRewards[0];
        Assert.Contains(
            PlayerItemDataEntity.Current.Owed.SelectMany(owed => owed),
            item => item.Id == premium.itemId && item.Num >= premium.count
        );
    }

    [Journey]
    [Case(0, 1)]
    [Case(1, 5)]
    public void The_first_sight_of_the_button_starts_a_season_unless_this_one_is_bought(
        Player player,
        int bought,
        int step
    )
    {
        player.LeaveGuides(EGuideID.GuidePassCheckEntrance);
        // Both cases begin at step 5. Unbought, the first sight of the button resets it to 1;
        // bought, the season goes on at 5.
        player.Arrive(Level, () => (Record.PassCheckBuyCount, Record.OpenRoadCount) = (bought, 5));
        player.WaitForGuide(EGuideID.GuidePassCheckEntrance);

        Assert.Equal(
            (bought, step, 1),
            (Record.PassCheckBuyCount, Record.OpenRoadCount, PlayerDataEntity.Current.IsOpenPass)
        );
    }

    [Journey]
    public void The_guide_to_the_task_lets_the_first_reward_be_collected_and_finished_tasks_break_their_stones(
        Player player
    )
    {
        player.LeaveGuides(EGuideID.GuidePassCheck, EGuideID.GuidePassCheckTask);
        player.GoHome(Level, prepare: () => Player.GivePass(step: 1, finishedTasks: 2));
        player.Tap("HOME_PASS");
        player.WaitForGuide(EGuideID.GuidePassCheck);
        player.FollowGuide();
        // Gives the second guide time to come too early; it must wait until the first reward is
        // collected.
        player.Wait(3);
        Assert.False(player.IsGuided);

        player.ClaimReward();
        player.WaitForGuide(EGuideID.GuidePassCheckTask);
        // The two tasks finished beforehand have opened their steps: 1 + 2 = 3.
        Assert.Equal(3, Record.OpenRoadCount);
    }
}
