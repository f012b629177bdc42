/*
 * Breaks off the tutorial at awkward moments and checks that the player can still go on. One
 * journey quits at a later guide step in each launch and wins the level in the last; the other
 * first leaves a guide without its object, then gives up in the middle of one.
 */
namespace Veltrane.Tests.Journeys.Tutorial;

public sealed class InterruptedGuideJourneys
{
    private static readonly int[] StepsOfLevelOne = [101, 102, 103, 201, 202];

    /// <summary>
    /// Five launches for the five steps and one more to finish the level, so this number must stay
    /// one above the array's length.
    /// </summary>
    [Journey(Launches = 6)]
    public void Quitting_at_each_step_never_leaves_the_player_stuck(Player player)
    {
        player.StartUp();
        player.WaitForPlay();
        if (player.Launch > StepsOfLevelOne.Length)
        {
            Assert.True(player.PlayLevel().Won);
            Assert.True(GuideFsm.CheckGuideIdFinish(EGuideID.Deal));
            return;
        }

        var step = StepsOfLevelOne[player.Launch - 1];
        while (!(GuideFsm.IsRun && GuideFsm.CurStepData?.id == step))
        {
            if (player.IsGuided)
                player.FollowGuideStep();
            else
                player.Tap(player.FittingCards[0]);
            player.WaitForRest();
        }
        // Whole division drops the step's last two digits and leaves the guide's id: 103 gives 1
        // and 201 gives 2.
        player.WaitForGuide((EGuideID)(step / 100));
    }

    [Journey]
    public void A_step_without_its_object_goes_on_and_a_guide_cut_short_comes_again(Player player)
    {
        player.LeaveGuides(EGuideID.Deal, EGuideID.GuideBigCard);
        player.StartLevel(field: "8H 2S", pile: "7C");
        // 7C is the pile's only card, so nothing is left to draw when the Deal guide is due. It
        // must count as finished without holding the player up.
        player.Merge("8H");
        player.Wait(1);
        Assert.True(GuideFsm.CheckGuideIdFinish(EGuideID.Deal));
        Assert.False(player.IsGuided);

        player.StartLevel(field: "big8H 2S", pile: "7C 3D");
        player.WaitForGuide(EGuideID.GuideBigCard);
        player.GiveUp();
        // Giving up must end the guide without marking it finished, or it would not return in the
        // same level below.
        Assert.False(player.IsGuided || GuideFsm.CheckGuideIdFinish(EGuideID.GuideBigCard));

        player.StartLevel(field: "big8H 2S", pile: "7C 3D");
        player.WaitForGuide(EGuideID.GuideBigCard);
        player.FollowGuide();
        Assert.True(GuideFsm.CheckGuideIdFinish(EGuideID.GuideBigCard));
    }
}
