namespace Veltrane.Game.Battle;

/// <summary>A parking place for one card of the recycle pile, in the levels for which a win streak has earned it.</summary>
public sealed class BattleFieldStorageTank() : BattleFieldBase(EBattleFieldType.StorageTank)
{
    private const float SlideInTime = 0.5f;
    private const float FlightTime = 0.6f;
    private const float ArcHeight = 3;

    public static List<PokerTemplate> Cards { get; } = [];

    public static PokerTemplate? CurCard => Cards.Peek();

    public static bool CheckAllCardAni() => AnyMoves(Cards);

    /// <summary>Brings the tank up from below the board, for the rest of the level.</summary>
    public static void Unlock()
    {
        BirthManager.StorageTank.Active = true;
        BirthManager.StorageTank.MoveTo(BirthManager.StorageTank.Parent!.Position, SlideInTime);
    }

    public List<PokerTemplate> GetCards() => Cards;

    public override void StartGame()
    {
        Hide();
        BirthManager.StorageTank.LocalPosition = new(0, -2 - BirthManager.OperationEnterPos.Y, 0);
    }

    public override void ExitGame()
    {
        Hide();
        ReturnAll(Cards);
    }

    /// <summary>A tap: the full tank gives its card back, and the empty one takes the pile's.</summary>
    public void OnStorageTank()
    {
        // A flight that was cut short would never end its move.
        if (!BattleCenter.IsOperation() || BattleCenter.DealCheckCardAni() || CheckAllCardAni())
            return;

        if (CurCard is { } parked)
        {
            BattleUndoManager.Instance.Push(new StorageTankRunUndo { CurDealCard = parked });
            StorageTankToRecycle();
            return;
        }
        if (BattleFieldRecycle.Cards.Pop() is { } top)
        {
            RecyclePush(top);
            BattleUndoManager.Instance.Push(new StorageTankUndo { CurDealCard = top });
        }
        if (BattleFieldRecycle.CurCard == null)
            BattleCenter.PlayerOperation(BattleCenter.CurDealCard);
    }

    public void StorageTankToRecycle()
    {
        if (Cards.Pop() is not { } card)
            return;
        BattleCenter.FieldRecycle.StorageTankPush(card);
        CardMove(card, isAdd: false);
    }

    public void RecyclePush(PokerTemplate card)
    {
        card.RecycleToStorgeTank(this, BirthManager.GetStorageTankFieldPos(Cards.Count));
        Cards.Push(card);
        CardMove(card, isAdd: true);
    }

    private static void Hide()
    {
        BirthManager.StorageTank.KillTweens();
        BirthManager.StorageTank.Active = false;
    }

    /// <summary>A high arc with one full turn, one way in and the other way out.</summary>
    private static void CardMove(PokerTemplate card, bool isAdd)
    {
        var (node, target) = (card.Node, card.MoveToPos);
        AudioManager.PlaySound(isAdd ? "tankIn" : "tankOut");
        card.ChangeFsmState(ECardAnimationType.Run);
        card.SortOrder.SetSortOrderInPlayTween();
        node.KillTweens();
        node.RotateBy(new(0, 0, isAdd ? -360 : 360), FlightTime).Eased(Ease.Linear);
        node.MoveAlong([(node.Position + target) / 2 + Vector3.UnitY * ArcHeight, target], FlightTime)
            .Eased(Ease.Linear)
            .OnComplete(() =>
            {
                node.Angles = Vector3.Zero;
                card.SortOrder.ResetSortOrderInPlayTween();
                card.ChangeFsmState(ECardAnimationType.ShowIdle);
            });
    }
}
