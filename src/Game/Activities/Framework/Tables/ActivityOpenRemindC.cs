/*
 * Links activities to their pop-up ids, with rows found by activity id through a scan of the list.
 */
namespace Veltrane.Game.Activities;

/// <summary>The reminder pop-up of each activity.</summary>
[Form("ActivityOpenRemind")]
public sealed class ActivityOpenRemindC : Table<ActivityOpenRemindC, FActivityOpenRemindData>
{
    public static List<FActivityOpenRemindData> GetDataItemList() => GetDataList();

    /// <summary>
    /// Takes the first row in list order whose activityId matches; if there is none, the result
    /// comes from Missing.
    /// </summary>
    public static FActivityOpenRemindData? GetDataByActivityID(int activityId) =>
        GetDataList().Find(row => row.activityId == activityId)
        ?? Missing($"FActivityOpenRemindData not find activityId: {activityId}");

    protected override string MissMessage(int id) => $"FActivityOpenRemindData not find id: {id}";
}

/// <summary>An activity and its pop-up id.</summary>
public sealed class FActivityOpenRemindData
{
    public int id;
    public int activityId;
    public int activityShow;
}
