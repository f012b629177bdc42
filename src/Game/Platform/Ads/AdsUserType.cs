namespace Veltrane.Game.Platform;

/// <summary>The audiences of the advert table. A player is always a paying, a new or a non-paying one.</summary>
public enum AdsUserType
{
    Default = 0,
    UnpaidLowValue = 1,
    UnpaidHighValue = 2,
    PayingUser = 3,
    RfmAdType4 = 4,
    RfmAdType5 = 5,
    UserInstall = 6,
    NotPayUser = 7,
    NewUser = 8,
}
