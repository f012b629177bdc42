namespace Veltrane.Game.Progression.Pass;

/// <summary>A task of the pass and its progress.</summary>
public sealed class PassTaskInfo
{
    public int TaskId;
    public EPassTaskType TaskType;
    public int FinishCount;
    public int MaxCount;

    public bool IsFinish() => FinishCount >= MaxCount;
}

/// <summary>What a task of the pass counts.</summary>
public enum EPassTaskType
{
    /// <summary>Levels won.</summary>
    EPTaskType1 = 1,

    /// <summary>New stars.</summary>
    EPTaskType2 = 2,

    /// <summary>Levels won in a row.</summary>
    EPTaskType3 = 3,

    /// <summary>Streak rewards earned.</summary>
    EPTaskType4 = 4,
}
