namespace Veltrane.Game.Battle;

/// <summary>The rectangle that a card of a level file takes up on the board, in world units.</summary>
public readonly record struct CardOutline(Vector2 Centre, float Degrees, Vector2 Size)
{
    public const float BigScale = 1.28f;

    public static Vector2 CardSize => new(1.06f, 1.52f);

    /// <summary>The part of the board that the HUD and the piles leave free on every screen.</summary>
    public static Rect FreeArea => new(new Vector2(-6.8f, -2.2f), new Vector2(13.6f, 5.55f));

    public static CardOutline Of(OCardData card) =>
        new(
            card.CurTransform._position.AsVector2(),
            card.CurTransform._eulerAngle.Z,
            CardSize * (card.IsBig ? BigScale : 1)
        );

    public Vector2[] Corners
    {
        get
        {
            var (a, b, c, d) = CornersFor(Across);
            return [a, b, c, d];
        }
    }

    /// <summary>The upright box round it.</summary>
    public Rect Bounds => Rect.Between(Corners.Aggregate(Vector2.Min), Corners.Aggregate(Vector2.Max));

    private Vector2 Across =>
        Degrees == 0
            ? Vector2.UnitX
            : Vector2.Transform(Vector2.UnitX, Matrix3x2.CreateRotation(float.DegreesToRadians(Degrees)));

    /// <summary>How far one card would have to move to be clear of the other; negative when it already is.</summary>
    public float Overlap(CardOutline other)
    {
        // The content check asks this of every two cards of every level, so it allocates nothing.
        var (across, theirAcross) = (Across, other.Across);
        var (mine, theirs) = (CornersFor(across), other.CornersFor(theirAcross));
        return Math.Min(Math.Min(On(across), On(Along(across))), Math.Min(On(theirAcross), On(Along(theirAcross))));

        float On(Vector2 axis)
        {
            var (a, b) = (Project(mine, axis), Project(theirs, axis));
            return Math.Min(a.Max - b.Min, b.Max - a.Min);
        }
    }

    private static Vector2 Along(Vector2 across) => new(-across.Y, across.X);

    private (Vector2, Vector2, Vector2, Vector2) CornersFor(Vector2 direction)
    {
        var (across, along) = (direction * Size.X / 2, Along(direction) * Size.Y / 2);
        return (Centre - across - along, Centre + across - along, Centre + across + along, Centre - across + along);
    }

    private static (float Min, float Max) Project((Vector2 A, Vector2 B, Vector2 C, Vector2 D) corners, Vector2 axis)
    {
        var (a, b) = (Vector2.Dot(corners.A, axis), Vector2.Dot(corners.B, axis));
        var (c, d) = (Vector2.Dot(corners.C, axis), Vector2.Dot(corners.D, axis));
        return (Math.Min(Math.Min(a, b), Math.Min(c, d)), Math.Max(Math.Max(a, b), Math.Max(c, d)));
    }
}
