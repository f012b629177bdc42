namespace Veltrane.Game.Platform;

/// <summary>The unit of the rewarded videos. One counts as watched only if the service granted its reward.</summary>
public sealed class RewardedAdManager() : AdUnitManager<RewardedAdManager>(SDKManager.RewardedAdUnitId, Kind)
{
    private static readonly AdUnitKind Kind = new(
        "RewardedAd",
        IsRewarded: true,
        EAfDottingType.ad_rv_request,
        EAfDottingType.ad_rv_fill,
        EAfDottingType.ad_rv_fail
    );

    private bool getRewardResult;

    protected override bool WasWatched => getRewardResult;

    public override void Show(Action<bool>? action)
    {
        getRewardResult = false;
        base.Show(action);
    }

    /// <summary>Ends the running show without waiting for the service.</summary>
    public void DoRewardCall(bool v) => Answer(v);

    public override void OnRewardReceived() => getRewardResult = true;

    protected override void OnFilled() => EventListenerManager.Trigger(EGameEvet.LoadRVSuccess);
}
