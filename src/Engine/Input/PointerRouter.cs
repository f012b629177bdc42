/*
 * Compares the pointer with the press, drag and hover state kept between steps, and tells the
 * handlers on the nodes concerned. Step looks for the target first, because the press, release and
 * wheel parts read what Look found. A press waits in pressTarget until a drag takes it over or the
 * release clears it; Tell delivers the events to one node.
 */
namespace Veltrane.Engine.Input;

/// <summary>Turns the pointer's state into the events that handlers on nodes hear, once a step.</summary>
internal static class PointerRouter
{
    private const float DragThreshold = 10;

    /// <summary>How often a resting pointer looks again, to notice things that slide under it.</summary>
    private const int RestingLookSteps = 10;

    private static Node? hovered;
    private static Node? pressed;
    private static Node? pressTarget;
    private static Node? dragged;
    private static Vector2 pressPosition;

    /// <summary>The node of the foremost graphic or box under the pointer.</summary>
    public static Node? Target { get; private set; }

    private static PointerEvent Event => new(Pointer.Position, Pointer.Delta, pressPosition, Target);

    public static void Reset()
    {
        Target = hovered = pressed = pressTarget = dragged = null;
        DoublePress.Reset();
    }

    public static void Step()
    {
        var moved = Pointer.Delta != Vector2.Zero;
        if (
            moved
            || Pointer.WasPressed
            || Pointer.WasReleased
            || Pointer.Wheel != 0
            || Clock.Frame % RestingLookSteps == 0
        )
            Look();

        if (Pointer.WasPressed)
            Press();
        else if (moved)
            Drag();
        // Comes after Drag, so a long move that arrives with the release can become a drag, begun
        // and ended in one step.
        if (Pointer.WasReleased)
            Release();
        if (Pointer.Wheel != 0)
        {
            var scrolled = HitTest.HandlerFor<IWheelHandler>(Target, static handler => handler.TakesWheel);
            Tell<IWheelHandler>(scrolled, static (handler, _) => handler.OnWheel(Pointer.Wheel));
        }
    }

    private static void Look()
    {
        Target = HitTest.NodeAt(Pointer.Position);
        DoublePress.Look(Pointer.Position, Target);
        // Nothing counts as hovered during a drag, so the old node hears an exit at the next look
        // after it begins.
        var now = dragged == null ? HitTest.HandlerFor<IHoverHandler>(Target) : null;
        if (now == hovered)
            return;
        Tell<IHoverHandler>(hovered, static (handler, pointer) => handler.OnPointerExit(pointer));
        hovered = now;
        Tell<IHoverHandler>(hovered, static (handler, pointer) => handler.OnPointerEnter(pointer));
    }

    private static void Press()
    {
        // The last release left pressTarget null, so what follows a press dropped here starts no
        // drag and no click.
        if (DoublePress.IsDue)
            return;
        DoublePress.NotePress();
        (pressTarget, pressPosition) = (Target, Pointer.Position);
        pressed = HitTest.HandlerFor<IPressHandler>(Target);
        Tell<IPressHandler>(pressed, static (handler, pointer) => handler.OnPointerDown(pointer));
    }

    private static void Drag()
    {
        if (pressTarget != null && Vector2.Distance(Pointer.Position, pressPosition) >= DragThreshold)
            BeginDrag();
        Tell<IDragHandler>(dragged, static (handler, pointer) => handler.OnDrag(pointer));
    }

    private static void BeginDrag()
    {
        // Prefers the nearest handler that accepts the direction, then falls back to the nearest
        // of all. From a press at (100, 100) to (106, 108) is exactly 10 pixels, just enough, with
        // direction (6, 8).
        dragged =
            HitTest.HandlerFor<IDragHandler>(
                pressTarget,
                static handler => handler.TakesDrag(Pointer.Position - pressPosition)
            ) ?? HitTest.HandlerFor<IDragHandler>(pressTarget);
        if (dragged == null)
            return;
        // Without this, later moves would begin the drag again and the release could still count
        // as a click.
        pressTarget = null;
        if (pressed != dragged)
            EndPress();
        Tell<IDragHandler>(dragged, static (handler, pointer) => handler.OnBeginDrag(pointer));
    }

    private static void Release()
    {
        var clicked = HitTest.HandlerFor<IClickHandler>(pressTarget);
        EndPress();
        // Compares the nodes that answer, not those hit, so press and release may land on
        // different children of one button.
        if (clicked == HitTest.HandlerFor<IClickHandler>(Target))
            Tell<IClickHandler>(clicked, static (handler, pointer) => handler.OnPointerClick(pointer));
        Tell<IDragHandler>(dragged, static (handler, pointer) => handler.OnEndDrag(pointer));
        pressTarget = dragged = null;
    }

    private static void EndPress()
    {
        Tell<IPressHandler>(pressed, static (handler, pointer) => handler.OnPointerUp(pointer));
        pressed = null;
    }

    private static void Tell<T>(Node? node, Action<T, PointerEvent> tell)
    {
        // A null node makes this comparison false, so callers need not check.
        for (var i = 0; i < node?.Components.Count; i++)
        {
            if (node.Components[i] is { IsLive: true } and T handler)
                Guard.Run(static call => call.tell(call.handler, Event), (tell, handler));
        }
    }
}
