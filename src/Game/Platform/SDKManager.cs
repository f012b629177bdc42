using System.Globalization;
using Veltrane.Game.Shop;
using Veltrane.Game.Social;

namespace Veltrane.Game.Platform;

/// <summary>Starts the outside services, once and in a fixed order, and is the bridge to the app that hosts the game.</summary>
public sealed partial class SDKManager : HolmarSingleton<SDKManager>
{
    private static readonly int[] EcpmMilestones = [50, 60, 70, 80, 90, 100, 110];

    public bool isInit { get; private set; }

    public void Init()
    {
        DebugEx.Log("SDKManager.Init");
        if (isInit)
            return;
        FireBaseManager.Instance.Init();
        Node.With(new AdsManager(), new AndroidCall(), new TGATrackManager(), new FirebaseAnalyticsManager());
        PurchaseManager.Instance.Init();
        GoogleGamesClient.Instance.Init();
        isInit = true;
    }

    public void InitAppsFlyer() => AppsFlyerTrackerCallbacks.Instance.Init();

    /// <summary>Asks the hosting app for "ShareText" (with the text) or "QuitGame".</summary>
    public void CallMethod(string method, params object?[] args)
    {
        DebugEx.Log("SDKManager CallMethod method{0} args:{1}", method, string.Join(',', args));
        if (method == "QuitGame")
            World.Host.RequestQuit();
        else if (method == "ShareText" && args is [string text])
            PlatformServices.Device.Share(text);
    }

    /// <summary>Keeps the first known revenue of a thousand adverts, and reports the milestones that it reaches.</summary>
    public void SetPublisher_Revenue(string publisher_revenue, string country)
    {
        var adverts = AdDataEntity.Current;
        if (adverts.PublisherRevenue != 0 && !string.IsNullOrEmpty(adverts.PublisherRevenueCountry))
            return;
        if (!float.TryParse(publisher_revenue, CultureInfo.InvariantCulture, out var each) || each <= 0)
            return;
        (adverts.PublisherRevenue, adverts.PublisherRevenueCountry) = (each * 1000, country);
        foreach (var milestone in EcpmMilestones.Where(milestone => adverts.PublisherRevenue >= milestone))
            DotManager.Instance.DotTrackEvent($"mopub_ilrd_ecpm{milestone}");
    }
}
