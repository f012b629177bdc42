namespace Veltrane.Game.Configuration;

/// <summary>The base score of each difficulty. Ids run from 1 without gaps, in ascending score.</summary>
[Form("DifficultyScore")]
public sealed class DifficultyScoreC : Table<DifficultyScoreC, FDifficultyScoreData>
{
    private const int Hardest = 7;

    /// <summary>The difficulty that a score falls in.</summary>
    public static int GetLevelIDByScore(double score)
    {
        for (var id = 2; id <= Infos.Count; id++)
        {
            if (score < GetDataByID(id)?.score)
                return id - 1;
        }
        return Hardest;
    }

    protected override string MissMessage(int id) => $"FFDifficultyScoreDataID查找失败：{id}";
}

/// <summary>One difficulty.</summary>
public sealed class FDifficultyScoreData
{
    public int id;
    public int score;
}
