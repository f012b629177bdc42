namespace Veltrane.Game.Core;

// Cameras, the screen and labels.
public static partial class TolvikTools
{
    private static readonly Vector2 DefaultHighlightSize = new(150);

    private static Camera BattleCamera => CameraManager.Instance.BattleCamera;

    private static Camera UICamera => CameraManager.Instance.UICamera;

    /// <summary>The point of the board that lies under a point of the interface.</summary>
    public static Vector3 UICameraWorldPosTo3DCameraWorldPos(Vector3 worldPos) =>
        BattleCamera.ScreenToWorld(UICamera.WorldToScreen(worldPos));

    /// <summary>The screen's shape over the design's: 1 when it is at least as wide, less when it is squarer.</summary>
    public static float GetWindowScaleRatio() =>
        Math.Min(CameraManager.ScreenRadio / CameraManager.DesignScreenRadio, 1);

    public static bool IsInViewPort(this Node? tra) =>
        tra.IsAlive()
        && CameraManager.Exists
        && BattleCamera.WorldToViewport(tra.Position) is { X: >= 0 and <= 1, Y: >= 0 and <= 1 };

    /// <summary>The hole that a guide mask needs in order to show a widget or an object of the board.</summary>
    /// <param name="transform">The mask's rectangle.</param>
    public static GuideMaskParam GuideMaskInfo(Node transform, Node? target, float dailyTime)
    {
        var (centre, size) = target.Alive() switch
        {
            null => (Vector3.One, DefaultHighlightSize),
            { } widget when widget.GetInParents<Canvas>() != null => (
                UICameraWorldPosTo3DCameraWorldPos(widget.Position),
                widget.Size
            ),
            { } piece => (piece.Position, DefaultHighlightSize),
        };
        return GuideMaskInfo(transform, centre, size, dailyTime);
    }

    /// <summary>The hole of a size, in canvas units, around a point of the board.</summary>
    public static GuideMaskParam GuideMaskInfo(Node transform, Vector3 centre, Vector2 size, float dailyTime)
    {
        var onScreen = BattleCamera.WorldToScreen(centre);
        var local = UICamera.ScreenToLocal(transform, onScreen.XY());
        var corner = UICamera.WorldToScreen(transform.ToWorld((local + size / 2).WithZ()));
        return new GuideMaskParam
        {
            dailyTime = dailyTime,
            maskType = GuideMaskType.Circl,
            screenPos = onScreen,
            screenSizeDelta = (corner - onScreen).XY() * 2,
            retPos = local,
            sizeDelta = size,
        };
    }

    /// <summary>Shows a count, with its thousands separated, between a prefix and a suffix.</summary>
    public static void SetThousandthPercentile(this Label? _text, long count, string param = "", string param1 = "") =>
        _text.Alive()?.Text = param + NumThousandSeparate(count) + param1;

    /// <summary>The size that a label's lines take up as they are shown.</summary>
    public static Vector2 GetPreferredSizeDelta(this Label? text) => text.Alive()?.TextRect.Size ?? Vector2.Zero;
}
