namespace Veltrane.Engine.Hosting;

/// <summary>Work that runs off the main thread, such as a web request, and completes on it in a later step.</summary>
public static class Background
{
    private static readonly List<(Task Work, Action Done)> InFlight = [];

    /// <summary>Calls <paramref name="done"/> on the main thread once <paramref name="work"/> has ended, well or not.</summary>
    public static void Await(Task work, Action done) => InFlight.Add((work, done));

    internal static void WaitForAll()
    {
        foreach (var (work, _) in InFlight)
            work.ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing).GetAwaiter().GetResult();
    }

    internal static void Deliver()
    {
        // Work that these completions start waits for a later step, however quick it is.
        var waiting = InFlight.Count;
        for (var i = 0; i < waiting; i++)
        {
            var (work, done) = InFlight[i];
            if (!work.IsCompleted)
                continue;
            InFlight.RemoveAt(i--);
            waiting--;
            Guard.Run(done);
        }
    }

    internal static void Reset() => InFlight.Clear();
}
