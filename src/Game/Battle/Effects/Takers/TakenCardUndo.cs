namespace Veltrane.Game.Battle;

/// <summary>Gives back the recycle card that an effect took, and arms the effect again.</summary>
public class TakenCardUndo : OutOfPlayUndo
{
    public required VisibleEffect Effect { get; init; }

    public required CardFlight Flight { get; init; }

    protected virtual float ReturnTime => Flight.Duration;

    protected override void SceondStep()
    {
        Flight.FlyBack();
        BattleCenter.Delay(ReturnTime, Land);
    }

    protected override void Land()
    {
        Flight.Settle();
        base.Land();
        Effect.ReStart();
    }
}

/// <summary>Takes back a move in which the effect's own card left the field too, which may have slid after it.</summary>
public abstract class LeftWithCardUndo : TakenCardUndo
{
    public override void TriggerUndoStep()
    {
        OperationStage.CheckPopMove();
        base.TriggerUndoStep();
    }

    protected static void ReturnToField(CardTemplate card)
    {
        BattleFieldUndo.SceneElements.Remove(card);
        BattleCenter.FieldOperation.AddCard(card);
        OperationStage.SetInterval();
    }
}
