namespace Veltrane.Engine.Input;

/// <summary>
/// What a pointer handler is told. Each event goes to the nearest node, from the graphic under the pointer upward,
/// that has a live handler for it.
/// </summary>
/// <param name="Position">Screen pixels from the lower left corner.</param>
/// <param name="Delta">The movement in this step.</param>
/// <param name="PressPosition">Where the button last went down.</param>
/// <param name="Target">The node of the graphic under the pointer, if any.</param>
public readonly record struct PointerEvent(Vector2 Position, Vector2 Delta, Vector2 PressPosition, Node? Target)
{
    /// <summary>The pointer in the own space of a node on a canvas.</summary>
    public Vector2 PositionIn(Node node) => HitTest.ToLocal(node, Position);
}

/// <summary>Hears of a press, and of its end wherever the pointer then is (also when a drag takes it over).</summary>
public interface IPressHandler
{
    void OnPointerDown(PointerEvent pointer);

    void OnPointerUp(PointerEvent pointer);
}

/// <summary>Hears of a press and release on the same node that did not become a drag.</summary>
public interface IClickHandler
{
    void OnPointerClick(PointerEvent pointer);
}

/// <summary>Hears when the pointer comes to rest over the node, and when it leaves or is covered.</summary>
public interface IHoverHandler
{
    void OnPointerEnter(PointerEvent pointer);

    void OnPointerExit(PointerEvent pointer);
}

/// <summary>Follows a press once it has moved a few pixels.</summary>
public interface IDragHandler
{
    /// <summary>False leaves a drag that sets off in this direction to a handler further up.</summary>
    bool TakesDrag(Vector2 direction) => true;

    void OnBeginDrag(PointerEvent pointer);

    void OnDrag(PointerEvent pointer);

    void OnEndDrag(PointerEvent pointer);
}

/// <summary>Hears of the wheel turning over the node.</summary>
public interface IWheelHandler
{
    /// <summary>False leaves the wheel to a handler further up.</summary>
    bool TakesWheel => true;

    void OnWheel(float notches);
}
