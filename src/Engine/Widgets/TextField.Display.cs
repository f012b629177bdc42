namespace Veltrane.Engine.Widgets;

// Where the text and the caret are shown.
public sealed partial class TextField
{
    private const float BlinkSeconds = 1;

    private float blinkStart;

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
        var spot = SpotOf(label.CharacterCells()[text[..caretIndex].EnumerateRunes().Count()]);
        var shift = Multiline
            ? new Vector2(0, Math.Max(0, view.Min.Y + caret.Size.Y / 2 - spot.Y))
            : new Vector2(Math.Min(0, view.Max.X - caret.Size.X - spot.X), 0);
        label.Node.AnchoredPosition = IsFocused ? shift : Vector2.Zero;
        caret.AnchoredPosition = spot + shift + new Vector2(caret.Size.X / 2, 0);
        Blink();
    }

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
