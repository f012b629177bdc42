namespace Veltrane.Game.Battle;

/// <summary>The multipliers of a bet level.</summary>
public enum ELetType
{
    Ebet = 1,
    Eticket = 2,
    Epropout = 3,
    Epropin = 4,
    Ewin = 5,
    Ecard = 6,
    Ecombo = 7,
    EmasterCollection = 8,
}
