/*
 * Declares streak, score, coin and award level types whose methods have empty bodies or return 0,
 * so calling them changes no state. What they do hold is what callers assign: the longest streak,
 * the reward flag and the award level's two properties. Code inside this namespace finds these
 * types before those of the same name in Veltrane.Game.Battle.
 */
namespace Veltrane.Game.Battle.Rewards;

// Pending: streaks and scores (everything in this file)
public static class BattleCombo
{
    public static int CurMaxComboCount { get; set; }
}

public sealed class ComboReward : EventArgs;

public static class BattleComboReward
{
    /// <summary>
    /// False until a caller sets it; Init leaves it as it is.
    /// </summary>
    public static bool IsPlayingComboReward { get; set; }

    public static void Init() { }

    public static void TriggerCombo(CardTemplate card) { }

    public static void DealCombo(CardTemplate card) { }

    public static void Undo() { }

    public static int GetComboReward() => 0;

    public static int GetCombCoin() => 0;
}

public static class BattleStarScore
{
    public static int CurStarScore => 0;

    public static void Init() { }

    public static void TirggerCombo() { }

    public static void Break() { }

    public static void Undo() { }

    /// <summary>
    /// The card is not read, so null is accepted.
    /// </summary>
    public static void GameOverCombo(PokerTemplate? card) { }

    public static void SetMinScoreCount(int points) { }
}

public static class BattleRewardCoin
{
    public static int CurRewardCoin => 0;
    /// <summary>
    /// Starts empty and changes only when a caller edits the list itself.
    /// </summary>
    public static List<int> ComboCountStack { get; } = [];

    public static void Init() { }

    public static void TriggerCombo() { }

    public static void Break() { }

    public static void Undo() { }

    public static int GetComboCoin(int c) => 0;
}

public sealed class AwardLevelManager : DravikSingletion<AwardLevelManager>
{
    /// <summary>
    /// Starts as false and is not touched by ClearData.
    /// </summary>
    public bool Enable { get; set; }

    public int m_AllAward { get; set; }

    public void ClearData() { }

    public void InitAwardIcon() { }

    public void PlayAwardLevelStartEff() { }

    public void EnterBattling(List<CardTemplate> cards) { }

    public void TrySetAwardIconActive(string key, bool show) { }

    public void LevelBattle() { }
}
