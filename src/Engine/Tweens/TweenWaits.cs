namespace Veltrane.Engine.Tweens;

/// <summary>Lets a routine wait for a tween.</summary>
public static class TweenWaits
{
    /// <summary>Over once the tween has completed or has been killed.</summary>
    public static Wait Ended(this Tween tween) => Wait.Until(() => tween.IsComplete || !tween.IsActive);
}
