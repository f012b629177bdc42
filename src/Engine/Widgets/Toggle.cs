namespace Veltrane.Engine.Widgets;

/// <summary>A control that a tap switches on or off. In a <see cref="ToggleGroup"/> it is one choice of several.</summary>
public sealed class Toggle : Control, IClickHandler
{
    private bool isOn;

    public Toggle() => IsSwitch = true;

    /// <summary>Raised when the value changes, by a tap or by code.</summary>
    public event Action<bool>? Changed;

    /// <summary>Raised on silent changes too: for what draws the toggle.</summary>
    public event Action? Flipped;

    public ToggleGroup? Group { get; internal set; }

    public bool IsOn
    {
        get => isOn;
        set => Set(value, notify: true);
    }

    public void SetSilently(bool value) => Set(value, notify: false);

    public void OnPointerClick(PointerEvent pointer)
    {
        if (!IsUsable || (isOn && Group != null))
            return;
        NoteOperated();
        IsOn = !isOn;
    }

    internal void Set(bool value, bool notify)
    {
        if (isOn == value)
            return;
        isOn = value;
        Flipped?.Invoke();
        if (value)
            Group?.Choose(this, notify);
        if (notify)
            Changed?.Invoke(value);
    }
}
