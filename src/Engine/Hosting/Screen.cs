namespace Veltrane.Engine.Hosting;

/// <summary>The screen as the game sees it: pixels counted from the lower left corner.</summary>
public static class Screen
{
    public static readonly Vector2 DesignSize = new(1366, 768);

    public static Vector2 Size => World.Host.ScreenSize;

    public static float Width => Size.X;

    public static float Height => Size.Y;

    /// <summary>
    /// Takes the window's shape, or the nearest between two ratios of width to height, in a size that is at least the
    /// design's. False when it has that shape already.
    /// </summary>
    public static bool FollowWindow(float narrowest, float widest)
    {
        var window = World.Host.WindowSize;
        if (window.X < 1 || window.Y < 1)
            return false;
        var ratio = Math.Clamp(window.X / window.Y, narrowest, widest);
        if (MathF.Abs(ratio - Width / Height) * window.Y < 2)
            return false;
        World.Host.ScreenSize = Vector2.Round(
            new Vector2(MathF.Max(DesignSize.X, DesignSize.Y * ratio), MathF.Max(DesignSize.Y, DesignSize.X / ratio))
        );
        return true;
    }
}
