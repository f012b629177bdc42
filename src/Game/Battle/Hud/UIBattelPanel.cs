namespace Veltrane.Game.Battle;

/// <summary>What the HUD is showing.</summary>
public enum EUIBattelState
{
    Enter = 1,
    Idel = 2,

    /// <summary>The deal pile is empty: the player may add cards or give up.</summary>
    AddCard = 3,
    Exit = 4,
    JokerClick = 5,
}

/// <summary>
/// The HUD of a level. It is loaded once and set up again by <see cref="Init"/> for every level. Besides showing the
/// level it decides its stars, pays its combo rewards and hands its end to the level flow.
/// </summary>
public sealed partial class UIBattelPanel : Singleton<UIBattelPanel>
{
    private const float AddCardDelay = 0.5f;

    private EUIBattelState _curState;
    private bool isFirstShowAddCard;

    private static StageInfoData Stage => GameDataCenter.StageInfoData!;

    private (EGameEvet Event, GameEventHandler Handler)[] Handlers =>
        field ??= [
            (EGameEvet.BattleUI_AddCard_show, (_, _) => OnDealPileEmpty()),
            (EGameEvet.BatlteUI_AddCard_hide, (_, _) => ChangeState(EUIBattelState.Idel)),
            (EGameEvet.GameWinSettlement, GameWinAction),
            (EGameEvet.GameFailedSettleMent, GameLoseAction),
            (EGameEvet.BattleUI_Undo_show, (_, _) => OfferUndo(true)),
            (EGameEvet.BattleUI_Undo_hide, (_, _) => OfferUndo(false)),
            (EGameEvet.GameWin, (_, _) => OnGameWin()),
            (EGameEvet.GameFailed, (_, _) => OnGameFailed()),
            (EGameEvet.ExitGameLevel, (_, _) => OnExitGameLevel()),
            (EGameEvet.GameRetry, (_, _) => ChangeState(EUIBattelState.Enter)),
            (EGameEvet.GameUIReady, (_, _) => OnGameUIReady()),
            (EGameEvet.StageGameEnd, (_, _) => ChangeState(EUIBattelState.Exit)),
            (EGameEvet.BattleUI_combo, WithNumber(OnGameCombo)),
            (EGameEvet.BattleUI_comboUndo, WithNumber(OnGameComboUndo)),
            (EGameEvet.BattleUIComboRewardUndo, WithNumber(OnBattleUI_comboSetUI)),
            (EGameEvet.BattleUI_comboBreak, (_, _) => OnGameComboFailed()),
            (EGameEvet.SynStarScore, WithNumber(OnSetStarSlider)),
            (
                EGameEvet.CardToCoin,
                WithNumber(coins => LevelWallet.Change(commonRewardType.coin, coins, Item_position.Stage_End))
            ),
            (EGameEvet.GoBackCardCountReflash, (_, _) => updateBackStepUI()),
            (EGameEvet.AddCardEvent, AddCardEvent),
            (EGameEvet.JakerCardEvent, JakerCardEvent),
            (EGameEvet.Battle_missMerge, (_, _) => OpenUndoGuide()),
            (EGameEvet.Battleing, (_, _) => OnBattleing()),
            (EGameEvet.CardRunFinish, (_, _) => FollowOutlook()),
            (EGameEvet.BattlingUseSkillBuff, (_, _) => FollowOutlook()),
            (EGameEvet.DisplayCloud, DisplayCloud),
            (EGameEvet.ChallengeTaskUiState, WithState(ChallengeTaskUiState)),
            (EGameEvet.ChallengeActivityTaskUiState, WithState(ChallengeActivityTaskUiState)),
            (EGameEvet.ChallengeActivityTaskUiState1, WithState(ChallengeActivityTaskUiState1)),
            (EGameEvet.InitCardElementCollectUI, (_, _) => InitCardElementCollectUI()),
            (EGameEvet.InitRollDiceCollectUI, (_, _) => InitRollDiceCollectUI()),
            (EGameEvet.GuideRemoveObstacles, (_, _) => StartRoutine(RemoveObstaclesGuide())),
        ];

