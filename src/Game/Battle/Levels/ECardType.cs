namespace Veltrane.Game.Battle;

/// <summary>The rows of the card table that level files name.</summary>
public enum ECardType
{
    /// <summary>A playing card with a fixed face.</summary>
    Poker = 2000,

    /// <summary>A playing card whose face is drawn during play. Activities put their tokens only on these.</summary>
    Empty = 2001,
    LockPuke = 2002,
    KeyPuke = 2003,
    HeartCommonPuke = 2004,
    SpadeCommonPuke = 2005,
    DiamondCommonPuke = 2006,
    ClubCommonPuke = 2007,

    /// <summary>The joker.</summary>
    CommonPuke = 2008,
    CommonRedPuke = 2016,
    CommonBlackPuke = 2017,
}

/// <summary>Ties a card to a card box, or marks it for a booster's tutorial.</summary>
public enum ECardTagID
{
    Non = 0,
    PaiHe = 1,
    ChuiFengCardGuide = 2,
    KigCardGuide = 3,
}

/// <summary>The rows of the card-back table.</summary>
public enum ECardBackID
{
    Non = 0,
    Nomal = 1,

    /// <summary>The surprise card, which gets a random effect.</summary>
    Jingxi = 2,
    Challenge = 3,
    ContinuousWin = 4,
    Butterfly = 5,
    Christmas = 6,
    Theme1 = 50,
}
