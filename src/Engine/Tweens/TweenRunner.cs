namespace Veltrane.Engine.Tweens;

/// <summary>Steps every tween, oldest first. One made during the pass waits for the next step.</summary>
internal static class TweenRunner
{
    private static readonly List<Tween> Running = [];

    public static void Add(Tween tween) => Running.Add(tween);

    public static List<Tween> Of(object target) =>
        Running.FindAll(tween => tween is { IsActive: true, IsNested: false } && Equals(tween.Target, target));

    public static void Step()
    {
        for (int i = 0, count = Running.Count; i < count; i++)
        {
            if (!Running[i].IsNested)
                Advance(Running[i]);
        }
        Running.RemoveAll(IsSpent);
    }

    public static void Reset() => Running.Clear();

    private static bool IsSpent(Tween tween) => !tween.IsActive || tween.IsNested || IsOrphan(tween);

    /// <summary>An endless or resting tween of a destroyed target has nothing left to do, and nobody to kill it.</summary>
    private static bool IsOrphan(Tween tween) =>
        tween.Target is SceneObject { Destroyed: true } && (!tween.IsPlaying || float.IsInfinity(tween.TotalDuration));

    private static void Advance(Tween tween)
    {
        try
        {
            tween.Advance();
        }
        catch (Exception exception)
        {
            tween.Kill();
            Log.Fault(exception);
        }
    }
}