    public void ChangeState(EUIBattelState state)
    {
        _curState = state;
        switch (state)
        {
            case EUIBattelState.Enter or EUIBattelState.Exit:
                HideEmptyPileButtons();
                OfferUndo(false);
                if (state == EUIBattelState.Exit)
                    PropCounters.Release();
                break;
            case EUIBattelState.Idel:
                HideEmptyPileButtons();
                break;
            case EUIBattelState.AddCard:
                m_pkUIBtnExit.Active = true;
                // The pause keeps a last hasty tap on the pile from buying cards.
                Tween.Delay(AddCardDelay, OfferMoreCards).For(this);
                break;
            case EUIBattelState.JokerClick:
                break;
            default:
                throw new ArgumentOutOfRangeException(nameof(state), state, null);
        }
    }

    /// <summary>Called at the end of every battle, won or failed. A win adds its bonus to the star score.</summary>
    public void BattleOver()
    {
        CloseInstallTurntableTweener();
        if (!GameDataCenter.IsSuccess)
            return;
        var score = BattleStarScore.AddScoreFactorial((int)(ConstConfig.mData.starStagesuccess * maxBranch));
        DebugEx.Log($"win 添加积分 {score}");
        BattleStarScore.WinAddScore(score);
    }

    /// <summary>The development buttons: 1 wins the level, anything else loses it.</summary>
    public void EndGame(int n)
    {
        if (n == 1)
            GameMain.Instance.ChangeFsmCondition(EGameFsmCondition.GameWin);
        else if (GameMain.CurGameFsmState == EGameFsmState.Operation)
            BattleCenter.GameFailed(EEnd_type.settingExit);
    }

    /// <summary>Showers the screen while the leftover cards turn into coins.</summary>
    public void ShowWinEffect(float seconds) => (WinEff.Duration, WinEff.Node.Active) = (seconds, true);

    public void SetStageSimuText(string content) => stageSimuText.Text = content;

    public void GameWinAction(object? sender, EventArgs? args)
    {
        PlayerStageManager.StageGameEnd(
            GameDataCenter.ResultInfo!.IsWin
                ? PlayerStageManager.stageState.win
                : PlayerStageManager.stageState.loseTask
        );
        ForgetClouds();
    }

    public void GameLoseAction(object? sender, EventArgs? args)
    {
        PlayerStageManager.StageGameEnd(PlayerStageManager.stageState.lose);
        ForgetClouds();
    }

    protected override void OnEnable() => this.Listen(Handlers);

    protected override void OnDisable()
    {
        battleSkillPanel.RemoveEvent();
        CloseInstallTurntableTweener();
    }

    private static GameEventHandler WithNumber(Action<int> handle) => (_, args) => handle(((EventInt)args!).Value);

    private static GameEventHandler WithState(Action<bool> handle) => (_, args) => handle(((EventBool)args!).State);

    private void HideEmptyPileButtons() => m_pkUIBtnExit.Active = m_BtSkillAddCard.Node.Active = adBtn.Active = false;

    private void OfferMoreCards()
    {
        if (_curState != EUIBattelState.AddCard)
            return;
        m_BtSkillAddCard.Node.Active = true;
        SetAdBtnShow();
    }

    // The opening draw may have taken the pile's only card.
    private void OnGameUIReady() =>
        ChangeState(BattleCenter.GetDealCardCount == 0 ? EUIBattelState.AddCard : EUIBattelState.Idel);

    private void OnDealPileEmpty()
    {
        if (!isFirstShowAddCard)
        {
            isFirstShowAddCard = true;
            TGATrackManager.TGATrackEvent(ETGAEvent.licensing_end, new() { ["operating_number"] = HudBoard.CardsLeft });
        }
        ChangeState(EUIBattelState.AddCard);
    }

    private void OnGameWin()
    {
        ShowFullComboAnim(0);
        OfferUndo(false);
        // The pile may have been empty. No more cards are needed, and nothing is left to give up.
        ChangeState(EUIBattelState.Idel);
    }

    private void OnGameFailed()
    {
        GameDotting.SetAfDotting(EAfDottingType.end_game_button_show);
        ShowFullComboAnim(0);
    }

    private void OnExitGameLevel()
    {
        BattleCenter.GameFailed(EEnd_type.settingExit);
        EventListenerManager.Trigger(EGameEvet.ExitGameFail);
        ChangeState(EUIBattelState.Exit);
    }
}

/// <summary>Takes the waiting spinner away as the HUD comes in.</summary>
public sealed class UIBattelPanelEnter : StateBehaviour
{
    public override void OnEnter(Animator animator, State state) => pkUIWaittingPanel.CloseWaittingPanel();
}
