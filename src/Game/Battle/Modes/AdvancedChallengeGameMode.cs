namespace Veltrane.Game.Battle;

/// <summary>The advanced challenge: chapters of hard levels with a few lives each.</summary>
public class AdvancedChallengeGameMode : GameModeBase
{
    // Pending: advanced challenge (the row of the open chapter, among the ids of the activity's specialParam)
    private static FChapterInfoData? Chapter => null;

    protected override string OwnBackground => Chapter?.levelBgFileName ?? "";

    public override EGameMode GetGameModeType() => EGameMode.AdvancedChallenge;

    public override StartLevelInfo GetStartLevelInfo() =>
        new(
            StrUtil.GetText("START_LEVEL_TITLE"),
            AdvancedChallengeEntity.Current.OpenLevelIndex + 1,
            isChalleng: false
        );

    public override void ReportResult(EChallengeResultType result)
    {
        var progress = AdvancedChallengeEntity.Current;
        var livesUsed = progress.ChallengeInfo.GetValueOrDefault(progress.OpenChapterIndex)?.UseHP ?? 0;
        TGATrackManager.TGATrackEvent(
            ETGAEvent.challenge_end,
            new()
            {
                ["challenge_end_level"] = LevelId,
                ["challenge_result"] = (int)result,
                ["chance_num"] = Chapter?.charterHP - livesUsed,
            }
        );
    }
}
