namespace Veltrane.Game.Platform.Ads;

/// <summary>Requests and shows adverts.</summary>
// Pending: adverts (every request fails)
public sealed class AdsLogic : HolmarSingleton<AdsLogic>
{
    public enum EAdsType
    {
        RV = 1,
        Inter = 2,
    }

    public void ShowAds(GameAdType adID, EAdsType adsReuestType, Action<bool>? showAdsCall) =>
        showAdsCall?.Invoke(false);
}
