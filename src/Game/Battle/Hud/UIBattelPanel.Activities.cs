/*
 * Adds the challenge modes' task widgets, the report of a challenge's start and a timed button for
 * the reward wheel. The three widget methods share one pattern: remove the live widget, clear the
 * field, then load a new one if a task applies. The wheel's offer runs from ScheduleTurntable
 * through a delay to OfferTurntable and a countdown. Pressing the button and running out of time
 * both end in EndTurntableOffer, which uses the offer up, while CloseInstallTurntableTweener only
 * stops and hides it.
 */
using Veltrane.Game.Activities.Offers;
using Veltrane.Game.Map;

namespace Veltrane.Game.Battle;

// What challenges and activities add to the HUD, and the timed offer of the reward wheel.
public sealed partial class UIBattelPanel
{
    private const string InstallCampaign = "install";
    /// <summary>
    /// The countdown is kept in whole tenths of a second, so 100 stands for 10.0 seconds.
    /// </summary>
    private const int TurntableTenths = 100;
    private const int MostTurntableViews = 3;
    private const int WinsBeforeTurntable = 2;

    private UiChallengeTask? _uiChallengeTask;
    private ChallengeActivityTip? _ChallengeActivityTip;
    private UIActivityChallengeTask? _uiChallengeActivityTask;
    private Tween? InstallTurntableTweener;
    private Routine? turntableCountdown;

    public Node ChallengeActivityRoot => _challengeActivityRoot;

    /// <summary>Where a rescued creature is counted.</summary>
    public Node SlotOf(ScenePropsType creature) =>
        _uiChallengeActivityTask?.SlotOf(creature)?.Node ?? ChallengeActivityRoot;

    public void CloseInstallTurntableTweener()
    {
        // Covers both stages, the delay before the button and the countdown after it. Either may
        // be null when no offer has come that far.
        InstallTurntableTweener?.Kill();
        turntableCountdown?.Stop();
        InstallTurntableBtn.Active = false;
    }

    public void OpenTurntable()
    {
        // Ended before the advert starts, so the countdown cannot run on behind it. The offer is
        // spent even if the reward callback never comes.
        EndTurntableOffer();
        LevelWallet.ShowAdvert(
            GameAdType.InstallTurntable,
            () => OpenPanelMangr.OpenUIWindow("UIInstallTurntablePanel", 1, true)
        );
    }

    /// <summary>Whether a cleared field counts as a win: in a challenge its task must be done too.</summary>
    public static bool IsChallengeTaskMet() =>
        GameDataCenter.GameMode switch
        {
            EGameMode.ChallengeTask => ChallengeTaskGameMode.TaskFinishState,
            EGameMode.ChallengeNormal => ChallengeNormalGameMode.TaskData?.id switch
            {
                null or ChallengeNormalGameMode.ClearTask => true,
                ChallengeNormalGameMode.CollectTask => ChallengeNormalGameMode.TaskCollectState,
                _ => ChallengeNormalGameMode.TaskFinishState,
            },
            _ => true,
        };

    private static void ReportChallengeStart(int level, string boosters)
    {
        if (GameDataCenter.GameMode == EGameMode.ChallengeTask)
        {
            TGATrackManager.TGATrackEvent(
                ETGAEvent.challenge_stage_start,
                new()
                {
                    ["challenge_start_chapter_id"] = TaskChallengeChapterSystem.Instance.EnterChapterId,
                    ["challenge_start_level_id"] = TaskChallengeChapterSystem.Instance.EnterLevelIndex,
                }
            );
            return;
        }

        // Beyond the task challenge just two modes send a report; any other leaves through the
        // return below.
        var host = GameDataCenter.ActiveMode.Host;
        var report = new Dictionary<string, object?>
        {
            ["challenge_start_level"] = level,
            ["challenge_start_prop"] = boosters,
        };
        if (GameDataCenter.GameMode == EGameMode.ChallengeNormal)
        {
            // Replaces the level set above with the host's stage number, or null when the mode has
            // no host.
            report["challenge_start_level"] = host?.StageNumber;
            report["challenge_task_type"] = Stage.challengeTaskId switch
            {
                ChallengeNormalGameMode.CollectTask => "3",
                ChallengeNormalGameMode.ClearTask => "1",
                _ => "2",
            };
        }
        else if (GameDataCenter.GameMode == EGameMode.AdvancedChallenge)
            report["chance_num"] = host?.LivesLeft;
        else
            return;
        TGATrackManager.TGATrackEvent(ETGAEvent.challenge_start, report);
    }

