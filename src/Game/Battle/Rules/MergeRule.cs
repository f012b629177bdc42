namespace Veltrane.Game.Battle;

/// <summary>A card as the merge rule sees it.</summary>
public interface IMergeCard
{
    /// <summary>Null until the card's face is decided.</summary>
    MergeCardData? mergeCardData { get; }

    /// <summary>False while something forbids the card to merge.</summary>
    bool IsMerge { get; }
}

/// <summary>Decides whether a card may go onto the recycle pile.</summary>
public static class MergeRule
{
    /// <summary>The ranks that a playing card stands for.</summary>
    public static IReadOnlyDictionary<int, int[]> NormalPokerSelf { get; } = ByRank(rank => [rank]);

    /// <summary>The ranks that a playing card accepts: the one above, then the one below.</summary>
    public static IReadOnlyDictionary<int, int[]> NormalPokerTarget { get; } =
        ByRank(rank => [Ranks.Above(rank), Ranks.Below(rank)]);

    public static IReadOnlyDictionary<int, int[]> BigPokerSelf { get; } = ByRank(rank => [rank, Ranks.Below(rank)]);

    public static IReadOnlyDictionary<int, int[]> BigPokerTarget { get; } =
        ByRank(rank => [.. NormalPokerTarget[rank], .. NormalPokerTarget[Ranks.Below(rank)]]);

    /// <summary>The suits that a suit or a colour covers.</summary>
    public static IReadOnlyDictionary<EPokerSuit, EPokerSuit[]> PokerSuit { get; } =
        new Dictionary<EPokerSuit, EPokerSuit[]>
        {
            [EPokerSuit.Black] = [EPokerSuit.Spade, EPokerSuit.Clubs],
            [EPokerSuit.Red] = [EPokerSuit.Hearts, EPokerSuit.Diamonds],
            [EPokerSuit.Diamonds] = [EPokerSuit.Diamonds],
            [EPokerSuit.Spade] = [EPokerSuit.Spade],
            [EPokerSuit.Hearts] = [EPokerSuit.Hearts],
            [EPokerSuit.Clubs] = [EPokerSuit.Clubs],
        };

    /// <summary>Whether the tapped card <paramref name="p2"/> may go onto the pile's top card <paramref name="p1"/>.</summary>
    public static bool CheckMerge(IMergeCard? p1, IMergeCard? p2)
    {
        if (p1 != null && p2 != null)
            return p2.IsMerge && Matches(p1.mergeCardData, p2.mergeCardData);
        DebugEx.LogError($"当前合并卡牌数据出错：{(p1 == null ? "p1" : "p2")} is null");
        return false;
    }

    /// <summary>Whether two faces go together, whatever else holds their cards back.</summary>
    public static bool Matches(MergeCardData? top, MergeCardData? tapped) =>
        top != null
        && tapped != null
        && (HasNoRank(top) || HasNoRank(tapped) ? CheckMergeSuit(top, tapped) : CheckMergeValue(top, tapped));

    /// <summary>The test by rank, which a card without a rank always passes.</summary>
    public static bool CheckMergeValue(MergeCardData? m1, MergeCardData? m2) =>
        HasNoRank(m1)
        || HasNoRank(m2)
        || RanksOf(m1, NormalPokerSelf, BigPokerSelf).Intersect(RanksOf(m2, NormalPokerTarget, BigPokerTarget)).Any();

    /// <summary>The test by suit, which a joker always passes.</summary>
    public static bool CheckMergeSuit(MergeCardData? m1, MergeCardData? m2) =>
        m1 != null
        && m2 != null
        && (
            m1.MergeCardType == EMergeCardType.Joker
            || m2.MergeCardType == EMergeCardType.Joker
            || PokerSuit[m1.CardSuit].Intersect(PokerSuit[m2.CardSuit]).Any()
        );

    private static bool HasNoRank(MergeCardData? data) =>
        data?.MergeCardType is EMergeCardType.CommonCard or EMergeCardType.Joker;

    private static int[] RanksOf(
        MergeCardData? data,
        IReadOnlyDictionary<int, int[]> normal,
        IReadOnlyDictionary<int, int[]> big
    )
    {
        if (data != null)
            return (data.MergeCardType == EMergeCardType.Big ? big : normal)[data.CardValue];
        DebugEx.LogError($"获取合成目标值出错：{data}");
        return [];
    }

    private static Dictionary<int, int[]> ByRank(Func<int, int[]> entry) => Ranks.All.ToDictionary(rank => rank, entry);
}
