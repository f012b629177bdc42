using Veltrane.Game.Activities.Offers;

namespace Veltrane.Dev.Shots.Lobby;

/// <summary>The limited-time offers, the promotions and the subscription.</summary>
internal static class OfferShots
{
    [Shot]
    private static void Limited(Player player)
    {
        player.GoHome(level: 70, coins: 14_050);
        player.OpenOffer(551);
        player.Buy("$1.99");
        player.ClaimReward();
        Show(player, "offer-trio");
        player.OpenOffer(549);
        Show(player, "offer-five-days");
        player.OpenOffer(552);
        player.Tap("Locked");
        Show(player, "offer-bonus-chest");
        GameActivityController.OpenActivity(1012, isOpen: true, isTop: false);
        Show(player, "offer-short-of-coins");
        OpenPanelMangr.OpenUIWindow(nameof(FreeTicketTalentPanel), (int)commonRewardType.freeTicket, false);
        Show(player, "offer-free-ticket");
        player.Wait(1);
        player.Snap("offer-buttons");
    }

    [Shot]
    private static void EveryRow(Player player)
    {
        player.GoHome(level: 70);
        foreach (var row in GameFestivalActivityC.GetDataList().Where(row => row.type != (int)ActivityType.Type10))
        {
            GameActivityController.OpenNotDataActivity(row.id, isTop: false);
            Show(player, $"offer-row-{row.id}");
        }
    }

    private static void Show(Player player, string name)
    {
        player.Wait(1);
        player.Snap(name);
        player.DropPopups();
    }
}
