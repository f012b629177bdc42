using System.Globalization;

namespace Veltrane.Game.Core;

/// <summary>
/// The clock of every dated rule: the server's time at login, moved on by real time, so that changing the device's
/// clock changes nothing. Until <see cref="IsGetNetDone"/> it runs from the device's time.
/// </summary>
public sealed class NetTimeTool : HolmarSingleton<NetTimeTool>
{
    private const int MillisecondStampLength = 13;
    private const long StampLimit = 10_000_000_000_000;

    private TimeSpan uptimeAtSync;
    private DateTime NetTime;
    private DateTime LocalTime;

    /// <summary>Whether the server has told the time. Rules that must not run on a guessed date wait for it.</summary>
    public bool IsGetNetDone { get; private set; }

    private TimeSpan SinceSync => World.Host.Uptime - uptimeAtSync;

    /// <summary>A stamp of more than thirteen digits is damaged, and gives 1970.</summary>
    public static DateTime ConvertToUtcDateTime(long timestamp) =>
        DateTime.UnixEpoch.AddMilliseconds(timestamp is > -StampLimit and < StampLimit ? timestamp : 0);

    /// <summary>Reads a stamp in milliseconds; a text that is not a number gives 1970.</summary>
    public static DateTime ConvertToUtcDateTime(string? timestamp) =>
        ConvertToUtcDateTime(
            long.TryParse(timestamp, CultureInfo.InvariantCulture, out var milliseconds) ? milliseconds : 0
        );

    public static DateTime ConvertToLocalDateTime(long timestamp) => Clock.ToLocal(ConvertToUtcDateTime(timestamp));

    public static DateTime ConvertToLocalDateTime(string? timestamp) => Clock.ToLocal(ConvertToUtcDateTime(timestamp));

    public static bool isSameDay(DateTime firstDay, DateTime secondDay) => firstDay.Date == secondDay.Date;

    public static string formatTimeString(int time) =>
        (time <= 9 ? "0" : "") + time.ToString(CultureInfo.InvariantCulture);

    public override void InitInstance() => Init();

    /// <summary>Takes the device's time, unless the server's is already known.</summary>
    public void Init()
    {
        if (!IsGetNetDone)
            Synchronise(Clock.UtcNow);
    }

    /// <summary>Takes the time of a login reply. Anything but thirteen digits is ignored.</summary>
    public void SetNetTime(string? time_stamp)
    {
        if (time_stamp?.Length != MillisecondStampLength || !time_stamp.All(char.IsAsciiDigit))
            return;

        Synchronise(ConvertToUtcDateTime(time_stamp));
        IsGetNetDone = true;
        Log.Info($"PirateTreasure   time_stamp====={time_stamp}  LocalTime==== {LocalTime}    NetTime==== {NetTime}");
    }

    /// <summary>The server's time, in UTC.</summary>
    public DateTime GetNetTime() => NetTime + SinceSync;

    /// <summary>The server's time in the device's zone.</summary>
    public DateTime GetLocalNetTime() => Clock.ToLocal(GetNetTime());

    /// <summary>The device's own clock as it stood at the last synchronisation, moved on by real time.</summary>
    public DateTime GetLocalTime() => LocalTime + SinceSync;

    /// <summary>The server's time in milliseconds since 1970.</summary>
    public long GetUTCTimeStamp() => TolvikTools.TotalMilliSeconds(GetNetTime());

    /// <summary>The device's uncorrected time in milliseconds since 1970.</summary>
    public long GetLocalUTCTimeStamp() => TolvikTools.TotalMilliSeconds(Clock.UtcNow);

    /// <summary>Today's local midnight in seconds since 1970.</summary>
    public long GetLocalMorningTimeStamp()
    {
        var now = GameSetting.Instance.EnableGMMode ? Clock.LocalNow : GetLocalNetTime();
        return TolvikTools.TotalMilliSeconds(Clock.ToUtc(now.Date)) / 1000;
    }

    public TimeSpan GetOffLineTime(DateTime firstDay, DateTime secondDay) => firstDay - secondDay;

    private void Synchronise(DateTime utcNow) =>
        (uptimeAtSync, NetTime, LocalTime) = (World.Host.Uptime, utcNow, Clock.LocalNow);
}
