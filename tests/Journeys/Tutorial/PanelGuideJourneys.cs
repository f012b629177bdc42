/*
 * Checks how a guide tip holds back input and lets it go again around the button it points at. The
 * first journey uses the real start panel, while the others put a button of their own on the top
 * canvas and hand it over as the target in OnBeforeStepStart. Where IsTargetFree is set, a tap on
 * the target runs the button's own action and also moves the tip on, which the Guide_uiContinue
 * event reports.
 */
using Veltrane.Game.Battle;

namespace Veltrane.Tests.Journeys.Tutorial;

public sealed class PanelGuideJourneys
{
    private const int Hurricane = 1003;

    [Journey]
    public void A_new_booster_has_to_be_tapped(Player player)
    {
        player.LeaveGuides(EGuideID.GuideStartItem1003);
        player.GoHome(9, prepare: () => PlayerItemManager.SetChangeItemCount(Hurricane, 1));
        player.OpenStartPanel(9);
        player.WaitForGuide(EGuideID.GuideStartItem1003);
        // Close is out of reach while the tip is up and must be back once the booster has been
        // tapped.
        Assert.False(player.CanTap("Close"));

        player.FollowGuide();

        Assert.Equal([Hurricane], GameDataCenter.StareSkillList);
        Assert.True(player.CanTap("Close"));
    }

    [Journey]
    [Case(false)]
    [Case(true)]
    public void A_forced_step_gives_way_when_its_target_is_gone_or_covered(Player player, bool isCovered)
    {
        player.LeaveGuides(EGuideID.SlotFirstEnterActivity);
        player.GoHome();
        var top = UIManager.Instance.HeightTopCanvas;
        var button = top.AddChild(() => Kit.Primary("HUD_END", () => { }));
        NoviceGuideManager
            .Instance.OpenNoviceGuideView(EGuideID.SlotFirstEnterActivity)
            .OnBeforeStepStart(_ => new() { GaoLiangGameObject = button });
        player.WaitForGuide(EGuideID.SlotFirstEnterActivity);
        // Ten seconds with the target in place show that the step does not run out by itself. The
        // end awaited below, within six seconds, is therefore due to the lost target.
        player.Wait(10);
        Assert.True(player.IsGuided);

        // The hit area is added after the button and stretched over the canvas, so the button
        // still exists but can't be reached.
        if (isCovered)
            top.AddChild(() => Kit.HitArea().Stretch());
        else
            button.Destroy();

        player.WaitUntil(() => !player.IsGuided, seconds: 6);
    }

    [Journey]
    [Case(EGuideID.SlotFirstEnterActivity)]
    [Case(EGuideID.BattleDouble)]
    public void A_tip_goes_along_with_its_target_when_the_window_is_maximised(Player player, EGuideID id)
    {
        player.LeaveGuides(id);
        player.GoHome();
        // One tap must count once in both: in the button's own action and in the guide's event.
        var (taps, continues) = (0, 0);
        var button = UIManager.Instance.HeightTopCanvas.AddChild(() => Kit.Primary("HUD_END", () => taps++));
        // Pinned to the right edge, the button moves when the window gets wider, which is what the
        // tip has to keep up with.
        button.Pin(Edge.Right);
        EventListenerManager.Register(EGameEvet.Guide_uiContinue, (_, _) => continues++);
        NoviceGuideManager
            .Instance.OpenNoviceGuideView(id)
            .OnBeforeStepStart(_ => new() { GaoLiangGameObject = button, IsTargetFree = true });
        player.WaitForGuide(id);

        player.Host.WindowSize = new Vector2(1920, 768);
        player.Wait(1.5f);
        Assert.True(player.IsGuided && player.CanTap(button));
        player.Tap(button);

        Assert.Equal((1, 1), (taps, continues));
    }

    [Journey]
    public void The_highlighted_button_may_open_a_popup_and_is_let_go_when_the_tip_is_dismissed(Player player)
    {
        player.LeaveGuides(EGuideID.BattleDouble, EGuideID.StartGameAD);
        player.GoHome();
        UIManager.Instance.PretreatmentUI(nameof(UIQuitGame));
        var button = UIManager.Instance.HeightTopCanvas.AddChild(() =>
            Kit.Primary("HUD_END", () => OpenPanelMangr.OpenUIWindow(nameof(UIQuitGame)))
        );
        var continues = 0;
        EventListenerManager.Register(EGameEvet.Guide_uiContinue, (_, _) => continues++);

        Assert.NotNull(PointAtButton(EGuideID.BattleDouble));
        // A second guide is turned down while the first is showing, and PointAtButton then returns
        // null.
        Assert.Null(PointAtButton(EGuideID.StartGameAD));
        player.FollowGuide();
        // No tip is open now, so the refusal comes from the guide being finished already.
        Assert.Null(PointAtButton(EGuideID.BattleDouble));

        // Being turned down earlier did not use this guide up, so it is accepted now.
        PointAtButton(EGuideID.StartGameAD);
        player.WaitForGuide(EGuideID.StartGameAD);
        player.Tap(button);
        player.WaitFor<UIQuitGame>();
        Assert.Null(pkUIUserGuide.Instance);
        // The click is raised on the component itself, past whatever the popup covers. The count
        // must stay at 2, one from FollowGuide and one from the tap, which proves that the button
        // no longer drives the guide.
        button.Require<Button>().Click();
        Assert.Equal(2, continues);

        NoviceGuid? PointAtButton(EGuideID id) =>
            NoviceGuideManager
                .Instance.OpenNoviceGuideView(id)
                .OnBeforeStepStart(_ => new() { GaoLiangGameObject = button, IsTargetFree = true });
    }
}
