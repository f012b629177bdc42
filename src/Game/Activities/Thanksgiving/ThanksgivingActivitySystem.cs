namespace Veltrane.Game.Activities.Thanksgiving;

/// <summary>The holiday activity of tasks.</summary>
public sealed class ThanksgivingActivitySystem
{
    // Pending: thanksgiving
    public static void ChageTaskInfo(EThanksgivingActivityTaskType type, int value, int finishCount) { }
}

/// <summary>What a holiday task counts.</summary>
// Pending: thanksgiving (the other types)
public enum EThanksgivingActivityTaskType
{
    ETask3 = 3,
    ETask4 = 4,
    ETask6 = 6,
    ETask7 = 7,
    ETask8 = 8,
}
