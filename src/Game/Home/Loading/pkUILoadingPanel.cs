namespace Veltrane.Game.Home;

/// <summary>
/// The first screen. It shows the progress of start-up, then logs in, and hands back to the game exactly once: when
/// the login fails, shortly after the player's data have arrived, or when it has waited long enough.
/// </summary>
public sealed partial class pkUILoadingPanel : Singleton<pkUILoadingPanel>, IUpdater, IUIAnimatorInter
{
    /// <summary>The seconds that the bar takes to fill once everything has arrived.</summary>
    public const float FinalProgressTime = 3;

    private const float LongestWait = 25;
    private const float FinalProgress = 0.99f;

    /// <summary>How the bar creeps on while no answer comes.</summary>
    private static readonly (float At, float Progress, float Duration)[] Creep =
    [
        (3, 0.62f, 3),
        (10, 0.7f, 4),
        (15, 0.9f, 4),
        (20, 0.9f, 4),
    ];

    private Label LoadingText = null!;
    private ProgressBar mLoadingProgress = null!;
    private Node rightTip = null!;
    private Node upTip = null!;
    private Action? mEnterGameAction;
    private Tween? se;
    private bool hasShowServiceUI;

    public void Init()
    {
        OnMessage("Initialization...");
        CameraManager.SetViewSize(2 * rightTip.LocalPosition.X, 2 * upTip.LocalPosition.Y);
        OnClear();
        VersionManager.Instance.listener = this;
        Instance = this;
    }

    public void OnMessage(string msg) => LoadingText.Text = msg;

    public void OnProgress(float progress)
    {
        mLoadingProgress.Value = progress;
        mLoadingProgress.Label.Text = $"{progress * 100:N0}%";
    }

    public void OnClear() => OnProgress(0);

    public Tween OnProgressTween(float progress, float duration)
    {
        Tween.KillAll(mLoadingProgress);
        return Tween.To(() => mLoadingProgress.Value, OnProgress, progress, duration, mLoadingProgress);
    }

    /// <summary>Starts the login, after the last step of start-up.</summary>
    public void progress(Action action)
    {
        DeviceIdTool.CreateUID();
        mEnterGameAction = action;
        ReportStart();
        StartSchedule();
        DeviceIdTool.getAdvertisingId(() => LoginManager.Instance.VisitorLogin(showServiceUI));
    }

    public void ToggleLoadingPause(bool isPause)
    {
        if (isPause)
            se?.Pause();
        else
            se?.Resume();
    }

    public void ClosePanel()
    {
        UIManager.Instance.RemoveUI(Node);
        Instance = null!;
    }

    protected override void OnEnable()
    {
        this.Listen(EGameEvet.LoadAllOnlineDataOver, CheckLoadingState);
        // A new player goes straight into the first level, whose backdrop is up by then.
        this.Listen(EGameEvet.EnterBattleUI, (_, _) => ClosePanel());
    }

    private static void ReportStart()
    {
        var update = VersionManager.Instance;
        TGATrackManager.TGATrackEvent(
            ETGAEvent.loading_page_show,
            new()
            {
                ["VersionUpdateTime"] = update.UpdateEndTime - update.UpdateStartTime,
                ["DownloadedSize"] = update.DownLoadSize,
            }
        );

        var isOffline = HttpNetController.CurHttpNetState == EHttpNetState.NoNetwork;
        GameDotting.SetAfDotting(isOffline ? EAfDottingType.loading_no_network : EAfDottingType.loading_network);
        if (isOffline)
            SaveDataManager.Instance.IsUpdateChange = true;
    }

    private void StartSchedule()
    {
        var schedule = Tween.Sequence();
        foreach (var (at, progress, duration) in Creep)
            schedule.At(at, () => OnProgressTween(progress, duration));
        se = schedule.At(LongestWait, showServiceUI);
    }

    private void CheckLoadingState(object? sender, EventArgs? args)
    {
        if (!SaveDataManager.Instance.IsLoadAllOnlineData || se is not { IsPlaying: true })
            return;
        se.Kill();
        OnProgressTween(FinalProgress, FinalProgressTime).OnComplete(showServiceUI);
    }

    private void showServiceUI()
    {
        if (hasShowServiceUI)
            return;
        hasShowServiceUI = true;
        se?.Kill();
        Tween.KillAll(mLoadingProgress, complete: true);
        mEnterGameAction?.Invoke();
        AudioManager.PlaySound("pkaudio_uiSceneChange");
    }
}
