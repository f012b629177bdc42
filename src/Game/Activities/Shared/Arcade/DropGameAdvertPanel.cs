/*
 * Lays out the dialog for a machine's video offer: a subclass passes its title, token picture and
 * amount to Build, and supplies what the button does.
 */
namespace Veltrane.Game.Activities;

/// <summary>Offers a machine's tokens for a video.</summary>
public abstract class DropGameAdvertPanel : UiWindow
{
    /// <summary>
    /// Nothing to fill in here, since Build already puts title, picture and amount in place.
    /// </summary>
    public override void OpenWindow(object?[] param) { }

    protected static Node Build<T>(string titleKey, string token, string amount)
        where T : DropGameAdvertPanel, new() =>
        Kit.Dialog<T>(
            titleKey,
            Kit.Medium,
            panel =>
                [
                    Kit.Box(
                        400,
                        190,
                        Kit.Rays(300),
                        Kit.Picture(token, 110).At(-86, -10).Turned(16),
                        Kit.Picture(token, 110).At(86, -10).Turned(-16),
                        Kit.Picture(token, 150).At(0, 14),
                        Kit.Value(amount, TextLook.Prize).At(0, -66)
                    ),
                    Kit.Body("ARCADE_VIDEO_TEXT"),
                    Kit.Footer(Kit.Advert("ARCADE_WATCH", panel.OnClickAd)),
                ]
        );

    protected abstract void OnClickAd();
}
