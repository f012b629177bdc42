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
            var (across, along) = (Across * Size.X / 2, Along * Size.Y / 2);
            return [Centre - across - along, Centre + across - along, Centre + across + along, Centre - across + along];
        }
    }

    private Vector2 Across =>
        Vector2.Transform(Vector2.UnitX, Matrix3x2.CreateRotation(float.DegreesToRadians(Degrees)));

    private Vector2 Along => new(-Across.Y, Across.X);

    /// <summary>How far one card would have to move to be clear of the other; negative when it already is.</summary>
    public float Overlap(CardOutline other)
    {
        var (mine, theirs) = (Corners, other.Corners);
        return new[] { Across, Along, other.Across, other.Along }.Min(axis =>
        {
            var (a, b) = (Project(mine, axis), Project(theirs, axis));
            return Math.Min(a.Max() - b.Min(), b.Max() - a.Min());
        });
    }

    private static float[] Project(Vector2[] points, Vector2 axis) =>
        Array.ConvertAll(points, point => Vector2.Dot(point, axis));
}
