namespace Veltrane.Engine.Drawing;

/// <summary>How the game's screen sits in a surface of another size: centred, and as large as keeps its shape.</summary>
public readonly record struct Letterbox(Vector2 ScreenSize, Vector2 SurfaceSize)
{
    /// <summary>The colour beside the screen.</summary>
    public static Color Bars { get; set; } = Color.Black;

    /// <summary>The whole pixels that the screen covers, counted from the surface's upper left corner.</summary>
    public Rect Area
    {
        get
        {
            var ratio = SurfaceSize / ScreenSize;
            var size = Vector2.Round(ScreenSize * MathF.Min(ratio.X, ratio.Y));
            return new Rect(Vector2.Truncate((SurfaceSize - size) / 2), size);
        }
    }

    internal Matrix3x2 ScreenToSurface =>
        new(Area.Width / ScreenSize.X, 0, 0, -Area.Height / ScreenSize.Y, Area.Min.X, Area.Max.Y);

    /// <summary>The screen point under a point of the surface.</summary>
    public Vector2 ToScreen(Vector2 surfacePoint) =>
        new Vector2(surfacePoint.X - Area.Min.X, Area.Max.Y - surfacePoint.Y) / Area.Size * ScreenSize;
}
