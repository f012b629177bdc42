namespace Veltrane.Game.Battle;

/// <summary>The kinds of task in a level of the challenge map.</summary>
public enum TaskType
{
    /// <summary>Free every creature.</summary>
    COLLECT = ChallengeNormalGameMode.CollectTask,
    CLEARALL = ChallengeNormalGameMode.ClearTask,

    /// <summary>Play the task's cards in a row, and clear the field.</summary>
    JIELONG = 27,
}

/// <summary>What follows from a task's id.</summary>
public static class TaskTypes
{
    extension(ChallengeTaskData task)
    {
        public TaskType Kind =>
            (TaskType)task.id is TaskType.COLLECT or TaskType.CLEARALL ? (TaskType)task.id : TaskType.JIELONG;

        public string CaptionKey =>
            task.Kind switch
            {
                TaskType.COLLECT => "RESCUE_ANIMAL3",
                TaskType.CLEARALL => "CLEAR_CARD1",
                _ => "STREAK_QUEST2",
            };
    }
}
