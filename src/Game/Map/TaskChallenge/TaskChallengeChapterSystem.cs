using Veltrane.Game.Battle;

namespace Veltrane.Game.Map;

/// <summary>How far a level, a stage or a chapter of the task challenge has come.</summary>
public enum ChallengeProgress
{
    Locked = 0,
    Open = 1,
    Complete = 2,
}

/// <summary>
/// The rules of the task challenge, whose chapters have five stages of 5, 4, 3, 2 and 1 levels. It also remembers the
/// level being played, until the challenge's map records the result.
/// </summary>
public sealed class TaskChallengeChapterSystem : DravikSingletion<TaskChallengeChapterSystem>
{
    public const int LevelCount = 15;
    public const int LastStage = 5;

    /// <summary>0 while no level has been entered.</summary>
    public int EnterChapterId { get; private set; }

    public int EnterLevelId { get; private set; }

    /// <summary>The place of the level in its chapter, from 1.</summary>
    public int EnterLevelIndex { get; private set; }

    /// <summary>The best stars won since the level was entered.</summary>
    public int EnterLevelStarCount { get; private set; }

    /// <summary>Chapters unlock in the order of their ids, so this is also the id of the latest.</summary>
    public int UnlockedChapters => Saved.ChapterDic.Count;

    private static ChallengeTaskChapterEntity Saved => ChallengeTaskChapterEntity.Current;

    /// <summary>The stage of the highest unlocked level; 0 in a locked chapter.</summary>
    public int GetStageIdInChapter(int chapterId) =>
        Levels(chapterId) is [_, ..] levels && ChallengeTaskChapterC.GetDataByID(chapterId) is { } row
            ? row.GetStageIdByLevelId(
                row.Stages[Math.Clamp(levels.Max(level => level.LevelIndex), 1, LevelCount) - 1].Value
            )
            : 0;

    public ChallengeProgress GetStageState(int chapterId, int stageId) =>
        !Saved.ChapterDic.ContainsKey(chapterId) || ChallengeTaskChapterC.GetDataByID(chapterId) is not { } row
            ? ChallengeProgress.Locked
            : CompleteIf(IndicesOf(row, stageId).All(index => GetStarLevel(chapterId, index) > 0));

    public ChallengeProgress GetLevelState(int chapterId, int levelIndex) =>
        Record(chapterId, levelIndex) is { } level ? CompleteIf(level.StarLevel > 0) : ChallengeProgress.Locked;

    public ChallengeProgress GetChapterState(int chapterId) =>
        Saved.ChapterDic.ContainsKey(chapterId)
            ? CompleteIf(CountWon(chapterId) >= LevelCount)
            : ChallengeProgress.Locked;

    public int GetStarLevel(int chapterId, int levelIndex) => Record(chapterId, levelIndex)?.StarLevel ?? 0;

    public int CountWon(int chapterId) => Levels(chapterId).Count(level => level.StarLevel > 0);

    /// <summary>Unlocks a stage, and with its first stage a chapter.</summary>
    public void AddChapter(int chapterID, int stageId)
    {
        if (Saved.ChapterDic.TryAdd(chapterID, new ChallengeTaskChapter { chapterId = chapterID }))
        {
            TGATrackManager.TGATrackEvent(
                ETGAEvent.challenge_unlock_chapter,
                new() { ["challenge_unlock_chapter_id"] = chapterID }
            );
        }
        if (ChallengeTaskChapterC.GetDataByID(chapterID) is not { } row)
            return;

        foreach (var index in IndicesOf(row, stageId).Where(index => Record(chapterID, index) == null))
            Levels(chapterID).Add(new ChallengeTaskLevel { LevelIndex = index });
        Changed();
    }

