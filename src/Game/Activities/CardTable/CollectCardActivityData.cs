using Newtonsoft.Json;

namespace Veltrane.Game.Activities.CardTable;

/// <summary>The table of four suits by thirteen ranks that leftover cards fill.</summary>
public class CollectCardActivityData : BaseActivityData
{
    private const int Redraws = 7;
    private const int Suits = 4;
    private const int Ranks = 13;

    /// <summary>
    /// A mask for each suit, with a bit for each rank and one more for the row's reward. The last mask has a bit for
    /// each column's reward and one more for the whole table's.
    /// </summary>
    public List<int> cardStateDatas = [];
    public int RowCount = Suits;
    public int ColCount = Ranks;

    /// <summary>The cards that were won and are not on the table yet.</summary>
    public List<CardPlace> cardCacheDatas = [];

    /// <summary>The full table has been celebrated.</summary>
    public bool finishShow;
    public bool openGuide;

    /// <summary>The places of the rewards: at the end of each row, under each column and in the corner.</summary>
    [JsonIgnore]
    public IEnumerable<CardPlace> RewardPlaces =>
        Enumerable
            .Range(0, RowCount)
            .Select(row => new CardPlace(row, ColCount))
            .Concat(Enumerable.Range(0, ColCount + 1).Select(column => new CardPlace(RowCount, column)));

    protected override bool KeepsEntryClick => true;

    public bool IsWhole() =>
        (RowCount, ColCount, cardStateDatas.Count) == (Suits, Ranks, Suits + 1)
        && cardCacheDatas.TrueForAll(card => card is { x: >= 0 and < Suits, y: >= 0 and < Ranks });

    public bool GetStateByXY(int x, int y) => (cardStateDatas[x] & (1 << y)) != 0;

    public void SetStateByXY(int x, int y) => cardStateDatas[x] |= 1 << y;

    /// <summary>Whether a suit is complete.</summary>
    public bool GetStateX(int x) => Enumerable.Range(0, ColCount).All(y => GetStateByXY(x, y));

    /// <summary>Whether a rank is complete.</summary>
    public bool GetStateY(int y) => Enumerable.Range(0, RowCount).All(x => GetStateByXY(x, y));

    public bool GetStateAll() => Enumerable.Range(0, RowCount).All(GetStateX);

    /// <summary>Whether a card is on the table or on its way there.</summary>
    public bool Holds(CardPlace card) => cardCacheDatas.Contains(card) || GetStateByXY(card.x, card.y);

    /// <summary>Whether the reward at the end of a row, under a column or in the corner has all its cards.</summary>
    public bool IsEarned(CardPlace button) =>
        button.x < RowCount ? GetStateX(button.x)
        : button.y < ColCount ? GetStateY(button.y)
        : GetStateAll();

    public CardPlace GetOneRandomCardPos() => new(Rng.Range(0, RowCount), Rng.Range(0, ColCount));

    /// <summary>Draws cards that seldom repeat each other.</summary>
    public List<CardPlace> GetNoRepeatRandomCardDatas(int count)
    {
        List<CardPlace> drawn = [];
        while (drawn.Count < count)
        {
            var card = GetOneRandomCardPos();
            for (var redraw = 0; redraw < Redraws && drawn.Contains(card); redraw++)
                card = GetOneRandomCardPos();
            drawn.Add(card);
        }
        return drawn;
    }

    /// <summary>Keeps the new cards for the table; each of the others becomes a token.</summary>
    public void AddCardCacheDatas(List<CardPlace> datas)
    {
        foreach (var card in datas)
        {
            if (Holds(card))
            {
                PlayerItemManager.SetChangeItemCount(commonRewardType.CollectCard, 1);
                TGATrackManager.ItemChangeDot((int)commonRewardType.CollectCard, 1, Item_position.collectcardactivity);
            }
            else
                cardCacheDatas.Add(card);
        }
        SetChange();
    }

    public void SaveData() => SetChange();

    public override void RestData()
    {
        base.RestData();
        (RowCount, ColCount) = (Suits, Ranks);
        finishShow = false;
        openGuide = false;
        cardCacheDatas = [];
        cardStateDatas = [.. new int[RowCount + 1]];
        TGATrackManager.ItemChangeDot(
            (int)commonRewardType.CollectCard,
            0,
            Item_position.collectcardactivity_over_write
        );
        PlayerItemManager.SetChangeItemCount(commonRewardType.CollectCard, 0, overWrite: true);
    }

    public override void AddActivityData(ActivityEntity entity) => entity.CollectCardActivityData = this;
}

/// <summary>A card's suit row and rank column, from 0.</summary>
public record struct CardPlace(int x, int y);

/// <summary>The suits in the order of the table's rows, by the letter in their cards' sprite names.</summary>
public enum ECardColor
{
    d,
    s,
    h,
    c,
}
