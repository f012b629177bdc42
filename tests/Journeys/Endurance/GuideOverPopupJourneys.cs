/*
 * Opens a rating pop-up, queues a second window behind it and then runs a guide that closes the
 * open views. The queue must still empty itself within five seconds.
 */
using Veltrane.Game.Home;

namespace Veltrane.Tests.Journeys.Endurance;

/// <summary>Where a guide and the home queue meet.</summary>
public sealed class GuideOverPopupJourneys
{
    [Journey]
    public void The_queue_goes_on_after_a_guide_has_closed_its_pop_up(Player player)
    {
        const EGuideID entranceGuide = (EGuideID)242;
        player.LeaveGuides(entranceGuide);
        player.GoHome();
        OpenPanelMangr.OpenUIRateNowPanel();
        player.WaitUntil(() => UIManager.Instance.CurTopUICount > 0);
        var queue = WindowsTaskManager.Instance;
        queue.AddWindowInfo(queue.GetTaskInfo(EWindowTaskType.ETaskTip, QueueID.TaskFinishTip));

        var guide = NoviceGuideManager.Instance.OpenNoviceGuideView(entranceGuide)!;
        guide.IsCloseAllView = true;
        // Gives the guide the next-level button to point at, which has to be set before
        // FollowGuide plays the step.
        guide.OnBeforeStepStart(_ => new() { GaoLiangGameObject = World.Find<pkUIBtnNextLevel>()!.Node });
        player.FollowGuide();

        player.WaitUntil(() => queue.GetTackCount() == 0, seconds: 5);
    }
}
