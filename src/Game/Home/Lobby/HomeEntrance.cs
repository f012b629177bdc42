using Veltrane.Game.Map;

namespace Veltrane.Game.Home;

/// <summary>A way into a feature from the home screen, which shows only while the feature can be entered.</summary>
/// <param name="panel">The template that it opens. Without that template the entrance stays hidden.</param>
/// <param name="isOpen">Any further condition.</param>
public sealed class HomeEntrance(string panel, Func<bool>? isOpen = null) : Component
{
    public static readonly Vector2 Size = new(112, 108);

    /// <summary>The usual look: a picture on a round button, over a caption. It acts only while the map takes taps.</summary>
    public static Node Button(string picture, string captionKey, Action open, Tone tone = Tone.Blue) =>
        Kit.Tappable(
                Kit.Box(
                    Size.X,
                    Size.Y,
                    Kit.Picture($"Kit/Round{tone}", 92).At(0, 6),
                    Kit.Picture(picture, 72).At(0, 13).Named("Icon"),
                    Caption(captionKey)
                ),
                () =>
                {
                    if (MapLevelController.OpenTouchEvent)
                        open();
                }
            )
            .Named(captionKey);

    /// <summary>It stays clear of the rim of the dock, in whatever language.</summary>
    internal static Node Caption(string key) =>
        Kit.Text(key, TextLook.Outlined.Sized(20)).Sized(Size.X - 4, 30).At(0, -38);

    public void Refresh() => Node.Active = (isOpen?.Invoke() ?? true) && UIManager.IsExitAsset(panel);
}

public static class HomeEntranceBuilding
{
    /// <summary>Makes any node an entrance, hidden until the home screen finds its panel and its condition met.</summary>
    public static Node Leading(this Node node, string toPanel, Func<bool>? when = null) =>
        node.Hidden().With(new HomeEntrance(toPanel, when));
}
