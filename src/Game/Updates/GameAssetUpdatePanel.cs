/*
 * Shows a download on demand in one of three states: offline with a retry button, failed, or
 * running with a bar. Opening makes the window the listener of InGameUpdateManager, which pushes
 * counts and texts into it, and OpenPanelOver runs the action that the manager left there to start
 * the work. Closing or disabling the window stops the download.
 */
namespace Veltrane.Game.Updates;

/// <summary>The window of a download on demand, which follows that download's progress.</summary>
public sealed class GameAssetUpdatePanel : UpdateWindow<GameAssetUpdatePanel>, IUpdater
{
    private Action? OpenPanelOverAction;

    /// <summary>The window that is open, if any.</summary>
    public static GameAssetUpdatePanel? Instance { get; private set; }

    public override void OpenWindow(object?[] param) => InGameUpdateManager.Instance.listener = Instance = this;

    public override void OpenPanelOver() => OpenPanelOverAction?.Invoke();

    public GameAssetUpdatePanel SetOpenPanelOver(Action? openPanelOver)
    {
        OpenPanelOverAction = openPanelOver;
        return this;
    }

    public GameAssetUpdatePanel SetUnConnect(string titleText, string tipText, string retryBtnShowText) =>
        Show(connected: false, titleText, tipText, retryBtnShowText).WithBar(false);

    public GameAssetUpdatePanel SetDownLoadFail(string titleText, string tipText) =>
        Show(connected: true, titleText, tipText, null).WithBar(false);

    public GameAssetUpdatePanel SetDownLoad() =>
        Show(connected: true, StrUtil.GetText("DOWNLOAD"), "", null).WithBar(true);

    public void OnUpdateComplete(int completeNum, int allNum)
    {
        var bar = Part<ProgressBar>("UpdateSlider");
        // With 3 of 12 done the bar stands at 0.25; without the cast the integer division would
        // give 0 until the last one.
        bar.Value = (float)completeNum / allNum;
        bar.Label.Text = StrUtil.GetText("UPDATE_COUNT", completeNum, allNum);
    }

    public override void RetryButtonClick() => RetryAction?.Invoke();

    public override void CloseButtonClick()
    {
        // Hiding the window forgets its actions, so this one is taken beforehand.
        var closed = CloseAction;
        InGameUpdateManager.Instance.StopDownLoad();
        CloseUIWindow(closeFinish: closed);
    }

    public override void Clear()
    {
        base.Clear();
        OpenPanelOverAction = null;
    }

    protected override void OnDisable()
    {
        Clear();
        InGameUpdateManager.Instance.listener = Instance = null;
        // This also takes the manager off the network monitor and puts its step back to Wait,
        // which completing a download does not do by itself.
        InGameUpdateManager.Instance.StopDownLoad();
    }

    private GameAssetUpdatePanel WithBar(bool shown)
    {
        UI["UpdateSlider"].Active = shown;
        return this;
    }

    [Template(nameof(GameAssetUpdatePanel), PrefabType.UI)]
    private static Node Build() => Frame(Kit.Progress(520, height: 40).Part("UpdateSlider"));
}
