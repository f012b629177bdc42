namespace Veltrane.Game.Battle;

/// <summary>Takes back one filling of a treasure box, with the reward if it opened the box.</summary>
public sealed class SceneGameBoxUndo : PropTakeUndo
{
    public SceneGameBoxUndo(SceneGameBoxController box)
        : base(box) => CurGameBox = box;

    public SceneGameBoxController CurGameBox { get; }

    public bool ShuZiState { get; init; }

    public bool HuaSeState { get; init; }

    public PokerTemplate? RewardCardTemplate { get; set; }

    public int CoinNum { get; set; }

    protected override void SceondStep()
    {
        ScenePropsManager.Instance.SceneGameBoxCoin -= CoinNum;

        // An effect may have destroyed the joker, whose object may be another card of the pile by now.
        if (
            RewardCardTemplate is { StageCardDataBase.CardID: ECardType.CommonPuke } joker
            && BattleCenter.GetFieldDealCards().Contains(joker)
        )
        {
            BattleCenter.FieldDeal.TakeBack(joker, CurGameBox.Node.Position, endScale: 1, TakingProp.LegTime);
            BattleCenter.FieldDeal.ResetPos();
        }
        base.SceondStep();
    }

    protected override void EmptySlots() => CurGameBox.Undo(ShuZiState, HuaSeState);
}
