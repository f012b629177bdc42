namespace Veltrane.Game.Battle;

/// <summary>The card has come to rest. Every move ends here, and this is what the battle waits for.</summary>
public sealed class CardFsm_Idle : CardState
{
    protected override ECardAnimationType Recorded => ECardAnimationType.Idel;

    protected override void Enter()
    {
        Card.ChangeFsmState(ECardAnimationType.Idel);
        var field = Card.CurField?.CurFieldType;
        if (field is EBattleFieldType.Operation or EBattleFieldType.Deal or EBattleFieldType.Recycle)
            Card.SortOrder.ResetSortOrderInPlayTween();
        if (Card is PokerTemplate poker && BattleFieldRecycle.Cards.IndexOf(poker) is >= 0 and var height)
            SettleOnPile(height);

        EventListenerManager.Trigger(EGameEvet.CardRunFinish, this);
        Card.ROnStateEnter?.Dispatch(Card.CardFsm, Card.CardFsm.State!);
    }

    private void SettleOnPile(int height)
    {
        Card.Node.KillTweens();
        Card.Node.Position = BirthManager.GetRecycleFieldPos(height);
        Card.Node.LocalAngles = Vector3.Zero;
        Card.RefreshLayer();

        // Forty shadows in one place would add up to a black rim.
        Card.YinYingRoot.Active = height == 0;
    }
}
