using static Veltrane.Game.Platform.AdsLogic;

namespace Veltrane.Game.Platform;

/// <summary>No rewarded video was ready: waits half a minute for one to load.</summary>
public sealed class AdsFsmRvLoading() : AdsFsmState(EAdsState.LoadingRv)
{
    private const float mWaitTimer = 30;

    private float mCurTimer;

    public override void OnUpdate(Animator animator, State state)
    {
        mCurTimer += Clock.Delta;
        if (mCurTimer >= mWaitTimer)
            CheckeAds(isOverTimer: true);
    }

    public override void OnExit(Animator animator, State state) =>
        EventListenerManager.Remove(EGameEvet.LoadRVSuccess, LoadRVSuccess);

    protected override void Enter()
    {
        mCurTimer = 0;
        EventListenerManager.Register(EGameEvet.LoadRVSuccess, LoadRVSuccess);
        AdsManager.RewardRequest();
        // A load may have ended in the step between the two states.
        CheckeAds(isOverTimer: false);
    }

    private void LoadRVSuccess(object? sender, EventArgs? args) => CheckeAds(isOverTimer: false);

    private void CheckeAds(bool isOverTimer)
    {
        if (AdsManager.RewardReady())
            mAds.ChangeState(EAdsState.RvPlaying);
        else if (isOverTimer)
            mAds.Finish(succeeded: false);
    }
}
