using Veltrane.Game.Shop;

namespace Veltrane.Dev.Driver;

// Sitting through adverts.
public sealed partial class Player
{
    public static LocalAdverts AdvertService => (LocalAdverts)PlatformServices.Adverts;

    /// <summary>Taps a button that plays a video, and sees it out.</summary>
    public void WatchVideo(string button)
    {
        Tap(button);
        SitThroughAdvert();
    }

    public void SitThroughAdvert()
    {
        WaitFor<AdvertCard>(seconds: 10);
        WaitUntil(() => !AdsLogic.IsBusy);
    }

    /// <summary>Taps a button that plays a video, and closes that before its end.</summary>
    public void SkipVideo(string button)
    {
        Tap(button);
        Tap("CloseAdvert");
        WaitUntil(() => !AdsLogic.IsBusy);
    }

    /// <summary>Starts on the map and opens the video ladder by its entrance.</summary>
    public void OpenVideoLadder(Action? prepare = null)
    {
        GoHome(prepare: prepare);
        Tap("HOME_VIDEO");
        WaitFor<UIMotivationalVideo>();
    }
}
