namespace Veltrane.Game.Battle;

/// <summary>An effect that puts new cards on top of the deal pile, and takes them back on an undo.</summary>
public abstract class CardGivingEffect : VisibleEffect
{
    /// <summary>The cards of the latest gift, in the order in which they were made.</summary>
    protected List<PokerTemplate> AddCards { get; } = [];

    protected override bool IsClearable => false;

    /// <summary>Fills <see cref="AddCards"/> with hidden cards; false when the card table lacks their row.</summary>
    protected bool MakeCards(int cardId, int count, Action allMade)
    {
        if (CardInfoC.GetDataByID(cardId) is not { } row)
        {
            DebugEx.LogError($"子弹数据出错！子弹ID：{cardId}");
            return false;
        }

        for (var i = 0; i < count; i++)
            BattleCenter.GetCard<PokerTemplate>(row.cardback, Keep);
        return true;

        void Keep(PokerTemplate card)
        {
            card.Hide();
            AddCards.Add(card);
            if (AddCards.Count == count)
                allMade();
        }
    }

    /// <summary>Flies cards from the deal pile into this effect's card.</summary>
    protected void TakeBack(List<CardTemplate> cards, float seconds)
    {
        const float EndScale = 0.3f;
        foreach (var card in cards)
            BattleCenter.FieldDeal.TakeBack(card, Card.StagePos, EndScale, seconds);
        BattleCenter.RefreshDeal();
        AddCards.Clear();
    }

    /// <summary>The gift's cards, apart from those that a raider has destroyed.</summary>
    protected List<CardTemplate> GiftsInPile() => BattleCenter.GetFieldDealCards().FindAll(AddCards.Contains);
}
