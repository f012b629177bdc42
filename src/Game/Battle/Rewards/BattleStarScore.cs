namespace Veltrane.Game.Battle;

/// <summary>Adds up the score that the HUD turns into the level's stars. No part of it falls below 0.</summary>
public static class BattleStarScore
{
    /// <summary>The star bar hears of a reward's score when its stars arrive.</summary>
    private const float RewardFlightTime = 1.8f;

    // The streak's note and its fanfare come first.
    private const float RewardCueDelay = 0.45f;
    private const int SentByReward = 1;

    /// <summary>Each merge's place in its streak, and 0 for each draw.</summary>
    private static readonly List<int> ComboCountStack = [];

    /// <summary>The cards left at the win have begun to count.</summary>
    private static bool OverCombo;

    /// <summary>The part of the score whose stars are still to rise from the leftover cards.</summary>
    private static int _unshown;

    /// <summary>What the score is for.</summary>
    public enum StarScoreType
    {
        Non = 0,
        Merge = 1,
        CommonReward = 2,
        DealCard = 3,
        Win = 4,
    }

    public static int CurStarScore { get; private set; }

    public static Dictionary<StarScoreType, int> StarScoreDic { get; } = [];

    public static int DealCardScore => StarScoreDic.GetValueOrDefault(StarScoreType.DealCard);

    public static void Init()
    {
        ComboCountStack.Clear();
        StarScoreDic.Clear();
        (CurStarScore, OverCombo, _unshown) = (0, false, 0);
    }

    public static void TirggerCombo()
    {
        var points = MergeScore(CountOn());
        ChangeStarScore(StarScoreType.Merge, points);
        GameDataCenter.Comboreward += points;
        DebugEx.Log($"收牌加积分 {points}");
    }

    public static void Break() => ComboCountStack.Add(0);

    public static void Undo()
    {
        if (ComboCountStack.Pop() is > 0 and var place)
            ChangeStarScore(StarScoreType.Merge, -MergeScore(place));
    }

    public static void ChangeStarScore(StarScoreType type, int points)
    {
        StarScoreDic[type] = Math.Max(0, StarScoreDic.GetValueOrDefault(type) + points);
        CurStarScore = Math.Max(0, CurStarScore + points);
        if (type != StarScoreType.CommonReward)
            Announce();
    }

    public static void WinAddScore(int points) => ChangeStarScore(StarScoreType.Win, points);

    /// <summary>Adds a combo reward's score, or with a negative one takes it back.</summary>
    public static void ChageComboRewardScore(int points)
    {
        ChangeStarScore(StarScoreType.CommonReward, points);
        if (points < 1)
        {
            Announce();
            return;
        }

        GameDataCenter.Streaksreward += points;
        DebugEx.Log($"连击成功奖励加积分： {points}");
        RewardStars.Launch();
        if (Simulation.IsEnable)
        {
            Announce(SentByReward);
            return;
        }
        BattleCenter.Delay(RewardCueDelay, () => AudioManager.PlaySound("levelUnlock"));
        BattleCenter.Delay(RewardFlightTime, () => Announce(SentByReward));
    }

    /// <summary>
    /// Scores one card that is left in the deal pile at the win. Together they count as a streak. The HUD is told of the
    /// points by <see cref="ShowLeftover"/>.
    /// </summary>
    /// <returns>The points.</returns>
    public static int GameOverCombo(PokerTemplate? card)
    {
        if (!OverCombo)
            Break();
        OverCombo = true;
        if (card != null)
            DebugEx.Log($"牌初始创建类型  {card.CreateType}");

        var percent = GetremaincardScore(CountOn(), card?.CreateType == EPokerCreateType.EAddCard);
        var points = percent * GameDataCenter.MaxBranch / 100;
        _unshown += points;
        ChangeStarScore(StarScoreType.DealCard, points);
        GameDataCenter.score_RemainingCard += points;
        DebugEx.Log($"余牌加积分 {points}");
        return points;
    }

    /// <summary>A leftover card's stars have reached the HUD.</summary>
    public static void ShowLeftover(int points)
    {
        _unshown -= points;
        Announce();
    }

    /// <summary>Lifts a winning score that has earned no star.</summary>
    public static void SetMinScoreCount(int points)
    {
        CurStarScore = points;
        Announce();
    }

    public static int GetScore(int n) => BattleStarScoreC.GetScoreByComboCount(Math.Min(n, BattleStarScoreC.GetCount));

    public static int AddScoreFactorial(int points) =>
        points * (GameDataCenter.StageInfoData?.GetStarScoreFactorial() ?? 100) / 100;

    public static int GetremaincardScore(int n, bool fromAddCards) =>
        BattleStarScoreC.GetremaincardScoreByComboCount(Math.Min(n, BattleStarScoreC.GetCount), fromAddCards);

    private static int CountOn()
    {
        ComboCountStack.Add(ComboCountStack.Peek() + 1);
        return ComboCountStack[^1];
    }

    private static int MergeScore(int place)
    {
        var isEarlyLevel = GameDataCenter.GameStageLevelID <= ConstConfig.mData.addScoreProLevel;
        return AddScoreFactorial(
            isEarlyLevel ? (int)(ConstConfig.mData.addScorePro * GetScore(place)) : GetScore(place)
        );
    }

    private static void Announce(object? sender = null) =>
        EventListenerManager.Trigger(EGameEvet.SynStarScore, sender, new EventInt(CurStarScore - _unshown));
}
