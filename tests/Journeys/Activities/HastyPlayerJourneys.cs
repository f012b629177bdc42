/*
 * Plays three activities with a player who taps the game button the moment it can be reached, and
 * checks each lesson that turns up on the way. The loop advances the player step by step: a
 * settled guide is checked and followed, a guide still settling is left alone, and otherwise the
 * button, or failing that the reward claim, is tapped.
 */
using Veltrane.Game.Activities;

namespace Veltrane.Tests.Journeys.Activities;

public class HastyPlayerJourneys
{
    private const int CostOfHigherBet = 40;
    private const float SecondsToRunDry = 55;

    [Journey]
    [Case(EGameActivityId.RollDice, "RollDice", "RollDiceButton")]
    [Case(EGameActivityId.TurntableRank, "Turntable", "ButtonSpin")]
    [Case(EGameActivityId.SlotMachine, "Slot", "ButtonSPIN")]
    public void Lessons_are_true_also_for_a_player_who_presses_whenever_the_button_is_in_reach(
        Player player,
        EGameActivityId id,
        string guides,
        string button
    )
    {
        player.LeaveGuides([.. Enum.GetValues<EGuideID>().Where(guide => $"{guide}".StartsWith(guides))]);
        var system = player.EnterActivity<BaseGameActivitySystem>(id);
        player.WaitUntil(() => player.CanTap(button));
        var panel = UIManager.Instance.CurTopActiveUI;

        List<EGuideID> lessons = [];
        for (var end = Clock.Time + SecondsToRunDry; Clock.Time < end; player.Step())
        {
            if (pkUIUserGuide.Instance is { IsSettled: true })
            {
                lessons.Add((EGuideID)GuideFsm.CurGuideData!.id);
                var isCovered = UIManager.Instance.CurTopActiveUI != panel || player.Sees("How to play");
                // The guide id stands on both sides, so a mismatch prints which lesson failed; the
                // tested values are the two flags.
                Assert.Equal((lessons[^1], false, false), (lessons[^1], isCovered, ((ISpinningGame)system).IsMove));
                var isOnBet = lessons[^1] is EGuideID.RollDiceDouble or EGuideID.TurntableDouble;
                Assert.True(!isOnBet || system.Tokens >= CostOfHigherBet);
                player.FollowGuideStep();
            }
            else if (!player.IsGuided)
                _ = player.TryTap(button) || player.TryTap("REWARD_CLAIM");
        }
        // The checks above run only when a guide settles, so without this a run with no lessons
        // would pass.
        Assert.NotEmpty(lessons);
    }
}
