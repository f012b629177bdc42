namespace Veltrane.Game.Battle;

/// <summary>The star score by combo count. Ids run from 1; the last row stands for every longer combo.</summary>
[Form("starScore")]
public sealed class BattleStarScoreC : Table<BattleStarScoreC, FStarScore>
{
    public static Dictionary<int, FStarScore> _starScore => Infos;

    public static int GetCount => Infos.Count;

    public static int GetScoreByComboCount(int comboCount) => GetDataByID(comboCount)?.score ?? 0;

    /// <summary>The score of a card left in the deal pile, which differs once cards were added.</summary>
    public static int GetremaincardScoreByComboCount(int comboCount, bool bAddCard) =>
        Infos.TryGetValue(comboCount, out var row) ? (bAddCard ? row.fivecardscore : row.remaincardscore) : 0;

    public static int GetCombRewardScore(int cardCount) =>
        GetDataList().Find(row => row.streaknum == cardCount)?.streakscore ?? 0;

    protected override string MissMessage(int id) => $"分数获取失败{id}";
}

/// <summary>The scores at one combo count.</summary>
public sealed class FStarScore
{
    public int id;
    public int comboCount;
    public int score;
    public int streaknum;
    public int streakscore;
    public int remaincardscore;
    public int fivecardscore;
}
