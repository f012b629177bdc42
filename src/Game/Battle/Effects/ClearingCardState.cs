namespace Veltrane.Game.Battle;

/// <summary>The card state in which a clearing item removes an effect.</summary>
public abstract class ClearingCardState<TEffect> : CardEffectState<TEffect>
    where TEffect : VisibleEffect
{
    protected override void HandOver(TEffect effect) => effect.ChangeState(EffectState.BuffClear);
}
