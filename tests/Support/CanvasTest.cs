namespace Veltrane.Tests.Support;

/// <summary>Base of tests that need a canvas on screen and a pointer. Points are counted from the screen's centre.</summary>
public abstract class CanvasTest : WorldTest
{
    protected CanvasTest()
    {
        var camera = new Node("Camera").Spawn().Add<Camera>();
        Stage = new Node("Stage").With(new Canvas { Camera = camera }).Spawn();
    }

    protected Node Stage { get; }

    protected static Node Block(float width, float height, params Component[] parts) =>
        Kit.HitArea(width, height).With(parts);

    protected static Vector2 Point(float x, float y) => Screen.Size / 2 + new Vector2(x, y);

    protected void Tap(float x = 0, float y = 0)
    {
        Host.Input.Tap(Point(x, y));
        Drain();
    }

    /// <summary>Presses, moves there in ten steps and, unless told to hold, lets go.</summary>
    protected void Drag(Vector2 from, Vector2 to, bool hold = false)
    {
        Host.Input.Press(from);
        Step();
        for (var i = 1; i <= 10; i++)
        {
            Host.Input.Move(Vector2.Lerp(from, to, i / 10f));
            Step();
        }
        if (!hold)
            Host.Input.Release(to);
        Drain();
    }

    protected void Drain()
    {
        while (!Host.Input.IsEmpty)
            Step();
    }
}
