/*
 * A read of CanMergeProbability tries the run of draws, then the board, then the special rules,
 * and the first that is not null wins; otherwise the stored base chance holds. Events keep the
 * state behind this: entering a level resets both counters and the base, a purchase replaces the
 * base, and a recycle push moves the run of draws. Init must therefore run before the level's
 * cards enter.
 */
namespace Veltrane.Game.Battle;

/// <summary>The chance, in percent, that the next card turned from the deal pile merges with a card on show.</summary>
public static class DealCardProbability
{
    private const int WithoutStageRow = 50;
    private const int PurchasesInStageRow = 4;
    private const int PurchasesWatchingTheBoard = 3;

    private static int _curAddCardCount;
    private static float _canMergeProbability;

    /// <summary>The cards turned from the deal pile in a row.</summary>
    private static int _comboDealCount;

    public static float CanMergeProbability
    {
        get =>
            ForRunOfDraws() ?? ForBoard() ?? SpecialCardProbability.GetDealProbability(out _) ?? _canMergeProbability;
        // Only the stored base is capped at 100; values from the earlier rules pass through as
        // they are.
        private set => _canMergeProbability = Math.Min(value, CardProbability.Certain);
    }

    public static void Init()
    {
        EventListenerManager.Register(EGameEvet.BattleCardEnter, OnCardsEnter);
        EventListenerManager.Register(EGameEvet.BattleAddCards, OnCardsBought);
        EventListenerManager.Register(EGameEvet.Battle_recycel, OnRecyclePush);
    }

    /// <summary>Sets the base chance from a share of 1.</summary>
    public static void UpdatePro(float pro)
    {
        // The factor applies before the cast drops the fraction: a share of 0.55 with a factor of
        // 1.5 gives 82.5, stored as 82.
        var factor = PlayerDataEntity.Current.GetPlayerPayState() ? ConstConfig.mData.solitaireaPro_vip : 1;

        // In decimal, since 0.53 * 100 falls just short of 53 in binary.
        CanMergeProbability = (int)((decimal)pro * 100 * (decimal)factor);
    }

    private static void OnCardsEnter(object? sender, EventArgs? args)
    {
        _comboDealCount = _curAddCardCount = 0;
        var stage = GameDataCenter.StageInfoData;
        if (stage == null)
            DebugEx.LogError($"关卡数据表出错，关卡ID:{GameDataCenter.GameStageLevelID}");
        UpdatePro((stage?.solitairePro ?? WithoutStageRow) / 100f);
    }

    private static void OnCardsBought(object? sender, EventArgs? args)
    {
        // The counter rises only afterwards, so the first four purchases read the stage's entries
        // 0 to 3 and later ones share one constant. The pay factor of UpdatePro plays no part
        // here.
        CanMergeProbability =
            _curAddCardCount < PurchasesInStageRow
                ? StageInfoC.GetProbability(GameDataCenter.GameStageLevelID, _curAddCardCount)
                : ConstConfig.mData.solitaireaddPro5;
        DebugEx.Log($"<发牌区概率>，补卡次数：{_curAddCardCount} - 概率：{_canMergeProbability}");
        _curAddCardCount++;
    }

    /// <summary>
    /// A push from anywhere but the deal pile breaks the run.
    /// </summary>
    private static void OnRecyclePush(object? sender, EventArgs? args) =>
        _comboDealCount = args is EventInt { Value: (int)ERecyclePushType.Deal } ? _comboDealCount + 1 : 0;

    /// <summary>A player who keeps drawing in vain is helped.</summary>
    private static float? ForRunOfDraws()
    {
        var constants = ConstConfig.mData;
        // Certainty holds at exactly this count. With limits 5 and 8, counts 5 to 7 give the
        // raised chance, 8 gives 100, and 9 falls through to the next rule.
        if (_comboDealCount == constants.end_of_card)
            return CardProbability.Certain;
        return constants.number_of_card_1 <= _comboDealCount && _comboDealCount < constants.end_of_card
            ? constants.fifth_Probability
            : null;
    }

    private static float? ForBoard()
    {
        var board = BoardView.Current;
        if (board.AddCardUses >= PurchasesWatchingTheBoard || GameDataCenter.StageInfoData is not { } stage)
            return null;
        // Shown ranks 3, 4 and 9 form two chains, so with no deal cards left 2 > 1 picks
        // differenceProb.
        if (Chains.Of(board.ShownRanks).Count > board.DealCount + 1)
            return stage.differenceProb;

        var watchesGap =
            GameDataCenter.GameStageLevelID > ConstConfig.mData.licensingMoreLevel
            && board.DealCount > ConstConfig.mData.licensingMoreNum;
        return watchesGap ? ForGap(board.DealCount - board.OperationCount, stage) : null;
    }

    private static float? ForGap(int gap, StageInfoData stage)
    {
        var (difficulty, source) = CardProbability.Choose(stage.licensingDifficulty);
        var rows = LicensingGapProbC.GetDataListByDispersionDifficulty(difficulty);
        // Rows must be in rising order of gap, since the last one reached is taken. With rows 0, 5
        // and 10, a gap of 7 picks 5, while a negative gap falls back to the first row.
        if ((rows.FindLast(row => row.licensingGap <= gap) ?? rows.FirstOrDefault()) is not { } found)
            return null;
        DebugEx.Log(
            $"发牌区 tableName:{source} CurLaunchGameCount:{GameDataCenter.CurLaunchGameCount}  发牌区用操作区牌数差值{gap} "
                + $"触发差值{found.licensingGap}的概率  probability:{found.prob}"
        );
        return found.prob;
    }
}
