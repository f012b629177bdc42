namespace Veltrane.Engine.Widgets;

/// <summary>A number that the player sets by pressing or dragging along a horizontal rail.</summary>
/// <param name="handle">Moved along its parent, whose rectangle is the rail.</param>
public sealed class Slider(Node handle) : Control, IDragHandler
{
    private float current;

    /// <summary>Raised when the value changes, by the player or by code.</summary>
    public event Action<float>? Changed;

    /// <summary>Raised on silent changes too: for what draws the slider.</summary>
    public event Action? Moved;

    public float Min { get; set; }

    public float Max { get; set; } = 1;

    public bool WholeNumbers { get; set; }

    public float Value
    {
        get => current;
        set
        {
            var before = current;
            SetSilently(value);
            if (current != before)
                Changed?.Invoke(current);
        }
    }

    /// <summary>The value as a share of the range, from 0 to 1.</summary>
    public float Fraction => Max > Min ? (current - Min) / (Max - Min) : 0;

    public void SetSilently(float value)
    {
        current = Math.Clamp(WholeNumbers ? MathF.Round(value) : value, Min, Math.Max(Min, Max));
        handle.Anchor(Fraction, 0.5f);
        Moved?.Invoke();
    }

    public override void OnPointerDown(PointerEvent pointer)
    {
        base.OnPointerDown(pointer);
        OnDrag(pointer);
    }

    public override void OnPointerUp(PointerEvent pointer)
    {
        if (IsHeld)
            NoteOperated();
        base.OnPointerUp(pointer);
    }

    public void OnBeginDrag(PointerEvent pointer) { }

    public void OnDrag(PointerEvent pointer)
    {
        if (IsHeld && handle.Parent is { Rect.Width: > 0 } rail)
            Value = float.Lerp(Min, Max, (pointer.PositionIn(rail).X - rail.Rect.Min.X) / rail.Rect.Width);
    }

    public void OnEndDrag(PointerEvent pointer) { }

    protected override void OnCreate() => SetSilently(current);
}
