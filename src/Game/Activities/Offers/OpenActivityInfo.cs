namespace Veltrane.Game.Activities.Offers;

/// <summary>A limited-time offer that is running.</summary>
// Pending: limited-time offers (it is a saved record, with more members)
public sealed class OpenActivityInfo
{
    public int activityId;
    public int activityLevel;

    /// <summary>The map level at which it opened, to which its coins are scaled.</summary>
    public int levelId;

    /// <summary>The percentage that the wishing wheel has drawn.</summary>
    public int mdiscount;
}
