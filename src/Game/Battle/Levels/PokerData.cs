using System.ComponentModel;

namespace Veltrane.Game.Battle;

/// <summary>A card face: a suit, and a rank from 1 (Ace) to 13 (King).</summary>
public class PokerData
{
    /// <summary>In a level file, the rank that stands for any rank of the suit.</summary>
    public const int RandomOrder = -1;

    public PokerData() { }

    public PokerData(EPokerSuit suit, int order) => (Suit, Order) = (suit, order);

    public PokerData(PokerData? other)
        : this(other?.Suit ?? EPokerSuit.Non, other?.Order ?? 0) { }

    public EPokerSuit Suit { get; set; }
    public int Order { get; set; }

    public void ClearData() => (Suit, Order) = (EPokerSuit.Non, 0);

    public void SetOrder(int order) => Order = order;
}

/// <summary>The four suits, and the values that colour cards, big cards and jokers merge by.</summary>
public enum EPokerSuit
{
    Non = 0,

    [Description("方块")]
    Diamonds = 1,

    [Description("黑桃")]
    Spade = 2,

    [Description("红桃")]
    Hearts = 3,

    [Description("梅花")]
    Clubs = 4,

    [Description("红")]
    Red = 5,

    [Description("黑")]
    Black = 6,
    Key = 10,
    Joker = 100,
}
