namespace Veltrane.Game.Battle;

/// <summary>
/// An effect that answers a tap by taking the recycle pile's top card out of play, as a move of its own. The board is
/// held from the tap until the effect clears <see cref="VisibleEffect.IsBusy"/>, unless the landing is only a show.
/// </summary>
public abstract class TakingEffect : VisibleEffect
{
    protected const float AppearTime = 0.4f;

    private PokerTemplate? m_targetObj;

    /// <summary>The card state that leads to <see cref="TriggerSeaweedRemove"/>.</summary>
    protected abstract ECardAnimationType TakingState { get; }

    /// <summary>What the landing shows, for an effect on which it has no other bearing. Play goes on meanwhile.</summary>
    protected virtual Action? LandingShow => null;

    protected override float StartDelay => AppearTime;

    protected override bool IsEnabledBeforeBattle => true;

    public override TapAnswer OnInvalidation(PokerTemplate? target) =>
        target is { CurFsmState: ECardAnimationType.Idel } ? base.OnInvalidation(target) : TapAnswer.Refuse;

    /// <summary>Taking and merging are two moves, so the undo of the merge leaves the effect spent.</summary>
    public override void OperationUndo() { }

    /// <summary>Takes the card that lay on top at the tap.</summary>
    public void TriggerSeaweedRemove()
    {
        if (m_targetObj is not { } taken || taken != BattleFieldRecycle.CurCard)
        {
            IsBusy = false;
            ChangeState(EffectState.Idle);
            return;
        }

        BattleCenter.FieldRecycleRemoveCard(isRemovePrefab: false);
        BattleFieldUndo.SceneElements.Add(taken);
        taken.Node.Position += CardTemplate.ActionPosOffset;
        var record = Launch(taken);
        record.Flight.Fly(LandingShow ?? (() => Arrive(record)));
        if (LandingShow != null)
            Arrive(record);
    }

    protected override TapAnswer OnTap(PokerTemplate top)
    {
        (m_targetObj, IsBusy) = (top, true);
        ChangeState(EffectState.Pause);
        Card.ChangeFsmState(TakingState);
        return TapAnswer.Taken;
    }

    /// <summary>Makes the move's record, with the flight that the card is about to take.</summary>
    protected abstract TakenCardUndo Launch(PokerTemplate taken);

    /// <summary>The card is gone and the move recorded. By default that spends the effect and frees the board.</summary>
    protected virtual void OnTaken()
    {
        Spend();
        IsBusy = false;
        RestCard();
        ChangeState(EffectState.Invalidation);
    }

    /// <summary>Takes the effect's own card out of play. The move's record must be a <see cref="LeftWithCardUndo"/>.</summary>
    protected void LeaveField()
    {
        BattleCenter.FieldOperation.RemoveCard(Card);
        BattleFieldUndo.SceneElements.Add(Card);
        BattleCenter.TryGameOver();
        OperationStage.CheckPushMove();
    }

    private void Arrive(TakenCardUndo record)
    {
        if (IsReleased || !BattleCenter.CurBattling)
            return;

        if (BattleFieldRecycle.CurCard == null)
            record.CurDealToRecycleCard = BattleCenter.CurDealCard;
        BattleUndoManager.Instance.Push(record);
        OnTaken();
        if (BattleCenter.CurBattling)
            BattleCenter.CheckNeedDealCardFlop();
    }
}

/// <summary>The card state in which a <see cref="TakingEffect"/> takes its card.</summary>
public abstract class TakingCardState<TEffect> : CardEffectState<TEffect>
    where TEffect : TakingEffect
{
    protected override void HandOver(TEffect effect) => effect.TriggerSeaweedRemove();
}
