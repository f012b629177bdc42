/*
 * Stores the install's attribution as raw JSON and counts the adverts shown, reporting chosen
 * totals to analytics. SetConversionData accepts only text that parses, then stores it and passes
 * the result on; GetUserconversionData parses the stored text again at each call. The two counters
 * rise by one per call and look up the new total among the milestones.
 */
using Newtonsoft.Json;
using Veltrane.Game.Social;

namespace Veltrane.Game.Data;

/// <summary>Which campaign brought the player, and how many adverts they have seen in all.</summary>
public class AFPlayerDataEntity() : BaseEntity<AFPlayerDataEntity>(GameInterface.AFPlayerData)
{
    /// <summary>
    /// Keyed by the exact total: the tenth advert reports, the eleventh finds no entry.
    /// </summary>
    private static readonly Dictionary<int, EAfDottingType> InterstitialMilestones = new()
    {
        [10] = EAfDottingType.adintershow_over_10,
        [20] = EAfDottingType.adintershow_over_20,
        [30] = EAfDottingType.adintershow_over_30,
    };

    private static readonly Dictionary<int, EAfDottingType> RewardedMilestones = new()
    {
        [10] = EAfDottingType.adRVshow_over10,
        [20] = EAfDottingType.adRVshow_over20,
        [30] = EAfDottingType.adRVshow_over30,
    };

    /// <summary>The JSON of an <see cref="AppsFlyerUserconversionData"/>.</summary>
    public string? conversionData
    {
        get;
        set => Update(ref field, value);
    }

    public bool IsOrganicUser
    {
        get;
        set => Update(ref field, value);
    }

    public int interCount
    {
        get;
        set => Update(ref field, value);
    }

    public int rvCount
    {
        get;
        set => Update(ref field, value);
    }

    /// <summary>Null, for no campaign, when nothing readable is stored.</summary>
    public AppsFlyerUserconversionData? GetUserconversionData() => Parse(conversionData);

    public void SetConversionData(string? data)
    {
        // Unreadable data returns here, so it can't overwrite a good record.
        if (Parse(data) is not { } install)
            return;
        // Stored before the event, so that a listener reading this entity finds the new data.
        conversionData = data;
        EventListenerManager.Trigger(EGameEvet.AppsFlyerCallback, this);
        foreach (var (property, value) in install.UserProperties())
            TGATrackManager.TGATrackUserResourceInfoByEvent(property, value, ETGAUserSetType.setOnce);
        FriendController.Instance.AcceptInvite();
    }

    public void changeUserOrganic(bool organic) => IsOrganicUser = organic;

    public void AddInterCount()
    {
        // The increment comes first, so a stored 9 becomes 10 and hits the first milestone.
        if (InterstitialMilestones.TryGetValue(++interCount, out var milestone))
            GameDotting.SetAfDotting(milestone);
    }

    public void AddRVCount()
    {
        if (RewardedMilestones.TryGetValue(++rvCount, out var milestone))
            GameDotting.SetAfDotting(milestone);
        const string shown = nameof(FirebaseAnalyticsEvent.ad_rv_show);
        TGATrackManager.TGATrackEvent(shown);
        // Besides the event sent for each view, the third, fifth and eighth send one with the
        // total appended, such as ad_rv_show3.
        if (rvCount is 3 or 5 or 8)
            TGATrackManager.TGATrackEvent(shown + rvCount);
    }

    private static AppsFlyerUserconversionData? Parse(string? json)
    {
        try
        {
            // A null argument would throw ArgumentNullException, which the catch below doesn't
            // cover; empty text just gives null.
            return JsonConvert.DeserializeObject<AppsFlyerUserconversionData>(json ?? "");
        }
        catch (JsonException error)
        {
            DebugEx.LogError($"The conversion data cannot be read: {error.Message}");
            return null;
        }
    }
}
