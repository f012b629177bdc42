/*
 * Looks up what a place on a leaderboard pays, from rows that each cover the positions up to a
 * last one. Both lookups take the first row that reaches far enough, so they need rows in
 * ascending order.
 */
namespace Veltrane.Game.Activities;

/// <summary>The rewards of the positions on each leaderboard.</summary>
[Form("gradeRank")]
public sealed class GradeRankC : Table<GradeRankC, FGradeRankData>
{
    public const int Unranked = 9999999;
    private const int LastRankedPosition = 100;

    /// <summary>
    /// With ids 3 and 10, position 4 gives 10. Positions past 100, or past the last id, give
    /// Unranked.
    /// </summary>
    public static int GetGradeRankID(int lv) =>
        lv > LastRankedPosition ? Unranked : Infos.Keys.FirstOrDefault(id => id >= lv, Unranked);

    /// <summary>
    /// Without a matching row, or with a league rank outside 1 to 3, the result is an empty list.
    /// </summary>
    public static List<GeneralItemData> GetRankReward(int type, int level, int leagueRank)
    {
        var row = GetDataList().Find(row => row.type == type && row.rankLevel >= level);
        return leagueRank switch
            {
                1 => row?.RankReward1,
                2 => row?.RankReward2,
                3 => row?.RankReward3,
                _ => null,
            } ?? [];
    }

    protected override string MissMessage(int id) => $"GradeRankC not find id: {id}";
}

/// <summary>The rewards of some positions, for each league rank.</summary>
public sealed class FGradeRankData
{
    public int id;
    public int type;

    /// <summary>The last position covered.</summary>
    public int rankLevel;
    public List<GeneralItemData> RankReward1 = [];
    public List<GeneralItemData> RankReward2 = [];
    public List<GeneralItemData> RankReward3 = [];
}
