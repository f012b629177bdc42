namespace Veltrane.Game.Battle;

/// <summary>Knows how to reverse one move, or one consequence of a move, on the live board.</summary>
public class BaseBattleUndo
{
    /// <summary>What the move set off, in order. One undo takes it all back.</summary>
    public List<BaseBattleUndo> FollowUndoList { get; } = [];

    /// <summary>Overrides call this first, reverse their move, and end with <see cref="UndoOver"/>.</summary>
    public virtual void TriggerUndoStep()
    {
        foreach (var followUp in FollowUndoList)
            followUp.TriggerUndoStep();
    }

    public void UndoOver() => BattleUndoManager.Instance.IsUndoing = false;

    protected void UndoOverAfter(float seconds) => BattleCenter.Delay(seconds, UndoOver);

    /// <summary>Tells those who count moves that this one is taken back.</summary>
    protected void AnnounceUndo() => EventListenerManager.Trigger(EGameEvet.GameFsmUndo, this);

    /// <summary>Ends the undo, with a complaint, unless the board is as the record expects.</summary>
    protected bool Expect(bool holds, string complaint)
    {
        if (holds)
            return true;
        DebugEx.LogError(complaint);
        UndoOver();
        return false;
    }
}
