namespace Veltrane.Game.UI;

/// <summary>Colours the label on its node from top to bottom, with each end open to tweening.</summary>
public sealed class UICustomTextGradient : Component
{
    private TextGradient gradient = new(Color.White, Color.White);

    public Color topColor
    {
        get => gradient.Top;
        set => Show(gradient with { Top = value });
    }

    public Color bottomColor
    {
        get => gradient.Bottom;
        set => Show(gradient with { Bottom = value });
    }

    /// <summary>The height, from 0 to 1, at which the two colours mix evenly.</summary>
    public float center
    {
        get => gradient.Middle;
        set => Show(gradient with { Middle = value });
    }

    protected override void OnEnable() => Show(gradient);

    protected override void OnDisable() => Node.Require<Label>().Gradient = null;

    private void Show(TextGradient value)
    {
        gradient = value;
        if (IsLive)
            Node.Require<Label>().Gradient = value;
    }
}
