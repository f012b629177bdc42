namespace Veltrane.Game.Debugging;

/// <summary>The pieces of the developer's panels. No player sees them, so their words are not translated.</summary>
internal static class DevKit
{
    /// <summary>Above everything, also the cards that the tutorial lifts.</summary>
    private const int OverlayOrder = 31000;

    public static Node Button(
        string caption,
        Action act,
        Tone tone = Tone.Blue,
        float width = 200,
        float height = 52
    ) =>
        Kit.TextButton("", tone, act, new Vector2(width, height))
            .Named(caption)
            .Set<Label>(label => label.Text = caption);

    /// <summary>One line of small print, which starts at the left of its box.</summary>
    public static Node Line(float width, string text = "") =>
        Kit.Value(text, TextLook.Body.Sized(20)).Sized(width, 30).Aligned(Edge.Left);

    /// <summary>Puts something on screen that stays over the game whatever that does.</summary>
    public static Node Overlay(string name, params IEnumerable<Node> content)
    {
        var canvas = new Canvas
        {
            Camera = CameraManager.Instance.GuideCamera,
            OwnSorting = true,
            SortOrder = OverlayOrder,
        };
        var overlay = Kit.Layer(name, content).With(canvas);
        overlay.SetLayerDeep((int)GameLayerType.TopUI);
        UIManager.Instance.HeightTopCanvas.AddChildren(overlay);
        return overlay;
    }

    /// <summary>Makes a line of a list answer a tap, without the swell and the click of a button.</summary>
    public static Node Tapped(this Node line, Action act) => line.Blocking().With(new Tap(act));

    private sealed class Tap(Action act) : Component, IClickHandler
    {
        public void OnPointerClick(PointerEvent pointer) => act();
    }
}
