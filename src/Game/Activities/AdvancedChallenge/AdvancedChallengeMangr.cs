namespace Veltrane.Game.Activities.AdvancedChallenge;

/// <summary>The progress through the chapters of the advanced challenge, each of which is played on a few lives.</summary>
/// <param name="chapterIds">In the order of play.</param>
public sealed class AdvancedChallengeMangr(IReadOnlyList<int> chapterIds)
{
    public static AdvancedChallengeEntity Entity => AdvancedChallengeEntity.Current;

    /// <summary>A level has been won, and the map has yet to celebrate the next.</summary>
    public bool NewUnLocakLevel { get; set; }

    /// <summary>The last life has been lost, and the map has yet to say so.</summary>
    public bool HasStartedOver { get; set; }

    public int MaxChapterCount => chapterIds.Count;

    public int OpenChapterId => chapterIds[Math.Min(Entity.OpenChapterIndex, MaxChapterCount - 1)];

    public FChapterInfoData Chapter => AdvancedChallengChapterInfoC.GetDataByID(OpenChapterId)!;

    /// <summary>The current attempt at the open chapter.</summary>
    public ChallengeInfoEntity ChallengeInfo =>
        Entity.ChallengeInfo.GetValueOrDefault(OpenChapterId) ?? (Entity.ChallengeInfo[OpenChapterId] = new());

    public int MaxLevelCount => Chapter.ChapterLevels.Count;

    public int LivesLeft => Chapter.charterHP - ChallengeInfo.UseHP;

    public bool IsChapterCleared => Entity.OpenLevelIndex >= MaxLevelCount;

    public bool HasNextChapter => Entity.OpenChapterIndex + 1 < MaxChapterCount;

    /// <summary>Records a result; true when it has cleared the chapter, or has taken its last life and reset it.</summary>
    public bool SetChapterData(int levelId, int star, bool isWin)
    {
        var stars = ChallengeInfo.LevelStars;
        stars[levelId] = Math.Max(star, stars.GetValueOrDefault(levelId));
        Entity.SetChange();
        if (isWin)
        {
            Entity.OpenLevelIndex = stars.Count;
            NewUnLocakLevel = !IsChapterCleared;
            return IsChapterCleared;
        }
        ChallengeInfo.UseHP++;
        if (LivesLeft > 0)
            return false;
        ResetChapter();
        HasStartedOver = true;
        return true;
    }

    /// <summary>Owes the cleared chapter's rewards. Null when that has been done before.</summary>
    public OwedRewards? OpenChest()
    {
        if (ChallengeInfo.IsGetReward)
            return null;
        ChallengeInfo.IsGetReward = true;
        Chapter.ChapterRewards.ForEach(reward =>
            TGATrackManager.ItemChangeDot(reward.Id, reward.Num, Item_position.AdvancedChalleng)
        );
        return OwedRewards.Owe(Chapter.ChapterRewards);
    }

    public void ResetChapter()
    {
        (Entity.OpenLevelIndex, Entity.ChallengeInfo[OpenChapterId], NewUnLocakLevel) = (0, new(), false);
        Entity.SetChange();
    }

    public void OpenNextChapter()
    {
        Entity.ShowChallengeTip = true;
        Entity.OpenChapterIndex++;
        ResetChapter();
    }
}
