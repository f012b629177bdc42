namespace Veltrane.Game.UI;

/// <summary>A reusable entrance or exit of the child "Ga", or of the node itself when it has no such child.</summary>
public abstract class UITweenBase : Component
{
    /// <summary>Stands for the usual duration.</summary>
    public const float DefaultTimer = -1;

    private const float mOrgTweenTimer = 0.3f;

    public Node? mGa { get; set; }

    public static (float Start, float Duration) CheckTimerData(
        float wantToCheckStartTimer,
        float wantToCheckTweenTimer
    ) =>
        (
            Math.Max(wantToCheckStartTimer, 0),
            wantToCheckTweenTimer == DefaultTimer ? mOrgTweenTimer : wantToCheckTweenTimer
        );

    public Node CheckTweenTar() => mGa ??= Node.Find("Ga") ?? Node;

    /// <summary>Replaces whatever moves the target by the tween that <paramref name="make"/> gives for a duration.</summary>
    protected Tween Replace(float startTimer, float tweenTimer, Func<Node, float, Tween> make)
    {
        var (start, duration) = CheckTimerData(startTimer, tweenTimer);
        CheckTweenTar().KillTweens();
        return make(CheckTweenTar(), duration).After(start);
    }
}

/// <summary>Finds or adds a node's tween component.</summary>
public static class UITweenManager
{
    public static UITweenBase? GetTweener(Node obj, TweenerType type) =>
        type switch
        {
            TweenerType.UITweenScaleTarget => obj.GetOrAdd<UITweenScaleTarget>(),
            TweenerType.UIOutScreenToTarget => obj.GetOrAdd<UIOutScreenToTarget>(),
            _ => null,
        };
}

/// <summary>The kinds of tween component.</summary>
public enum TweenerType
{
    UITweenScaleTarget = 0,
    UIOutScreenToTarget = 1,
}
