using static Veltrane.Game.Platform.AdsLogic;

namespace Veltrane.Game.Platform;

/// <summary>Shows an interstitial if one is loaded and due, and gives up on one that does not appear in time.</summary>
public sealed class AdsFsmInterPlaying() : AdsFsmState(EAdsState.InterPlaying)
{
    private const float mWaitTimer = 5;

    private float mCurTimer;

    /// <summary>The interstitial that was last asked for has appeared.</summary>
    public static bool ShowSuccess { get; set; }

    public override void OnUpdate(Animator animator, State state)
    {
        mCurTimer += Clock.Delta;
        if (mCurTimer >= mWaitTimer && !ShowSuccess)
            mAds.Finish(succeeded: false);
    }

    protected override void Enter()
    {
        (mAds.CurPlayAdsType, mCurTimer, ShowSuccess) = (EAdsType.Inter, 0, false);
        if (AdsManager.IsInterLoaded() && AdsManager.InterCDIsOver())
            AdsManager.InterShow(mAds.Finisher());
        else
            mAds.Finish(succeeded: false);
    }
}
