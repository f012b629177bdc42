/*
 * Brings up the advert service, then the interstitial and rewarded units on the same node, and
 * passes each show request to the matching unit. The units hand paid impressions back through
 * ADSynEvent, which sends one set of values to several receivers. The time of the first show
 * request is kept in the user data, so it is reported once.
 */
using System.Globalization;

namespace Veltrane.Game.Platform;

/// <summary>Starts the advert service and its two units, and reports the first advert and what each one earns.</summary>
public sealed class GameAdsManager : Component
{
    public static void ShowInterstitial(Action<bool>? action)
    {
        InterstitialAdsManager.Instance.Show(action);
        RecordFirstShow();
    }

    public static void ShowRewarded(Action<bool>? action)
    {
        RewardedAdManager.Instance.Show(action);
        RecordFirstShow();
    }

    /// <summary>Reports one paid impression to both analytics services, attribution and the threshold service.</summary>
    public static void ADSynEvent(string adUnitId, AdInfo adInfo, string ad_format)
    {
        DebugEx.Log($"Impression of {adUnitId}: {adInfo}");
        const string name = nameof(ETGAEvent.max_ilrd);
        // The invariant culture keeps a point as the decimal sign, so 0.01 is sent as "0.01" on a
        // device whose language would write "0,01".
        var revenue = adInfo.Revenue.ToString(CultureInfo.InvariantCulture);
        (string Name, object? Value)[] values =
        [
            ("ad_format", ad_format),
            ("adunit_id", adInfo.AdUnitIdentifier ?? ""),
            ("publisher_revenue", revenue),
            ("network_name", adInfo.NetworkName ?? ""),
            ("network_placement", adInfo.NetworkPlacement ?? ""),
            ("network_placement_id", adInfo.Placement ?? ""),
            // The reports expect the country under this name.
            ("currency", PlatformServices.Adverts.CountryCode),
        ];
        FirebaseAnalyticsManager.FirebaseAnalyticsTrackEvent(name, values);
        TGATrackManager.TGATrackEvent(ETGAEvent.max_ilrd, values.ToDictionary());
        (string, object?)[] attributed = [.. values[..3], ("af_revenue", revenue), .. values[3..]];
        // Attribution gets the shared values plus af_revenue, which repeats the revenue and is
        // inserted after the first three entries.
        PlatformServices.Attribution.Track(name, attributed.ToDictionary());
        RequestMax_ilrd((float)adInfo.Revenue);
    }

    public static void RequestMax_ilrd(float max_ilrd) => RevenueReport.Adverts.Send(max_ilrd);

    /// <summary>
    /// The units are added only in the callback, because they subscribe when created and start
    /// loading at once, which needs an initialised service.
    /// </summary>
    protected override void OnStart() =>
        PlatformServices.Adverts.Initialise(
            SDKManager.MaxSdkKey,
            () =>
            {
                Node.GetOrAdd<InterstitialAdsManager>();
                Node.GetOrAdd<RewardedAdManager>();
            }
        );

    private static void RecordFirstShow()
    {
        // The saved time doubles as the flag: once it is filled, later shows report nothing.
        if (!string.IsNullOrEmpty(UserDataEntity.Current.FirstShowADTime))
            return;
        UserDataEntity.Current.FirstShowADTime = $"{NetTimeTool.Instance.GetUTCTimeStamp()}";
        TGATrackManager.TGATrackUserResourceInfoByEvent(
            ETGAUserEvent.firstadshow_time,
            NetTimeTool.Instance.GetLocalNetTime().ToString("yyyy-MM-dd HH:mm:ss", CultureInfo.InvariantCulture),
            ETGAUserSetType.setOnce
        );
    }
}
