/*
 * Opens three asset-pipeline windows in turn over the home screen and pictures each.
 */
using Veltrane.Game.Debugging;

namespace Veltrane.Dev.Shots.Lobby;

/// <summary>The developer's views of the asset pipeline.</summary>
internal static class AssetViewShots
{
    [Shot]
    private static void Views(Player player)
    {
        player.GoHome();
        Show<DebugWindow>(player, "asset-view");
        Show<LoadManagerDebugWindow>(player, "loader-view");
        Show<PreloadManagerDebugWindow>(player, "preload-view");
    }

    private static void Show<T>(Player player, string picture)
        where T : AssetView
    {
        // T names the window and is also the component waited for, so a window must share its
        // class's name. Closing it afterwards keeps it out of the next picture.
        OpenPanelMangr.OpenUIWindow(typeof(T).Name);
        var view = player.WaitFor<T>();
        player.Wait(1);
        player.Snap(picture);
        view.CloseUIWindow();
    }
}
