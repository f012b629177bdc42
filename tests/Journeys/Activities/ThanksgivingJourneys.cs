/*
 * Checks a chain of twelve holiday tasks that are claimed in order and shown on three cards at a
 * time. A claim takes the first card away and lets the next task in at the end. The ninth task is
 * a paid step, which holds up those behind it until it is bought. OpenThanksgiving starts a
 * journey with some tasks already claimed, and the record's first unclaimed task then tells how
 * far the chain has come.
 */
using Veltrane.Game.Activities;
using Veltrane.Game.Activities.Thanksgiving;

namespace Veltrane.Tests.Journeys.Activities;

public class ThanksgivingJourneys
{
    private const EGameActivityId Id = EGameActivityId.Thanksgiving;
    /// <summary>
    /// The product that a purchase result names in BuyItemId to complete the paid step.
    /// </summary>
    private const int Feast = 20441;

    [Journey]
    public void The_first_login_opens_the_table_whose_first_claim_slides_the_fourth_task_in(Player player)
    {
        player.LeaveGuides(EGuideID.ThanksgivingTaskGuide1, EGuideID.ThanksgivingTaskGuide2);
        var holiday = player.StartActivity<ThanksgivingActivitySystem>(Id);
        // A login is played in two steps: the check made on coming home, and then the window
        // manager opening what is next in line.
        holiday.CheckToHomeOpen(isBattle: false);
        WindowsTaskManager.Instance.OpenNextWindow();
        player.WaitForGuide(EGuideID.ThanksgivingTaskGuide1);
        player.FollowGuide();
        var coins = player.Coins;

        player.TapHolidayTask();
        player.Wait(3);
        // The finished task keeps its place until it is claimed.
        Assert.Equal(1, player.WaitFor<ThanksgivingActivityPanel>().Cards[0].Info.id);
        player.ClaimReward();
        player.WaitForGuide(EGuideID.ThanksgivingTaskGuide2);

        var cards = player.WaitFor<ThanksgivingActivityPanel>().Cards;
        Assert.Equal([2, 3, 4], cards.Select(card => card.Info.id));
        Assert.Equal((coins + 500, false), (player.Coins, cards.Any(card => card.Btn.Interactable)));
    }

    [Journey]
    public void Play_counts_for_hidden_tasks_too_and_never_past_their_goal(Player player)
    {
        var holiday = player.StartActivity<ThanksgivingActivitySystem>(Id, level: 82);
        player.DealSketch(82, "8H", "7C 2D");
        player.OpenStartPanel(82);
        player.PressPlay();
        player.WinWithStars("8H", stars: 3);
        PlayerItemManager.SetChangeItemCount(commonRewardType.coin, 50_000);

        // One entry per task, including those that are not on a card yet. The sixth stops at its
        // goal of 20,000 although the coins changed by 50,000.
        Assert.Equal([0, 1, 0, 1, 0, 20_000, 1, 0, 0, 1, 0, 1], holiday.GetTaskList().Select(task => task.finishNum));
        Assert.False(holiday.IsHaveRed());
    }

    [Journey]
    public void The_paid_step_blocks_until_it_is_bought_and_the_last_claim_ends_the_run(Player player)
    {
        var holiday = player.OpenThanksgiving(claimed: 8, finished: 4);
        // Tasks 9, 10 and 11 are on the cards. The paid one can be pressed, and the two behind it
        // have to wait.
        Assert.Equal(
            [true, false, false],
            player.WaitFor<ThanksgivingActivityPanel>().Cards.Select(card => card.Btn.Interactable)
        );

        player.Buy("$0.99");
        player.ClaimReward();
        // Tasks 10 to 12 remain: 8 claimed before, the paid one and these three make twelve.
        for (var task = 0; task < 3; task++)
        {
            player.TapHolidayTask();
            player.ClaimReward();
        }
        player.Tap("ACTIVITY_CONTINUE");

        player.WaitUntilGone<ThanksgivingActivityPanel>();
        Assert.Equal(EActivityState.EActivityHide, holiday.State);
    }

    [Journey]
    public void The_paid_step_cannot_be_paid_for_again_before_the_verdict(Player player)
    {
        var holiday = player.OpenThanksgiving(claimed: 8);
        // With the server down no verdict arrives, so the purchase stays open and its price must
        // not be on offer again. After the restart that same purchase completes task 9.
        player.StopServer();
        player.Buy("$0.99");
        player.Wait(2);
        Assert.False(player.CanTap("$0.99"));

        player.RestartServer();
        player.ClaimReward();
        Assert.Equal(10, holiday.Record!.FirstUnclaimed()!.id);
    }

    /// <summary>
    /// With 7 claimed it is the turn of task 8, so a result for the paid step changes nothing. With
    /// 8 claimed the first result completes task 9, and the repeated one must leave task 10 alone.
    /// </summary>
    [Journey]
    [Case(7, 8)]
    [Case(8, 10)]
    public void Purchase_results_complete_only_a_paid_step_whose_turn_it_is(Player player, int claimed, int nextTask)
    {
        var holiday = player.OpenThanksgiving(claimed);
        player.Tap("Close");

        for (var result = 0; result < 2; result++)
            new ThanksgivingPurchase().Pay(new BuyVerificationInfo { BuyItemId = Feast }, []);

        Assert.Equal(nextTask, holiday.Record!.FirstUnclaimed()!.id);
    }
}
