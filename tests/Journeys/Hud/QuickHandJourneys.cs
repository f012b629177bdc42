/*
 * Checks that fast input neither loses a deck click nor costs coins by accident. One test clicks
 * on the deck's screen position until it is empty and beyond, the other tries to buy cards while
 * the winning card is still flying. Both compare the coin balance from before and after.
 */
using Veltrane.Game.Battle;

namespace Veltrane.Tests.Journeys.Hud;

public sealed class QuickHandJourneys
{
    [Journey]
    public void The_deck_takes_every_quick_click_and_a_click_too_many_costs_nothing(Player player)
    {
        player.StartLevel(field: "KH", pile: "7C 2D 3D 4D 5D 6D 8D");
        player.GrantStartingBalances();
        var coins = player.Coins;
        var deck = CameraManager.Instance.BattleCamera.WorldToScreen(BattleCenter.CurDealCard!.Node.Position).XY();

        // The pile has seven cards and the first is dealt at the start, so six clicks turn the
        // rest and end on 8D with none left.
        for (var click = 0; click < 6; click++)
            Click(player, deck);
        Assert.Equal(("8D", 0), (player.TopCard, BattleCenter.GetDealCardCount));

        for (var click = 0; click < 6; click++)
            Click(player, deck);
        Assert.True(player.CanTap("AddCards"));
        Assert.Equal((coins, 0), (player.Coins, BattleCenter.GetDealCardCount));
    }

    [Journey]
    public void Cards_bought_while_the_last_one_flies_home_cost_nothing(Player player)
    {
        player.StartLevel(field: "8H", pile: "7C");
        player.GrantStartingBalances();
        player.WaitUntil(() => player.CanTap("AddCards"));

        player.TapNow(Card("8H").Find()!);
        // After two steps the card is still on its way, so the win is not yet declared when
        // AddCards is tried.
        player.Step(2);
        var coins = player.Coins;
        player.TryTap("AddCards");
        Assert.Equal((coins, 0), (player.Coins, GameDataCenter.CurBuyAddCardCount));

        player.WaitUntil(() => GameMain.CurGameFsmState == EGameFsmState.GameWin);
        player.Step();
        Assert.False(player.CanTap("End") || player.CanTap("AddCards"));
    }

    /// <summary>
    /// Press and release fall in different steps so that the game sees both, and the quarter second
    /// after them sets the pace of the clicks.
    /// </summary>
    private static void Click(Player player, Vector2 point)
    {
        player.Host.Input.Press(point);
        player.Step();
        player.Host.Input.Release(point);
        player.Wait(0.25f);
    }
}
