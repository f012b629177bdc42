namespace Veltrane.Game.Progression.DailyTasks;

/// <summary>Counts progress towards the day's tasks.</summary>
public static class DailyTasksMangr
{
    // Pending: daily tasks
    public static void SetTasksData(TaskTonditionTyte type, int value, int finishCount) { }
}
