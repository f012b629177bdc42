/*
 * Keeps the board's live cards in one list, from the deal to the win or failure. Dealing sorts the
 * level's records, and a card joins the list only once it has been fetched and placed. What covers
 * what is kept as links on the cards, so CardsRelation has to run before CardFlop and
 * OptimizeCardsPos, which read them. A merge takes a card out of the list, and an undo or an
 * effect puts it back through one of two add methods. Failure drops the displayed cards in turn,
 * then triggers settlement.
 */
namespace Veltrane.Game.Battle;

/// <summary>The cards laid out on the board, which the player has to clear.</summary>
public sealed partial class BattleFieldOperation() : BattleFieldBase(EBattleFieldType.Operation)
{
    private const float SameRowTolerance = 0.9f;
    private const float UntangleStep = 0.05f;
    private const float OutsideAlpha = 0.5f;
    private const float FailurePause = 0.5f;

    private readonly List<CardTemplate> _cards = [];

    public int Count => _cards.Count;

    /// <summary>
    /// Hands out the live list, not a copy, so a caller that adds or removes cards changes the
    /// board and must not do so while looping over it.
    /// </summary>
    public List<CardTemplate> GetCards() => _cards;

    public CardTemplate? GetCardByIndex(int id) => _cards.Find(card => card.StageCardDataBase?.CardIndexID == id);

    public override void StartGame() => TempInsertCardList.Clear();

    public override void ExitGame() => ReturnAll(_cards);

    public override void ResetCardLayer() => ResetLayers(_cards);

    public void InitFlyCards(List<OCardData> records)
    {
        AudioManager.PlaySound("effect_card_appear_short");
        // Reorders the caller's own list; the flight turns below follow from this order.
        SortForDealing(records);
        // Boxed cards come box by box, each box in dealing order; Distinct keeps two boxes with
        // one tag from creating a card twice.
        var boxed = CardBoxTags().SelectMany(tag => records.Where(record => record.TagID == tag)).Distinct().ToList();
        foreach (var record in boxed)
        {
            Create(
                record,
                card =>
                {
                    card.OperationFieldEnter(record, record.CurTransform, this, EPokerCreateType.EConfigInit);
                    card.Hide();
                }
            );
        }
        // Turns count only the flying cards and start at 1, so boxed ones leave no gap in the
        // rhythm.
        foreach (var (i, record) in records.Except(boxed).Index())
            Create(
                record,
                card => card.OperationFieldFly(record, record.CurTransform, this, i + 1, EPokerCreateType.EConfigInit)
            );
    }

    /// <summary>Works out afresh what lies on what.</summary>
    public void CardsRelation()
    {
        // All links are cleared before any is built, since clearing card by card would wipe links
        // just made by an earlier one. The second pass walks a copy, so a change to the list
        // meanwhile cannot break the loop.
        _cards.ForEach(card => card.ClearRelation());
        ScenePropsManager.Instance.CardsRelationClear();
        _cards.ToList().ForEach(card => card.CardRelation());
        ScenePropsManager.Instance.CardsRelation();

        if (!BattleCenter.IsMovingLevel)
            return;
        foreach (var card in _cards.Where(card => BattleCenter.IsOutSideRightScreen(card.Node)))
            card.SortOrder.AlphaScale = OutsideAlpha;
    }

    /// <summary>Turns the open cards from left to right, and answers how many there are.</summary>
    public int CardFlop()
    {
        // A covered card with PermanentShowCard counts as open too. The index passed on is the
        // card's rank from the left, starting at 0.
        var open = _cards
            .OfType<PokerTemplate>()
            .Where(card => card.IsDisplay && (!card.IsCovered || card.PermanentShowCard))
            .OrderBy(card => card.Node.Position.X)
            .ToList();
        foreach (var (i, card) in open.Index())
            card.OperationCardFlop(i);
        return open.Count;
    }

    public void InitAllConnectRope()
    {
        ConnectRopeManager.Instance.ClearAllRope();
        foreach (var card in _cards)
        {
            // Only the first connected id is used, and its card must already be on the board, so
            // call this after the cards are created.
            if (card.StageCardDataBase is not { connectCardIds: [var partnerId, ..] } record)
                continue;
            if (GetCardByIndex(partnerId) is { } partner)
                ConnectRopeManager.Instance.AddConnectRope(card, partner);
            else
                DebugEx.LogError($"暂未加载的card({partnerId}) 或数据有误 line:{record.CardIndexID}-{partnerId}");
        }
    }

