/*
 * Sends the drawn card from the top of the recycle pile back to the deal field, but stops early if
 * another card lies on top.
 */
namespace Veltrane.Game.Battle;

/// <summary>Takes back a draw.</summary>
public sealed class DealUndo : BaseBattleUndo
{
    private const float Duration = 0.5f;

    public required CardTemplate CurDealCard { get; init; }

    public override void TriggerUndoStep()
    {
        base.TriggerUndoStep();
        if (
            !Expect(
                BattleFieldRecycle.CurCard == CurDealCard,
                "当前收牌区第一张牌与本次撤回到发牌区的牌不一致，请检查逻辑"
            )
        )
            return;
        AnnounceUndo();
        BattleCenter.FieldDeal.AddCardByUndoPre(CurDealCard);
        // The end of the undo is put off by Duration.
        UndoOverAfter(Duration);
    }
}
