namespace Veltrane.Game.Battle;

/// <summary>Takes back an opening. The cards keep their faces, under the key and the lock.</summary>
public sealed class KeyLockUndo : BaseBattleUndo
{
    public required CardTemplate CurLockCard { get; init; }

    public required CardTemplate CurKeyCard { get; init; }

    public override void TriggerUndoStep()
    {
        base.TriggerUndoStep();
        UndoOver();
        (CurLockCard.CurEffect as LockAdditionalEffectContoller)?.ReStart();
        (CurKeyCard.CurEffect as KeyAdditionalEffectContoller)?.ReStart();
    }
}
