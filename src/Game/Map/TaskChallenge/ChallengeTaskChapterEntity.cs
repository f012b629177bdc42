using Newtonsoft.Json;

namespace Veltrane.Game.Map;

/// <summary>The unlocked chapters of the task challenge.</summary>
public class ChallengeTaskChapterEntity() : BaseEntity<ChallengeTaskChapterEntity>(GameInterface.ChallengeTask)
{
    public Dictionary<int, ChallengeTaskChapter> ChapterDic
    {
        get;
        set => field = value ?? [];
    } = [];

    /// <summary>A win that the challenge's map has yet to show and record.</summary>
    [JsonProperty(NullValueHandling = NullValueHandling.Ignore)]
    public ChallengeWin? UnrecordedWin
    {
        get;
        set => Assign(ref field, value);
    }

    public override void FinishInterrupted() => TaskChallengeChapterSystem.Instance.RecordWin();

    public ChallengeFinishInfo GetFinishInfo()
    {
        var levels = ChapterDic.Values.SelectMany(chapter => chapter.ChallengeTaskLevelList).ToList();
        return new ChallengeFinishInfo(
            levels.Count(level => level.StarLevel > 0),
            levels.Sum(level => (long)level.StarLevel)
        );
    }
}

/// <summary>A chapter, with an entry for each stage that has unlocked.</summary>
public class ChallengeTaskChapter
{
    public int chapterId;
    public List<ChallengeTaskLevel> ChallengeTaskLevelList = [];
}

/// <summary>A stage's place in its chapter, from 1, and its best stars.</summary>
public class ChallengeTaskLevel
{
    public int LevelIndex;
    public int StarLevel;
}

/// <summary>The stars of a win, on the level at a place in a chapter.</summary>
public record ChallengeWin(int ChapterId, int LevelIndex, int Stars);

/// <summary>The levels won and the stars earned over all chapters.</summary>
public record ChallengeFinishInfo(int LevelCount, long StarCount);
