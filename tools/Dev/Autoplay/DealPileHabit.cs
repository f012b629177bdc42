using Veltrane.Game.Battle;

namespace Veltrane.Dev.Autoplay;

/// <summary>Hurries to the creatures that raid the deal pile, and to the gifts that won't wait.</summary>
public sealed class DealPileHabit : PlayHabit
{
    private const int WorthOfACard = 10;

    public override int Urgency(PokerTemplate card) =>
        card.CurEffect switch
        {
            null or { IsTrigger: true } => 0,
            TimedEffect or KangarooGiftCardController => 2 * WorthOfACard,
            ShurikenBlockAdditionalEffectContoller or BowAndArrowAdditionalEffectContoller => WorthOfACard,
            _ => 0,
        };
}
