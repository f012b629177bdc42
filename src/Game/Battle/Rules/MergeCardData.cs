namespace Veltrane.Game.Battle;

/// <summary>What a card merges as.</summary>
public class MergeCardData
{
    private const int NoRank = -1;

    public MergeCardData(EMergeCardType type, EPokerSuit suit, int value)
    {
        if (!Fits(type, suit))
            DebugEx.LogError($"合成卡牌数据数据初始化失败，合成类型：{type},花色：{suit}");
        if (type is < EMergeCardType.Poker or > EMergeCardType.Big)
            throw new ArgumentOutOfRangeException(nameof(type));

        MergeCardType = type;
        CardSuit = suit;
        CardValue = type is EMergeCardType.Poker or EMergeCardType.Big ? value : NoRank;
    }

    /// <summary>The rank, or -1 for a kind without one. A big card also stands for the rank below it.</summary>
    public int CardValue { get; }
    public EPokerSuit CardSuit { get; }
    public EMergeCardType MergeCardType { get; }

    public override string ToString() => $"{MergeCardType} {CardSuit} {CardValue}";

    private static bool Fits(EMergeCardType type, EPokerSuit suit) =>
        type switch
        {
            EMergeCardType.Joker => suit is EPokerSuit.Joker,
            EMergeCardType.Big => suit is EPokerSuit.Red or EPokerSuit.Black,
            EMergeCardType.Poker or EMergeCardType.CommonCard => suit is >= EPokerSuit.Diamonds and <= EPokerSuit.Black,
            _ => false,
        };
}

/// <summary>One of the 52 playing cards, with its key in the face pool.</summary>
public sealed class MergePokerData(EPokerSuit suit, int value) : MergeCardData(EMergeCardType.Poker, suit, value)
{
    public int PokerKey { get; } = KeyOf(suit, value);

    public static int KeyOf(EPokerSuit suit, int value) => value + Ranks.King * ((int)suit - 1);
}

/// <summary>The ways in which a card merges.</summary>
public enum EMergeCardType
{
    Non = 0,

    /// <summary>By rank.</summary>
    Poker = 1,

    /// <summary>By suit or colour.</summary>
    CommonCard = 2,

    /// <summary>With anything.</summary>
    Joker = 3,

    /// <summary>By either of two ranks.</summary>
    Big = 4,
}
