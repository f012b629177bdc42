namespace Veltrane.Engine.Drawing;

/// <summary>
/// A renderer whose lengths are design pixels wherever it is put, so that one effect looks the same on the board and in
/// a panel. They scale with the node.
/// </summary>
public abstract class EffectRenderer : Renderer
{
    private protected EffectRenderer() { }

    /// <summary>A design pixel in the node's units: a hundredth in the world and one inside a canvas, unless it is set.</summary>
    public float? PixelSize { get; set; }

    private protected float LocalPixel => PixelSize ?? (Entry.Scope.RootCanvas == null ? 1 / Sprite.PixelsPerUnit : 1);

    private protected float WorldPixel => LocalPixel * MathF.Abs(Node.WorldScale.Y);
}
