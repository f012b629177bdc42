using Veltrane.Game.Progression.DailyTasks;

namespace Veltrane.Game.Battle;

/// <summary>The level's moves, newest last, and whether one may be taken back now.</summary>
public sealed class BattleUndoManager : DravikSingletion<BattleUndoManager>
{
    private bool _curUndoState;

    public List<BaseBattleUndo> UndoStack { get; } = [];

    public bool IsUndoing { get; set; }

    /// <summary>Records a move. What happens before play starts can't be undone.</summary>
    public void Push(BaseBattleUndo record)
    {
        if (!BattleCenter.CurBattling)
            return;
        UndoStack.Push(record);
        CheckUndoState();
    }

    /// <summary>Attaches a consequence to the newest move.</summary>
    public bool PushFollowUndoListUndo(BaseBattleUndo? record)
    {
        if (record == null || Peek() is not { } move)
            return false;
        move.FollowUndoList.Add(record);
        return true;
    }

    public BaseBattleUndo? Pop() => UndoStack.Pop();

    public BaseBattleUndo? Peek() => UndoStack.Peek();

    public bool IsUndo() =>
        BattleCenter.CurBattling
        && GameMain.CurGameFsmState == EGameFsmState.Operation
        && UndoStack.Count > 0
        && !IsUndoing
        && !BattleComboReward.IsPlayingComboReward
        && !SkillManager._skilling
        && !ChallengeNormalGameMode.ForbidsUndo
        && !BattleCenter.CheckAllCardAni();

    public void UndoStep()
    {
        if (Pop() is not { } record)
        {
            DebugEx.Log("撤回队列数量为O");
            return;
        }

        IsUndoing = true;
        record.TriggerUndoStep();
        CheckUndoState();
        AudioManager.PlaySound("seCardBack");
        DailyTasksMangr.SetTasksData(TaskTonditionTyte.TonditionTyteSubItem, (int)commonRewardType.goBackItem, 1);
    }

    /// <summary>Tells the HUD when the undo button is to come or go.</summary>
    public void CheckUndoState()
    {
        if (!BattleCenter.CurBattling || _curUndoState == UndoStack.Count > 0)
            return;
        _curUndoState = !_curUndoState;
        EventListenerManager.Trigger(_curUndoState ? EGameEvet.BattleUI_Undo_show : EGameEvet.BattleUI_Undo_hide);
    }

    public void StartGame() => ExitGame();

    public void ExitGame()
    {
        UndoStack.Clear();
        IsUndoing = _curUndoState = false;
    }
}
