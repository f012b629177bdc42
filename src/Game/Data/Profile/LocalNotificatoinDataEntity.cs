/*
 * Keeps per-kind notification counts and a last-play stamp in local storage. The check methods
 * compare a count with its limit and change nothing, so whoever schedules a notification must
 * raise the count itself. Setters go through WriteThrough, which saves once IsInit is true. OnInit
 * copies stored values into this instance, then saves.
 */
namespace Veltrane.Game.Data;

/// <summary>
/// How many notifications of each kind were scheduled today, and when the game was last played. It writes itself
/// after every change.
/// </summary>
public class LocalNotificatoinDataEntity() : BaseLocalEntity(GameInterface.LocalNotificatoinDataEntity)
{
    public const int nMaxLifeRecoverNotificationTime = 2;
    public const int nMaxSignInNotificationTime = 1;
    public const int nMaxDailyTaskNotificationTime = 1;
    public const int nMaxCdCoinNotificationCount = 3;

    public int nLifeRecoverNotificationTime
    {
        get;
        set => WriteThrough(ref field, value);
    }

    public int nSignInNotificationTime
    {
        get;
        set => WriteThrough(ref field, value);
    }

    public int nDailyTaskNotificationTime
    {
        get;
        set => WriteThrough(ref field, value);
    }

    /// <summary>Starts at 0 in every run.</summary>
    public int nCdCoinNotificationCount
    {
        get;
        set => WriteThrough(ref field, value);
    }

    public long LastPlayGameTimeStamp
    {
        get;
        set => WriteThrough(ref field, value);
    }

    /// <summary>
    /// With a limit of 2, counts 0 and 1 allow another notification and 2 does not.
    /// </summary>
    public bool SendLifeRecoverNotification() => nLifeRecoverNotificationTime < nMaxLifeRecoverNotificationTime;

    public bool SendSignInNotification() => nSignInNotificationTime < nMaxSignInNotificationTime;

    public bool SendDailyTaskNotification() => nDailyTaskNotificationTime < nMaxDailyTaskNotificationTime;

    public bool CheckCDCoinkNotification() => nCdCoinNotificationCount < nMaxCdCoinNotificationCount;

    /// <summary>
    /// Each assignment runs its setter, so an initialised entity saves four times here;
    /// LastPlayGameTimeStamp is kept.
    /// </summary>
    public void ResetAllLocalNotificationTime() =>
        nLifeRecoverNotificationTime =
            nSignInNotificationTime =
            nDailyTaskNotificationTime =
            nCdCoinNotificationCount =
                0;

    public void SaveToLocal() => SaveToLocal(this);

    /// <summary>
    /// nCdCoinNotificationCount is deliberately not copied, and the closing save writes this
    /// instance's state even when nothing was stored.
    /// </summary>
    protected override void OnInit()
    {
        if (LoadLocalData<LocalNotificatoinDataEntity>(EnumInterface) is { } stored)
        {
            nLifeRecoverNotificationTime = stored.nLifeRecoverNotificationTime;
            nSignInNotificationTime = stored.nSignInNotificationTime;
            nDailyTaskNotificationTime = stored.nDailyTaskNotificationTime;
            LastPlayGameTimeStamp = stored.LastPlayGameTimeStamp;
        }
        SaveToLocal();
    }

    /// <summary>
    /// Assigns before saving, because SaveToLocal writes the whole entity and must see the new
    /// value.
    /// </summary>
    private void WriteThrough<T>(ref T member, T value)
    {
        member = value;
        // A copy that is only being decoded must not write over the text that it comes from.
        if (IsInit)
            SaveToLocal();
    }
}
