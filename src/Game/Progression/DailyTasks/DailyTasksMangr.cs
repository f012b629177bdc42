namespace Veltrane.Game.Progression.DailyTasks;

/// <summary>Counts progress towards the day's tasks.</summary>
public static class DailyTasksMangr
{
    // Pending: daily tasks (registers the hook that counts during a level)
    public static void StartGameInit() { }

    // Pending: daily tasks
    public static void SetTasksData(TaskTonditionTyte type, int value, int finishCount) { }

    // Pending: daily tasks (the saved record's GetFinishTastCount is above 0)
    public static bool HasUnclaimedTask() => false;

    // Pending: daily tasks (empties the saved record's finish tips)
    public static void ClearFinishTips() { }

    // Pending: daily tasks (the id of a finished task whose tip has not been shown, or 0)
    public static int GetFinishTip() => 0;
}
