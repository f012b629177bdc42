namespace Veltrane.Game.Platform;

/// <summary>The unit of the interstitials. One counts as watched however soon it is closed.</summary>
public sealed class InterstitialAdsManager()
    : AdUnitManager<InterstitialAdsManager>(SDKManager.InterstitialAdUnitId, Kind)
{
    private static readonly AdUnitKind Kind = new(
        "InterstitialAd",
        IsRewarded: false,
        EAfDottingType.ad_inter_request,
        EAfDottingType.ad_inter_fill,
        EAfDottingType.ad_inter_fail
    );

    protected override bool WasWatched => true;

    /// <summary>Ends the running show as watched, without waiting for the service.</summary>
    public void DoInterCall() => Answer(true);

    public override void OnDisplayed()
    {
        AdsFsmInterPlaying.ShowSuccess = true;
        GameDotting.SetAfDotting(EAfDottingType.ad_inter_show);
    }
}
