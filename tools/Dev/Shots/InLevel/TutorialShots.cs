/*
 * Walks through the guides of the first level, the HUD and the start panel, picturing them step by
 * step. Both shot methods bring about the condition for a guide and then hand over to SnapSteps,
 * which returns when no guide is open, so play can go on to the next condition.
 */
namespace Veltrane.Dev.Shots.InLevel;

/// <summary>The guides of the first level, of the HUD and of the start panel.</summary>
internal static class TutorialShots
{
    [Shot]
    private static void FirstLevel(Player player)
    {
        player.StartUp();
        SnapSteps(player, EGuideID.Recycle);
        player.WaitFor<pkUIGuideFinger>();
        player.Wait(0.5f);
        player.Snap("guide-idle-hint");
        player.Merge("7D 6S");
        SnapSteps(player, EGuideID.Deal);
    }

    [Shot]
    private static void Helpers(Player player)
    {
        const int Hurricane = 1003;
        // Names all five guides waited for below, before anything can bring them up.
        player.LeaveGuides(
            EGuideID.GuideStartItem1003,
            EGuideID.GuideCombleTip,
            EGuideID.Undo,
            EGuideID.JokerCardTip,
            EGuideID.GuideBigCard
        );
        // The booster is granted while home is being prepared, so the start panel opens with one
        // in stock.
        player.GoHome(9, prepare: () => PlayerItemManager.SetChangeItemCount(Hurricane, 1));
        player.OpenStartPanel(9);
        SnapSteps(player, EGuideID.GuideStartItem1003);
        player.Tap("Booster1");
        player.Tap("Close");
        // Clears what closing the panel may leave open before the next level starts.
        player.DropPopups();

        player.StartLevel(field: "8H 9S 10D 2C KS", pile: "9C 7C 4D 5D", edit: _ => Player.SetComboTasks(1));
        SnapSteps(player, EGuideID.GuideCombleTip);
        player.Draw();
        SnapSteps(player, EGuideID.Undo);
        player.Merge("8H 9S 10D");
        SnapSteps(player, EGuideID.JokerCardTip);
        player.StartLevel(field: "2S big8H KD", pile: "7C 3D");
        SnapSteps(player, EGuideID.GuideBigCard);
    }

    /// <summary>
    /// Runs at least once, because the guide may not be open yet on entry. The step's id is read
    /// before the step is followed, since following it moves on to the next.
    /// </summary>
    private static void SnapSteps(Player player, EGuideID guide)
    {
        do
        {
            player.WaitForGuide(guide);
            player.Wait(0.3f);
            player.Snap($"guide-{GuideFsm.CurStepData!.id}");
            player.FollowGuideStep();
        } while (player.IsGuided);
    }
}