    /// <summary>Unlocks what has been earned but is still shut, as after quitting at a reward window. It pays nothing.</summary>
    public void UnlockEarned()
    {
        var chapter = UnlockedChapters;
        var stage = GetStageIdInChapter(chapter);
        if (stage > 0 && GetStageState(chapter, stage) != ChallengeProgress.Complete)
            return;

        if (chapter > 0 && stage < LastStage)
            AddChapter(chapter, stage + 1);
        else if (ChallengeTaskChapterC.Infos.ContainsKey(chapter + 1))
            AddChapter(chapter + 1, 1);
    }

    public void UpdateStarLevel(int chapterID, int levelIndex, int starLevel)
    {
        if (Record(chapterID, levelIndex) is not { } level || level.StarLevel >= starLevel)
            return;

        level.StarLevel = starLevel;
        Changed();
    }

    /// <summary>Opens a level's start panel.</summary>
    public void EnterBattle(int chapterId, int levelIndex)
    {
        Select(chapterId, levelIndex);
        GameDataCenter.ActiveMode.OpenStagePanel(pkUIStartGamePanel.PanelShowType.EnterGame, EPageType.homePanel);
    }

    /// <summary>Makes a level the one that is played next.</summary>
    public void Select(int chapterId, int levelIndex)
    {
        RecordWin()?.Settle();
        (EnterChapterId, EnterLevelIndex, EnterLevelStarCount) = (chapterId, levelIndex, 0);
        EnterLevelId = ChallengeTaskChapterC.Infos[chapterId].Stages[levelIndex - 1].Value;
        GameDataCenter.GameMode = EGameMode.ChallengeTask;
        GameDataCenter.GameStageLevelID = EnterLevelId;
    }

    /// <summary>Saves the stars of a win for the map to record. A retry that goes worse does not lower them.</summary>
    public void NextStage(int starCount)
    {
        EnterLevelStarCount = Math.Max(EnterLevelStarCount, starCount);
        Saved.UnrecordedWin = new(EnterChapterId, EnterLevelIndex, EnterLevelStarCount);
    }

    /// <summary>Records the stars of the last win, unless that has been done.</summary>
    /// <returns>The reward that is owed because this has completed the level's stage; otherwise null.</returns>
    public OwedRewards? RecordWin()
    {
        if (Saved.UnrecordedWin is not var (chapter, index, stars))
            return null;

        Saved.UnrecordedWin = null;
        if (
            index is < 1 or > LevelCount
            || GetLevelState(chapter, index) == ChallengeProgress.Locked
            || ChallengeTaskChapterC.GetDataByID(chapter) is not { } row
        )
            return null;
        var isFirstWin = GetStarLevel(chapter, index) == 0;
        var stage = row.GetStageIdByLevelId(row.Stages[index - 1].Value);
        UpdateStarLevel(chapter, index, stars);
        return isFirstWin && GetStageState(chapter, stage) == ChallengeProgress.Complete
            ? OwedRewards.Owe(GeneralItemData.Merge(ChallengeTaskRewardC.GetDataByID(chapter, stage)?.Reward ?? []))
            : null;
    }

    public void ForgetEnteredLevel() => EnterChapterId = EnterLevelId = EnterLevelIndex = EnterLevelStarCount = 0;

    private static ChallengeProgress CompleteIf(bool isComplete) =>
        isComplete ? ChallengeProgress.Complete : ChallengeProgress.Open;

    private static List<ChallengeTaskLevel> Levels(int chapterId) =>
        Saved.ChapterDic.GetValueOrDefault(chapterId)?.ChallengeTaskLevelList ?? [];

    private static ChallengeTaskLevel? Record(int chapterId, int levelIndex) =>
        Levels(chapterId).Find(level => level.LevelIndex == levelIndex);

    private static IEnumerable<int> IndicesOf(FChallengeTaskChapterData row, int stageId) =>
        row.StageList[stageId - 1].Select(level => row.Stages.IndexOf(level) + 1);

    private static void Changed()
    {
        Saved.SetChange();
        EventListenerManager.Trigger(EGameEvet.TaskChallengeProgressUpdate, null);
    }
}
