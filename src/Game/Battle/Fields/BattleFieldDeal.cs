namespace Veltrane.Game.Battle;

/// <summary>The face-down pile that the player draws from.</summary>
public sealed partial class BattleFieldDeal() : BattleFieldBase(EBattleFieldType.Deal)
{
    private const float FlyInTime = 1.7f;

    /// <summary>The pile, from the top down.</summary>
    private readonly List<CardTemplate> _cards = [];

    /// <summary>Reward cards on their way into the pile.</summary>
    private readonly List<CardTemplate> _tempCards = [];

    private bool _curAddCardState;

    /// <summary>
    /// The cards that a raider has destroyed. They stay out of the pool until the level is over, or an undo could take
    /// a card bought since for one of them.
    /// </summary>
    public List<CardTemplate> Destroyed { get; } = [];

    /// <summary>The cards of the latest purchase that still have a chance of their own to fit.</summary>
    public List<CardTemplate> Add5Cards { get; } = [];

    /// <summary>The faces of reward cards that an undo took back, so that earning them again gives the same.</summary>
    public List<List<MergeCardData>> CommboCardDatas { get; } = [];

    /// <summary>How many cards the win has paid out so far.</summary>
    public int DealCount { get; set; }

    public int CurUseAddCardCount { get; private set; }

    public CardTemplate? CurPoker => _cards.FirstOrDefault();

    public List<CardTemplate> GetCards() => _cards;

    public bool CheckAllCardAni() => AnyMoves(_cards) || AnyMoves(_tempCards);

    public bool CheckAllCardAdditionAni() => AnyEffectMoves(_cards);

    public override void ExitGame()
    {
        ReturnAll(_cards);
        ReturnAll(_tempCards);
        ReturnAll(Destroyed);
        _curAddCardState = false;
    }

    public override void ResetCardLayer() => ResetLayers(_cards);

    public void InitFlyCards(List<DCardData> cards)
    {
        Add5Cards.Clear();
        CommboCardDatas.Clear();
        (DealCount, CurUseAddCardCount, _unfinishedRewards) = (0, 0, 0);
        foreach (var (slot, record) in cards.Index())
            FlyIn(record, slot, cards.Count - slot, EPokerCreateType.EConfigInit);
        BattleCenter.Delay(FlyInTime, BattleCenter.InitFlyDealCardFinsh);
    }

    /// <summary>Takes the top card.</summary>
    public CardTemplate GetCard()
    {
        var card = _cards[0];
        _cards.RemoveAt(0);
        RefreshDeal();
        return card;
    }

    public void AddCard(CardTemplate card) => Insert(_cards.Count, card);

    public void Insert(int slot, CardTemplate card)
    {
        _cards.Insert(slot, card);
        RefershDealSortOrder();
        ChangeAddCardBt(false);
    }

    public void RemoveCard(CardTemplate card)
    {
        _cards.Remove(card);
        if (_cards.Count == 0)
            ChangeAddCardBt(true);
    }

    /// <summary>Destroys a run of cards.</summary>
    public void RemoveCard(int startIndex, int length)
    {
        if (startIndex < 0 || startIndex >= _cards.Count)
            return;
        for (var i = Math.Min(_cards.Count, startIndex + length) - 1; i >= startIndex; i--)
        {
            var card = _cards[i];
            _cards.RemoveAt(i);
            Destroy(card);
        }
        RefreshDeal();
    }

    /// <summary>Takes a card that has left the pile out of the level for good.</summary>
    public void Destroy(CardTemplate card)
    {
        card.Node.KillTweens();
        card.Hide();
        Destroyed.Add(card);
    }

    /// <summary>Starts the undo of a draw; the card's state makes the move, through <see cref="AddCardByUndo"/>.</summary>
    public void AddCardByUndoPre(CardTemplate card)
    {
        if (!card.IsHide)
            card.ChangeFsmState(
                card.PermanentShowCard ? ECardAnimationType.RecycleShowToDeal : ECardAnimationType.DealUndo
            );
    }

    public void AddCardByUndo(CardTemplate card)
    {
        Insert(0, card);
        UndoResetPos(card);
    }

