using System.Globalization;
using Newtonsoft.Json;

namespace Veltrane.Game.Activities;

/// <summary>The activity calendar.</summary>
[Form("GameActivity")]
public sealed class GameActivityC : Table<GameActivityC, FGameActivityData>
{
    /// <summary>The offer window that opens with an activity; -1 when there is no such activity.</summary>
    public static int GetBuyActivityId(int modelId) => Infos.GetValueOrDefault(modelId)?.activityBuyId ?? -1;

    protected override string MissMessage(int id) => $"FGameActivityData ID查找失败：{id}";
}

/// <summary>When one activity runs, for whom, and with which panel.</summary>
public sealed class FGameActivityData : IDerivingRow
{
    public int id;
    public string name = "";

    /// <summary>0 when it is switched off.</summary>
    public int switchState;
    public int type;

    /// <summary>1 when it needs the map level in <see cref="openParam"/>.</summary>
    public int openType;
    public string openParam = "";

    /// <summary>1 when it has open and close times.</summary>
    public int openTimeType;
    public string openTime = "";
    public string closeTime = "";
    public string activityPanelName = "";
    public int guidId;
    public string entranceButtonName = "";

    /// <summary>Hours for which it stays shown as ending.</summary>
    public int endKeepTime;
    public string endTips = "";

    /// <summary>JSON settings that the activity reads itself.</summary>
    public string specialParam = "";
    public int activityBuyId;

    /// <summary>1 when levels can be played at a higher bet while it runs.</summary>
    public int openDouble;
    public int dailyReward;

    /// <summary>The daily gift by day; the last entry holds for later days, and -1 first means no gift.</summary>
    public List<IntClass> DailyRewardCount = [];
    public DateTime openTimeDt;
    public DateTime closeTimeDt;

    /// <summary>A dated row that leaves its times empty gets them from <see cref="ActivityRota"/>.</summary>
    [JsonIgnore]
    public bool IsDatedByRota => openTimeType == (int)OpenTimeType.AbsoluteTime && openTime + closeTime == "";

    public void InitData()
    {
        if (openTimeType == (int)OpenTimeType.AbsoluteTime && !IsDatedByRota)
            (openTimeDt, closeTimeDt) = (ParseUtc(openTime), ParseUtc(closeTime));
    }

    private static DateTime ParseUtc(string text) =>
        DateTime.Parse(
            text,
            CultureInfo.InvariantCulture,
            DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal
        );
}

/// <summary>Whether an activity has open and close times.</summary>
public enum OpenTimeType
{
    Non,
    AbsoluteTime,
}
