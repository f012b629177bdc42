namespace Veltrane.Game.Data;

/// <summary>The unlocked chapters of the task challenge.</summary>
public class ChallengeTaskChapterEntity() : BaseEntity<ChallengeTaskChapterEntity>(GameInterface.ChallengeTask)
{
    public Dictionary<int, ChallengeTaskChapter> ChapterDic
    {
        get;
        set => field = value ?? [];
    } = [];

    public ChallengeFinishInfo GetFinishInfo()
    {
        var levels = ChapterDic.Values.SelectMany(chapter => chapter.ChallengeTaskLevelList).ToList();
        return new ChallengeFinishInfo(
            levels.Count(level => level.StarLevel > 0),
            levels.Sum(level => level.StarLevel)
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

/// <summary>The levels won and the stars earned over all chapters.</summary>
public record ChallengeFinishInfo(int LevelCount, int StarCount);
