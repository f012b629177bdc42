namespace Veltrane.Engine.Widgets;

/// <summary>Sizes its node to the text of the label beside it. Text that needs more than the limits shrinks.</summary>
public sealed class TextFitter : Layout
{
    /// <summary>How small one line may become before two lines are the larger text.</summary>
    private const float LeastLineScale = 0.7f;

    private (string? Text, float FontSize) fitted;

    public TextFitter() => (FitWidth, FitHeight) = (true, true);

    public float MaxWidth
    {
        get;
        set => Set(ref field, value);
    } = float.PositiveInfinity;

    public float MaxHeight
    {
        get;
        set => Set(ref field, value);
    } = float.PositiveInfinity;

    protected override bool IsStale => base.IsStale || fitted != (Label.Text, Label.FontSize);

    private Label Label => field ??= Node.Require<Label>();

    protected override void Arrange()
    {
        fitted = (Label.Text, Label.FontSize);
        var width = FitWidth ? WidthWithin(MaxWidth) : Inner.Width;
        if (FitWidth && !FitHeight && Label.PreferredHeightFor(width) > Node.Size.Y)
        {
            // Too low for two lines: words that nearly fit on one get its whole width, and shrink a little.
            var line = WidthWithin(float.PositiveInfinity);
            width = line * LeastLineScale <= MaxWidth ? Math.Min(line, MaxWidth) : width;
        }
        FitTo(new Vector2(width, Math.Min(Label.PreferredHeightFor(width), MaxHeight)));
    }

    private float WidthWithin(float limit) => Math.Min(MathF.Ceiling(Label.PreferredWidthFor(limit)), limit);
}
