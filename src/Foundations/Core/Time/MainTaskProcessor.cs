namespace Veltrane.Game.Core;

/// <summary>The game's one-shot delay. It outlives whoever asked for it; kill the returned tween to cancel it.</summary>
public static class MainTaskProcessor
{
    public static Tween DoDelayedAction(float delay, Action? onComplete) => Tween.Delay(delay, onComplete);
}
