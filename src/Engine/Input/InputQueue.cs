namespace Veltrane.Engine.Input;

/// <summary>
/// What the player did since the last step, as fed by a host. Points are screen pixels from the lower left corner.
/// A step takes events up to and including one press or release, so even the quickest tap is seen as down in one
/// step and up in the next, each at its own place.
/// </summary>
public sealed class InputQueue
{
    private readonly Queue<(Action Apply, bool EndsStep)> events = [];

    public bool IsEmpty => events.Count == 0;

    public void Move(Vector2 point) => events.Enqueue((() => Pointer.MoveTo(point), false));

    public void Press(Vector2 point) => events.Enqueue((() => Pointer.SetDown(point, true), true));

    public void Release(Vector2 point) => events.Enqueue((() => Pointer.SetDown(point, false), true));

    public void Tap(Vector2 point)
    {
        Press(point);
        Release(point);
    }

    /// <summary>Turns the wheel by notches; positive is away from the player, which scrolls toward the start.</summary>
    public void Scroll(float notches) => events.Enqueue((() => Pointer.Wheel += notches, false));

    /// <summary>A key went down, or repeats while it is held.</summary>
    public void PressKey(Key key) => events.Enqueue((() => Keyboard.Press(key), true));

    public void ReleaseKey(Key key) => events.Enqueue((() => Keyboard.Release(key), false));

    public void TapKey(Key key)
    {
        PressKey(key);
        ReleaseKey(key);
    }

    public void Type(string text) => events.Enqueue((() => Keyboard.Typed += text, false));

    /// <summary>Brings <see cref="Pointer"/> and <see cref="Keyboard"/> up to date for a new step.</summary>
    internal void Step()
    {
        Pointer.BeginStep();
        Keyboard.BeginStep();
        while (events.TryDequeue(out var next))
        {
            next.Apply();
            if (next.EndsStep)
                break;
        }
    }
}
