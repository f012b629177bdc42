/*
 * Plays three short games for the README: the map and a fresh level, a won level, and the shop.
 */
namespace Veltrane.Dev.Shots;

/// <summary>The pictures of the README, in <c>docs/pictures</c>.</summary>
internal static class ReadmeShots
{
    private const int Level = 47;

    [Shot]
    private static void Tour(Player player)
    {
        player.GoHome(Level, coins: 14_050);
        player.Wait(2);
        player.Snap("readme-map");
        // Goes through the start panel, as Tour needs the map first; Win jumps straight into its
        // level.
        player.OpenStartPanel(Level);
        player.PressPlay();
        player.Wait(1);
        player.Snap("readme-level");
    }

    [Shot]
    private static void Win(Player player)
    {
        player.StartLevel(8);
        player.PlayLevel();
        player.WaitForResult();
        player.Snap("readme-result");
    }

    [Shot]
    private static void Shop(Player player)
    {
        player.GoHome(Level);
        player.OpenShop();
        player.Wait(1);
        player.Snap("readme-shop");
    }
}
