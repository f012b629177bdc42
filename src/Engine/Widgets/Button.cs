namespace Veltrane.Engine.Widgets;

/// <summary>A control that is clicked: by a tap on any graphic on or under its node that blocks the pointer.</summary>
public class Button : Control, IClickHandler
{
    public Button() { }

    public Button(Action? onClick) => Clicked = onClick;

    /// <summary>Comes just before <see cref="Clicked"/>, for someone who has to make way for the button's action.</summary>
    public event Action? Clicking;

    public event Action? Clicked;

    /// <summary>Replaces every listener by one, or by none: for pooled rows that are bound anew on each use.</summary>
    public void SetListener(Action? onClick) => Clicked = onClick;

    /// <summary>Tells the listeners, whatever state the button is in.</summary>
    public void Click()
    {
        Clicking?.Invoke();
        Clicked?.Invoke();
    }

    public virtual void OnPointerClick(PointerEvent pointer)
    {
        if (!IsUsable)
            return;
        NoteOperated();
        Click();
    }
}
