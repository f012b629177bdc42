namespace Veltrane.Engine.Hosting;

/// <summary>The screen as the game sees it: pixels counted from the lower left corner, fixed for the whole run.</summary>
public static class Screen
{
    public static readonly Vector2 DesignSize = new(1366, 768);

    public static Vector2 Size => World.Host.ScreenSize;

    public static float Width => Size.X;

    public static float Height => Size.Y;
}
