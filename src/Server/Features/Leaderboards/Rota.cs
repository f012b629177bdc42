namespace Veltrane.Server.Features;

/// <summary>When the activities run.</summary>
internal static class Rota
{
    private const long Week = 7 * TimeSpan.MillisecondsPerDay;

    /// <summary>The run that opened last, whether or not it has closed since.</summary>
    // Pending: activities (the dates of the game's own rota)
    public static Run LatestRun(int activity, long now) => new(now / Week * Week, (now / Week + 1) * Week);
}

/// <summary>One run of an activity, in milliseconds since 1970.</summary>
internal readonly record struct Run(long Opens, long Closes);
