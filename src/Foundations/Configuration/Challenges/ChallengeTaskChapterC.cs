namespace Veltrane.Game.Configuration;

/// <summary>The chapters of the task challenge.</summary>
[Form("challengeTaskChapter")]
public sealed class ChallengeTaskChapterC : Table<ChallengeTaskChapterC, FChallengeTaskChapterData>
{
    protected override string MissMessage(int id) => $"FChallengeTaskChapterData ID查找失败：{id}";
}

/// <summary>A chapter of fifteen levels, played in groups of five, four, three, two and one.</summary>
public sealed class FChallengeTaskChapterData : IDerivingRow
{
    public int id;
    public int themeType;
    public string uiBk = "";
    public string sceneBk = "";
    public List<IntClass> Stages = [];
    public List<List<IntClass>> StageList = [];

    private static readonly int[] GroupStarts = [0, 5, 9, 12, 14];
    private const int LevelCount = 15;

    /// <summary>The level's group, from 1; also 1 for a level of another chapter.</summary>
    public int GetStageIdByLevelId(int levelId)
    {
        var position = Math.Max(0, Stages.FindIndex(stage => stage.Value == levelId));
        return GroupStarts.Count(start => start <= position);
    }

    public void InitData()
    {
        if (Stages.Count < LevelCount)
            throw new FormatException($"Chapter {id} has {Stages.Count} levels; it needs {LevelCount}.");
        StageList = [.. GroupStarts.Zip([.. GroupStarts[1..], LevelCount], (int start, int end) => Stages[start..end])];
    }
}
