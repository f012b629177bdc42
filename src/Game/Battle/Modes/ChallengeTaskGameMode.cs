/*
 * Draws chapter, level and stars from TaskChallengeChapterSystem, while the base class counts the
 * card sequence. The task's widget is shown on the battling event and hidden when the battle's
 * resources are cleared, through listeners that are registered once and do nothing while another
 * mode runs.
 */
using Veltrane.Game.Map;

namespace Veltrane.Game.Battle;

/// <summary>The chapters of the task challenge.</summary>
public class ChallengeTaskGameMode : ChallengeGameMode<ChallengeTaskGameMode>
{
    private static TaskChallengeChapterSystem Challenge => TaskChallengeChapterSystem.Instance;

    private static int EnteredChapter => Challenge.EnterChapterId;

    protected override int ShownLevel => Challenge.EnterLevelIndex;

    /// <summary>
    /// GetBattleBgName prefers a theme's background to this one; an unknown chapter gives an empty
    /// name.
    /// </summary>
    protected override string OwnBackground => ChallengeTaskChapterC.GetDataByID(EnteredChapter)?.sceneBk ?? "";

    protected override EGameEvet ProgressEvent => EGameEvet.ChallengeTaskProcess;

    public override EGameMode GetGameModeType() => EGameMode.ChallengeTask;

    /// <summary>
    /// Takes the higher count: 3 from GetStarLevel and 1 from EnterLevelStarCount give 3.
    /// </summary>
    public override int GetStageStarCount() =>
        Math.Max(Challenge.GetStarLevel(EnteredChapter, ShownLevel), Challenge.EnterLevelStarCount);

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
