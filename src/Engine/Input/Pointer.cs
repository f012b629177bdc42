namespace Veltrane.Engine.Input;

/// <summary>The mouse, which stands for the finger, as it is in this step.</summary>
public static class Pointer
{
    private static readonly Vector2 OffScreen = new(-1);

    /// <summary>Screen pixels from the lower left corner.</summary>
    public static Vector2 Position { get; private set; } = OffScreen;

    /// <summary>How far it moved in this step.</summary>
    public static Vector2 Delta { get; private set; }

    public static bool IsDown { get; private set; }

    public static bool WasPressed { get; private set; }

    public static bool WasReleased { get; private set; }

    /// <summary>The notches that the wheel turned in this step; positive is away from the player.</summary>
    public static float Wheel { get; internal set; }

    /// <summary>True when a graphic takes the pointer here, so the board behind it should not.</summary>
    public static bool IsOverUI => PointerRouter.Target?.Get<Graphic>() != null;

    /// <summary>Whether a press here would count, or be taken for the second half of a double press.</summary>
    public static bool TakesPressAt(Vector2 point)
    {
        DoublePress.Look(point, HitTest.NodeAt(point));
        return !DoublePress.IsDue;
    }

    internal static void Reset()
    {
        (Position, IsDown) = (OffScreen, false);
        BeginStep();
    }

    internal static void BeginStep()
    {
        Delta = Vector2.Zero;
        Wheel = 0;
        WasPressed = false;
        WasReleased = false;
    }

    internal static void MoveTo(Vector2 point)
    {
        Delta += point - Position;
        Position = point;
    }

    internal static void SetDown(Vector2 point, bool down)
    {
        MoveTo(point);
        (WasPressed, WasReleased, IsDown) = (down && !IsDown, !down && IsDown, down);
    }
}
