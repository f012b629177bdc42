/*
 * Covers how panels share the screen: popups that hide one another, layers that do not,
 * duplicates, scene changes and reward windows that take turns. Tests open panels through Open or
 * OpenPanelMangr, let time run for the animations, and then look at the count, the canvas order
 * and whether each panel is in view. A panel can be out of view and still be alive, which several
 * tests depend on.
 */
namespace Veltrane.Tests.Game.UI;

public class PanelStackTests : InterfaceTest
{
    [Isolated]
    public void A_popup_hides_the_one_below_until_it_closes()
    {
        Start();
        var first = Open<UIQuitGame>();
        var second = Open<DownLoadTipPanel>();
        // Sort orders go up in tens from the bottom of the stack.
        Assert.Equal((10, 20), (first.Get<Canvas>()!.SortOrder, second.Get<Canvas>()!.SortOrder));
        Assert.Equal((false, true), (IsInView(first), IsInView(second)));

        Tap(second.Node.FindDeep("Close")!);
        Run(1);
        Assert.Equal((true, false), (IsInView(first), IsInView(second)));

        Tap(first.UI["YesBtn"]);
        Run(1);
        Assert.Equal((0, true), (Panels.CurTopUICount, Host.QuitRequested));
    }

    [Isolated]
    public void A_hidden_popup_can_close_without_disturbing_the_one_above()
    {
        Start();
        var hidden = Open<UIQuitGame>();
        var shown = Open<DownLoadTipPanel>();
        var closed = false;

        hidden.CloseUIWindow(closeFinish: () => closed = true);
        Run(0.25f);

        Assert.True(closed);
        // The upper popup had order 20 while both were open; with the lower one gone it moves down
        // to 10, and its alpha stays full.
        Assert.Equal((10, 1f), (shown.Get<Canvas>()!.SortOrder, shown.Get<CanvasGroup>()!.Alpha));
    }

    [Isolated]
    public void A_popup_that_is_swept_away_while_it_closes_reports_once_and_can_open_again()
    {
        Start();
        var closings = 0;
        Open<UIQuitGame>().CloseUIWindow(closeFinish: () => closings++);
        // At 0.05 seconds the closing is still under way, so the sweep meets a panel that already
        // has a callback waiting.
        Run(0.05f);
        Panels.RemvoeCurTopRootUI();
        Run(0.1f);
        Assert.Equal(1, closings);

        var again = Open<UIQuitGame>();
        Open<DownLoadTipPanel>().ClosePanel();
        Run(1);
        // Opening the same panel again and closing another above it must not run the old callback
        // a second time.
        Assert.Equal((1, true), (closings, IsInView(again)));
    }

    [Isolated]
    public void A_second_top_leaves_a_popup_in_view_and_a_text_tip_goes_after_three_seconds()
    {
        Start();
        var below = Open<UIQuitGame>();
        var tip = Open<GameTextTip>(UiType.SecondTop, "Hello");
        // Open has already used 0.5 seconds, so the tip is 2.8 seconds old here and 3.3 after the
        // next run.
        Run(2.3f);
        Assert.Equal((true, true), (IsInView(below), IsInView(tip)));

        Run(0.5f);
        Assert.Equal((true, false), (IsInView(below), IsInView(tip)));

        OpenPanelMangr.OpenGameTextTip(nameof(GameTextTip), null, "Hello");
        Run(0.5f);
        // The old reference comes back into view, so the tip that timed out was hidden and used
        // again, not replaced.
        Assert.Equal((true, true), (IsInView(below), IsInView(tip)));
    }

    [Isolated]
    public void Only_the_same_template_is_a_duplicate_and_the_guide_keeps_popups_away()
    {
        Start();
        // The text "Quit" is a different name from the constant Quit, which is UIQuitGame, and it
        // opens another template. Only the second UIQuitGame is turned away, which leaves two
        // panels.
        Register("Quit", Download);
        Open<UIQuitGame>();
        OpenPanelMangr.OpenUIWindow(Quit);
        OpenPanelMangr.OpenUIWindow("Quit");
        Run(1);
        Assert.Equal(2, Panels.CurTopUICount);

        // The mere presence of a guide instance keeps the tip from opening.
        pkUIUserGuide.Instance = new();
        OpenPanelMangr.OpenUIWindow(nameof(GameTextTip), "Hello");
        Run(1);
        Assert.False(IsOpen<GameTextTip>());
    }

    [Isolated]
    public void Changing_scene_clears_its_own_panels_and_not_one_that_it_used_to_hold()
    {
        Start();
        Open<DownLoadTipPanel>();
        // This panel is held by the scene and closed again before the change, so it may be opened
        // later without still counting as the old scene's.
        Open<UIQuitGame>(UiType.Full).CloseUIWindow(isAnimator: false);
        EventListenerManager.Trigger(EGameEvet.EnterBattleUI);
        Assert.False(IsOpen<DownLoadTipPanel>());

        Open<UIQuitGame>(UiType.Full).CloseUIWindow(isAnimator: false);
        Open<DownLoadTipPanel>();
        EventListenerManager.Trigger(EGameEvet.EnterLobbyUI);
        Open<UIQuitGame>();
        // Entering the lobby leaves the old scene's panel up until ClearLastUI, unlike entering
        // battle, which cleared it at once.
        Assert.True(IsOpen<DownLoadTipPanel>());

        EventListenerManager.Trigger(EGameEvet.ClearLastUI);
        Assert.Equal((false, true), (IsOpen<DownLoadTipPanel>(), IsOpen<UIQuitGame>()));
    }

    [Isolated]
    public void A_second_reward_window_waits_for_the_first()
    {
        Start();

        List<GeneralItemData> rewards = [new(commonRewardType.freeBooster, 2), new(commonRewardType.coin, 5)];
        OpenPanelMangr.OpenUIGeneralAward(rewards);
        OpenPanelMangr.OpenUIGeneralAward([new(commonRewardType.coin, 7)]);
        // The first rewards are credited when the window is requested, before anyone closes it.
        Assert.Equal(2, PlayerItemManager.GetItemCount(commonRewardType.freeBooster));

        var shown = 0;
        // Each round allows a second for the next window. The limit of 3 ends the loop if a window
        // keeps coming back, and the count then fails the test.
        for (Run(1); World.Find<UIGeneralAward>() is { } window && shown < 3; Run(1))
        {
            shown++;
            window.Close();
        }
        Assert.Equal(2, shown);
    }
}
