using Veltrane.Game.Activities.BlindBox;

namespace Veltrane.Dev.Shots.Activities;

/// <summary>The toy shop and its dolls.</summary>
internal static class BlindBoxShots
{
    [Shot]
    private static void Shop(Player player)
    {
        player.OpenToyShop(keys: 146, floor: 3, owned: 4);
        player.Snap("blind-box");
        Player.RigBlindBox(floor: 3, place: 5);
        player.Tap("blindboxBtnClick");
        player.Wait(1.6f);
        player.Snap("blind-box-reveal");
        player.Wait(2.1f);
        player.Snap("blind-box-shelved");
        player.ClaimReward();
        player.WaitForToyShop();
        player.Tap("Help");
        player.Wait(1);
        player.Snap("blind-box-help");
        player.TapEach("HowToPlayClose", "GetMore");
        player.Wait(1);
        player.Snap("blind-box-offer");
    }

    [Shot]
    private static void Floors(Player player)
    {
        player.OpenToyShop(keys: 3, floor: BlindBoxActivitySystem.Floors, owned: 8);
        for (var floor = BlindBoxActivitySystem.Floors; floor > 1; floor--)
        {
            player.Snap($"blind-box-floor{floor}");
            player.Tap("LeftArrow");
            player.WaitForToyShop();
        }
        player.Snap("blind-box-floor1");
    }
}
