/*
 * Plays two toy-shop draws, first a doll already owned and then the missing one, and marks
 * progress by floor and by dolls owned.
 */
using Veltrane.Game.Activities;
using Veltrane.Game.Activities.BlindBox;

namespace Veltrane.Dev.Kills;

/// <summary>What the blind boxes pay.</summary>
internal static class BlindBoxKills
{
    [Kills]
    private static PayingFlow DuplicateThenLastDoll(Player player) =>
        new()
        {
            Prepare = () => player.OpenToyShop(keys: 50, owned: 4),
            Steps = [() => Open(player, place: 0, windows: 1), () => Open(player, place: 4, windows: 2)],
            Marks = () =>
                (
                    ActivityEntity.Current.BlindBoxActivityData!.curMaxFloor,
                    BlindBoxActivitySystem.DollsOf(1).Count(BlindBoxActivitySystem.Owns)
                ),
        };

    private static void Open(Player player, int place, int windows)
    {
        // Rigged before the tap that opens the box. With four dolls owned, place 0 repeats one and
        // place 4 completes the set, which brings a second reward window.
        Player.RigBlindBox(floor: 1, place);
        player.Tap("blindboxBtnClick");
        for (var window = 0; window < windows; window++)
            player.ClaimReward();
        player.WaitForToyShop();
    }
}
