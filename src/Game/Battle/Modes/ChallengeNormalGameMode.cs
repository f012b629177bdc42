/*
 * Runs a challenge-map level whose task is either a card sequence, counted by the base class, or
 * one of two special tasks, recognised by the id of TaskData. DeDuctEnterSource must run at each
 * start, since it loads the task and resets the collecting flags. These flags are static and are
 * set during play; they in turn decide whether undo is forbidden.
 */
namespace Veltrane.Game.Battle;

/// <summary>The levels of the challenge map. Besides sequences, their task may be to collect things or to clear the field.</summary>
public class ChallengeNormalGameMode : ChallengeGameMode<ChallengeNormalGameMode>
{
    public const int CollectTask = 25;
    public const int ClearTask = 26;

    public const int StagesInAChapter = 20;

    public static bool TaskCollectState { get; set; }

    /// <summary>A collected thing of the first, second or third kind is still flying to the task's widget.</summary>
    public static bool TaskCollectStateFly1 { get; set; }
    public static bool TaskCollectStateFly2 { get; set; }
    public static bool TaskCollectStateFly3 { get; set; }

    public static bool TaskCollectStateFly => TaskCollectStateFly1 || TaskCollectStateFly2 || TaskCollectStateFly3;

    /// <summary>The level being played is won by collecting, whatever cards are left.</summary>
    public static bool IsCollectLevel =>
        GameDataCenter.GameMode == EGameMode.ChallengeNormal && TaskData?.id == CollectTask;

    /// <summary>
    /// The flags are static and may still be set in another mode, so the mode is checked too.
    /// </summary>
    public static bool ForbidsUndo =>
        GameDataCenter.GameMode == EGameMode.ChallengeNormal && (TaskCollectState || TaskCollectStateFly);

    /// <summary>
    /// Subtracting 1 first keeps the last stage in its chapter: 20 gives 20, 21 gives 1 and 40
    /// gives 20.
    /// </summary>
    protected override int ShownLevel => (MapStageId - 1) % StagesInAChapter + 1;

    protected override EGameEvet ProgressEvent => EGameEvet.ChallengeeActivityTaskProcess;

    /// <summary>
    /// False without a task too, and then the base class counts no moves and treats the task as in
    /// reach.
    /// </summary>
    protected override bool HasSequenceTask => TaskData is { id: not (CollectTask or ClearTask) };

    public override EGameMode GetGameModeType() => EGameMode.ChallengeNormal;

    public override void DeDuctEnterSource()
    {
        // Flags left over from the last level would forbid undo in this one.
        TaskCollectState = TaskCollectStateFly1 = TaskCollectStateFly2 = TaskCollectStateFly3 = false;
        base.DeDuctEnterSource();
    }

    public override void ReportResult(EChallengeResultType result) =>
        TGATrackManager.TGATrackEvent(
            ETGAEvent.challenge_end,
            new() { ["challenge_end_level"] = MapStageId, ["challenge_result"] = (int)result }
        );

    protected override void RegisterEvent()
    {
        base.RegisterEvent();
        On(EGameEvet.GameFsmBattleResourceClear, HideWidgets);
        On(EGameEvet.ChallengeActivityCollect, PassCollectOn);
        // Any other argument, or a missing task, sets the flag back to false.
        On(
            EGameEvet.ChallengeActivityCollectIsComplete,
            args => TaskCollectState = TaskData != null && args is EventBool { State: true }
        );
    }

    private static void HideWidgets(EventArgs? args)
    {
        if (TaskData == null)
            return;
        ShowWidget(EGameEvet.ChallengeActivityTaskUiState, false);
        ShowWidget(EGameEvet.ChallengeActivityTaskUiState1, false);
    }

    private static void PassCollectOn(EventArgs? args)
    {
        if (IsCollectLevel)
            EventListenerManager.Trigger(EGameEvet.ChallengeActivityCollectUIUpdate, null, args);
    }
}
