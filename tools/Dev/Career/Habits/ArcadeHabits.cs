/*
 * Plays the games of chance, one move at each call of Play. The two wheels only press their
 * button, while the others look at tokens or at the state of their panel first, and return true
 * without a move while a view isn't ready, so that they are asked again.
 */
using Veltrane.Game.Activities;
using Veltrane.Game.Activities.Balloons;
using Veltrane.Game.Activities.GiftCards;

namespace Veltrane.Dev.Career;

internal sealed class SlotMachineHabit() : ButtonHabit(EGameActivityId.SlotMachine, "ButtonSPIN");

internal sealed class RankWheelHabit() : ButtonHabit(EGameActivityId.TurntableRank, "ButtonSpin");

/// <summary>Feeds the pusher from side to side, and the roulette ball after ball.</summary>
internal sealed class DropHabit() : GameHabit(EGameActivityId.PushCoin, EGameActivityId.Roulette)
{
    private int _drops;

    public override bool Play(Player player, BaseGameActivitySystem activity)
    {
        // No tokens ends the play; tokens without an active view mean that there is more to play,
        // but not yet.
        if (activity.Tokens == 0 || !player.IsActive<TiltedView>())
            return activity.Tokens > 0;
        // Five drops sweep from -0.6 to 0.6 in steps of 0.3, and the sixth starts at -0.6 again.
        if (activity.ActivityId == (int)EGameActivityId.PushCoin)
            player.DropCoin(_drops++ % 5 * 0.3f - 0.6f);
        else
            player.DropBall();
        return true;
    }
}

internal sealed class BalloonHabit() : GameHabit(EGameActivityId.Balloon)
{
    public override bool Play(Player player, BaseGameActivitySystem activity)
    {
        if (World.Find<UIBalloonPanel>() is not { IsThrowing: false })
            return true;
        // Aims at the balloon whose height is nearest to 0.
        if (activity.Tokens > 0 && Player.Sky.Targets.MinBy(balloon => Math.Abs(balloon.Node.Position.Y)) is { } target)
            player.ThrowCardAt(target.Node.Position);
        return activity.Tokens > 0;
    }
}

/// <summary>Takes the free climb, cashes out when the next card has grown too risky, and gives up at a loss.</summary>
internal sealed class GiftCardHabit() : GameHabit(EGameActivityId.GiftCardGrab)
{
    private const float BoldestChance = 0.06f;

    public override bool Play(Player player, BaseGameActivitySystem activity)
    {
        var ladder = ((GiftCardGrabActivitySystem)activity).Ladder;
        // The order matters, as the first tap that succeeds ends the chain: cashing out is tried
        // before the next card, which would otherwise be drawn despite the risk.
        return player.TryTap("GIFT_CARD_TAKE")
            || player.TryTap("GIFT_CARD_GIVE_UP")
            || (ladder.CanCashOut && IsRisky(ladder) && player.TryTap("GIFT_CARD_COLLECT"))
            || player.TryTap("GiftCard0")
            || (ladder.FreeWait <= TimeSpan.Zero && player.TryTap("FreeStart"));
    }

    private static bool IsRisky(GiftLadder ladder) =>
        ladder.LoseChance > BoldestChance && !ladder.GetIsSuperByLevel(ladder.Run.curLevel);
}
