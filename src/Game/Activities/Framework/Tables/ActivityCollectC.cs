namespace Veltrane.Game.Activities;

/// <summary>The item that each activity collects during levels.</summary>
[Form("ActivityCollect")]
public sealed class ActivityCollectC : Table<ActivityCollectC, FActivityCollectData>
{
    public static FActivityCollectData? GetDataByActivityID(int activityId) =>
        GetDataList().Find(row => row.activityId == activityId);
}

/// <summary>How one activity collects.</summary>
public sealed class FActivityCollectData
{
    public int id;
    public int activityId;
    public GeneralItemData CollectItem = new();

    /// <summary>The balance given when the activity opens.</summary>
    public int firstPresent;
    public string startEff = "";
    public float startEffDuration;
    public string startSound = "";
    public CollectNumEveryGameData CollectNumEveryGame = new();
    public int guidId;
    public List<StringClass> ColletEff = [];
    public List<CollectCountData> CollectCount = [];

    /// <summary>The count at which the fly effect takes its second form.</summary>
    public int colletEffNum;
}

/// <summary>
/// Either the range of elements in a level (the first two), or the elements for combos of four, five and six.
/// </summary>
public sealed class CollectNumEveryGameData
{
    public int Id;
    public int Num;
    public int Count;
}

/// <summary>A number of elements in a level with its weight.</summary>
public sealed class CollectCountData
{
    public int Num;
    public int Pro;
}
