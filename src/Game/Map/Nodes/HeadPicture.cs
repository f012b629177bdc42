/*
 * Asks UserManager for the player's picture each time the component is enabled and again on each
 * event in its handler list, then puts the answer on the node's own Image.
 */
namespace Veltrane.Game.Map;

/// <summary>Keeps the image beside it showing the player's picture, through sign-ins and changes of picture.</summary>
public sealed class HeadPicture : Component
{
    public const string Fallback = "Map/ic_guide_head";

    private (EGameEvet, GameEventHandler)[] Handlers =>
        [
            (EGameEvet.UpdateHeadImage, UpdateHeadImage),
            (EGameEvet.FBLoginSus, UpdateHeadImage),
            (EGameEvet.GoogleLoginSus, UpdateHeadImage),
            (EGameEvet.GuestLoginSus, UpdateHeadImage),
        ];

    protected override void OnEnable()
    {
        this.Listen(Handlers);
        RefreshHeadImage();
    }

    private void UpdateHeadImage(object? sender, EventArgs? args) => RefreshHeadImage();

    private void RefreshHeadImage() =>
        UserManager.Instance.GetUserHeadImage(picture =>
            Node.Require<Image>().Sprite = picture ?? Sprite.Named(Fallback)
        );
}
