namespace Veltrane.Game.Activities.StartBoxes;

/// <summary>The progress of one card-game-start activity.</summary>
public class CardGameStartActivityData : BaseActivityData, IUtcDayRecord
{
    private const int DailyResetType = 1;

    /// <summary>When the free playing time ends, in the server's time.</summary>
    public DateTime RemainingGameTime;
    public List<int> CompleteLevelId = [];

    /// <summary>Minutes that were bought in a run and paid after it. The next run begins with them.</summary>
    public int LateMinutes;

    /// <summary>How often its window opened by itself today.</summary>
    public int EveryAutoViewNum;

    public void CrossDayUtc()
    {
        EveryAutoViewNum = 0;
        if (ActivityCardGameStartC.GetDataByActivityID(ActivityId) is { resetType: DailyResetType } row)
            AddRemainingGameTime(row.freeTime);
    }

    /// <summary>Lengthens the free time, or starts it anew if it is over.</summary>
    public void AddRemainingGameTime(int Minute)
    {
        var now = NetTimeTool.Instance.GetNetTime();
        RemainingGameTime = (now > RemainingGameTime ? now : RemainingGameTime).AddMinutes(Minute);
        SetChange();
    }

    public void AddBoughtTime(int minutes)
    {
        if (State == EActivityState.EActivityOpen)
            AddRemainingGameTime(minutes);
        else
            LateMinutes += minutes;
        SetChange();
    }

    public override void RestData()
    {
        base.RestData();
        (CompleteLevelId, EveryAutoViewNum) = ([], 0);
    }

    public override void AddActivityData(ActivityEntity entity) => entity.CardGameStartActivityDatas.Add(this);
}
