using Veltrane.Game.Map;
using static Veltrane.Game.Battle.UIForceOpenQueueManager;

namespace Veltrane.Game.Battle;

/// <summary>
/// The screen at the end of every level. It lands the stars and counts the coins, all of which are credited already, and
/// then offers the ways out.
/// </summary>
public sealed partial class pkUIBattleResultPanel : UiWindow
{
    private ForceType resultType;

    /// <summary>The stars of this play.</summary>
    private int starNUm;

    /// <summary>How many of those the level had already.</summary>
    private int lastStar;

    private bool isClose;

    /// <summary>Everything has been counted, and the screen only waits for a button.</summary>
    public bool IsSettled { get; private set; }

    public bool IsWin => resultType == ForceType.winEffect;

    private static int Level => GameDataCenter.GameStageLevelID;

    public override bool IsAutoOpenPanel() => false;

    /// <param name="param">The <see cref="ForceType"/> of the result.</param>
    public override void OpenWindow(object?[] param)
    {
        (resultType, isClose, IsSettled) = ((ForceType)param[0]!, false, false);
        (starNUm, lastStar) = (Coins.stars, Math.Min(Coins.stars, Coins.starsBefore));
        DebugEx.Log($"starNUm=={starNUm}");
        balance.SetCoinActionState(credited: Coins.addCoin);

        var canRetry = GameDataCenter.ActiveMode.Host?.AllowsRetry ?? true;
        (HomeBtn.Active, retryAfterLoss.Active) = (canRetry && IsWin, canRetry && !IsWin);
        OfferVideo();
        BattleActivities.ShowWinTip(winTipPlace, isResult: true);
        ShowTaskTipNode();

        InitText();
        HideTokens();
        Present();
    }

    public void BtnClickNext()
    {
        if (!TryLeave())
            return;

        DebugEx.Log("BattleResult >> OnBtnClickNext");
        MapLevelController.Instance.GameToMain(IsWin);
    }

    /// <summary>Retry.</summary>
    public void BtnClickToHome()
    {
        if (!TryLeave())
            return;

        GameDotting.SetAfDotting(EAfDottingType.level_end_fail_retry);
        CloseUIWindow(isAnimator: false, GameDataCenter.ActiveMode.OpenRetryUi);
    }

    protected override void OnDisable()
    {
        isClose = true;
        presentation?.Kill();
        counting?.Kill();
        multiplying?.Kill();
        CancelCalls();
        ShengliSound.Stop();
    }

    /// <summary>What every way out does first; false when the player is already on their way.</summary>
    private bool TryLeave()
    {
        if (isClose)
            return false;

        isClose = true;
        showInter();
        return true;
    }

    private void InitText()
    {
        winParts.ForEach(part => part.Active = IsWin);
        failParts.ForEach(part => part.Active = !IsWin);
        UseHp.Active = !IsWin && GameDataCenter.GameMode == EGameMode.AdvancedChallenge;
        title.Text = IsWin ? GameDataCenter.ActiveMode.GetShowStrStageId() : StrUtil.GetText("STAGE_QUIT_LEVEL_OHNO");
        totalCaption.SetKey(IsWin ? "STAGE_QUIT_LEVEL_YOUWON" : "RESULT_KEPT");
        nextButton.Active = completionRow.Active = IsWin;
        homeAfterLoss.Active = lossNote.Active = !IsWin;
        streaksNum.Text = completionNum.Text = challengeRewardNum.Text = youWonNum.Text = "0";
        challengeReward.Active = IsWin && Coins.challengeResultType == EChallengeResultType.Win;
        InstallTip.Active = ResultTalent.Active = VipTip.Active = bonusTip.Active = false;

        var isTaskLost = !IsWin && GameDataCenter.GameMode == EGameMode.ChallengeTask;
        var activityTask =
            !IsWin && GameDataCenter.GameMode == EGameMode.ChallengeNormal ? ChallengeNormalGameMode.TaskData : null;
        var isCleared = resultType == ForceType.GameWinAndChallengeFailed;
        normalResultInfo.Active = !isTaskLost && activityTask == null;
        challengeResult.Node.Active = _uiActivityChallengeBattleResultPanel.Node.Active = false;
        if (isTaskLost)
            challengeResult.Init(isCleared);
        if (activityTask != null)
            _uiActivityChallengeBattleResultPanel.Init(isCleared, activityTask);
    }
}
