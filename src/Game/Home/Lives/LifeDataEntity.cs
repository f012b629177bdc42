namespace Veltrane.Game.Home;

/// <summary>
/// The timers and counters of lives; the lives themselves are a balance. Both timers are in the device's time, and
/// are also kept under keys of their own, which win over the record.
/// </summary>
public class LifeDataEntity() : BaseEntity<LifeDataEntity>(GameInterface.LifeData)
{
    private const string RecoverKey = "playerLifeRecoverDateTimer";
    private const string LimitLessKey = "playerLimitLessLifeDateTimer";

    public DateTime mNextRecoverTimerCount
    {
        get;
        set => Update(ref field, value);
    }

    /// <summary>The end of unlimited lives; the largest date stands for none.</summary>
    public DateTime limitLessLifeTimerCount
    {
        get;
        set => Update(ref field, value);
    }

    public int RewardedLifeNum
    {
        get;
        set => Update(ref field, value);
    }

    public int LifeUseNum
    {
        get;
        set => Update(ref field, value);
    }

    public void SetRecoverTimer(DateTime time) => Prefs.SetTime(RecoverKey, mNextRecoverTimerCount = time);

    public void SetLimitLessLifeTimer(DateTime time) => Prefs.SetTime(LimitLessKey, limitLessLifeTimerCount = time);

    public int GetPlayerLife() => PlayerItemManager.GetLifeCount();

    public void SetPlayerLife(int changeValue, bool isReFlashUIImmediately)
    {
        PlayerItemManager.SetChangeItemCount(commonRewardType.life, changeValue, playSound: false);
        if (isReFlashUIImmediately)
            EventListenerManager.Trigger(EGameEvet.LifeReflash, changeValue, new EventInt(GetPlayerLife()));
    }

    public void updateLifeUseNum() => LifeUseNum++;

    protected override void OnInit()
    {
        var firstRecovery = Clock.LocalNow.AddMinutes(PlayerLifeManager.LifeRecoverTimer);
        SetRecoverTimer(Restore(RecoverKey, mNextRecoverTimerCount) ?? firstRecovery);
        limitLessLifeTimerCount = Restore(LimitLessKey, limitLessLifeTimerCount) ?? DateTime.MaxValue;
    }

    private static DateTime? Restore(string key, DateTime saved) =>
        Prefs.GetTime(key) ?? (saved == default ? null : saved);
}
