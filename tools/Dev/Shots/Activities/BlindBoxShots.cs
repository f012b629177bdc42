/*
 * Pictures the toy shop, its floors and the dolls found or marked in levels. The shop shots open
 * it with a set number of keys and owned dolls, and rig the draw where the picture depends on
 * which doll comes out. SnapAtRest is used where the shop's buttons must have their colour back.
 */
using Veltrane.Game.Activities;
using Veltrane.Game.Activities.BlindBox;

namespace Veltrane.Dev.Shots.Activities;

/// <summary>The toy shop and its dolls.</summary>
internal static class BlindBoxShots
{
    [Shot]
    private static void Shop(Player player)
    {
        player.OpenToyShop(keys: 146, floor: 3, owned: 4);
        SnapAtRest(player, "blind-box");
        // Rigged before the tap, because the tap draws the doll.
        Player.RigBlindBox(floor: 3, place: 5);
        player.Tap("blindboxBtnClick");
        player.Wait(1.6f);
        player.Snap("blind-box-reveal");
        player.Wait(2.1f);
        player.Snap("blind-box-shelved");
        player.ClaimReward();
        // The reward leads back to the shop, which has to be ready before its help can be opened.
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
        // Starts on the top floor and goes left, so the arrow is tapped once less than there are
        // floors: with 3 floors, pictures 3 and 2 are each followed by a tap, and floor 1 is taken
        // after the loop.
        for (var floor = BlindBoxActivitySystem.Floors; floor > 1; floor--)
        {
            SnapAtRest(player, $"blind-box-floor{floor}");
            player.Tap("LeftArrow");
            player.WaitForToyShop();
        }
        SnapAtRest(player, "blind-box-floor1");
    }

    [Shot]
    private static void Double(Player player)
    {
        player.OpenToyShop(keys: 146, floor: 3, owned: 4);
        // Place 0 has to be a doll already owned, as the shot waits for the BLINDBOX_OWNED text;
        // the first shot rigs place 5 for a new one.
        Player.RigBlindBox(floor: 3, place: 0);
        player.Tap("blindboxBtnClick");
        player.WaitToSee(StrUtil.GetText("BLINDBOX_OWNED"));
        player.Wait(0.3f);
        player.Snap("blind-box-double");
    }

    [Shot]
    private static void FoundInALevel(Player player)
    {
        player.StartActivity<BlindBoxActivitySystem>(EGameActivityId.BlindBox, level: 72);
        player.StartLevel("8H/9S 5D KC", "7C 2D 3S", level: 72);
        player.Merge("8H");
        // 8H is merged first, then 9S is tapped at once, so that the wait below counts from this
        // tap.
        player.TapNow(Cards.Card("9S").Find()!);
        player.Wait(0.7f);
        player.Snap("blind-box-found");
    }

    [Shot]
    private static void MarkedInALevel(Player player)
    {
        player.Schedule(EGameActivityId.Bingo);
        player.StartActivity<BlindBoxActivitySystem>(EGameActivityId.BlindBox, level: 77);
        player.StartLevel(77);
        player.Wait(1);
        player.Snap("blind-box-marked");
    }

    /// <summary>The buttons take a moment to turn from grey when the shop's show has ended.</summary>
    private static void SnapAtRest(Player player, string name)
    {
        player.Wait(0.3f);
        player.Snap(name);
    }
}
