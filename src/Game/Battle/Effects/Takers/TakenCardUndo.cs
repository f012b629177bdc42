namespace Veltrane.Game.Battle.Effects.Takers;

/// <summary>Gives back the recycle card that an effect took, and arms the effect again.</summary>
public class TakenCardUndo : BaseBattleUndo
{
    private const float DealReturnTime = 0.5f;

    public required VisibleEffect Effect { get; init; }

    public required PokerTemplate CurFieldRecycleCard { get; init; }

    public required CardFlight Flight { get; init; }

    /// <summary>The deal card that turned because the recycle pile was left empty.</summary>
    public CardTemplate? CurDealToRecycleCard { get; set; }

    protected virtual float ReturnTime => Flight.Duration;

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

    protected virtual void SceondStep()
    {
        Flight.FlyBack();
        BattleCenter.Delay(ReturnTime, Land);
    }

    protected virtual void Land()
    {
        Flight.Settle();
        BattleFieldUndo.SceneElements.Remove(CurFieldRecycleCard);
        BattleFieldRecycle.Cards.Push(CurFieldRecycleCard);
        BattleCenter.FieldRecycle.ResetRecycleFieldPos();
        BattleUndoManager.Instance.CheckUndoState();
        UndoOver();
        Effect.ReStart();
    }
}
