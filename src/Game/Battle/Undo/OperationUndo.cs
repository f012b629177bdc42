namespace Veltrane.Game.Battle;

/// <summary>Takes back a merge, and first closes the area lock that it opened.</summary>
public sealed class OperationUndo : BaseBattleUndo
{
    public required CardTemplate CurOperationCard { get; init; }

    /// <summary>The item of the lock that the merge opened; 0 for none.</summary>
    public int AreaUnLockIndex { get; init; }

    public SceneAreaLockController? AreaUnLockCtrl { get; init; }

    public override void TriggerUndoStep()
    {
        base.TriggerUndoStep();
        if (
            !Expect(
                BattleFieldRecycle.CurCard == CurOperationCard,
                "当前收牌区第一张牌与本次撤回到操作区的牌不一致，请检查逻辑"
            )
        )
            return;

        AnnounceUndo();
        if (AreaUnLockIndex > 0 && AreaUnLockCtrl.IsAlive() && ScenePropsManager.Instance.IsExistCanUndoAreaLuck())
            BattleCenter.Delay(AreaUnLockCtrl.UndoUnlock(AreaUnLockIndex), FlyBack);
        else
            FlyBack();

        void FlyBack()
        {
            BattleCenter.FieldOperation.AddCardPlayTweenPre(CurOperationCard);
            UndoOverAfter(CardFsm_operatinUndo.FlightTime);
        }
    }
}
