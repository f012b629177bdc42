using Veltrane.Game.Battle;

namespace Veltrane.Dev.Autoplay;

/// <summary>Waits for a curtain to part, takes its card while it can, and favours the suits that a colour lock wants.</summary>
public sealed class CounterHabit : PlayHabit
{
    private const int PassingChance = 6;
    private const int WantedSuit = 8;

    private static IEnumerable<AdditionalEffectContollerBasic?> OpenEffects =>
        BattleCenter.GetFieldOperationCards().Where(card => !card.IsHide).Select(card => card.CurEffect);

    /// <summary>A curtain is still parting, or a card awaits the clown's throw.</summary>
    private static bool IsChangeUnderWay =>
        OpenEffects.Any(effect => effect is CurtainEffect { IsOpening: true })
        || BattleCenter
            .GetFieldOperationCards()
            .Exists(card => card.CurEffect is JokerAdditionalEffectContoller { IsThrowing: true });

    public override int Urgency(PokerTemplate card) =>
        (card.CurEffect is CurtainEffect ? PassingChance : 0)
        + WantedSuit
            * OpenEffects
                .OfType<ColorLockAdditionalEffectContoller>()
                .Count(held => held.CanUnlockBySuits(card.PokerSuit));

    public override bool Answer(Player player)
    {
        if (!IsChangeUnderWay)
            return false;
        player.WaitUntil(() => !IsChangeUnderWay, what: "the cards to finish changing");
        return true;
    }
}
