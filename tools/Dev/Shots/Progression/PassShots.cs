/*
 * Pictures the season pass in two games: River edits one pass record between pictures to move from
 * an early step to a finished season, and FirstVisit follows the guides of a newcomer. The helper
 * Open drops the popups before it opens a panel and takes no picture, so its panel stays up until
 * the next Open or DropPopups.
 */
using Veltrane.Game.Progression.Pass;

namespace Veltrane.Dev.Shots.Progression;

/// <summary>The season pass: its river, a stone being broken, its guides and its offers.</summary>
internal static class PassShots
{
    [Shot]
    private static void River(Player player)
    {
        player.GoHome(26, prepare: () => Player.GivePass(step: 4, finishedTasks: 1));
        var record = PassCheckMangr.passData;
        (record.NewPassCheckFreeReward, record.OpenTaskInfos[^1].FinishCount) = ([1, 2, 3], 2);
        player.Tap("HOME_PASS");
        // Short enough to catch the stone being struck; three more seconds let the river come to
        // rest for the next picture.
        player.Wait(2.6f);
        player.Snap("pass-strike");
        player.Wait(3);
        player.Snap("pass");
        player.Tap("Help");
        player.Wait(1);
        player.Snap("pass-help");

        Open(player, nameof(PassCheckBuyTip));
        player.Snap("pass-offer");
        Open(player, nameof(PassCheckBuyTip2));
        player.Snap("pass-offer-rewards");
        (record.OpenRoadCount, record.PassCheckBuyCount, record.NewPassCheckVipReward) = (31, 1, [28, 30]);
        Open(player, nameof(PassCheckPanel));
        player.Snap("pass-complete");
        player.DropPopups();
        // Rewards of the finished pass are still unclaimed here, so the change of season hands
        // them out in an award window.
        PassCheckMangr.StartNextSeason();
        player.WaitFor<UIGeneralAward>();
        player.Wait(1.5f);
        player.Snap("pass-unclaimed");
    }

    [Shot]
    private static void FirstVisit(Player player)
    {
        player.LeaveGuides(EGuideID.GuidePassCheck, EGuideID.GuidePassCheckTask);
        player.GoHome(20);
        player.Tap("HOME_PASS");
        player.WaitForGuide(EGuideID.GuidePassCheck);
        player.Snap("pass-guide-claim");
        player.FollowGuide();
        player.ClaimReward();
        // The second guide is due only once the reward of the first has been claimed.
        player.WaitForGuide(EGuideID.GuidePassCheckTask);
        player.Snap("pass-guide-task");
    }

    private static void Open(Player player, string panel)
    {
        player.DropPopups();
        OpenPanelMangr.OpenUIWindow(panel);
        player.Wait(1.5f);
    }
}
