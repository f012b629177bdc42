namespace Veltrane.Game.Platform.Ads;

/// <summary>Decides which adverts a player is offered.</summary>
// Pending: adverts (none is)
public static class AdsManager
{
    public static bool IsNeedShow(GameAdType adType) => false;
}
