namespace Veltrane.Game.Battle.Modes;

/// <summary>The chapters of the task challenge.</summary>
public sealed class ChallengeTaskGameMode : ChallengeGameMode<ChallengeTaskGameMode>
{
    // Pending: task challenge (the chapter that the player entered)
    private static int EnteredChapter => 1;

    // Pending: task challenge (the level index that the player entered)
    protected override int ShownLevel => 1;

    // Pending: task challenge (sceneBk of the entered chapter's row)
    protected override string OwnBackground => "";

    protected override EGameEvet ProgressEvent => EGameEvet.ChallengeTaskProcess;

    public override EGameMode GetGameModeType() => EGameMode.ChallengeTask;

    public override int GetStageStarCount() =>
        ChallengeTaskChapterEntity
            .Current.ChapterDic.GetValueOrDefault(EnteredChapter)
            ?.ChallengeTaskLevelList.Find(level => level.LevelIndex == ShownLevel)
            ?.StarLevel
        ?? 0;

    public override void ReportResult(EChallengeResultType result) =>
        TGATrackManager.TGATrackEvent(
            ETGAEvent.challenge_stage_end,
            new()
            {
                ["challenge_end_chapter_id"] = EnteredChapter,
                ["challenge_end_level_id"] = ShownLevel,
                ["challenge_end_result"] = (int)result,
                ["challenge_end_star"] = UIBattelPanel.StarCount,
            }
        );

    protected override void RegisterEvent()
    {
        base.RegisterEvent();
        On(EGameEvet.GameFsmBattling, _ => ShowWidget(EGameEvet.ChallengeTaskUiState, true));
        On(EGameEvet.GameFsmBattleResourceClear, _ => ShowWidget(EGameEvet.ChallengeTaskUiState, false));
    }
}
