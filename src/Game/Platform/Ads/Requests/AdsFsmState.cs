/*
 * Gives the states of an advert request one way in: OnEnter finds the AdsLogic on the animator's
 * node, records the state's id there, and only then runs the state's own Enter. Leaving idle
 * raises the spinner and mutes the music, and coming back to idle undoes both. The over state asks
 * for idle before it calls AdsOver.
 */
using static Veltrane.Game.Platform.AdsLogic;

namespace Veltrane.Game.Platform;

/// <summary>A state of an advert request.</summary>
public abstract class AdsFsmState(EAdsState id) : StateBehaviour
{
    public EAdsState Id => id;

    protected AdsLogic mAds { get; private set; } = null!;

    public sealed override void OnEnter(Animator animator, State state)
    {
        mAds = animator.Node.Require<AdsLogic>();
        mAds.CurAdsState = id;
        DebugEx.Log($"Advert state {id}");
        Enter();
    }

    protected abstract void Enter();
}

/// <summary>No request. Outside this state the spinner is up and the music is silent.</summary>
public sealed class AdsFsmIdle() : AdsFsmState(EAdsState.Idel)
{
    private bool holdsSpinner;

    public override void OnExit(Animator animator, State state)
    {
        holdsSpinner = true;
        AudioManager._inst?.SetAudioBG(false);
        pkUIWaittingPanel.OpenWaittingPanel();
    }

    protected override void Enter()
    {
        // The first entry follows no request, so there is no spinner to close and no music to
        // restore.
        if (!holdsSpinner)
            return;
        holdsSpinner = IsBusy = false;
        AudioManager._inst?.SetAudioBG(AudioManager.IsMusicOn);
        pkUIWaittingPanel.CloseWaittingPanel();
    }
}

/// <summary>The request has its outcome.</summary>
public sealed class AdsFsmOver() : AdsFsmState(EAdsState.Over)
{
    protected override void Enter()
    {
        mAds.ChangeState(EAdsState.Idel);
        mAds.AdsOver();
    }
}
