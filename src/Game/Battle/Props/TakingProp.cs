namespace Veltrane.Game.Battle;

/// <summary>
/// A prop that answers a tap by taking the recycle pile's top card out of play, as a move of its own. The card flies
/// to the prop and on off the top of the screen. The board is held until the prop ends its animation.
/// </summary>
public abstract class TakingProp : VisibleProp
{
    public const float LegTime = 0.5f;

    /// <summary>Whether the card would fill a slot.</summary>
    public abstract bool Accepts(PokerTemplate card);

    public override void OnPointerClick(PointerEvent pointer)
    {
        if (
            !IsEnable
            || HasLeft
            || IsCovered
            || !BattleCenter.IsOperation()
            || BattleFieldRecycle.CurCard is not { } top
        )
            return;
        if (top.IsAtRest && Accepts(top))
            Take(top);
        else
            Refuse();
    }

    protected override void OnLoaded(Node visual) => SetBoxCollider(visual);

    protected virtual void Refuse() { }

    /// <summary>Fills the slots that the card fits, and makes the move's record.</summary>
    protected abstract PropTakeUndo Fill(PokerTemplate card);

    /// <summary>The card has reached the prop.</summary>
    protected abstract void ShowFilling();

    /// <summary>The card is gone and the move recorded.</summary>
    protected abstract void OnTaken(PropTakeUndo record);

    private void Take(PokerTemplate card)
    {
        IsBusy = true;
        var record = Fill(card);
        BattleCenter.FieldRecycleRemoveCard(isRemovePrefab: false);
        BattleFieldUndo.SceneElements.Add(card);
        card.SortOrder.SetSortOrderInPlayTween();

        var exit = CameraManager.Instance.BattleCamera.ViewportToWorld(new(0.5f, 1, 0)).XY() + Vector2.UnitY;
        Steps()
            .Then(card.Node.MoveTo(Node.Position.XY(), LegTime))
            .Then(ShowFilling)
            .Then(() => AudioManager.PlaySound("remove_box"))
            .Then(card.Node.MoveTo(exit, LegTime))
            .Then(() => Finish(record));
    }

    private void Finish(PropTakeUndo record)
    {
        if (BattleFieldRecycle.CurCard == null)
            record.CurDealToRecycleCard = BattleCenter.CurDealCard;
        BattleUndoManager.Instance.Push(record);
        BattleCenter.CheckNeedDealCardFlop();
        OnTaken(record);
    }
}

/// <summary>Brings the card that a prop took back by the same way, and empties its slots in passing.</summary>
public abstract class PropTakeUndo(TakingProp prop) : OutOfPlayUndo
{
    protected override void SceondStep()
    {
        var card = CurFieldRecycleCard.Node;
        card.MoveTo(prop.Node.Position.XY(), TakingProp.LegTime);
        BattleCenter.Delay(
            TakingProp.LegTime,
            () =>
            {
                EmptySlots();
                card.MoveTo(BirthManager.GetRecycleFieldPos(0).XY(), TakingProp.LegTime);
                BattleCenter.Delay(TakingProp.LegTime, Land);
            }
        );
    }

    protected abstract void EmptySlots();
}
