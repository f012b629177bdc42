using Veltrane.Game.Battle;

namespace Veltrane.Dev.Shots.Progression;

/// <summary>The collector's album, and its cards on their way to the home button.</summary>
internal static class CollectionShots
{
    [Shot]
    private static void Album(Player player)
    {
        player.GoHome(37, prepare: () => Player.GiveCollection(EPokerSuit.Hearts, count: 38));
        player.Tap("HOME_ALBUM");
        player.Wait(1);
        player.Snap("collection");
        player.Tap("COLLECTOR_ABOUT");
        player.Wait(1.5f);
        player.Snap("collection-overview");

        player.DropPopups();
        player.BringCollectedCards(7);
        player.Wait(0.5f);
        player.Snap("collection-cards");
    }
}
