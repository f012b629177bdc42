namespace Veltrane.Engine.Input;

/// <summary>
/// People press twice. When a press has opened, closed or replaced something, the second one would hit whatever has come
/// to lie under the resting pointer, or turn a switch back, so for a moment that doesn't count. Copies of one thing, such
/// as the cards of a board or the rows of a list, may follow each other as quickly as the player likes.
/// </summary>
internal static class DoublePress
{
    /// <summary>How long something new takes no press.</summary>
    private const double Pause = 0.45;

    /// <summary>How soon the second press follows the first. A later one is meant.</summary>
    private const double Haste = 1;

    /// <summary>How far a hand slips between two presses at one spot, as a fraction of the screen's height.</summary>
    private const float Slip = 0.03f;

    private const double Never = double.NegativeInfinity;

    private static Vector2 spot;
    private static Thing? underPointer;
    private static Thing? lastPressed;
    private static double changedAt;
    private static double pressedAt;

    /// <summary>True while a press at the pointer wouldn't count.</summary>
    public static bool IsDue =>
        underPointer != lastPressed
            ? Since(changedAt) < Pause && Since(pressedAt) < Haste
            : Since(pressedAt) < Pause && underPointer is { IsSwitch: true };

    public static void Reset() => (spot, underPointer, lastPressed) = (new Vector2(float.MinValue), null, null);

    /// <summary>Notices what lies under the pointer now. What the hand has moved on to isn't new.</summary>
    public static void Look(Vector2 point, Node? target)
    {
        if (Vector2.Distance(point, spot) > Slip * Screen.Size.Y)
            (spot, underPointer, changedAt, pressedAt) = (point, null, Never, Never);
        if (Thing.Answering(target) is not { } answering || answering == underPointer)
            return;
        if (underPointer != null && (point == spot || Thing.Answering(HitTest.NodeAt(spot)) != underPointer))
            changedAt = Clock.ExactRealTime;
        (spot, underPointer) = (point, answering);
    }

    public static void NotePress() => (lastPressed, pressedAt) = (underPointer, Clock.ExactRealTime);

    private static double Since(double moment) => Clock.ExactRealTime - moment;

    /// <summary>What answers a press: a control by its name and canvas, or the board, whose pieces are all alike.</summary>
    private readonly record struct Thing(string? Name, Canvas? Canvas, bool IsSwitch)
    {
        public static Thing? Answering(Node? target) =>
            HitTest.HandlerFor<IClickHandler>(target) is not { } node ? null
            : node.Get<Control>() is not { } control ? default(Thing)
            : new(node.Name, node.GetInParents<Canvas>(), control.IsSwitch);
    }
}
