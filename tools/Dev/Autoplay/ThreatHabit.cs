using Veltrane.Game.Battle;

namespace Veltrane.Dev.Autoplay;

/// <summary>A step bomb goes before everything, and a snowman or a seaweed monster before plain cards.</summary>
public sealed class ThreatHabit : PlayHabit
{
    public override int Urgency(PokerTemplate card) =>
        card.CurEffect switch
        {
            { IsTrigger: true } => 0,
            StepBombAdditionalEffectContoller => 100,
            SnowmanAdditionalEffectContoller or SeaweedMosterAdditionalEffectContoller => 20,
            _ => 0,
        };
}
