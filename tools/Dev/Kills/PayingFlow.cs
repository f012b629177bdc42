namespace Veltrane.Dev.Kills;

/// <summary>Marks a static method that takes a <see cref="Player"/> and returns a <see cref="PayingFlow"/>, without playing it.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class KillsAttribute : Attribute;

/// <summary>A way of being paid, as <c>./dev kills</c> plays it.</summary>
public sealed class PayingFlow
{
    /// <summary>Starts the game and brings the player to just before the first spend or claim.</summary>
    public required Action Prepare { get; init; }

    /// <summary>
    /// Each is one payment. From its first tap on, or from the end of its video or purchase, a kill must leave all of it;
    /// before that, all or nothing. The last goes on until all is credited.
    /// </summary>
    public required Action[] Steps { get; init; }

    internal static bool IsLeadingUp { get; private set; }

    /// <summary>What the flow changes in the save besides balances, such as a claimed flag; a tuple for several things.</summary>
    public Func<object?>? Marks { get; init; }

    /// <summary>How the game is started again, when going to the map and waiting a little is not enough.</summary>
    public Action? Relaunch { get; init; }

    /// <summary>Runs the taps of a step that promise nothing yet, such as one that opens a window.</summary>
    public static void LeadUp(Action taps)
    {
        IsLeadingUp = true;
        taps();
        IsLeadingUp = false;
    }
}
