using Newtonsoft.Json;
using Veltrane.Game.Activities.CoinPusher;
using Veltrane.Game.Activities.StartBoxes;

namespace Veltrane.Game.Activities;

/// <summary>Holds every activity's record, each kind in a member of its own, and finds them by activity id.</summary>
public class ActivityEntity() : BaseEntity<ActivityEntity>(GameInterface.ActivityData)
{
    private const int PushCoinActivityId = 32;
    private const int DailyResetType = 1;

    // Pending: activities (each adds its member here and to Records)
    public List<CardGameStartActivityData> CardGameStartActivityDatas = [];
    public PushCoinActivityData? pushCoinActivityData;

    [JsonIgnore]
    public Dictionary<int, BaseActivityData> AllActivityDataDic { get; } = [];

    /// <summary>Of two records with one id, the later one here is found.</summary>
    private BaseActivityData?[] Records => [.. CardGameStartActivityDatas, pushCoinActivityData];

    public T? GetActivityData<T>(int activityId)
        where T : BaseActivityData => AllActivityDataDic.GetValueOrDefault(activityId) as T;

    /// <summary>Adds the record of an activity that is met for the first time.</summary>
    public bool AddActivityData(BaseActivityData? activityData)
    {
        if (activityData == null)
            DebugEx.LogError("添加的活动数据为null");
        else if (activityData.ActivityId == 0)
            DebugEx.LogError($"添加的{activityData.GetType().Name}活动ID为0");
        else if (!AllActivityDataDic.TryAdd(activityData.ActivityId, activityData))
            DebugEx.LogError("该活动ID{0} 数据已存在", activityData.ActivityId);
        else
        {
            activityData.AddActivityData(this);
            SetChange();
            return true;
        }
        return false;
    }

    public void AddAllActivityDataDic(BaseActivityData? activityData)
    {
        if (activityData is { ActivityId: not 0 })
            AllActivityDataDic[activityData.ActivityId] = activityData;
    }

    public override void CrossDayUtc()
    {
        CardGameStartActivityDatas.ForEach(StartNewDay);
        // The saved state decides, because the day can change at login, before the activities are running.
        if (GetActivityData<PushCoinActivityData>(PushCoinActivityId) is { State: EActivityState.EActivityOpen } pusher)
            pusher.ResetTodayData();
        SetChange();
    }

    protected override void OnInit()
    {
        CardGameStartActivityDatas ??= [];
        foreach (var record in Records)
            AddAllActivityDataDic(record);
    }

    private static void StartNewDay(CardGameStartActivityData record)
    {
        record.EveryAutoViewNum = 0;
        if (ActivityCardGameStartC.GetDataByActivityID(record.ActivityId) is not { resetType: DailyResetType } row)
            return;
        var now = NetTimeTool.Instance.GetNetTime();
        var from = now > record.RemainingGameTime ? now : record.RemainingGameTime;
        record.RemainingGameTime = from.AddMinutes(row.freeTime);
    }
}
