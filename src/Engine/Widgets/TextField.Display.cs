namespace Veltrane.Engine.Widgets;

// Where the text and the caret are shown.
public sealed partial class TextField
{
    private const float BlinkSeconds = 1;

    private float blinkStart;

    /// <summary>How far the text's beginning has moved out of view.</summary>
    private float scrolled;

    private bool IsInReach =>
        DrawOrder.CameraOf(Node) is { } camera
        && HitTest.At(camera.ScreenRectOf(Node).Center)?.Node.IsWithin(Node) == true;

    private void Blink() => caret.Active = IsFocused && (Clock.RealTime - blinkStart) % BlinkSeconds < BlinkSeconds / 2;

    private void Show()
    {
        hint?.Active = text == "";
        label.Style = label.Style with
        {
            RichText = false,
            ShrinkToFit = false,
            Wrap = Multiline,
            Align = Multiline ? TextAlign.TopLeft : TextAlign.Left,
        };
        // The blank gives the caret a cell to stand before at the end of the text.
        label.Text = text + " ";

        var view = label.Node.Stretch().Rect;
        var cells = label.CharacterCells();
        var spot = SpotOf(cells[CellAt(caretIndex)]);
        var end = SpotOf(cells[^1]);
        scrolled =
            !IsFocused ? 0
            : Multiline ? Scroll(view.Height - caret.Size.Y, view.Max.Y - spot.Y, view.Max.Y - end.Y, caret.Size.Y / 2)
            : Scroll(view.Width - caret.Size.X, spot.X - view.Min.X, end.X - view.Min.X);
        var shift = Multiline ? new Vector2(0, scrolled) : new Vector2(-scrolled, 0);
        label.Node.AnchoredPosition = highlight.Node.Stretch().AnchoredPosition = shift;
        highlight.Cells = cells[CellAt(SelectionStart)..CellAt(SelectionEnd)];
        caret.AnchoredPosition = spot + shift + new Vector2(caret.Size.X / 2, 0);
        Blink();
    }

    private int CellAt(int index) => text[..index].EnumerateRunes().Count();

    /// <summary>Moves the text no further than the caret needs, and leaves no gap behind its end.</summary>
    private float Scroll(float room, float caretAt, float endAt, float margin = 0) =>
        Math.Max(0, Math.Max(Math.Min(scrolled, Math.Min(caretAt, endAt - room) - margin), caretAt - margin - room));

    private static Vector2 SpotOf(Rect cell) => new(cell.Min.X, cell.Center.Y);

    /// <summary>The place between characters that is nearest to a point, on the nearest line.</summary>
    private int IndexNear(Vector2 point)
    {
        var nearest = label
            .CharacterCells()
            .Select(cell => Vector2.Abs(SpotOf(cell) - point))
            .Index()
            .MinBy(each => (each.Item.Y, each.Item.X));
        return text.EnumerateRunes().Take(nearest.Index).Sum(rune => rune.Utf16SequenceLength);
    }
}
