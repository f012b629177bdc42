/*
 * Takes its level number from the host activity, and reports a result with the current level id
 * and the lives left. Without a host the shown number is 1 and the lives are sent as null.
 */
namespace Veltrane.Game.Battle;

/// <summary>The advanced challenge: chapters of hard levels with a few lives each.</summary>
public class AdvancedChallengeGameMode : GameModeBase
{
    public override EGameMode GetGameModeType() => EGameMode.AdvancedChallenge;

    public override StartLevelInfo GetStartLevelInfo() =>
        new(StrUtil.GetText("START_LEVEL_TITLE"), Host?.StageNumber ?? 1, isChalleng: false);

    /// <summary>
    /// Puts the number in the title, which the inherited version would leave out.
    /// </summary>
    public override string GetShowStrStageId() => StrUtil.GetText("STAGE_TITLT", GetStartLevelInfo().lvevl);

    public override void ReportResult(EChallengeResultType result) =>
        TGATrackManager.TGATrackEvent(
            ETGAEvent.challenge_end,
            new()
            {
                ["challenge_end_level"] = LevelId,
                ["challenge_result"] = (int)result,
                ["chance_num"] = Host?.LivesLeft,
            }
        );
}
