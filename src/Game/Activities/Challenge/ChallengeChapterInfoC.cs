namespace Veltrane.Game.Activities.Challenge;

/// <summary>The chapters of each challenge.</summary>
[Form("ChallengeChapterInfo")]
public sealed class ChallengeChapterInfoC : Table<ChallengeChapterInfoC, ChallengeChapterInfoData>
{
    private static readonly Dictionary<string, List<IntClass>> _chapterdata = [];

    /// <summary>A chapter's levels, by its challenge id followed directly by its chapter id.</summary>
    public static List<IntClass>? GetStagesInfoById(string id) => _chapterdata.GetValueOrDefault(id);

    /// <summary>The number of chapters of a challenge.</summary>
    public static int GetMaxStages(int challengeId) => GetDataList().Count(row => row.challengeId == challengeId);

    protected override void InitData()
    {
        _chapterdata.Clear();
        foreach (var row in GetDataList())
            _chapterdata[$"{row.challengeId}{row.chapterId}"] = row.Stages;
    }
}

/// <summary>One chapter with its levels in order.</summary>
public sealed class ChallengeChapterInfoData
{
    public int id;
    public int challengeId;
    public int chapterId;
    public List<IntClass> Stages = [];
}
