namespace Veltrane.Game.Platform;

/// <summary>Sends one event name to both analytics services and to the attribution service.</summary>
public sealed class DotManager : DravikSingletion<DotManager>
{
    public void DotTrackEvent(string type)
    {
        TGATrackManager.TGATrackEvent(type);
        FirebaseAnalyticsManager.FirebaseAnalyticsTrackEvent(type);
        GameDotting.SetAfDotting(type);
    }
}
