namespace Veltrane.Game.Battle.Undo;

/// <summary>Takes back a merge, and first closes the area lock that it opened.</summary>
public sealed class OperationUndo : BaseBattleUndo
{
    public required CardTemplate CurOperationCard { get; init; }

    /// <summary>The item of the lock that the merge opened; 0 for none.</summary>
    public int AreaUnLockIndex { get; init; }

    public SceneAreaLockController? AreaUnLockCtrl { get; init; }

    /// <summary>The two top cards came on one rope, and the HUD takes both back.</summary>
    private static bool IsRopedPairOnTop =>
        BattleFieldRecycle.Cards
            is [
                ..,
                { StageCardDataBase: { connectCardIds.Count: > 0 } below },
                { StageCardDataBase.connectCardIds: [var partnerId, ..] },
            ]
        && partnerId == below.CardIndexID;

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
        var duration = IsRopedPairOnTop ? 0 : CardFsm_operatinUndo.FlightTime;
        if (AreaUnLockIndex > 0 && AreaUnLockCtrl.IsAlive() && ScenePropsManager.Instance.IsExistCanUndoAreaLuck())
            BattleCenter.Delay(AreaUnLockCtrl.UndoUnlock(AreaUnLockIndex), FlyBack);
        else
            FlyBack();

        void FlyBack()
        {
            BattleCenter.FieldOperation.AddCardPlayTweenPre(CurOperationCard);
            UndoOverAfter(duration);
        }
    }
}
