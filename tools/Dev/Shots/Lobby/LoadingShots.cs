/*
 * Pictures start-up by loading the save without going home, then driving the loading, problem and
 * consent screens directly.
 */
using Veltrane.Game.Home;

namespace Veltrane.Dev.Shots.Lobby;

/// <summary>The screens of start-up.</summary>
internal static class LoadingShots
{
    [Shot]
    private static void Loading(Player player)
    {
        player.LoadSave();
        // Progress is set by hand, so the bar stands at 62% in the picture.
        pkUILoadingPanel.Instance.OnProgress(0.62f);
        player.Snap("loading");
        StartupProblem.ShowDamagedFile("stageInfo");
        // One step lets the notice be drawn before it is pictured.
        player.Step();
        player.Snap("loading-problem");
    }

    [Shot]
    private static void Consent(Player player)
    {
        player.LoadSave();
        player.Step();
        UIManager.Instance.AddUI(
            "pkUILoginServicePanel",
            UIMatchType.Auto,
            UiType.Top,
            (panel, _) => panel.Require<pkUILoginServicePanel>().Init(null, null)
        );
        player.Wait(1);
        player.Snap("loading-consent");
    }
}
