using Veltrane.Game.Activities.Offers;
using Veltrane.Game.Map;

namespace Veltrane.Game.Battle;

// What challenges and activities add to the HUD, and the timed offer of the reward wheel.
public sealed partial class UIBattelPanel
{
    private const string InstallCampaign = "install";
    private const int TurntableTenths = 100;
    private const int MostTurntableViews = 3;
    private const int WinsBeforeTurntable = 2;

    private UiChallengeTask? _uiChallengeTask;
    private Tween? InstallTurntableTweener;
    private Routine? turntableCountdown;

    public Node ChallengeActivityRoot => _challengeActivityRoot;

    public void CloseInstallTurntableTweener()
    {
        InstallTurntableTweener?.Kill();
        turntableCountdown?.Stop();
        InstallTurntableBtn.Active = false;
    }

    public void OpenTurntable()
    {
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

        // Pending: challenge activity (its map's own stage id for ChallengeNormal)
        var report = new Dictionary<string, object?>
        {
            ["challenge_start_level"] = level,
            ["challenge_start_prop"] = boosters,
        };
        if (GameDataCenter.GameMode == EGameMode.ChallengeNormal)
        {
            report["challenge_task_type"] = Stage.challengeTaskId switch
            {
                ChallengeNormalGameMode.CollectTask => "3",
                ChallengeNormalGameMode.ClearTask => "1",
                _ => "2",
            };
        }
        else if (GameDataCenter.GameMode == EGameMode.AdvancedChallenge)
            report["chance_num"] = AdvancedChallengeMangr.LivesLeft;
        else
            return;
        TGATrackManager.TGATrackEvent(ETGAEvent.challenge_start, report);
    }

    private void ChallengeTaskUiState(bool show)
    {
        if (_uiChallengeTask is { IsLive: true })
            _uiChallengeTask.Remove();
        _uiChallengeTask = null;
        if (!show || ChallengeTaskGameMode.TaskData is not { } task)
            return;

        UIManager.Instance.AddUI(
            UiChallengeTask.TemplateName,
            _challengeRoot,
            Node,
            UiType.Cell,
            (strip, _) => (_uiChallengeTask = strip.Require<UiChallengeTask>()).Init(task)
        );
    }

    // Pending: challenge activity (loads "challengeTip" under _challengeActivityTips, or removes it if it is there)
    private void ChallengeActivityTaskUiState(bool show) { }

    // Pending: challenge activity (loads "UIActivityChallengeTask" under _challengeActivityRoot, or removes it if it is there)
    private void ChallengeActivityTaskUiState1(bool show) { }

    private void ScheduleTurntable()
    {
        CloseInstallTurntableTweener();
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
        UpdateADTime(TurntableTenths);
        InstallTurntableBtn.Active = true;
        if (!OpenGuide(EGuideID.InstallTurntableAd, () => InstallTurntableBtn, StartCountdown))
            StartCountdown();

        void StartCountdown() => turntableCountdown = StartRoutine(CountTurntableDown());
    }

    private IEnumerable<Wait> CountTurntableDown()
    {
        for (var tenths = TurntableTenths - 1; tenths >= 0; tenths--)
        {
            yield return Wait.Seconds(0.1f);
            UpdateADTime(tenths);
        }
        EndTurntableOffer();
    }

    private void UpdateADTime(int tenths) => InstallTurntableAdTime.Text = $"{tenths / 10}.{tenths % 10}";

    private void EndTurntableOffer()
    {
        CloseInstallTurntableTweener();
        PlayerDataEntity.Current.InstallTurntableStageLevel = 0;
    }
}
