/*
 * Pictures the board during the deal, in another theme, and through a small level that is played
 * to its payout.
 */
namespace Veltrane.Dev.Shots.InLevel;

/// <summary>The board, from the deal to the payout.</summary>
public static class BattleShots
{
    [Shot]
    public static void Dealing(Player player)
    {
        player.EnterLevel(8);
        // The deal is caught by its game state and not by a fixed time from entering, so loading
        // does not shift the picture.
        player.WaitUntil(() => GameMain.CurGameFsmState == EGameFsmState.DealCard);
        player.Wait(0.75f);
        player.Snap("battle-dealing");
        player.WaitForPlay();
        player.Snap("battle-ready");
    }

    [Shot]
    public static void Themed(Player player)
    {
        player.EnterLevel(257);
        player.WaitForPlay();
        player.Snap("battle-frost-theme");
    }

    [Shot]
    public static void Winning(Player player)
    {
        player.StartLevel("8H/? 9S big10H Red Joker", "7C 2D 3D 4D 5D 6D 7D");
        player.Snap("battle-card-kinds");
        // TapNow is followed by just 0.2 seconds, to catch the card on its way; the rest of the
        // field is merged afterwards.
        player.TapNow(Cards.Card("8H").Find()!);
        player.Wait(0.2f);
        player.Snap("battle-merging");
        player.Merge("9S big10H Red Joker");
        // The last merge has to leave at least one fitting card, as the first is taken without a
        // check.
        player.Tap(player.FittingCards[0]);
        player.Wait(1.9f);
        player.Snap("battle-payout");
    }
}
