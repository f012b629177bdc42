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
        if (RewardCardTemplate is { } joker)
        {
            BattleCenter.FieldDeal.RemoveCard(joker);
            BattleCenter.FieldDeal.ResetPos();
            joker.Node.KillTweens();
            joker.SortOrder.SetSortOrderInPlayTween();
            joker.Node.MoveTo(CurGameBox.Node.Position.XY(), TakingProp.LegTime).OnComplete(joker.ResourceClear);
        }
        base.SceondStep();
    }

    protected override void EmptySlots() => CurGameBox.Undo(ShuZiState, HuaSeState);
}
