using static Veltrane.Game.Platform.AdsLogic;

namespace Veltrane.Game.Platform;

/// <summary>Shows a rewarded video and waits, without a limit, for it to be closed.</summary>
public sealed class AdsFsmRvPlaying() : AdsFsmState(EAdsState.RvPlaying)
{
    protected override void Enter()
    {
        if (!AdsManager.RewardReady())
        {
            mAds.ChangeState(EAdsState.LoadingRv);
            return;
        }
        mAds.CurPlayAdsType = EAdsType.RV;
        AdsManager.RewardShow(mAds.Finisher());
    }
}
