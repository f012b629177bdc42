/*
 * Answers with the first source that has a value: certainty for a fully scattered board, the
 * dispersion table, a special rule of the level, then the base chance. That base is computed once
 * per BattleCardEnter event, so Init must have registered the handler beforehand. Reading the
 * property is not passive: it can store the chosen difficulty in CardProbability and settle which
 * kind of special rule the level keeps.
 */
namespace Veltrane.Game.Battle;

/// <summary>The chance, in percent, that the next card uncovered in the field merges with a card on show.</summary>
public static class OperationCardProbability
{
    private const int WithoutStageRow = 50;

    private static float _canMergeProbability;

    public static float CanMergeProbability
    {
        get
        {
            var shown = BoardView.Current.ShownRanks;
            var chains = Chains.Of(shown).Count;
            // Equal counts mean that no two shown cards share a chain.
            if (shown.Count > ConstConfig.mData.brightCards && chains == shown.Count)
                return CardProbability.Certain;
            return ForDispersion(chains)
                ?? SpecialCardProbability.GetOperationProbability(out _)
                ?? _canMergeProbability;
        }
    }

    public static void Init() => EventListenerManager.Register(EGameEvet.BattleCardEnter, OnCardsEnter);

    /// <summary>Moves all the cards out of the list and into chains.</summary>
    public static List<List<T>> GetHighCardList<T>(List<T> cards)
        where T : IMergeCard
    {
        // A card whose face is undecided counts as rank 0, outside the real ranks 1 to 13.
        var chains = Chains.Of(cards, card => card.mergeCardData?.CardValue ?? 0);
        cards.Clear();
        return chains;
    }

    private static void OnCardsEnter(object? sender, EventArgs? args)
    {
        var stageBase = (GameDataCenter.StageInfoData?.turnPro ?? WithoutStageRow) * ConstConfig.GetBattleMoudlePro();
        // Must run before Probability is read below, or the previous play's bonus would be added.
        OperationVipProbabilityCompensation.InitProbability();
        DebugEx.Log($"操作区概率 - 基础：{stageBase}");
        _canMergeProbability = Math.Min(
            stageBase + OperationVipProbabilityCompensation.Probability,
            CardProbability.Certain
        );
    }

    private static float? ForDispersion(int chains)
    {
        var (difficulty, source) = CardProbability.Choose(GameDataCenter.StageInfoData?.dispersionDifficulty ?? 0);
        if (source == DifficultySource.activationCardProbaility)
            CardProbability.active_difficult = difficulty;
        else if (source == DifficultySource.coinCardProbaility)
            CardProbability.coin_difficult = difficulty;

        var rows = DispersionCardProbC.GetDataListByDispersionDifficulty(difficulty);
        // Rows ascend, so the last match is the highest threshold reached: with thresholds 2, 5
        // and 8, six chains take the row of 5.
        if (rows.FindLast(row => row.dispersionCard <= chains) is not { } found)
            return null;
        DebugEx.Log(
            $"操作区 tableName:{source} CurLaunchGameCount:{GameDataCenter.CurLaunchGameCount} "
                + $"dispersionDifficulty:{difficulty} 散牌数{chains}  probability:{found.prob}"
        );
        return found.prob;
    }
}
