namespace Veltrane.Game.Activities.Offers;

/// <summary>The kinds of offer, which decide who opens one and when it may open again.</summary>
public enum ActivityType
{
    /// <summary>Opened by the calendar.</summary>
    Type1 = 1,

    /// <summary>Once bought out, it stays closed for the day.</summary>
    Type2 = 2,

    /// <summary>As <see cref="Type2"/>.</summary>
    Type3 = 3,

    /// <summary>Shown whenever the player is short of something, also while it is open and straight after a purchase.</summary>
    Type4 = 4,

    /// <summary>Never frozen.</summary>
    Type5 = 5,

    /// <summary>A limited offer, chosen by map level and later by the day's group.</summary>
    Type6 = 6,

    /// <summary>Only a record, which another feature opens, shows and removes.</summary>
    Type10 = 10,
}

/// <summary>How the dates of an offer's row are read.</summary>
public enum OpenType
{
    OpenType0,

    /// <summary>A date, or a run of dates within one month.</summary>
    OpenType1,

    /// <summary>A day, or a run of days, of every month.</summary>
    OpenType2,

    /// <summary>One or two weekdays.</summary>
    OpenType3,

    /// <summary>The same, above a map level.</summary>
    OpenType4,
}

/// <summary>The digits of the check strings, which name the pop-ups to try on arriving home.</summary>
public enum ECheckType
{
    /// <summary>A limited offer.</summary>
    ECheckType1 = 1,

    /// <summary>A calendar offer.</summary>
    ECheckType2,
    ECheckType3,
    ECheckType4,

    /// <summary>The shop coupon.</summary>
    ECheckType5,
    ECheckType6,

    /// <summary>The season pass.</summary>
    ECheckType7,

    /// <summary>The shop.</summary>
    ECheckType8,
}
