namespace Veltrane.Engine.Hosting;

/// <summary>Work that runs off the main thread, such as a web request, and completes on it in a later step.</summary>
public static class Background
{
    private static readonly List<(Task Work, Action Done, bool IsIncidental)> InFlight = [];

    /// <summary>Calls <paramref name="done"/> on the main thread once <paramref name="work"/> has ended, well or not.</summary>
    /// <param name="isIncidental">Play does not depend on when it ends, so a headless host need not wait for it.</param>
    public static void Await(Task work, Action done, bool isIncidental = false) =>
        InFlight.Add((work, done, isIncidental));

    internal static void WaitForAll()
    {
        foreach (var (work, _, isIncidental) in InFlight)
        {
            if (!isIncidental)
                work.ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing).GetAwaiter().GetResult();
        }
    }

    internal static void Deliver()
    {
        // Work that these completions start waits for a later step, however quick it is.
        var waiting = InFlight.Count;
        for (var i = 0; i < waiting; i++)
        {
            var (work, done, _) = InFlight[i];
            if (!work.IsCompleted)
                continue;
            InFlight.RemoveAt(i--);
            waiting--;
            Guard.Run(done);
        }
    }

    internal static void Reset() => InFlight.Clear();
}
