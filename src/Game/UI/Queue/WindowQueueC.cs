namespace Veltrane.Game.UI;

/// <summary>The home pop-ups, by pop-up id.</summary>
[Form("QueueWindow")]
public sealed class WindowQueueC : Table<WindowQueueC, QueueInfoData>
{
    /// <summary>The id of the first pop-up that shows a panel; 0 when none does.</summary>
    public static int GetWindowIdForPanalName(string name) =>
        GetDataList().Find(row => row.uiFileName == name)?.id ?? 0;

    protected override string MissMessage(int id) => $"WindowQueueC not find id: {id}";
}

/// <summary>One pop-up.</summary>
public sealed class QueueInfoData
{
    public int id;
    public string uiFileName = "";

    /// <summary>Lower keys are shown first.</summary>
    public int uiSort;

    /// <summary>Not read: the task that is queued decides how its panel opens.</summary>
    public int queueType,
        modelOpen;

    /// <summary>1 when opening it stops the queue.</summary>
    public int stopTask;
}

/// <summary>The kinds of pop-up that are more than a plain panel.</summary>
public enum EQueueType
{
    BuyActivity = 1,
    GameNow = 2,
    ChapterBuyActivity = 3,
}
