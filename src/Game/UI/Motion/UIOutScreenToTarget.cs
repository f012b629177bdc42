/*
 * Moves the target along X only, between its present local X and one screen width left or right of
 * local zero, while the base class picks the target, ends its running tweens and applies delay and
 * duration.
 */
namespace Veltrane.Game.UI;

/// <summary>Slides its target in from beyond a side of the screen, or out to there.</summary>
public sealed class UIOutScreenToTarget : UITweenBase
{
    public enum TweenState
    {
        None = 0,
        OutLeftScreen2Target = 1,
        Target2OutLeftScreen = 2,
        OutRightScreen2Target = 3,
        Target2OutRightScreen = 4,
    }

    public void Init(
        TweenState state,
        Ease ease = Ease.Unset,
        Action? finishAction = null,
        float startTimer = 0,
        float scaleTimer = DefaultTimer
    )
    {
        if (state == TweenState.None)
            return;

        // Read before the target is moved, since this X is where an entrance ends and where an
        // exit begins.
        var here = CheckTweenTar().LocalPosition.X;
        var outside = state is TweenState.OutLeftScreen2Target or TweenState.Target2OutLeftScreen
            ? -Screen.Width
            : Screen.Width;
        var (from, to) = state is TweenState.OutLeftScreen2Target or TweenState.OutRightScreen2Target
            ? (outside, here)
            : (here, outside);
        // Placed at once and not by the tween, so that an entrance with a start delay waits off
        // screen.
        CheckTweenTar().SetPositionX(from, world: false);
        Replace(startTimer, scaleTimer, (target, duration) => target.MoveLocalXTo(to, duration))
            .Eased(ease)
            .OnComplete(finishAction);
    }
}
