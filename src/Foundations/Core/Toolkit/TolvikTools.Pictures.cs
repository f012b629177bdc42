namespace Veltrane.Game.Core;

public static partial class TolvikTools
{
    /// <summary>Shows a sprite of an art folder once it has loaded. An empty name hides the image.</summary>
    public static void SetSprite(
        Image? image,
        string? packingName,
        string? spriteName,
        Action<Image>? setCallBack = null
    )
    {
        if (!image.IsAlive())
            return;

        if (string.IsNullOrEmpty(spriteName))
            image.Enabled = false;
        else
            SetTexture(image, AssetPaths.Sprite(packingName ?? "", spriteName), setCallBack);
    }

    /// <summary>Shows a sprite of an art folder once it has loaded. An empty name changes nothing.</summary>
    public static void SetSprite(
        SpriteRenderer? spriteR,
        string? packingName,
        string? spriteName,
        Action<SpriteRenderer>? setCallBack = null
    )
    {
        if (spriteR.IsAlive() && !string.IsNullOrEmpty(spriteName))
            LoadPicture(
                spriteR,
                AssetPaths.Sprite(packingName ?? "", spriteName),
                sprite => spriteR.Sprite = sprite,
                setCallBack
            );
    }

    /// <summary>Shows the picture at a whole asset path once it has loaded.</summary>
    public static void SetTexture(Image? image, string? imagePath, Action<Image>? setCallBack = null)
    {
        if (image.IsAlive())
            LoadPicture(image, imagePath, sprite => image.Sprite = sprite, setCallBack);
    }

    private static void LoadPicture<T>(T target, string? path, Action<Sprite?> show, Action<T>? shown)
        where T : Component =>
        ResourceManager.Instance.GetSprite(
            path,
            sprite =>
            {
                if (!target.IsAlive())
                {
                    ResourceManager.Instance.UnloadAsync(path);
                    return;
                }

                show(sprite);
                target.Enabled = sprite is not null;
                shown?.Invoke(target);
            }
        );
}
