namespace Veltrane.Game.Battle;

/// <summary>Takes back the parking of a card.</summary>
public sealed class StorageTankUndo : BaseBattleUndo
{
    public const float Duration = 0.5f;

    public required CardTemplate CurDealCard { get; init; }

    public override void TriggerUndoStep()
    {
        base.TriggerUndoStep();
        AnnounceUndo();
        BattleCenter.FieldStorageTank.StorageTankToRecycle();
        UndoOverAfter(Duration);
    }
}

/// <summary>Parks again the card that the tank gave back.</summary>
public sealed class StorageTankRunUndo : BaseBattleUndo
{
    public required CardTemplate CurDealCard { get; init; }

    public override void TriggerUndoStep()
    {
        base.TriggerUndoStep();
        if (BattleFieldRecycle.CurCard is not { } card || card != CurDealCard)
        {
            UndoOver();
            return;
        }

        // Straight off the list: if the card was merged, it still counts as merged.
        BattleFieldRecycle.Cards.Pop();
        AnnounceUndo();
        BattleCenter.FieldStorageTank.RecyclePush(card);
        UndoOverAfter(StorageTankUndo.Duration);
    }
}
