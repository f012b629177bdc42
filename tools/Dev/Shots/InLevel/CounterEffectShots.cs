/*
 * Sets many counting and face-changing effects side by side on one field and pictures them at
 * rest, then at work. The three pictures share one running level, so each tap builds on the state
 * left by the one before.
 */
using Veltrane.Game.Battle;

namespace Veltrane.Dev.Shots.InLevel;

/// <summary>The effects that count moves or change a face.</summary>
public static class CounterEffectShots
{
    [Shot]
    public static void AtRestAndAtWork(Player player)
    {
        player.StartLevel(
            field: "8H 9D 10S ?+KeyCard ?+LockCard ?+MirrorCard 4C+Joker QH+ChangeBig 5S+ChangeSmall "
                + "KD+ColorLock 3C+ColorLock 10H+Curtain JS+Curtain 2D+CurtainVariant 6C+CurtainVariant AS/? 3H",
            pile: "7C 2D 5H 9C"
        );
        player.Wait(1);
        player.Snap("counters-at-rest");

        player.Merge("8H 9D");
        player.Wait(1.2f);
        player.TapNow(BattleCenter.FieldOperation.GetCardByIndex(103)!);
        player.Wait(0.3f);
        player.TapNow(BattleCenter.HaveKeyOrLockCard(AdditionalEffectID.KeyCard)!);
        // This comes 0.55 s after the first tap and 0.25 s after the second, so one picture can
        // hold both effects.
        player.Wait(0.25f);
        player.Snap("counters-at-work");

        player.Wait(0.3f);
        player.TapNow(BattleCenter.FieldOperation.GetCardByIndex(106)!);
        player.Wait(0.15f);
        player.Snap("counters-revealed");
    }
}
