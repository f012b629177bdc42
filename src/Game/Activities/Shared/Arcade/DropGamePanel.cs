namespace Veltrane.Game.Activities;

/// <summary>
/// The screen of a <see cref="DropGame"/>: it builds and shows the play field, keeps the score on a leaderboard, and runs
/// the small slot machine. The field goes when the panel does, in whatever way that is.
/// </summary>
public abstract partial class DropGamePanel<TSystem, TGame> : ActivityPanel<TSystem>
    where TSystem : BaseGameActivitySystem
    where TGame : DropGame
{
    private const int Reels = 3;
    private const float SecondsToFinalBoard = 1;

    private DropGameCtrl<TGame>? ctrl;
    private List<int> ResultIdList = [];
    private OwedRewards? prize;

    /// <summary>From a token's fall into the slot until its prize has been shown. Nothing scores meanwhile.</summary>
    public bool isInSlot { get; private set; }

    public TGame? Game => ctrl?.Game;

    protected override bool IsBusy => isInSlot || Game is { IsStopped: false, IsPlayingOut: true };

    protected abstract ERankingType Board { get; }

    /// <summary>How often the leaderboard was opened in this run.</summary>
    protected abstract int ShowRankCount { get; set; }

    protected abstract EGameEvet PauseEvent { get; }

    protected abstract string RulesWindow { get; }

    protected abstract string RankingWindow { get; }

    protected abstract string SlotWindow { get; }

    protected int Score => RankingController.RankData[Board].self_rankinglist.num;

    public void CloseUI() => CloseUIWindow(isAnimator: false);

    public void OnClickTip() => OpenPanelMangr.OpenUIWindow(RulesWindow);

    public abstract void OnClickIap();

    public abstract void OpenAds();

    public void OnClickRank() =>
        Leaderboards.Open(
            Board,
            RankingWindow,
            opening: () =>
            {
                ShowRankCount++;
                ActivityEntity.Current.SetChange();
            },
            failed: () => OpenPanelMangr.OpenUnConnectTipPanel(retryAction: null)
        );

    public void PauseGame(bool isPause) => EventListenerManager.Trigger(PauseEvent, isPause || isInSlot);

    /// <summary>Builds the field, with the screen masked until it is there.</summary>
    protected void Enter(DropGameCtrl<TGame> game, EAfDottingType started, Action? built = null)
    {
        GameDotting.SetAfDotting(started);
        ReportPlayed();
        btnRank.Follow(Board);

        RankingController.RankingListRequest(Board);
        if (!Activity.CheckOpen())
            CallAfter(SecondsToFinalBoard, OnClickRank);

        SetInSlot(false);
        ShowTapHint(false);
        UIManager.Instance.ShowScreenMask();
        ctrl = game;
        game.EnterGame(
            GameMain.Instance.Node,
            field =>
            {
                view.Camera = field.camera;
                UIManager.Instance.HideScreenMask();
                if (!Activity.CheckOpen())
                    field.Stop();
                built?.Invoke();
            }
        );
    }

    /// <summary>The final leaderboard leads through the end of the run, and closes this panel.</summary>
    protected override void OnTimeUp()
    {
        Game?.Stop();
        OnClickRank();
    }

    protected void OpenNotEnoughPanel(object? sender, EventArgs? args)
    {
        if (sender is NotEnoughPanelType.OpenTip)
            OnClickTip();
        else if (sender is NotEnoughPanelType.OpenADS)
            OpenAds();
        else if (sender is NotEnoughPanelType.OpenIAP)
            OnClickIap();
    }

    protected void ShowTapHint(object? sender, EventArgs? args = null) => Tap.Active = sender is true;

    protected void AddPoints(int points) => RankingController.AddScore(Board, points);

    /// <summary>Where on the panel a point of the field is seen.</summary>
    protected Vector3 OnPanel(Vector3 onField) => view.OnCanvas(onField);

    /// <summary>Plays a guide, if it is due, with the game paused.</summary>
    /// <param name="focus">What each step points at.</param>
    protected void OpenGuide(EGuideID id, Func<int, Node> focus, Action? completed = null)
    {
        var guide = NoviceGuideManager
            .Instance.OpenNoviceGuideView(id)
            .OnBeforeStepStart(step => new() { GaoLiangGameObject = focus(step) })
            .OnComplete(completed + (() => PauseGame(false)))
            .SetDelay(Kit.FadeInSeconds);
        if (guide != null)
            PauseGame(true);
    }

    /// <summary>Pauses the game, and decides and books the spin. <see cref="OpenSlotMachinePanel"/> only shows it.</summary>
    protected void EnterSlot()
    {
        SetInSlot(true);
        PauseGame(true);
        ResultIdList = ResetRandomResultIdList(Reels);
        prize = ReelStrip.WinnerOf(ResultIdList) is { } symbol ? GetSlotMachineResult(symbol) : null;
    }

    protected void OpenSlotMachinePanel() =>
        UIManager.Instance.AddUI(
            SlotWindow,
            window => OpenPanelMangr.LoadUiWindow(window, [ResultIdList, (Action)ShowPrize]),
            refused: ShowPrize
        );

    protected abstract List<int> ResetRandomResultIdList(int rollingCount);

    /// <summary>Books the prize for a line of one symbol.</summary>
    protected abstract OwedRewards? GetSlotMachineResult(int symbol);

    protected virtual void LeaveSlot()
    {
        SetInSlot(false);
        PauseGame(false);
    }

    protected override void OnDisable()
    {
        if (ctrl == null)
            return;
        CancelCalls();
        prize?.Settle();
        ctrl.LeaveGame();
        (ctrl, prize, view.Camera) = (null, null, null);
    }

    /// <summary>After the end the machine takes no more tokens, and a press leads to the final leaderboard.</summary>
    private void Press(Ray ray)
    {
        if (Activity.CheckOpen())
            Game?.Press(ray);
        else if (!IsBusy)
            OnClickRank();
    }

    private void ShowPrize()
    {
        var won = prize;
        prize = null;
        if (won != null)
            OpenPanelMangr.OpenUIGeneralAward(won, LeaveSlot);
        else
            LeaveSlot();
    }

    private void SetInSlot(bool inSlot) => UIMask.Active = isInSlot = inSlot;
}