    private void ChallengeTaskUiState(bool show)
    {
        // The widget may already have gone, so only a live one is removed, but the field is
        // cleared either way.
        if (_uiChallengeTask is { IsLive: true })
            _uiChallengeTask.Remove();
        _uiChallengeTask = null;
        if (!show || ChallengeTaskGameMode.TaskData is not { } task)
            return;

        // The field is set in the callback, ahead of Init, and stays null until the strip has
        // loaded.
        LoadWidget<UiChallengeTask>(
            UiChallengeTask.TemplateName,
            _challengeRoot,
            strip => (_uiChallengeTask = strip).Init(task)
        );
    }

    private void ChallengeActivityTaskUiState(bool show)
    {
        if (_ChallengeActivityTip is { IsLive: true })
            _ChallengeActivityTip.Remove();
        _ChallengeActivityTip = null;
        var isMapStage = GameDataCenter.GameMode == EGameMode.ChallengeNormal;
        // Outside ChallengeNormal the task is taken from the task challenge, and without a task no
        // tip is loaded.
        if (show && (isMapStage ? ChallengeNormalGameMode.TaskData : ChallengeTaskGameMode.TaskData) is { } task)
            LoadWidget<ChallengeActivityTip>(
                ChallengeActivityTip.TemplateName,
                _challengeActivityTips,
                tip => (_ChallengeActivityTip = tip).InitShow(task, _challengeActivityRoot)
            );
    }

    private void ChallengeActivityTaskUiState1(bool show)
    {
        if (_uiChallengeActivityTask is { IsLive: true })
            _uiChallengeActivityTask.Remove();
        // Until a new widget has loaded, SlotOf finds null here and falls back to the root node.
        _uiChallengeActivityTask = null;
        // The strip of the task challenge comes by itself, as the level begins.
        if (
            show
            && GameDataCenter.GameMode == EGameMode.ChallengeNormal
            && ChallengeNormalGameMode.TaskData is { } task
        )
            LoadWidget<UIActivityChallengeTask>(
                nameof(UIActivityChallengeTask),
                _challengeActivityRoot,
                widget => (_uiChallengeActivityTask = widget).Init(task)
            );
    }

    /// <summary>
    /// The template must carry a T, since the callback requires that component from the new node.
    /// </summary>
    private void LoadWidget<T>(string template, Node anchor, Action<T> loaded)
        where T : Component =>
        UIManager.Instance.AddUI(template, anchor, Node, UiType.Cell, (widget, _) => loaded(widget.Require<T>()));

    private void ScheduleTurntable()
    {
        // An earlier delay or countdown is stopped first, so repeated calls do not leave two
        // offers running.
        CloseInstallTurntableTweener();
        // All four conditions must hold. The stage count has to exceed 2, so 3 is the first value
        // that starts the delay.
        if (
            GameActivityController.CheckCampaign(InstallCampaign)
            && AdDataEntity.Current.GetEveryDayViewNum(GameAdType.InstallTurntable) <= MostTurntableViews
            && AdsManager.IsNeedShow(GameAdType.InstallTurntable)
            && PlayerDataEntity.Current.InstallTurntableStageLevel > WinsBeforeTurntable
        )
            InstallTurntableTweener = Tween.Delay(ConstConfig.mData.installTurntableBtnShowTime, OfferTurntable);
    }

    private void OfferTurntable()
    {
        // The label is set before the button appears, so it opens at 10.0 and not at the time left
        // from an earlier offer.
        UpdateADTime(TurntableTenths);
        InstallTurntableBtn.Active = true;
        // If a guide opens, the countdown starts from its callback, so reading it costs no time;
        // otherwise it starts at once.
        if (!OpenGuide(EGuideID.InstallTurntableAd, () => InstallTurntableBtn, StartCountdown))
            StartCountdown();

        void StartCountdown() => turntableCountdown = StartRoutine(CountTurntableDown());
    }

    private IEnumerable<Wait> CountTurntableDown()
    {
        // Begins at 99 because 10.0 is already on the label. A hundred steps of 0.1 seconds lead
        // down to 0.0.
        for (var tenths = TurntableTenths - 1; tenths >= 0; tenths--)
        {
            // Time stands still while the table is covered. The check comes once a step, so a
            // tenth that has already begun still counts.
            yield return Wait.Until(() => !BattleCenter.IsTableCovered);
            yield return Wait.Seconds(0.1f);
            UpdateADTime(tenths);
        }
        EndTurntableOffer();
    }

    /// <summary>
    /// For example, 37 is shown as 3.7 and 5 as 0.5.
    /// </summary>
    private void UpdateADTime(int tenths) => InstallTurntableAdTime.Text = $"{tenths / 10}.{tenths % 10}";

    private void EndTurntableOffer()
    {
        CloseInstallTurntableTweener();
        // Back at 0, the count must pass 2 again before ScheduleTurntable makes another offer.
        PlayerDataEntity.Current.InstallTurntableStageLevel = 0;
    }
}
