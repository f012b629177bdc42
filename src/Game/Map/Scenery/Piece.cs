namespace Veltrane.Game.Map;

/// <summary>A drawing in content/art/Scenery that stands on the middle of its lower edge, and how it moves.</summary>
public sealed record Piece(string Art, Motion? Motion = null)
{
    public static readonly Piece Waves = new("Waves", Motion.Lapping),
        Sailboat = new("Sailboat", Motion.Afloat),
        Whale = new("Whale", Motion.Afloat),
        Dolphin = new("Dolphin", Motion.Leaping),
        Gull = new("Gull", Motion.Gliding),
        Fish = new("Fish", Motion.Gliding),
        Crab = new("Crab", Motion.Scuttle),
        Palm = new("Palm", Motion.Breeze);

    public static implicit operator Piece(string art) => new(art);

    /// <summary>A node whose origin is the piece's foot.</summary>
    public Node Build(float phase)
    {
        var picture = Kit.Picture($"Scenery/{Art}");
        picture.Pivot = Edge.Bottom;
        picture.LocalPosition = Vector3.Zero;
        return Kit.Box(0, 0, Motion == null ? picture : picture.With(new Sway(Motion, phase))).Named(Art);
    }
}
