/*
 * Ties the advanced challenge to the shared activity flow and leaves its progress to
 * AdvancedChallengeMangr. Init builds that object from the configured chapter ids, so members that
 * read Progress work only after it. A finished level arrives in OnOwnResult, which records it and
 * decides whether a retry is offered; ClaimReached then hands out a cleared chapter's chest.
 */
using Veltrane.Game.Battle;

namespace Veltrane.Game.Activities.AdvancedChallenge;

/// <summary>The <c>specialParam</c> of the advanced challenge.</summary>
public sealed class ChallengeChapterData
{
    public List<int> ChapterIds = [];
}

/// <summary>The advanced challenge: a climb over islands in the sky, from which too many losses throw the player back.</summary>
[Activity(EGameActivitType.AdvancedChallenge)]
public sealed class AdvancedChallengeSystem : AdventureSystem<AdvancedChallengeActivityData, ChallengeChapterData>
{
    /// <summary>The level is won, or the chapter has started over.</summary>
    private bool isPlayedOut;

    public AdvancedChallengeMangr Progress { get; private set; } = null!;

    public override ActivityTheme Theme { get; } =
        new("ADVANCED_NAME", "AdvancedChallenge/entrance", Tone.Purple)
        {
            PitchKey = "ADVANCED_PITCH",
            Music = "bgm_advancedChallenge",
        };

    public override string LevelBackground => Progress.Chapter.levelBgFileName;

    /// <summary>
    /// Counts from 1; a level that is not in the open chapter gives 0, because FindIndex returns
    /// -1.
    /// </summary>
    public override int StageNumber =>
        Progress.Chapter.ChapterLevels.FindIndex(level => level.Value == GameDataCenter.GameStageLevelID) + 1;

    public override int StageStars =>
        Progress.ChallengeInfo.LevelStars.GetValueOrDefault(GameDataCenter.GameStageLevelID);

    public override int? LivesLeft => Progress.LivesLeft;

    public override bool AllowsRetry => !isPlayedOut;

    protected override EGameMode Mode => EGameMode.AdvancedChallenge;

    public override void Init(int activityId)
    {
        base.Init(activityId);
        Progress = new(Param.ChapterIds);
    }

    public override void OpenHomeEntrance()
    {
        if (CheckOpen())
            base.OpenHomeEntrance();
        else
            OpenPanelMangr.OpenUIGeneralActivityOverPanel(ActivityId, CloseActivity);
    }

    /// <summary>
    /// Progress relies on this: with no chapters OpenChapterId would index at -1, and Chapter
    /// assumes that its id is found.
    /// </summary>
    protected override bool IsUsable(ChallengeChapterData param) =>
        param.ChapterIds.Count > 0
        && param.ChapterIds.TrueForAll(id =>
            AdvancedChallengChapterInfoC.GetDataByID(id) is { ChapterLevels.Count: > 0, charterHP: > 0 }
        );

    /// <summary>
    /// OpenChest marks the chest as taken and returns null from then on, so a repeated call yields
    /// nothing.
    /// </summary>
    protected override IEnumerable<OwedRewards> ClaimReached() =>
        Progress.IsChapterCleared && Progress.OpenChest() is { } prize ? [prize] : [];

    protected override void StartRun(AdvancedChallengeActivityData record) => Progress.ResetChapter();

    protected override void OnOwnResult(LevelResult result)
    {
        // While the activity is not on show, the short circuit leaves the progress untouched. A
        // loss with lives left is the one recorded result that still allows a retry.
        var isChapterOver = IsOnShow && Progress.SetChapterData(result.Level, result.Stars, result.IsWin);
        isPlayedOut = result.IsWin || isChapterOver;
    }
}
