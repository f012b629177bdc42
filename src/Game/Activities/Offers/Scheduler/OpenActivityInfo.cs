namespace Veltrane.Game.Activities.Offers;

/// <summary>A limited-time offer that is running.</summary>
public sealed class OpenActivityInfo
{
    public int activityId;
    public DateTime openTime;

    /// <summary>Chooses among the row's lists of packages.</summary>
    public int activityLevel;

    /// <summary>The map level at which it opened, to which its coins are scaled.</summary>
    public int levelId;

    /// <summary>The percentage that the wishing wheel has drawn.</summary>
    public int mdiscount = 100;
    public int sortType;
}

/// <summary>An offer that has ended and may still be frozen.</summary>
public sealed class CloseActivityInfo
{
    public int activityId;
    public CloseType closeType;

    /// <summary>When its freeze began.</summary>
    public DateTime closeTime;
}

/// <summary>Why an offer ended.</summary>
public enum CloseType
{
    TimeOver,
    BuyOver,
}
