namespace Veltrane.Engine.Widgets;

/// <summary>Sizes its node to the text of the label beside it. Text that needs more than the limits shrinks.</summary>
public sealed class TextFitter : Layout
{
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
        var width = FitWidth ? Math.Min(MathF.Ceiling(Label.PreferredWidthFor(MaxWidth)), MaxWidth) : Inner.Width;
        FitTo(new Vector2(width, Math.Min(Label.PreferredHeightFor(width), MaxHeight)));
    }
}
