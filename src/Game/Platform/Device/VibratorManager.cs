namespace Veltrane.Game.Platform;

/// <summary>The phone's vibrator, advertising id and store page. A desktop has nothing to shake, so it only logs that.</summary>
public sealed class VibratorManager : Singleton<VibratorManager>
{
    public void Vibrator(int milliseconds) => DebugEx.Log($"Vibrate {milliseconds}");

    public string GetIDFA() => DeviceDataEntity.Current.AdId;

    public void ShowRate() => World.Host.OpenLink(SDKManager.storePageURL);
}
