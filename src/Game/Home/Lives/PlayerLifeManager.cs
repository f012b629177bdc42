namespace Veltrane.Game.Home;

/// <summary>
/// The rules of lives, the entry ticket of a level. They do not come back with time: nothing runs
/// <see cref="InitAddLifeTime"/>, and a level's missing lives are paid in coins.
/// </summary>
public static class PlayerLifeManager
{
    private const string NextLifeKey = "NextAddLifeTime";

    /// <summary>An end that is further off than this stands for no unlimited lives at all.</summary>
    private const double LongestUnlimitedSeconds = 200_000_000;

    public static int MaxLifeCount => ConstConfig.mData.lifeLimit;

    /// <summary>Minutes for one life.</summary>
    public static int LifeRecoverTimer => ConstConfig.mData.lifeRecoveryTime;

    public static int PlayerNowLife => PlayerItemManager.GetLifeCount();

    public static LifeDataEntity lifeData => LifeDataEntity.Current;

    /// <summary>Whether unlimited lives are running.</summary>
    public static bool isLoadingLimitLessLifeTime =>
        (lifeData.limitLessLifeTimerCount - Clock.LocalNow).TotalSeconds is > 0 and < LongestUnlimitedSeconds;

    /// <summary>Whether lives are full.</summary>
    public static bool CheckPlayerLifeState() => PlayerNowLife >= MaxLifeCount;

    public static bool CheckHaveLife() => PlayerNowLife > 0;

    public static string GetLifeTimerDownFomat() => "0:00";

    /// <summary>Adds a life for each recovery period that has passed, up to the limit.</summary>
    public static void InitAddLifeTime()
    {
        var now = NetTimeTool.Instance.GetNetTime();
        var due = CheckPlayerLifeState() ? now : Prefs.GetTime(NextLifeKey) ?? now;
        for (var lives = PlayerNowLife; lives < MaxLifeCount && due < now; lives++)
        {
            PlayerItemManager.SetChangeItemCount(commonRewardType.life, 1);
            due = due.AddMinutes(LifeRecoverTimer);
        }
        Prefs.SetTime(NextLifeKey, due);
    }

    public static void SetPlayerLife(int changeValue, bool isReFlashUIImmediately = true)
    {
        if (changeValue < 0)
        {
            GameDotting.SetAfDotting(EAfDottingType.energy_consume);
            TGATrackManager.TGATrackEvent(ETGAEvent.life_cost, new() { ["life_cost_type"] = "level_in_limit" });
        }
        lifeData.SetPlayerLife(changeValue, isReFlashUIImmediately);
    }
}
