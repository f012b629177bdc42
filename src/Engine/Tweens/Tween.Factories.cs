namespace Veltrane.Engine.Tweens;

public abstract partial class Tween
{
    /// <summary>Calls <paramref name="action"/> after a wait; never sooner than the next tween step.</summary>
    public static Tween Delay(float seconds, Action? action = null) =>
        new ProgressTween(seconds, null, null).OnComplete(action);

    /// <summary>Hands the eased progress, from 0 to 1, to <paramref name="show"/>.</summary>
    public static Tween Progress(float duration, Action<float> show, object? target = null) =>
        new ProgressTween(duration, target, () => show);

    /// <summary>Like <see cref="Progress"/>, for changes that must first read where they start from.</summary>
    public static Tween Prepared(float duration, object? target, Func<Action<float>> prepare) =>
        new ProgressTween(duration, target, prepare);

    public static Tween Value(float from, float to, float duration, Action<float> set) =>
        Progress(duration, t => set(float.Lerp(from, to, t)));

    /// <summary>Counts through the whole numbers between two values, and ends exactly on the second.</summary>
    public static Tween Count(int from, int to, float duration, Action<int> set) =>
        Progress(duration, t => set((int)Math.Round(double.Lerp(from, to, t))));

    public static Tween To(Func<float> get, Action<float> set, float to, float duration, object? target = null) =>
        Blend(get, set, to, duration, target, float.Lerp);

    public static Tween To(Func<Vector2> get, Action<Vector2> set, Vector2 to, float duration, object? target = null) =>
        Blend(get, set, to, duration, target, Vector2.Lerp);

    public static Tween To(Func<Vector3> get, Action<Vector3> set, Vector3 to, float duration, object? target = null) =>
        Blend(get, set, to, duration, target, Vector3.Lerp);

    public static Tween To(Func<Color> get, Action<Color> set, Color to, float duration, object? target = null) =>
        Blend(get, set, to, duration, target, Color.Lerp);

    public static Sequence Sequence() => new();

    /// <summary>Kills the tweens of a target. Those inside a sequence belong to the sequence and are not found.</summary>
    public static void KillAll(object target, bool complete = false) =>
        TweenRunner.Of(target).ForEach(tween => tween.Kill(complete));

    private static Tween Blend<T>(
        Func<T> get,
        Action<T> set,
        T to,
        float duration,
        object? target,
        Func<T, T, float, T> lerp
    ) =>
        Prepared(
            duration,
            target,
            () =>
            {
                var from = get();
                return t => set(lerp(from, to, t));
            }
        );

    private sealed class ProgressTween(float duration, object? target, Func<Action<float>>? prepare)
        : Tween(duration, target)
    {
        private Action<float>? show;

        private bool TargetIsGone => Target is SceneObject { Destroyed: true };

        protected override void Begin() => show = TargetIsGone ? null : prepare?.Invoke();

        protected override void Show(float time, bool reversed)
        {
            if (!TargetIsGone)
                show?.Invoke(ProgressAt(time, reversed));
        }
    }
}
