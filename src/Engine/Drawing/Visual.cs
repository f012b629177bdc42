namespace Veltrane.Engine.Drawing;

/// <summary>Anything that is drawn: a <see cref="Renderer"/> in the world or a <see cref="Graphic"/> on a canvas.</summary>
public abstract class Visual : Component
{
    private protected Visual() => Entry = new DrawEntry(this);

    public Color Color { get; set; } = Color.White;

    public float Alpha
    {
        get => Color.A;
        set => Color = Color.WithAlpha(value);
    }

    /// <summary>Drawn without its colours, as for something locked.</summary>
    public bool Greyed { get; set; }

    /// <summary>Adds its light to what lies behind, as a glow does.</summary>
    public bool Additive { get; set; }

    internal DrawEntry Entry { get; }

    /// <summary>What is covered in the node's own space, for culling; null when that is not known.</summary>
    internal virtual Rect? Bounds => null;

    /// <summary>The sprite that drawing will need, so that it can be decoded together with others.</summary>
    internal virtual Sprite? Art => null;

    /// <summary>Whether drawing would first have to paint the text.</summary>
    internal virtual bool IsUnpainted => false;

    internal abstract void Draw(Brush brush);
}