    public void RefreshDeal()
    {
        if (_cards.Count == 0)
            ChangeAddCardBt(true);
        else
            ResetPos();
    }

    /// <summary>Sends every card to its slot, except those that are still flying there.</summary>
    public void ResetPos(IEnumerable<CardTemplate>? ignoreCard = null, BattleFieldBase? field = null)
    {
        foreach (var (slot, card) in _cards.Index())
        {
            if (ignoreCard?.Contains(card) == true)
                card.SetBattleField(field ?? this);
            else
                card.DealCardReset(this, BirthManager.GetDealFieldPos(slot));
        }
    }

    public void UndoResetPos(CardTemplate newAddCard)
    {
        foreach (var (slot, card) in _cards.Index())
            card.RecycleCardReset(this, BirthManager.GetDealFieldPos(slot), newAddCard);
    }

    public void RefershDealSortOrder()
    {
        foreach (var card in _cards)
            card.SortOrder.SetSortOrderControllerByField(CurFieldType);
    }

    /// <summary>Tells the HUD whether to offer more cards.</summary>
    public void ChangeAddCardBt(bool newState)
    {
        if (newState == _curAddCardState)
            return;
        _curAddCardState = newState;
        EventListenerManager.Trigger(
            newState ? EGameEvet.BattleUI_AddCard_show : EGameEvet.BatlteUI_AddCard_hide,
            this
        );
    }

    /// <summary>Adds bought cards at the bottom.</summary>
    public void UseAddSkillCard(int addcount)
    {
        CurUseAddCardCount++;
        Simulation.Current?.SetSkillAddCardNum();
        Add5Cards.Clear();
        var chances = ChancesOfPurchase(addcount);
        var firstSlot = _cards.Count;
        foreach (var i in Enumerable.Range(0, addcount))
            FlyIn(RecordOf((int)ECardType.Empty), firstSlot + i, addcount - i, EPokerCreateType.EAddCard, chances?[i]);
    }

    /// <summary>A booster's card joins the pile somewhere below the top.</summary>
    public void AddCardBySkill(
        PokerTemplate cardTemplate,
        int cardID,
        Vector3 birthPos,
        EPokerCreateType ePokerCreateType
    )
    {
        var slot = _cards.Count <= 1 ? _cards.Count : Rng.Range(1, _cards.Count);
        cardTemplate.DealFieldFly(RecordOf(cardID), FlightTo(slot, birthPos), this, 0, ePokerCreateType);
        Insert(slot, cardTemplate);
        ResetPos([cardTemplate]);
    }

    private static DCardData RecordOf(int cardId) => new() { CardID = (ECardType)cardId };

    private static AniMoveData FlightTo(int slot, Vector3 origin)
    {
        var end = BirthManager.GetDealFieldPos(slot);
        return new(origin with { Z = end.Z }, end);
    }

    /// <summary>Each purchase takes the level's next group of chances, shuffled; the last group repeats.</summary>
    private List<int>? ChancesOfPurchase(int count)
    {
        var table = GameDataCenter.StageInfoData?.AddCardP ?? [];
        var group = Math.Min(count > 0 ? table.Count / count : 0, CurUseAddCardCount) - 1;
        if (group < 0 || !GameDataCenter.IsUseStagePokerData)
            return null;

        var chances = table.GetRange(group * count, count).ConvertAll(cell => cell.Value);
        Rng.Shuffle(chances);
        return chances;
    }

    private void FlyIn(DCardData record, int slot, int turn, EPokerCreateType createType, int? chance = null) =>
        BattleCenter.GetCard<CardTemplate>(
            CardInfoC.GetDataByID((int)record.CardID)?.cardback ?? PokerTemplate.TemplateName,
            card =>
            {
                if (chance != null)
                {
                    card.AddCardBaseProbability = chance.Value;
                    Add5Cards.Add(card);
                }
                card.DealFieldFly(
                    record,
                    new PokerTransformData { _position = BirthManager.GetDealFieldPos(slot) },
                    this,
                    turn,
                    createType
                );

                // Skill cards come from a pool of their own, so they may arrive out of turn.
                Insert(Math.Min(slot, _cards.Count), card);
            }
        );
}
