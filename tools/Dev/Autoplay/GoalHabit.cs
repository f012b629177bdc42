using Veltrane.Game.Battle;

namespace Veltrane.Dev.Autoplay;

/// <summary>Prefers the cards that a prop waits for: pumpkins, potions, and those on a tortoise's path or a creature.</summary>
public sealed class GoalHabit : PlayHabit
{
    public override int Urgency(PokerTemplate card) =>
        card.CurEffect is GatheredEffect { IsTrigger: false }
        || card.CardParents.Exists(below => below is SceneGoHomeController or CollectElement)
            ? 12
            : 0;
}
