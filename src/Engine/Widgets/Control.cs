namespace Veltrane.Engine.Widgets;

public enum ControlState
{
    Normal,
    Hovered,
    Pressed,
    Disabled,
}

/// <summary>
/// Something the player operates. It has no look of its own: a component beside it follows
/// <see cref="StateChanged"/>. A control that is not interactable still swallows the taps that land on it.
/// </summary>
public abstract class Control : Component, IPressHandler, IHoverHandler
{
    private bool isHovered;

    public event Action? StateChanged;

    /// <summary>Raised when the player operates the control, before its listeners hear of it: the place for a sound.</summary>
    public event Action? Operated;

    public bool Interactable
    {
        get;
        set => Set(ref field, value);
    } = true;

    /// <summary>Whether a second press would undo the first, or pay again: a double press counts once here.</summary>
    public bool IsSwitch { get; set; }

    public ControlState State =>
        !Interactable ? ControlState.Disabled
        : IsHeld ? ControlState.Pressed
        : isHovered ? ControlState.Hovered
        : ControlState.Normal;

    /// <summary>True when it is live and interactable, and no group above it forbids its use.</summary>
    public bool IsUsable => IsLive && Interactable && CanvasGroup.AllowsInteraction(Node);

    protected bool IsHeld
    {
        get;
        private set => Set(ref field, value);
    }

    public virtual void OnPointerDown(PointerEvent pointer) => IsHeld = IsUsable;

    public virtual void OnPointerUp(PointerEvent pointer) => IsHeld = false;

    public void OnPointerEnter(PointerEvent pointer) => Set(ref isHovered, IsUsable);

    public void OnPointerExit(PointerEvent pointer) => Set(ref isHovered, false);

    protected override void OnDisable()
    {
        IsHeld = false;
        Set(ref isHovered, false);
    }

    protected void NoteOperated() => Operated?.Invoke();

    private void Set(ref bool flag, bool value)
    {
        var before = State;
        flag = value;
        if (State != before)
            StateChanged?.Invoke();
    }
}
