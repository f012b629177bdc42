namespace Veltrane.Game.UI;

/// <summary>Pops its target up or away, also while game time stands still. Starting it ends one wait of the spinner.</summary>
public sealed class UITweenScaleTarget : UITweenBase
{
    public enum TweenState
    {
        Small2Big = 0,
        Big2Small = 1,
    }

    public void Init(
        TweenState state,
        Ease ease = Ease.Unset,
        Action? finishAction = null,
        float startTimer = 0,
        float scaleTimer = DefaultTimer,
        float smallRadio = 0.01f,
        float bigRadio = 1
    )
    {
        pkUIWaittingPanel.CloseWaittingPanel();
        var (from, to, usualEase) =
            state == TweenState.Small2Big ? (smallRadio, bigRadio, Ease.OutBack) : (bigRadio, smallRadio, Ease.InBack);
        CheckTweenTar().LocalScale = new Vector3(from);
        Replace(startTimer, scaleTimer, (target, duration) => target.ScaleTo(to, duration))
            .Eased(ease == Ease.Unset ? usualEase : ease)
            .Unscaled()
            .OnComplete(finishAction);
    }
}
