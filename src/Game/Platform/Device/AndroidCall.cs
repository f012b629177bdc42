namespace Veltrane.Game.Platform;

/// <summary>Hears of the hosting app's life cycle. On the desktop that is the window's.</summary>
public sealed class AndroidCall : Component
{
    public void AndroidOnStart(string? message = null) => DebugEx.Log("AndroidCall OnStart");

    public void AndroidOnPause(string? message = null) => DebugEx.Log("AndroidCall OnPause");

    public void AndroidOnResume(string? message = null) => DebugEx.Log("AndroidCall OnResume");

    public void AndroidOnStop(string? message = null) => DebugEx.Log("AndroidCall OnStop");

    public void AndroidOnDestroy(string? message = null) => DebugEx.Log("AndroidCall OnDestroy");

    public void AndroidOnRestart(string? message = null) => DebugEx.Log("AndroidCall OnRestart");

    /// <summary>The app was opened anew over a running advert, whose caller would otherwise wait for ever.</summary>
    public void AndroidOnNewIntent(string? message = null)
    {
        DebugEx.Log("AndroidCall OnNewIntent");
        if (RewardedAdManager.Exists)
            RewardedAdManager.Instance.DoRewardCall(false);
        if (InterstitialAdsManager.Exists)
            InterstitialAdsManager.Instance.DoInterCall();
    }

    protected override void OnStart() => AndroidOnStart();

    protected override void OnPause(bool paused)
    {
        if (paused)
            AndroidOnPause();
        else
            AndroidOnResume();
    }

    protected override void OnQuit() => AndroidOnDestroy();
}
