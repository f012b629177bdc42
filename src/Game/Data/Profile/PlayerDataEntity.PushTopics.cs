/*
 * Matches the player against each configured topic and passes the outcome to FireBaseManager.
 * SetCloudMessage walks the table, IsInAudience decides, and CheckCloudMessage applies true or
 * false. A null decision skips the call.
 */
namespace Veltrane.Game.Data;

// The push topics that the player's segment receives.
public partial class PlayerDataEntity
{
    /// <summary>
    /// Values are cast from msgType, so they must match the table; an unlisted number ends as null.
    /// </summary>
    private enum Audience
    {
        Everyone = -1,
        PayerOrNot = 1,
        AmountPaid = 2,
        DaysSincePayment = 3,
        PurchaseCount = 4,
        MapLevel = 5,
    }

    public void SetCloudMessage()
    {
        foreach (var topic in CloudMessageC.GetDataList())
        {
            if (IsInAudience(topic) is { } isSubscribe)
                CheckCloudMessage(isSubscribe, topic.msgKey);
        }
    }

    public void CheckCloudMessage(bool isSubscribe, string key) => FireBaseManager.SetSubscribed(key, isSubscribe);

    /// <summary>Null when the row cannot tell, which leaves the topic as it is.</summary>
    internal bool? IsInAudience(FCloudMessageInfo topic)
    {
        var audience = (Audience)topic.msgType;
        if (audience == Audience.Everyone)
            return true;
        // Only the first condition counts. Everyone is answered earlier and needs none.
        if (topic.Conditions is not [{ c1: var low, c2: var high }, ..])
            return null;
        // Bounds differ by case: for 5 to 10, AmountPaid excludes 5 but PurchaseCount includes it.
        // PayerOrNot reads only high, where 0 selects non-payers.
        return audience switch
        {
            Audience.PayerOrNot => GetPlayerPayState() == (high != 0),
            Audience.AmountPaid => low < PayNum && PayNum <= high,
            Audience.DaysSincePayment => GetPlayerPayState() ? LastPaidBetween(low, high) : false,
            Audience.PurchaseCount => low <= payCount && payCount <= high,
            Audience.MapLevel => low <= MapDataEntity.Current.LevelID && MapDataEntity.Current.LevelID <= high,
            _ => null,
        };
    }

    /// <summary>
    /// Null when the payment stamp lacks the expected length. For 3 to 7, exactly 3 days matches
    /// and exactly 7 does not.
    /// </summary>
    private static bool? LastPaidBetween(int fromDays, int toDays)
    {
        if (UserDataEntity.Current.Pay_time is not { Length: UserDataEntity.StampLength } stamp)
            return null;
        var days = (NetTimeTool.Instance.GetNetTime() - NetTimeTool.ConvertToUtcDateTime(stamp)).TotalDays;
        return fromDays <= days && days < toDays;
    }
}
