/*
 * Holds a player's saved progress at the coin pusher, from the waiting coins to the daily purchase
 * marks. The panel and PushCoinActivitySystem change its fields directly, and code that does so
 * calls SetChange where the change must be noted. RestData starts a new run and resets the
 * separately kept board along with it.
 */
namespace Veltrane.Game.Activities.CoinPusher;

/// <summary>The progress at the coin pusher. The coins on its board are in <see cref="PushCoinLocalActivityEntity"/>.</summary>
public class PushCoinActivityData : StreakActivityData, IUtcDayRecord, IPurchaseRecord
{
    /// <summary>
    /// Cleared with firstGuide in RestData; 121 is the tutorial that TeachOnce opens.
    /// </summary>
    private static readonly int[] Guides = [121, 122, 123];

    /// <summary>The coins that wait to drop.</summary>
    public int waitSpawnCoinCount;

    /// <summary>How often the leaderboard was opened from the panel.</summary>
    public int ShowRankCount;
    public bool firstGuide = true;
    public int NotEnoughCount = 1;
    public bool firstLBGuide;
    public int MaxWinCount = IWinStreakRecord.Longest;
    public int collectId = (int)commonRewardType.pushCoin;
    public bool todayIsBuy;
    public int todayOpenIAPCount;

    protected override int StreakCap => MaxWinCount;

    public void ResetTodayData() => (todayIsBuy, todayOpenIAPCount) = (false, 0);

    public void CrossDayUtc()
    {
        // A day that turns while the activity is not open leaves the marks as they are.
        if (State == EActivityState.EActivityOpen)
            ResetTodayData();
    }

    public void OnPurchase(BuyVerificationInfo purchase)
    {
        if (purchase.ActivityId != ActivityId)
            return;
        todayIsBuy = true;
        SetChange();
    }

    public override void RestData()
    {
        base.RestData();
        // Waiting coins are dropped here without credit; ClaimReached is what exchanges them, so
        // it has to run first.
        waitSpawnCoinCount = ShowRankCount = 0;
        (firstGuide, NotEnoughCount, collectId) = (true, 1, (int)commonRewardType.pushCoin);
        ResetTodayData();
        ClearGuides(Guides);
        // Lays out the opening board: 36 places, six of them stacked four high, so 30 + 24 = 54
        // coins.
        PushCoinLocalActivityEntity.Current.ActivityData.RestData();
    }

    public override void AddActivityData(ActivityEntity entity) => entity.pushCoinActivityData = this;
}
