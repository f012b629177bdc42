/*
 * Holds the subscription rows, which FormManager finds by the Form attribute and loads at
 * start-up; loading and lookup by id are inherited from Table, and only the miss text is set here.
 */
namespace Veltrane.Game.Configuration;

/// <summary>The subscriptions.</summary>
[Form("SubscriptionConfig")]
public sealed class SubscriptionConfigC : Table<SubscriptionConfigC, FSubscriptionData>
{
    protected override string MissMessage(int id) => $"FSubscriptionData not find id: {id}";
}

/// <summary>One subscription.</summary>
public sealed class FSubscriptionData
{
    public int id;

    /// <summary>1 weekly, 2 monthly.</summary>
    public int type;
    public List<IntClass> TalentIds = [];
    public int buyItemId;
}
