namespace Veltrane.Engine.Input;

/// <summary>Offers the presses on a node as events, for code that lives on another node.</summary>
public sealed class PressListener : Component, IPressHandler
{
    public event Action<PointerEvent>? Pressed;

    public event Action<PointerEvent>? Released;

    public void OnPointerDown(PointerEvent pointer) => Pressed?.Invoke(pointer);

    public void OnPointerUp(PointerEvent pointer) => Released?.Invoke(pointer);
}

/// <summary>Offers the drags on a node as events, for code that lives on another node.</summary>
public sealed class DragListener : Component, IDragHandler
{
    public event Action<PointerEvent>? Began;

    public event Action<PointerEvent>? Dragged;

    public event Action<PointerEvent>? Ended;

    public void OnBeginDrag(PointerEvent pointer) => Began?.Invoke(pointer);

    public void OnDrag(PointerEvent pointer) => Dragged?.Invoke(pointer);

    public void OnEndDrag(PointerEvent pointer) => Ended?.Invoke(pointer);
}
