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

        for (var click = 0; click < 6; click++)
            Click(player, deck);
        Assert.Equal(("8D", 0), (player.TopCard, BattleCenter.GetDealCardCount));

        for (var click = 0; click < 6; click++)
            Click(player, deck);
        Assert.True(player.CanTap("AddCards"));
        Assert.Equal((coins, 0), (player.Coins, BattleCenter.GetDealCardCount));
    }

    private static void Click(Player player, Vector2 point)
    {
        player.Host.Input.Press(point);
        player.Step();
        player.Host.Input.Release(point);
        player.Wait(0.25f);
    }
}
