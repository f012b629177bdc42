/*
 * Turns cards on the open-card table and pictures its leaderboard, help, offer and notices. The
 * first shot plays with a set number of tokens; the second opens the notices by name instead of
 * waiting for the game to show them.
 */
using Veltrane.Game.Activities;
using Veltrane.Game.Activities.OpenCard;

namespace Veltrane.Dev.Shots.Activities;

/// <summary>Open card.</summary>
internal static class OpenCardShots
{
    [Shot]
    private static void Table(Player player)
    {
        var game = player.EnterActivity<OpenCardActivitySystem>(EGameActivityId.OpenCard, tokens: 40);
        foreach (var card in (int[])[2, 12, 6, 15, 4, 9])
            player.TurnCard(card);
        player.Snap("open-card");
        player.Tap("RandBtn");
        player.Wait(3);
        player.Snap("open-card-leaderboard");
        player.CloseLeaderboard();
        player.Tap("Help");
        player.Wait(1);
        player.Snap("open-card-help");
        player.Tap("Backdrop");

        // Overwrites what the turns above have left with a single token, so that the next card
        // uses up the last one.
        PlayerItemManager.SetChangeItemCount(game.TokenId, 1, overWrite: true);
        player.TurnCard(0);
        player.Snap("open-card-no-tickets");
        // Tapping one more card without a token brings up the offer.
        player.Tap(player.WaitFor<OpenCardRewardPanel>().Cards[17]);
        player.Wait(1);
        player.Snap("open-card-offer");
    }

    [Shot]
    private static void Notices(Player player)
    {
        player.StartActivity<OpenCardActivitySystem>(EGameActivityId.OpenCard, tokens: 33);
        OpenPanelMangr.OpenUIWindow(nameof(OpenCardStartTipPanel));
        player.Wait(1);
        player.Snap("open-card-start-tip");
        player.Tap("ACTIVITY_GO");
        player.WaitFor<OpenCardRewardPanel>();
        player.Wait(3);
        // Handed the round bonus directly, so that no full round has to be played.
        OpenPanelMangr.OpenUIWindow(nameof(OpenCardRoundAddGemPanel), OpenCardActivitySystem.RoundBonus);
        player.Wait(1.2f);
        player.Snap("open-card-round");
    }
}
