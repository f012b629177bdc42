namespace Veltrane.Engine.Widgets;

/// <summary>Colours the selected characters of a <see cref="TextField"/>, line by line.</summary>
public sealed class TextHighlight : Graphic
{
    /// <summary>The characters' cells, in the node's own space.</summary>
    internal IReadOnlyList<Rect> Cells { get; set; } = [];

    internal override Rect? Bounds => null;

    internal override void Draw(Brush brush)
    {
        foreach (var line in Cells.GroupBy(cell => cell.Min.Y))
            brush.DrawBox(Rect.Between(line.First().Min, line.Last().Max), Color);
    }
}
