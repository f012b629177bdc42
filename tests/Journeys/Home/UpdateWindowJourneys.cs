/*
 * Opens the update windows one by one and records which callbacks their buttons run. The shared
 * list keeps the order, so a missing, doubled or swapped call changes the final comparison.
 */
using Veltrane.Game.Flow;
using Veltrane.Game.Home;

namespace Veltrane.Tests.Journeys.Home;

public sealed class UpdateWindowJourneys
{
    [Journey]
    public void Each_button_of_the_update_windows_runs_its_action_once(Player player)
    {
        player.GoHome(level: 5);
        var heard = new List<string>();

        // Either button closes this window, so it is opened anew for each.
        foreach (var button in (string[])["RetryButton", "Close"])
        {
            Open<VersionUpdateMessageBox>().SetNormalText("Prompt", "", "Retry").SetAction(Retry, Close);
            player.Tap(button);
            player.WaitUntilGone<VersionUpdateMessageBox>();
        }
        // Retry leaves this panel open, so one opening serves both buttons.
        Open<GameAssetUpdatePanel>().SetUnConnect("Unable to connect", "", "Retry").SetAction(Retry, Close);
        player.Tap("RetryButton");
        player.Tap("Close");
        player.WaitUntilGone<GameAssetUpdatePanel>();
        Open<VersionUpdatePanel>();
        player.Tap("UPDATE_BUTTON");
        player.WaitUntilGone<VersionUpdatePanel>();

        Assert.Equal(["retry", "close", "retry", "close"], heard);
        Assert.Equal([SDKManager.storePageURL], player.Host.OpenedLinks);

        void Retry() => heard.Add("retry");

        void Close() => heard.Add("close");

        // The type's name doubles as the window's name, so the two must match.
        T Open<T>()
            where T : UiWindow
        {
            OpenPanelMangr.OpenUIWindow(typeof(T).Name);
            return player.WaitFor<T>();
        }
    }
}
