/*
 * Opens the update windows and the debug window and checks what their buttons and the snapshot
 * lead to. The local Open helper opens a window by its type name and waits for it, and the actions
 * write into one shared list, so order and repeats both show.
 */
using Veltrane.Game.Debugging;
using Veltrane.Game.Home;
using Veltrane.Game.Updates;

namespace Veltrane.Tests.Journeys.Updates;

public sealed class UpdateWindowJourneys
{
    [Journey]
    public void Each_button_of_the_update_windows_runs_its_action_once(Player player)
    {
        player.GoHome(level: 5);
        var heard = new List<string>();

        foreach (var button in (string[])["RetryButton", "Close"])
        {
            // Either button closes this box, so it is opened anew for each of them.
            Open<VersionUpdateMessageBox>().SetNormalText("Prompt", "", "Retry").SetAction(Retry, Close);
            player.Tap(button);
            player.WaitUntilGone<VersionUpdateMessageBox>();
        }
        // This panel stays open after a retry, so both buttons are tapped in one opening.
        Open<GameAssetUpdatePanel>().SetUnConnect("Unable to connect", "", "Retry").SetAction(Retry, Close);
        player.Tap("RetryButton");
        player.Tap("Close");
        player.WaitUntilGone<GameAssetUpdatePanel>();
        Open<VersionUpdatePanel>();
        player.Tap("UPDATE_BUTTON");
        player.WaitUntilGone<VersionUpdatePanel>();

        // The first pair comes from the message box and the second from the panel. An action that
        // ran twice would add an entry, and the update button must open the store page exactly
        // once.
        Assert.Equal(["retry", "close", "retry", "close"], heard);
        Assert.Equal([SDKManager.storePageURL], player.Host.OpenedLinks);

        void Retry() => heard.Add("retry");

        void Close() => heard.Add("close");

        T Open<T>()
            where T : UiWindow
        {
            OpenPanelMangr.OpenUIWindow(typeof(T).Name);
            return player.WaitFor<T>();
        }
    }

    [Journey]
    public void The_asset_view_writes_a_snapshot_under_a_name_that_any_system_takes(Player player)
    {
        player.GoHome();
        OpenPanelMangr.OpenUIWindow(nameof(DebugWindow));

        var file = player.WaitFor<DebugWindow>().TakeSnapshot(player.Host.ProfileFolder);

        // Windows does not allow a colon in a file name.
        Assert.DoesNotContain(':', Path.GetFileName(file));
        // Only the lines before "BundleSnapshot" count, so finding the prefab in a later section
        // is not enough.
        Assert.Contains(
            "pkUIHomePanel Assets/Update/UI/pkUIHomePanel.prefab",
            File.ReadLines(file).TakeWhile(line => line != "BundleSnapshot")
        );
    }
}
