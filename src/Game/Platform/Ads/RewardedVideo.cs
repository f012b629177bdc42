namespace Veltrane.Game.Platform;

/// <summary>The usual way in which a panel asks for a rewarded video.</summary>
public static class RewardedVideo
{
    /// <summary>Runs <paramref name="watched"/> when the video has been seen to its end; otherwise says so over the panel.</summary>
    /// <param name="ended">Runs afterwards in either case.</param>
    public static void Watch(GameAdType placement, Node? panel, Action watched, Action? ended = null) =>
        AdsLogic.Instance.ShowAds(
            placement,
            AdsLogic.EAdsType.RV,
            finished =>
            {
                if (finished)
                    watched();
                else
                    TellFailure(panel);
                ended?.Invoke();
            }
        );

    public static void TellFailure(Node? panel) =>
        OpenPanelMangr.OpenGameTextTip(nameof(GameTextTip), panel, "Ad loading  failed，please try again later.");
}
