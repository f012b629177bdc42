/*
 * Checks the boxes that are offered as a level starts: the player opens one for coins or a booster
 * while the activity's free time lasts, and can buy more time after that. The record's list of
 * levels stays empty as long as no box has been opened, and the number of cards left to draw tells
 * whether the booster worked. Table rows and times are changed before the panels that depend on
 * them open.
 */
using Veltrane.Game.Activities;
using Veltrane.Game.Activities.StartBoxes;

namespace Veltrane.Tests.Journeys.Activities;

public sealed class StartBoxJourneys
{
    private const EGameActivityId Id = EGameActivityId.CardGameStart;
    private const int Level = 73;

    [Journey]
    public void One_box_opens_after_its_arrival_and_its_booster_acts_in_this_level_only(Player player)
    {
        const int threeCards = 1006;
        var activity = player.StartActivity<CardGameStartActivitySystem>(Id, level: Level);
        var row = activity.FActivityCardGameStartData;
        (row.colin, row.startProp) = ("2;2", $"{threeCards}");
        // Of the three pile cards one starts face up, so 2 are left to draw. The booster makes
        // that 5.
        player.DealSketch(Level, field: "8H 9S", pile: "7C 2D 2S");

        player.OpenStartPanel(Level);
        player.LeaveStartPanel();
        var boxes = player.WaitFor<UIChristmasCardGameStartActivityPanel>();
        var coins = player.Coins;
        // The boxes have not arrived yet, so this tap must open nothing.
        player.Tap("Box1");
        Assert.Empty(activity.Record!.CompleteLevelId);
        player.WaitUntil(() => boxes.TakesPick);
        player.Tap("Box2");
        // Asks for another box after one was picked. The coins rise by a single 200, so the second
        // request is ignored.
        boxes.OpenBox(0);
        player.WaitForPlay();
        Assert.Equal((coins + 200, 2 + 3), (player.Coins, player.CardsToDraw));
        Assert.Equal(0, PlayerItemManager.GetItemCount(threeCards));

        player.GiveUp();
        player.RetryFromResult();
        player.PressPlay();
        // The retry starts without the booster of the first try: 2 cards again, not 5.
        Assert.Equal(2, player.CardsToDraw);
    }

    [Journey]
    public void Once_the_free_time_is_over_levels_start_plainly_and_more_is_offered(Player player)
    {
        var boxes = player.StartActivity<CardGameStartActivitySystem>(Id, level: Level);
        player.PassTime(TimeSpan.FromHours(1));

        player.StartLevel(field: "8H", pile: "7C 2D", level: Level);
        player.Merge("8H");
        player.LeaveResult();
        player.WaitFor<UIChristmasCardGameStartActivityEntrancePanel>();
        player.Buy("$1.99");
        // Just the start of the clock is compared, as the seconds run on.
        player.WaitToSee("00:59:");

        Assert.Empty(boxes.Record!.CompleteLevelId);
    }

    [Journey]
    public void No_more_time_is_sold_than_the_run_has_left(Player player)
    {
        var boxes = player.StartActivity<CardGameStartActivitySystem>(Id, level: Level);
        // Leaves 61 minutes of the run, enough for the hour on sale. Two minutes later 59 are left
        // and the sale must stop.
        player.PassTime(boxes.GetCountDownTime() - TimeSpan.FromMinutes(61));
        boxes.Record!.RemainingGameTime = default;
        player.TapEntrance(Id);
        player.WaitUntil(() => player.CanTap("$1.99"));

        player.PassTime(TimeSpan.FromMinutes(2));

        Assert.Equal((false, true), (player.CanTap("$1.99"), player.Sees("The boxes close in less than 60 minutes")));
    }
}
