namespace Veltrane.Game.Battle;

/// <summary>Gives back the recycle card that an effect or a prop took out of play.</summary>
public abstract class OutOfPlayUndo : BaseBattleUndo
{
    private const float DealReturnTime = 0.5f;

    public required PokerTemplate CurFieldRecycleCard { get; init; }

    /// <summary>The deal card that turned because the recycle pile was left empty.</summary>
    public CardTemplate? CurDealToRecycleCard { get; set; }

    public override void TriggerUndoStep()
    {
        base.TriggerUndoStep();
        if (CurDealToRecycleCard is { } turned && turned == BattleFieldRecycle.CurCard)
        {
            BattleCenter.FieldDeal.AddCardByUndoPre(turned);
            BattleCenter.Delay(DealReturnTime, SceondStep);
        }
        else
            SceondStep();
    }

    /// <summary>Flies the card back, and ends with <see cref="Land"/>.</summary>
    protected abstract void SceondStep();

    protected virtual void Land()
    {
        CurFieldRecycleCard.Node.KillTweens();
        BattleFieldUndo.SceneElements.Remove(CurFieldRecycleCard);
        BattleFieldRecycle.Cards.Push(CurFieldRecycleCard);
        BattleCenter.FieldRecycle.ResetRecycleFieldPos();
        BattleUndoManager.Instance.CheckUndoState();
        UndoOver();
    }
}
