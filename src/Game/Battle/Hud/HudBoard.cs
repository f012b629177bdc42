namespace Veltrane.Game.Battle;

/// <summary>What the HUD asks about the cards on the table.</summary>
internal static class HudBoard
{
    private const int ShortChain = 2;

    public static int CardsLeft => BattleCenter.GetOperationCardCount;

    public static bool CanMerge => BattleCenter.CheckGuideOperationMerge();

    /// <summary>Whether a wild card could start a run of three or more open cards.</summary>
    public static bool HasLongChain =>
        OperationCardProbability
            .GetHighCardList(BattleCenter.FieldOperation.GetShowCardList())
            .Exists(chain => chain.Count > ShortChain);

    /// <summary>Whether the two top cards of the recycle pile were merged as a connected pair.</summary>
    public static bool IsConnectStep(out ConnectRope? rope)
    {
        rope = null;

        // A mirror or the tank can leave a pair on top with a move of its own.
        if (BattleUndoManager.Instance.Peek() is not OperationUndo)
            return false;
        if (
            BattleFieldRecycle.Cards
            is not [
                ..,
                { StageCardDataBase: { connectCardIds: [var partnerOfUnder, ..] } under },
                { StageCardDataBase: { connectCardIds: [var partnerOfTop, ..] } top } topCard,
            ]
        )
            return false;
        if (under.CardIndexID != partnerOfTop || top.CardIndexID != partnerOfUnder)
        {
            DebugEx.LogError("关联牌数据可能有误");
            return false;
        }
        rope = ConnectRopeManager.Instance.GetRope(topCard);
        return true;
    }
}
