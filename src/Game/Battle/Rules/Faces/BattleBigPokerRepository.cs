namespace Veltrane.Game.Battle;

/// <summary>The pool of the 26 big faces: each rank in black and in red.</summary>
public static class BattleBigPokerRepository
{
    private static readonly List<MergeCardData> CurUsableData = [];

    public static IReadOnlyList<MergeCardData> OriginalData { get; } =
    [
        .. from colour in new[] { EPokerSuit.Black, EPokerSuit.Red }
        from rank in Ranks.All
        select new MergeCardData(EMergeCardType.Big, colour, rank),
    ];

    /// <summary>Starts a level's pool: every big face but those that the level fixes.</summary>
    public static void Init(IEnumerable<PokerData> certainPokers)
    {
        CurUsableData.Clear();
        CurUsableData.AddRange(OriginalData);
        foreach (var card in certainPokers.Select(GetPokerData).OfType<MergeCardData>())
        {
            if (!CurUsableData.Remove(card))
                DebugEx.LogError($"剔除关卡大牌确定牌出错，卡牌库没有此卡:{card}");
        }
    }

    /// <summary>The big face of a rank and of a suit's colour. The pool is not touched.</summary>
    public static MergeCardData? GetPokerData(PokerData pokerData)
    {
        var colour = pokerData.Suit switch
        {
            EPokerSuit.Hearts or EPokerSuit.Diamonds => EPokerSuit.Red,
            EPokerSuit.Spade or EPokerSuit.Clubs => EPokerSuit.Black,
            var other => other,
        };
        var found = OriginalData.FirstOrDefault(card => card.CardSuit == colour && card.CardValue == pokerData.Order);
        if (found == null)
            DebugEx.LogError($"大牌卡获取Key出错，pokerSuit:{pokerData.Suit}, pokerValue:{pokerData.Order}");
        return found;
    }

    /// <summary>Takes any face out of the pool. Once it is empty, faces repeat.</summary>
    public static MergeCardData GetRandomPokerData()
    {
        if (CurUsableData.Count == 0)
        {
            DebugEx.LogError($"当前关卡：{GameDataCenter.GameStageLevelID}，大牌卡库已空，");
            return Rng.Pick(OriginalData);
        }
        var card = Rng.Pick(CurUsableData);
        CurUsableData.Remove(card);
        return card;
    }

    public static string GetPrefabName(MergeCardData card) => $"pkBigPoker{card.CardSuit}{card.CardValue}";
}