    public void RefreshSortLayer()
    {
        foreach (var card in _cards)
        {
            card.RefreshSortLayer();
            card.SortOrder.SetSortOrderControllerByField(card.CurFieldType);
        }
        ScenePropsManager.Instance.RefreshSortLayer();
    }

    /// <summary>Two elements at one depth cover each other for good, so one of them is brought forward.</summary>
    public void OptimizeCardsPos()
    {
        while (
            _cards.Find(card => card.IsDisplay && card.CardChilds.Any(above => above.CardChilds.Contains(card)))
                is { } tangled
        )
        {
            // Smaller Z is nearer. Of two cards at Z 1.0 that cover each other, the first found
            // moves to 0.95; the stage positions move along so that all three agree. The links are
            // then rebuilt, because the loop's test reads them.
            tangled.StagePos = tangled.InitStagePos = tangled.Node.Position -= Vector3.UnitZ * UntangleStep;
            CardsRelation();
        }
    }

    public void RemoveCard(CardTemplate card)
    {
        _cards.Remove(card);
        card.RemoveSelf();
        Simulation.Current?.OperationRemoveCard();
    }

    /// <summary>Puts back a card that an effect took.</summary>
    public void AddCard(CardTemplate card)
    {
        _cards.Add(card);
        card.SetBattleField(this);
        card.Node.LocalScale = card.GetChangeScale();
        card.ProcessParentChild();
    }

    /// <summary>Starts the undo of a merge; the card's state makes the move, through <see cref="AddCardPlayTween"/>.</summary>
    public void AddCardPlayTweenPre(CardTemplate poker) => poker.ChangeFsmState(ECardAnimationType.OperationUndo);

    public void AddCardPlayTween(PokerTemplate poker)
    {
        _cards.Add(poker);
        poker.UndoOperationField(this);
    }

    public void GameWin() => _cards.ForEach(card => card.GameWin());

    public void GameFailed()
    {
        var interval = ConstConfig.mData.failedAnimationCD;
        var falling = _cards.FindAll(card => card.IsDisplay);
        foreach (var (i, card) in falling.Index())
            card.GameFailedCardDraw(interval * i);
        // Waits for the last card's turn plus a pause: with 10 cards and an interval of 0.1, the
        // last starts at 0.9 and settlement comes at 1.5. With no displayed card, only the pause
        // remains.
        BattleCenter.Delay(interval * falling.Count + FailurePause, Settle);

        void Settle()
        {
            DebugEx.Log("失败结算");
            EventListenerManager.Trigger(EGameEvet.GameFailedSettleMent, this);
            GameMain.Instance.ChangeFsmCondition(EGameFsmCondition.GameResourceClear);
        }
    }

    /// <summary>Deepest first, then row by row. "The same row" is not transitive, which an insertion sort can bear.</summary>
    private static void SortForDealing(List<OCardData> records)
    {
        // With rows at Y 0, 0.8 and 1.6, each neighbour pair shares a row but the outer two do
        // not. Swapping neighbours only still ends on such input, and records that tie keep their
        // order.
        for (var i = 1; i < records.Count; i++)
        for (
            var j = i;
            j > 0 && ComesFirst(records[j].CurTransform._position, records[j - 1].CurTransform._position);
            j--
        )
            (records[j], records[j - 1]) = (records[j - 1], records[j]);

        static bool ComesFirst(Vector3 a, Vector3 b) =>
            a.Z != b.Z ? a.Z > b.Z
            : MathF.Abs(a.Y - b.Y) > SameRowTolerance ? a.Y < b.Y
            : a.X < b.X;
    }

    private static IEnumerable<ECardTagID> CardBoxTags() =>
        (GameDataCenter.LevelGameData?.ScenePropsData ?? [])
            .Where(prop => prop.ScenePropsId == ScenePropsType.PaiHe)
            .Select(ScenePaiHeController.TagOf)
            .Where(tag => tag != ECardTagID.Non);

    private void Create(OCardData record, Action<CardTemplate> enter)
    {
        // An unknown card id is logged and skipped, so the board can hold fewer cards than there
        // are records.
        if (CardInfoC.GetDataByID((int)record.CardID) is not { } row)
        {
            DebugEx.LogError($"卡牌信息获取失败：{record.CardID}");
            return;
        }

        BattleCenter.GetCard<CardTemplate>(
            row.cardback,
            card =>
            {
                // The card enters before it is listed, so GetCardByIndex cannot find it while this
                // callback runs.
                enter(card);
                _cards.Add(card);
            }
        );
    }
}
