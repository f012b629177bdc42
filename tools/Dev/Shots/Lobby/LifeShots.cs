/*
 * Goes home, passes the maximum life count to the item manager, then opens the full-lives window
 * and pictures it once it has settled.
 */
using Veltrane.Game.Home;

namespace Veltrane.Dev.Shots.Lobby;

/// <summary>The notice that lives are full.</summary>
internal static class LifeShots
{
    [Shot]
    private static void Full(Player player)
    {
        player.GoHome();
        PlayerItemManager.SetChangeItemNun(commonRewardType.life, PlayerLifeManager.MaxLifeCount);
        OpenPanelMangr.OpenUIWindow(nameof(pkUILifeFullPanel));
        player.WaitFor<pkUILifeFullPanel>();
        player.Wait(1);
        player.Snap("lives-full");
    }
}
