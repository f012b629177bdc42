using Veltrane.Game.Battle;

namespace Veltrane.Game.Data;

// The difficulty of levels above 40 follows how the player has been doing. None of this state is saved.
public partial class PlayerDataEntity
{
    private const int LastUncorrectedLevel = 40;
    private const int RememberedLevels = 14;
    private const int HardestDifficulty = 7;
    private const int ToleratedRescues = 9;
    private const int LongAbsenceDays = 7;
    private const int NotGranted = -1;
    private const int LevelsEasedAfterAbsence = 7;
    private const int LevelsEasedDaily = 3;
    private const int LevelsEasedAfterPayment = 7;

    private readonly SortedList<int, (bool Rescued, bool Unaided)> UseItemCountQueue = [];
    private int _Login7DaysCount = NotGranted;
    private int _LoginDailyCount = NotGranted;
    private int _TodayPayCount = NotGranted;

    /// <summary>The difficulty, 1 to 7, of the next deal. Each call uses up one level of the easings that apply.</summary>
    public int FinalDiffculty()
    {
        var difficulty = CorrectionDiffculty();
        var log = $"降档规则计算: 当前修正难度 = {difficulty}";
        if (Spend(ref _Login7DaysCount, "超过7天未登录") || Spend(ref _LoginDailyCount, "每日登录"))
            difficulty -= 2;
        if (Spend(ref _TodayPayCount, "今日付费"))
            difficulty -= 1;
        difficulty = Math.Clamp(difficulty, 1, HardestDifficulty);
        DebugEx.Log($"{log} | 最终难度 = {difficulty}");
        SetChange();
        return difficulty;

        bool Spend(ref int levelsLeft, string easing)
        {
            if (levelsLeft < 1)
                return false;
            log += $" | {easing} 计数:{levelsLeft--}";
            return true;
        }
    }

    /// <summary>The level's own difficulty, corrected for the player's wealth and recent use of boosters.</summary>
    public int CorrectionDiffculty()
    {
        var level = GameDataCenter.StageInfoData!;
        var baseScore = DifficultyScoreC.GetDataByID(level.hardInitID)?.score ?? 0;
        var wealth = level.challengeStartCoins == 0 ? 0 : PlayerItemManager.GetCoinCout() / level.challengeStartCoins;
        var balances = UseItemCount();
        var sum =
            RuleTerm(ruleId: 1, wealth, decimals: 1)
            + RuleTerm(ruleId: 2, Math.Max(balances[0] - ToleratedRescues, 0), decimals: 0)
            + RuleTerm(ruleId: 3, balances[1], decimals: 1);
        var score = (int)Math.Clamp(Math.Round((sum / 1000 + 1) * baseScore), 0, int.MaxValue);
        var difficulty = DifficultyScoreC.GetLevelIDByScore(score);
        DebugEx.Log(
            $"计算行为积分难度修正：难度={level.hardInitID} | 默认分数={baseScore} | 修正分数={score} | 修正难度={difficulty} "
                + $"|| 分数sum={sum} | 金币x={wealth} | 使用道具(万能/加五)关卡数x={balances[0]} | 没使用道具x={balances[1]}"
        );
        return difficulty;
    }

    /// <summary>Recent levels with a rescue minus those without, then the same for levels played unaided.</summary>
    public int[] UseItemCount()
    {
        var levels = UseItemCountQueue.Values;
        return [levels.Sum(level => level.Rescued ? 1 : -1), levels.Sum(level => level.Unaided ? 1 : -1)];
    }

    /// <summary>Records the level that just ended.</summary>
    /// <param name="rescued">A wild card or five extra cards were used.</param>
    /// <param name="unaided">No booster of any kind was used.</param>
    public void AddUseItemCount(bool rescued, bool unaided)
    {
        if (!int.TryParse(GameDataCenter.LevelGameData?.LevelID, out var levelId) || levelId <= LastUncorrectedLevel)
            return;
        while (UseItemCountQueue.Count >= RememberedLevels)
            UseItemCountQueue.RemoveAt(0);
        var key = GameDataCenter.GameStageLevelID;
        UseItemCountQueue[key] = UseItemCountQueue.TryGetValue(key, out var before)
            ? (before.Rescued || rescued, before.Unaided && unaided)
            : (rescued, unaided);
        SetChange();
    }

    public void SetLogin7DaysCount()
    {
        if (GameDataCenter.OfflineDay >= LongAbsenceDays)
            Grant(ref _Login7DaysCount, LevelsEasedAfterAbsence);
    }

    public void SetLoginDailyCount() => Grant(ref _LoginDailyCount, LevelsEasedDaily);

    public void SetTodayPayCount() => Grant(ref _TodayPayCount, LevelsEasedAfterPayment);

    public void ResetCountNextDay()
    {
        _Login7DaysCount = _LoginDailyCount = _TodayPayCount = NotGranted;
        SetChange();
    }

    private void Grant(ref int levelsLeft, int levels) =>
        Assign(ref levelsLeft, levelsLeft == NotGranted ? levels : levelsLeft);

    private static double RuleTerm(int ruleId, int factor, int decimals) =>
        DifficultyScoreRuleC.GetDataByID(ruleId) is { } rule
            ? Math.Round(rule.b * factor * Math.Pow(rule.a, rule.power), decimals)
            : 0;
}
