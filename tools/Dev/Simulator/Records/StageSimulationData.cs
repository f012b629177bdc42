using Veltrane.Game.Battle;
using static Veltrane.Game.Battle.BattleStarScore;

namespace Veltrane.Dev.Simulator;

/// <summary>The record of one attempt. Its fields are the columns of the workbook.</summary>
public sealed partial class StageSimulationData
{
    private const int TooManyOfARank = 7;

    private DateTime startTime = DateTime.Now;

    /// <summary>The longest drought of five or more draws, bought cards included.</summary>
    public int MaxContinuousDealCard { get; set; }

    /// <summary>The replays that this layout is due.</summary>
    public int SetVerifyCount { get; set; }

    /// <summary>It played the faces of the attempt before it once more.</summary>
    public bool IsReplay { get; init; }

    public List<StageSimulationData> VerifyDataList { get; } = [];

    /// <summary>The generated faces, if this attempt has any.</summary>
    public LevelGameDataVariant? LevelGameDataVariant { get; set; }

    /// <summary>The attempt was ended before the level was won.</summary>
    public bool IsDeadEnd { get; private set; }

    public IEnumerable<StageSimulationData> WithReplays => VerifyDataList.Prepend(this);

    /// <summary>Whether it played well enough to keep: no long drought, a streak reward, and little need to buy.</summary>
    public bool GetValuable() =>
        this is { MaxContinuousDealCard: <= 6, ContinuousStrikeNum: >= 1, DealCardAddNum: <= 2, DealCardMergeNum: <= 3 }
        && OrderCountValuable;

    /// <summary>Marks a layout as refined if all its replays are done and have played well on average.</summary>
    public void TrySetTruing()
    {
        var attempts = WithReplays.ToList();
        if (
            SetVerifyCount == 0
            || VerifyDataList.Count != SetVerifyCount
            || attempts.Average(attempt => attempt.TurnFivePokerNoMerge) > 5
            || attempts.Average(attempt => attempt.MaxMergeCardNumber) < 5
            || attempts.Average(attempt => attempt.DealCardMergeNum) > 3
            || attempts.Average(attempt => attempt.ContinuousStrikeNum) < 1.5
        )
            return;
        AveDifficulty = attempts.GroupBy(attempt => attempt.Difficulty).MaxBy(grade => grade.Count())!.Key;
        IsTruing = 1;
    }

    /// <summary>Takes the stars and the score. Where cards were bought, the leftover ones score by how many helped.</summary>
    public void Settle(int stars, IReadOnlyDictionary<StarScoreType, int> scores, int maxBranch)
    {
        int[] parts =
        [
            scores.GetValueOrDefault(StarScoreType.Merge),
            scores.GetValueOrDefault(StarScoreType.CommonReward),
            scores.TryGetValue(StarScoreType.DealCard, out var dealScore) ? Corrected(dealScore) : 0,
            scores.GetValueOrDefault(StarScoreType.Win),
        ];
        (StarNum, StarScore, StarScoreDistribute) = (stars, parts.Sum(), string.Join('|', parts));
        Difficulty = GameDataCenter.GetDifficulty(DealCardAddNum, DealCardMergeNum, StarNum);

        int Corrected(int score) =>
            DealCardMergeNum switch
            {
                1 => (int)Math.Round(maxBranch * 0.09),
                2 => (int)Math.Round(maxBranch * 0.208),
                3 => (int)Math.Round(maxBranch * 0.07),
                _ => score,
            };
    }

    internal void CountJokerChance(int longestChain)
    {
        MasterCardApplyScene1 += longestChain == 1 ? 1 : 0;
        MasterCardApplyScene2 += longestChain == 2 ? 1 : 0;
        MasterCardApplyScene3 += longestChain > 2 ? 1 : 0;
    }

    internal void StageSimulatorStart()
    {
        startTime = DateTime.Now;
        var layers = BattleCenter
            .GetFieldOperationCards()
            .Select(card => card.StageCardDataBase)
            .OfType<StageCardDataBase>()
            .CountBy(card => card.SortLayer);
        LayerCardNumDistribute = string.Join(
            '|',
            layers.OrderByDescending(layer => layer.Key).Select(layer => layer.Value)
        );
    }

    internal void StageSimulatorEnd()
    {
        SimulationDuration = TolvikTools.Format(DateTime.Now - startTime);
        DealGameOverSurplusNum = BattleCenter.GetDealCardCount;
        var props = ScenePropsManager.Instance;
        IsDeadEnd = props.IsExitGameOverProps() ? !props.IsOverGameOverProps() : BattleCenter.GetOperationCardCount > 0;

        var cards = BattleCenter
            .GetFieldOperationCards()
            .Concat(BattleCenter.GetFieldDealCards())
            .OfType<PokerTemplate>();
        var ranks = cards.Concat(BattleFieldRecycle.Cards).Select(card => card.CardData?.Order).ToList();
        var counts = Ranks.All.Select(rank => ranks.Count(other => other == rank)).ToList();
        (OrderCountStack, OrderCountValuable) = (string.Join('|', counts), counts.Max() < TooManyOfARank);
    }
}
