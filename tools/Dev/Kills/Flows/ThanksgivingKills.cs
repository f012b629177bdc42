/*
 * Claims two holiday tasks in a row, the second with a purchase between the tap on the task and
 * the reward. Marks follows the id of the first unclaimed task, or null if there is none.
 */
using Veltrane.Game.Activities;

namespace Veltrane.Dev.Kills;

/// <summary>What the holiday tasks pay.</summary>
internal static class ThanksgivingKills
{
    [Kills]
    private static PayingFlow TaskThenPaidStep(Player player) =>
        new()
        {
            Prepare = () => player.OpenThanksgiving(claimed: 7, finished: 1),
            Steps = [() => Claim(player), () => Claim(player, "STORE_PAY")],
            Marks = () => ActivityEntity.Current.ThanksgivingActivityData!.FirstUnclaimed()?.id,
        };

    private static void Claim(Player player, params string[] taps)
    {
        player.TapHolidayTask();
        player.TapEach(taps);
        player.ClaimReward();
    }
}
