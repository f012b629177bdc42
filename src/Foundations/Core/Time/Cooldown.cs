namespace Veltrane.Game.Core;

/// <summary>Waits that end at a saved time. None lasts longer than its own length, however far the clock is set back.</summary>
public static class Cooldown
{
    /// <summary>The time left, which is negative once the wait is over.</summary>
    /// <param name="saveEnd">Stores an earlier end, when the saved one is further off than <paramref name="length"/>.</param>
    public static TimeSpan Left(DateTime end, DateTime now, TimeSpan length, Action<DateTime> saveEnd)
    {
        if (end - now <= length)
            return end - now;
        saveEnd(now + length);
        return length;
    }

    /// <summary>Whether one that has ended is on after all, as after a clock that was ahead has been set right.</summary>
    public static bool IsOn(DateTime end, DateTime now, TimeSpan length) => end > now && end - now <= length;

    /// <summary>For a wait that is saved by its start, which cannot lie ahead.</summary>
    public static DateTime Start(DateTime saved, DateTime now) => saved < now ? saved : now;
}
