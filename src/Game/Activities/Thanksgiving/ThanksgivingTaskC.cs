namespace Veltrane.Game.Activities.Thanksgiving;

/// <summary>The tasks of the holiday activity.</summary>
[Form("thanksgivingTask")]
public sealed class ThanksgivingTaskC : Table<ThanksgivingTaskC, FThanksgivingTaskData>
{
    protected override string MissMessage(int id) => $"FThanksgivingTaskData not fint id {id}";
}

/// <summary>One task.</summary>
public sealed class FThanksgivingTaskData
{
    public int taskId;
    public string nameKey = "";
    public int taskType;
    public int buyItemID;
    public List<GeneralItemData> Reward = [];

    /// <summary>The value that one completion needs.</summary>
    public int valueNum;

    /// <summary>How often it can be completed.</summary>
    public int finishNum;
    public string icon = "";
}
