namespace Veltrane.Game.Battle;

/// <summary>
/// An effect whose picture stands in for the card's face. The first tap reveals a face, which is an undo step of its
/// own; from then on the card merges like any other.
/// </summary>
public abstract class FacelessEffect : VisibleEffect
{
    /// <summary>The top card of the recycle pile at the moment of the tap.</summary>
    private PokerTemplate? m_targetObj;

    public override bool ChangesFace => true;

    protected override float StartDelay => 0.4f;

    protected override bool IsEnabledBeforeBattle => true;

    /// <summary>The card state that leads to <see cref="TriggerSeaweedRemove"/>.</summary>
    protected abstract ECardAnimationType RevealingState { get; }

    /// <summary>The picture loads early, or the card would turn over to show nothing at all.</summary>
    public override void Init(AdditionalEffectID additionalEffectID, AdditionalEffectManager manager)
    {
        base.Init(additionalEffectID, manager);
        Load();
    }

    /// <summary>The second step of a tap, taken by the card's state.</summary>
    public void TriggerSeaweedRemove()
    {
        if (m_targetObj == null || m_targetObj != BattleFieldRecycle.CurCard || !CanReveal(m_targetObj))
            ChangeState(EffectState.Idle);
        else
            Reveal(m_targetObj);
    }

    public override bool IsMerge() => IsTrigger && base.IsMerge();

    /// <summary>The card stays revealed when its merge is undone.</summary>
    public override void OperationUndo() { }

    protected abstract bool CanReveal(PokerTemplate top);

    protected abstract void Reveal(PokerTemplate top);

    protected override bool Fits(PokerTemplate top) => IsTrigger ? base.Fits(top) : CanReveal(top);

    protected override TapAnswer OnTap(PokerTemplate top)
    {
        m_targetObj = top;
        Card.ChangeFsmState(RevealingState);
        return TapAnswer.Taken;
    }
}

/// <summary>Hands a tapped card without a face to its effect.</summary>
public abstract class RevealingCardState<TEffect> : CardEffectState<TEffect>
    where TEffect : FacelessEffect
{
    protected override void HandOver(TEffect effect) => effect.TriggerSeaweedRemove();
}
