using Veltrane.Game.Home;
using Veltrane.Game.Map;
using Veltrane.Game.Shop;

namespace Veltrane.Game.UI;

// Panels that need no more than a name and parameters. One that needs its own class adds a part beside that class.
public static partial class OpenPanelMangr
{
    public static void OpenShopPanel() => OpenUIWindow("ShopPanel");

    public static void OpenExitLevelPanel() => OpenUIWindow("pkUIExitLevelPanel");

    public static void OpenUIRateNowPanel() => OpenUIWindow(nameof(RateNowPanel));

    public static void OpenUIDailyTaskPanel() => OpenUIWindow("pkUIDailyTaskPanel");

    public static void OpenUIPassCheckPanel() => OpenUIWindow("PassCheckPanel");

    public static void OpenUIMotivationalVideo() => OpenUIWindow(nameof(UIMotivationalVideo));

    public static void OpenUIViewADRVRewardPanel(OwedRewards prize, int step) =>
        OpenUIWindow(nameof(UIViewADRVRewardPanel), prize, step);

    public static void OpenUITurntablePanel() => OpenUIWindow("UITurntablePanel");

    public static void OpenUILinlinkTurntablePanel(int rewardId) => OpenUIWindow("UILinlinkTurntablePanel", rewardId);

    public static void OpenUITaskChallengeMap() => OpenUIWindow("UITaskChallengeMap");

    /// <summary>Closing the panel runs nothing, whatever is given for it.</summary>
    public static void OpenUnConnectTipPanel(Action? retryAction, Action? closeAction = null) =>
        OpenUIWindow(nameof(UnconnectInternetPanel), [retryAction]);

    /// <summary>Opens a web page; offline it says so instead, and answers false.</summary>
    public static bool OpenWebPage(string address)
    {
        if (!NetworkHelper.checkNetwork())
        {
            OpenUnConnectTipPanel(retryAction: null);
            return false;
        }
        World.Host.OpenLink(address);
        return true;
    }

    /// <summary>Asks whether to quit, but only on the idle home screen.</summary>
    public static void OpenUIQuitGame()
    {
        if (UIQuitGame.Instance is { IsLive: true })
            DebugEx.Log("AA 已经打开");
        else if (
            GameMain.CurGameFsmState == EGameFsmState.LobbyFinish
            && IsOpenMainPanel
            && !MapLoadingPanel.Exists
            && pkUIWaittingPanel.Instance == null
            && UIManager.Instance.CurTopUICount == 0
            && !UIManager.Instance.CurrentScene.IsCovered
            && !IsShowingReward
        )
            OpenUIWindow(nameof(UIQuitGame));
    }
}
