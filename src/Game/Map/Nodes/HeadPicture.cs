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
        EventListenerManager.Register(Handlers);
        RefreshHeadImage();
    }

    protected override void OnDisable() => EventListenerManager.Remove(Handlers);

    private void UpdateHeadImage(object? sender, EventArgs? args) => RefreshHeadImage();

    private void RefreshHeadImage() =>
        UserManager.Instance.GetUserHeadImage(picture =>
            Node.Require<Image>().Sprite = picture ?? Sprite.Named(Fallback)
        );
}
