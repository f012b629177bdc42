namespace Veltrane.Game.Battle;

/// <summary>The open pile. Its top card is the one that a tapped card must fit.</summary>
public sealed class BattleFieldRecycle() : BattleFieldBase(EBattleFieldType.Recycle)
{
    private const float JokerFlightTime = 0.6f;
    private const int UnhelpfulBoughtCards = 2;

    /// <summary>The pile, from the bottom up.</summary>
    public static List<PokerTemplate> Cards { get; } = [];

    /// <summary>The playing cards merged from the field, in order. The result screen counts them.</summary>
    public static List<MergePokerData> RecyclePokerData { get; } = [];

    public static PokerTemplate? CurCard => Cards.Peek();

    public static MergeCardData? CurMergeCardData => CurCard?.mergeCardData;

    private static Vector3 NextSlot => BirthManager.GetRecycleFieldPos(Cards.Count);

    public static PokerTemplate? GetCardByIndex(int id) =>
        Cards.Find(card => card.StageCardDataBase?.CardIndexID == id);

    public static bool CheckAllCardAni() => AnyMoves(Cards);

    public static Vector3 GetRecycleFieldCardPos(CardTemplate card) =>
        Cards.FindIndex(other => other == card) is >= 0 and var index
            ? BirthManager.GetRecycleFieldPos(index)
            : Vector3.Zero;

    public static void PushOperationRecyclePoker(MergeCardData? data)
    {
        if (data is MergePokerData playingCard)
            RecyclePokerData.Push(playingCard);
    }

    public static void PopOperationRecyclePoker(MergeCardData? data)
    {
        if (data != null && ReferenceEquals(RecyclePokerData.Peek(), data))
            RecyclePokerData.Pop();
    }

    public List<PokerTemplate> GetCards() => Cards;

    public override void StartGame() => RecyclePokerData.Clear();

    public override void ExitGame() => ReturnAll(Cards);

    public override void ResetCardLayer() => ResetLayers(Cards);

    /// <summary>Starts a draw; the card's state makes the move, through <see cref="DealPush"/>.</summary>
    public void DealPushPre(CardTemplate card)
    {
        if (card.PermanentShowCard)
            Start(card, ECardAnimationType.DealShowToRecycle);
        else if (card.CurTemplateType == ETemplateType.Poker)
            Start(card, ECardAnimationType.DealFlop);
    }

    /// <summary>Starts a merge; the card's state makes the move, through <see cref="OperationPush"/>.</summary>
    public void OperationPushPre(PokerTemplate poker) =>
        Start(
            poker,
            ScenePropsManager.Instance.TryUnlock(poker.mergeCardData)
                ? ECardAnimationType.MergeUnLock
                : ECardAnimationType.OperationMerge_on
        );

    public void DealPush(CardTemplate card) => TurnOnto(card, ERecyclePushType.Deal);

    public void StorageTankPush(CardTemplate card) => TurnOnto(card, ERecyclePushType.StorageTank);

    public void OperationPush(PokerTemplate poker)
    {
        PushOperationRecyclePoker(poker.mergeCardData);
        poker.OperationMerge(this, NextSlot);
        SpendBoughtCard();
        Push(ERecyclePushType.Operation, poker);
        Simulation.Current?.SetOperationCard(poker);
    }

    public void JokerPush(BuyJokerCardUndo record) =>
        BattleCenter.GetPoker(joker =>
        {
            joker.JokerPlayAnimation(
                this,
                BirthManager.GetJokerBirthPos(),
                NextSlot,
                JokerFlightTime,
                ECardAnimationType.BuyJoker
            );
            Push(ERecyclePushType.Joker, joker);
            BattleUndoManager.Instance.Push(record);
        });

    /// <summary>Takes the top card off for an undo.</summary>
    public PokerTemplate? Pop()
    {
        var card = Cards.Pop();

        // Two cards can share a face, so only one that came from the field takes an entry with it.
        if (card?.CardTemplateData.Field?.CurFieldType == EBattleFieldType.Operation)
            PopOperationRecyclePoker(card.mergeCardData);
        return card;
    }

    /// <summary>Takes the top card off for an effect or a prop; it still counts as merged.</summary>
    public void RemoveCard(bool isRemovePrefab)
    {
        var card = Cards.Pop();
        if (isRemovePrefab)
            card?.RemovePrefab();
    }

    public void ResetRecycleFieldPos()
    {
        foreach (var (index, card) in Cards.Index())
        {
            card.Node.Position = BirthManager.GetRecycleFieldPos(index);
            card.Node.Angles = Vector3.Zero;
            card.SetBattleField(this);
            card.SortOrder.ResetSortOrderInPlayTween();
        }
    }

    // A slide that ended in this same step would put the card back to idle and lose the tap.
    private static void Start(CardTemplate card, ECardAnimationType move)
    {
        card.Node.KillTweens();
        card.ChangeFsmState(move);
    }

    /// <summary>Once most of the bought cards have helped, the last ones no longer do.</summary>
    private static void SpendBoughtCard()
    {
        var bought = BattleCenter.FieldDeal.Add5Cards;
        if (CurCard == null || !bought.Remove(CurCard) || bought.Count > UnhelpfulBoughtCards)
            return;
        bought.ForEach(card => card.DealFopProbability = 0);
        bought.Clear();
    }

    private void TurnOnto(CardTemplate card, ERecyclePushType pushType)
    {
        card.RecycleCardFlop(this, NextSlot);
        if (card is PokerTemplate poker)
            Push(pushType, poker);
    }

    private void Push(ERecyclePushType pushType, PokerTemplate card)
    {
        Cards.Push(card);
        card.SortOrder.SetSortOrderControllerByField(card.CurFieldType);
        EventListenerManager.Trigger(EGameEvet.Battle_recycel, this, new EventInt((int)pushType));
        EventListenerManager.Trigger(
            EGameEvet.BattleRecyclePoker,
            this,
            new MergeCardDataEx(card.mergeCardData, pushType)
        );
    }
}
