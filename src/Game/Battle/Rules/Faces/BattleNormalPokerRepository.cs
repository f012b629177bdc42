namespace Veltrane.Game.Battle;

/// <summary>
/// The pool of the 52 faces. A card takes its face out of it when it turns, so no face shows twice until the pool is
/// refilled.
/// </summary>
public static partial class BattleNormalPokerRepository
{
    private const string CertainCardMissing = "剔除关卡确定牌出错，卡牌库没有此卡:";
    private const int CardsPerLogLine = 10;

    private static readonly MergePokerData[] Deck =
    [
        .. from suit in new[] { EPokerSuit.Diamonds, EPokerSuit.Spade, EPokerSuit.Hearts, EPokerSuit.Clubs }
        from rank in Ranks.All
        select new MergePokerData(suit, rank),
    ];

    private static readonly List<MergePokerData> CurPokerRepository = [];

    /// <summary>The keys of the faces that the level file fixes.</summary>
    private static readonly List<int> LevelCertainPokerData = [];

    public static IReadOnlyDictionary<int, MergePokerData> OriginalPokerData { get; } =
        Deck.ToDictionary(card => card.PokerKey);

    public static IReadOnlyDictionary<int, string> OriginalPrefabName { get; } =
        Deck.ToDictionary(card => card.PokerKey, card => $"pkPoker_{LetterOf(card.CardSuit)}{card.CardValue}");

    /// <summary>Starts a level's pool: every face but those that the level fixes.</summary>
    public static void Init(IEnumerable<PokerData> certainPokers)
    {
        LevelCertainPokerData.Clear();
        LevelCertainPokerData.AddRange(certainPokers.Select(face => MergePokerData.KeyOf(face.Suit, face.Order)));
        Fill();
        RemoveCertainCards();
        LogPool();
    }

    /// <summary>Refills the pool during play with all that is not on show.</summary>
    public static void PlayingResetPokerRepository(
        IEnumerable<MergePokerData> showCardByField,
        MergeCardData? recycleCard
    )
    {
        Fill();
        foreach (var card in showCardByField)
            Remove(card, "剔除关卡操作区明牌出错，卡牌库没有此卡:");
        if (recycleCard is MergePokerData top)
            Remove(top, "剔除关卡回收区当前牌，卡牌库没有此卡:");
        if (BoardView.Current.AddCardUses == 0)
            RemoveCertainCards();
        LogPool();
    }

    /// <summary>Gives a face back, so that it can be drawn again.</summary>
    public static void RecoveryPokerRepository(MergePokerData card)
    {
        if (!CurPokerRepository.Contains(card))
            CurPokerRepository.Add(card);
    }

    public static int GetCurPokerRepositoryCount() => CurPokerRepository.Count;

    /// <summary>The record of a face. The pool is not touched.</summary>
    public static MergePokerData? GetPokerData(PokerData pokerData) =>
        GetOriginMergeData(pokerData.Suit, pokerData.Order);

    public static MergePokerData? GetOriginMergeData(EPokerSuit suit, int value)
    {
        if (Ranks.IsValid(value) && OriginalPokerData.TryGetValue(MergePokerData.KeyOf(suit, value), out var card))
            return card;
        DebugEx.LogError($"GetOriginMergeData: 无此数据：suit-{suit}，value-{value}");
        return null;
    }

    /// <summary>The face one rank up or down, in the same suit.</summary>
    public static MergePokerData GetChangedPokerData(MergeCardData curData, EChangePokerType type) =>
        OriginalPokerData[
            MergePokerData.KeyOf(curData.CardSuit, Ranks.Shift(curData.CardValue, type == EChangePokerType.Up ? 1 : -1))
        ];

    public static string GetPrefabName(MergeCardData card) =>
        OriginalPrefabName[MergePokerData.KeyOf(card.CardSuit, card.CardValue)];

    private static char LetterOf(EPokerSuit suit) => char.ToLowerInvariant(suit.ToString()[0]);

    private static void Fill()
    {
        CurPokerRepository.Clear();
        CurPokerRepository.AddRange(Deck);
    }

    private static void RemoveCertainCards()
    {
        foreach (var key in LevelCertainPokerData)
        {
            if (OriginalPokerData.TryGetValue(key, out var card))
                Remove(card, CertainCardMissing);
            else
                DebugEx.LogError($"{CertainCardMissing}{key}");
        }
    }

    private static void Remove(MergePokerData card, string complaint)
    {
        if (!CurPokerRepository.Remove(card))
            DebugEx.LogError($"{complaint}{card}");
    }

    private static void LogPool()
    {
        if (!DebugEx.IsEnableLog)
            return;
        var lines = CurPokerRepository.Chunk(CardsPerLogLine).Select(line => string.Join('\t', line.AsEnumerable()));
        DebugEx.Log($"牌库剩余扑克牌:{CurPokerRepository.Count}\n{string.Join('\n', lines)}");
    }
}

/// <summary>The direction in which an effect changes a card's rank.</summary>
public enum EChangePokerType
{
    Up = 0,
    Down = 1,
}
