/*
 * Turns a new player's progress into milestone events, most of them sent through DotManager to
 * both analytics services and attribution. The public methods are told of a game event, check
 * isNoviceTime and update or read a saved counter. Counters that can jump past a milestone go
 * through SendOnce, which keeps a list of those already reported; those that are matched exactly
 * send directly. CheckLogin starts the repeating call that measures play time.
 */
using Veltrane.Game.Battle;

namespace Veltrane.Game.Platform;

/// <summary>Reports the milestones of the first 25 hours after a player's first login. Later it counts nothing.</summary>
public sealed class NoviceDotManager : HolmarSingleton<NoviceDotManager>
{
    private const string PlayTimeKey = "PlayerCumulativeTime";
    private const int NoviceHours = 25;
    private const float PlayTimeTick = 2;
    private const int CoinsInW = 10000;

    private static readonly int[] CoinMilestones = [20000, 30000, 40000, 50000, 60000, 70000, 80000];
    private static readonly int[] StreakMilestones = [3, 5, 8, 10];
    private static readonly int[] AddCardMilestones = [3, 5, 10, 15, 20];
    private static readonly int[] MinuteMilestones = [15, 25, 30, 40, 50, 60, 70, 80];

    private float starttime;
    private float cumulativeTime;

    private static PlayerDataEntity Player => PlayerDataEntity.Current;

    /// <summary>
    /// The save data is tested first, so the player is not read before it is loaded. After 24 hours
    /// 59 minutes the result is still true; at 25 hours it is false.
    /// </summary>
    public bool isNoviceTime() =>
        SaveDataManager.Instance.IsLoadAllLocalData
        && (NetTimeTool.Instance.GetUTCTimeStamp() - Player.FirstLoginTime) / TimeSpan.MillisecondsPerHour
            < NoviceHours;

    /// <summary>Starts or stops the count of play time.</summary>
    public void CheckLogin()
    {
        // Cancelled first, so a repeated login leaves one running count, and a player past the
        // limit has none.
        CancelCalls(CountPlayTime);
        if (!isNoviceTime())
            return;
        (cumulativeTime, starttime) = (Prefs.GetFloat(PlayTimeKey), Clock.Time);
        CallEvery(PlayTimeTick, PlayTimeTick, CountPlayTime);
    }

    public void FirstDayPassSatge()
    {
        if (isNoviceTime() && GameDataCenter.GameStageLevelID is 7 or 11 or 15 or 21 or 26)
            Send($"DNU_level{GameDataCenter.GameStageLevelID}");
    }

    public void FirstDayGet3Star()
    {
        // The counter rises only inside the time limit, because the right side is skipped once
        // isNoviceTime is false.
        if (isNoviceTime() && ++Player.GetStarCount is 3 or 5 or 8 or 10 or 15)
            Send($"DNU_3star_over{Player.GetStarCount}");
    }

    public void FirstDayConsumeGoldCoins(int itemId, int changeValue)
    {
        if (itemId != (int)commonRewardType.coin || changeValue >= 0 || !isNoviceTime())
            return;
        // Spending arrives as a negative change, so subtracting it adds to the total. A change of
        // -23000 on a total of 18000 gives 41000, which sends 2W, 3W and 4W together.
        var spent = Player.ConsumeGoldCoins -= changeValue;
        SendOnce(
            CoinMilestones.Where(coins => spent >= coins),
            Player.ConsumeGoldCoinsDot,
            coins => $"DNU_Coincost_over{coins / CoinsInW}W"
        );
    }

    public void FirstDayStreak(int count)
    {
        if (!isNoviceTime())
            return;
        var total = Player.GetStreak += count;
        SendOnce(
            StreakMilestones.Where(streaks => total >= streaks),
            Player.StreakDot,
            streaks => $"DNU_Streak_over{streaks}"
        );
    }

    /// <param name="count">All uses of extra cards so far.</param>
    public void FirstDayAdd5Use(int count)
    {
        if (isNoviceTime())
            SendOnce(AddCardMilestones.Where(uses => count >= uses), Player.Add5Dot, uses => $"DNU_add5_over{uses}");
    }

    public void FirstDayPlayRV()
    {
        if (isNoviceTime() && AFPlayerDataEntity.Current.rvCount is 1 or 3 or 5 or 8 or 10)
            Send($"DNU_rv_over{AFPlayerDataEntity.Current.rvCount}");
    }

    public void FirstDayUseJoker5AndStage15()
    {
        if (!isNoviceTime() || Player.JokerDot5AndSatge50)
            return;
        // Either condition may be met last, so both are tested on each call, and the saved flag
        // limits the event to one sending.
        if (
            Player.GameBehaviorData.GetValueOrDefault(GameBehaviorType.Joker) < 5
            || GameDataCenter.GameStageLevelID < 15
        )
            return;
        Player.JokerDot5AndSatge50 = true;
        Send("coin_buy_joker5_lv15");
    }

    public void FirstDay3multiple()
    {
        if (isNoviceTime())
            FirebaseAnalyticsManager.FirebaseAnalyticsTrackEvent(FirebaseAnalyticsEvent.DNU_level_multiple3);
    }

    public void FirstDayUseProp()
    {
        if (isNoviceTime())
            FirebaseAnalyticsManager.FirebaseAnalyticsTrackEvent(FirebaseAnalyticsEvent.DNU_start_prop);
    }

    private static void Send(string name) => DotManager.Instance.DotTrackEvent(name);

    /// <summary>
    /// Sends the milestones that are reached but not yet in the reported list. Each is recorded
    /// before it is sent, so the next call leaves it out.
    /// </summary>
    private static void SendOnce(IEnumerable<int> reached, List<int> reported, Func<int, string> nameOf)
    {
        foreach (var milestone in reached.Except(reported).ToList())
        {
            reported.Add(milestone);
            Player.SetChange();
            Send(nameOf(milestone));
        }
    }

    private void CountPlayTime()
    {
        // Adds the time that really passed since the last tick, so a late tick loses nothing. The
        // sum is in seconds and is stored on each tick, so CheckLogin can resume from it.
        cumulativeTime += Clock.Time - starttime;
        starttime = Clock.Time;
        Prefs.SetFloat(PlayTimeKey, cumulativeTime);
        // The comparison is strict: 900 seconds is exactly 15 minutes and sends nothing, while 902
        // seconds sends DNU_usage_15min.
        SendOnce(
            MinuteMilestones.Where(minutes => cumulativeTime / 60 > minutes),
            Player.TimeDot,
            minutes => $"DNU_usage_{minutes}min"
        );
    }
}
