namespace Veltrane.Game.Battle;

public static partial class BattleNormalPokerRepository
{
    /// <summary>As a custom probability, asks for the field's own.</summary>
    public const int FieldProbability = -1;

    /// <summary>The faces that the current draw is to merge with, or to avoid.</summary>
    private static List<MergeCardData> _curWaitCards = [];

    /// <summary>
    /// Takes a face out of the pool: by the probability (in percent) one that merges with a wait card, otherwise one
    /// that merges with none of them.
    /// </summary>
    public static MergePokerData? GetPokerData(
        IEnumerable<MergeCardData> waitCards,
        EBattleFieldType fieldType,
        float customPro = FieldProbability,
        EPokerCreateType pokerCreateType = EPokerCreateType.EConfigInit
    )
    {
        _curWaitCards = [.. waitCards];
        RefillIfEmpty();
        if ((customPro == FieldProbability ? ProbabilityOf(fieldType) : customPro) is not { } probability)
            return null;

        var roll = Rng.Range(1, 101);
        var merges = probability >= roll;
        var (card, outcome) = merges ? DrawMerging(pokerCreateType) : DrawNotMerging(fieldType);
        DebugEx.Log(
            $"<战斗牌库> {fieldType}:可合成匹配概率{probability}%  随机概率：{roll}：是否匹配成功{merges}\t{fieldType} {outcome}{card}"
        );
        return card;
    }

    /// <summary>Takes any face out of the pool.</summary>
    public static MergePokerData GetRandomPokerData()
    {
        RefillIfEmpty();

        // A level that fixes or shows all 52 faces leaves nothing even after a refill.
        if (CurPokerRepository.Count == 0)
            Fill();
        return TakeAny(CurPokerRepository);
    }

    /// <summary>The pool's first face one rank above, or else one rank below. It stays in the pool.</summary>
    public static MergePokerData? GetCanMergeData(int curPokerValue) =>
        MergeRule
            .NormalPokerTarget[curPokerValue]
            .Select(rank => CurPokerRepository.Find(card => card.CardValue == rank))
            .FirstOrDefault(card => card != null);

    /// <summary>Takes a face that merges with no wait card. The field avoids ranks that it already shows twice.</summary>
    public static MergePokerData? GetUnableMergeData(EBattleFieldType fieldType)
    {
        var shown = fieldType == EBattleFieldType.Operation ? BoardView.Current.ShownRanks : [];
        var byRepetition = CurPokerRepository
            .Where(card => !_curWaitCards.Exists(wait => Ranks.AreNeighbours(wait.CardValue, card.CardValue)))
            .ToLookup(card => shown.Count(rank => rank == card.CardValue) > 1);
        if (byRepetition.Count == 0)
            return null;

        var repeats = !byRepetition.Contains(false);
        var chosen = Rng.Pick([.. byRepetition[repeats]]);
        CurPokerRepository.Remove(chosen);
        if (repeats)
        {
            var ranksLeft = string.Join(',', CurPokerRepository.Select(card => card.CardValue).Distinct());
            DebugEx.Log($"当前牌库剩余牌{ranksLeft}  翻出操作区重复明牌数量大于1的不可接龙牌{chosen.CardValue}");
        }
        return chosen;
    }

    private static float? ProbabilityOf(EBattleFieldType fieldType)
    {
        switch (fieldType)
        {
            case EBattleFieldType.Deal:
                return DealCardProbability.CanMergeProbability;
            case EBattleFieldType.Operation:
                return OperationCardProbability.CanMergeProbability;
            default:
                DebugEx.LogError($"获取概率牌时，操作区类型出错：{fieldType}");
                return null;
        }
    }

    private static (MergePokerData Card, string Outcome) DrawMerging(EPokerCreateType createType)
    {
        var card = createType == EPokerCreateType.EAddCard ? OpenerOfLongestChain() : null;
        while (card == null && _curWaitCards.Count > 0)
            card = GetCanMergeData(TakeAny(_curWaitCards).CardValue);

        if (card != null)
        {
            CurPokerRepository.Remove(card);
            return (card, " 概率匹配成功， 新翻出的扑克牌：");
        }
        BoardView.Current.ResetRepository();
        return (GetRandomPokerData(), "概率匹配失败，新翻出的扑克牌：");
    }

    private static (MergePokerData Card, string Outcome) DrawNotMerging(EBattleFieldType fieldType) =>
        GetUnableMergeData(fieldType) is { } card
            ? (card, "《不可合成》 匹配成功， 新翻出的扑克牌：")
            : (GetRandomPokerData(), " 《不可合成》 匹配失败， 翻出的扑克牌：");

    /// <summary>
    /// A bought card is worth most when it fits an end of the longest run. That is looked for among the cards that can be
    /// taken after this draw, and among all on show only if there are none.
    /// </summary>
    private static MergePokerData? OpenerOfLongestChain()
    {
        var ranks =
            _curWaitCards.Count > 0 ? _curWaitCards.Select(card => card.CardValue) : BoardView.Current.ShownRanks;
        return Chains.Of(ranks).OrderBy(chain => chain.Count).LastOrDefault() is { } longest
            ? GetCanMergeData(Rng.Range(0, 100) < 50 ? longest[0] : longest[^1])
            : null;
    }

    private static void RefillIfEmpty()
    {
        if (CurPokerRepository.Count > 0)
            return;
        DebugEx.LogError("当前牌库已空.");
        BoardView.Current.ResetRepository();
    }

    private static T TakeAny<T>(List<T> cards)
    {
        var index = Rng.Range(0, cards.Count);
        var card = cards[index];
        cards.RemoveAt(index);
        return card;
    }
}
