namespace Veltrane.Game.Activities.StartBoxes;

/// <summary>The boxes of the card-game-start activity.</summary>
[Form("ActivityCardGameStart")]
public sealed class ActivityCardGameStartC : Table<ActivityCardGameStartC, FActivityCardGameStartData>
{
    public static FActivityCardGameStartData? GetDataByActivityID(int activityId) =>
        GetDataList().Find(row => row.activityId == activityId);

    protected override string MissMessage(int id) => $"FActivityCardGameStartDataID查找失败：{id}";
}

/// <summary>The settings of one activity.</summary>
public sealed class FActivityCardGameStartData
{
    public int id;
    public int activityId;

    /// <summary>Minutes of free play.</summary>
    public int freeTime;

    /// <summary>1 when the free play is renewed each day.</summary>
    public int resetType;
    public GeneralItemData Purchase = new();

    /// <summary>The range of the coin prize in hundreds, as two integers separated by a semicolon.</summary>
    public string colin = "";
    public List<GeneralItemData> Prop = [];

    /// <summary>Item ids separated by semicolons.</summary>
    public string startProp = "";
    public string activityPanelName = "";
}
