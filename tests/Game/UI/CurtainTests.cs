/*
 * Follows the loading curtains and the waiting spinner through simulated time. Register gives a
 * panel's row a curtain type; opening or closing that panel then raises the curtain, swaps the
 * panel behind it and lifts it again. The assertions sample moments in that sequence, so they
 * depend on the curtain's timings.
 */
namespace Veltrane.Tests.Game.UI;

public class CurtainTests : InterfaceTest
{
    [Isolated]
    public void Clouds_cover_the_coming_and_going_of_a_panel()
    {
        Start();
        Register(Quit, Quit, LoadType.Yun);
        OpenPanelMangr.OpenUIWindow(Quit);
        // The curtain is up at 0.4 seconds with no panel yet, both are there at 0.75, and the
        // curtain has gone by 1.25.
        Run(0.4f);
        Assert.Equal((true, false), (IsOpen<ViewLoadingYunPanel>(), IsOpen<UIQuitGame>()));
        Run(0.35f);
        Assert.Equal((true, true), (IsOpen<ViewLoadingYunPanel>(), IsOpen<UIQuitGame>()));
        Run(0.5f);
        Assert.False(IsOpen<ViewLoadingYunPanel>());

        UIQuitGame.Instance!.CloseUIWindow(isAnimator: false);
        Run(0.7f);
        // Behind the curtain the panel is already out of view but still counted; the count drops
        // by the time the curtain has lifted.
        Assert.Equal((1, false), (Panels.CurTopUICount, IsInView(UIQuitGame.Instance)));
        Run(0.5f);
        Assert.Equal((0, false), (Panels.CurTopUICount, LoadingManager.Instance.IsShown));
    }

    /// <summary>
    /// Neither case brings a panel: one has the match type Non, the other a template that does not
    /// exist. The curtain must still lift, or it would go on catching taps.
    /// </summary>
    [Isolated]
    [Case(Quit, UIMatchType.Non)]
    [Case("NoSuchTemplate", UIMatchType.Auto)]
    public void The_curtain_opens_again_when_its_panel_does_not_come(string template, UIMatchType fit)
    {
        Start();
        Register("Curtained", template, LoadType.Normal);
        OpenPanelMangr.OpenUIWindow("Curtained", fit, UiType.Top);
        Run(1);
        Assert.True(IsOpen<ViewLoadingPanel>());

        Run(2);
        Assert.Null(HitTest.At(Centre));
    }

    [Isolated]
    public void Only_one_curtain_is_raised_and_a_panel_can_leave_under_it()
    {
        Start();
        var panel = Open<UIQuitGame>();
        // The row gets its curtain after the panel has opened, so it matters only for the closing.
        Register(Quit, Quit, LoadType.Yun);
        var covered = new List<LoadType>();
        // Both requests come in the same frame; the second is dropped together with its callback.
        foreach (var kind in (LoadType[])[LoadType.Normal, LoadType.Yun])
            LoadingManager.Instance.OpenLoadingPanel(() => covered.Add(kind), kind);

        panel.CloseUIWindow(isAnimator: false);
        // No frame has run: with a curtain already up, the panel leaves at once.
        Assert.Equal(0, Panels.CurTopUICount);
        Run(2);
        Assert.Equal([LoadType.Normal], covered);

        EventListenerManager.Trigger(EGameEvet.EnterBattleUI);
        Assert.False(LoadingManager.Instance.IsShown);
    }

    [Isolated]
    public void The_spinner_stays_until_every_wait_has_ended()
    {
        Start();
        pkUIWaittingPanel.OpenWaittingPanel();
        pkUIWaittingPanel.CloseWaittingPanel();
        // Time passes so that a spinner which appears late, after its wait has ended, would be
        // noticed.
        Run(0.5f);
        Assert.Null(HitTest.At(Centre));

        pkUIWaittingPanel.OpenWaittingPanel();
        pkUIWaittingPanel.OpenWaittingPanel();
        // Two waits were opened and one has ended, so the spinner stays; the last close removes it
        // without a frame.
        pkUIWaittingPanel.CloseWaittingPanel();
        Run(0.5f);
        Assert.NotNull(HitTest.At(Centre));
        pkUIWaittingPanel.CloseWaittingPanel();
        Assert.Null(HitTest.At(Centre));
    }
}
