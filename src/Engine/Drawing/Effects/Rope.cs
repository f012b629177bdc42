namespace Veltrane.Engine.Drawing;

/// <summary>A twisted rope between two nodes. It sags by its slack and swings when its ends move.</summary>
public sealed class Rope : EffectRenderer
{
    private const float Stiffness = 90;
    private const float Damping = 7;
    private const float RimWidth = 2;
    private const int MostStrands = 200;

    private Vector2? belly;
    private Vector2 bellySpeed;

    public Rope() => Color = Color.Hex(0xE9BE7B);

    public Node? From { get; set; }

    public Node? To { get; set; }

    /// <summary>In design pixels.</summary>
    public float Width { get; set; } = 10;

    public Color OutlineColor { get; set; } = Color.Hex(0x7C4520);

    /// <summary>How far the middle hangs down, as a share of the distance between the ends. At 0 the rope is taut.</summary>
    public float Slack { get; set; } = 0.15f;

    /// <summary>How much of the rope shows, from 0 to 1, counted from <see cref="From"/>.</summary>
    public float Extent { get; set; } = 1;

    internal override void Draw(Brush brush)
    {
        if (!TryGetEnds(out var from, out var to) || Extent <= 0 || Width * WorldPixel <= 0)
            return;
        brush.UseWorldSpace();
        var (control, width) = (belly ?? RestingBelly(from, to), Width * WorldPixel);
        var strands = (int)Math.Clamp(Vector2.Distance(from, to) * Extent / width * 1.2f, 1, MostStrands);

        DrawStrands(OutlineColor * Color.White.WithAlpha(Alpha), width * 0.6f + 2 * RimWidth * WorldPixel);
        DrawStrands(Color, width * 0.5f);

        // Each strand is a short stroke across the rope at a slant; the gaps between them show as its twist.
        void DrawStrands(Color color, float thickness)
        {
            for (var i = 0; i <= strands; i++)
            {
                var t = MathF.Min(Extent, 1) * i / strands;
                var (near, far) = (Vector2.Lerp(from, control, t), Vector2.Lerp(control, to, t));
                var slant = Geometry.Direction(Geometry.AngleOf(far - near) + 40) * (width * 0.45f);
                var middle = Vector2.Lerp(near, far, t);
                brush.DrawLine(middle - slant, middle + slant, thickness, color);
            }
        }
    }

    protected override void OnDisable() => (belly, bellySpeed) = (null, Vector2.Zero);

    protected internal override void OnLateUpdate()
    {
        if (!TryGetEnds(out var from, out var to))
            return;
        var rest = RestingBelly(from, to);
        var delta = MathF.Min(Clock.Delta, 2 * Clock.RealDelta);
        belly ??= rest;
        bellySpeed += ((rest - belly.Value) * Stiffness - bellySpeed * Damping) * delta;
        belly += bellySpeed * delta;
    }

    /// <summary>The curve's control point, which lies twice as low as the rope's middle.</summary>
    private Vector2 RestingBelly(Vector2 from, Vector2 to) =>
        (from + to) / 2 - Vector2.UnitY * (2 * Slack * Vector2.Distance(from, to));

    private bool TryGetEnds(out Vector2 from, out Vector2 to)
    {
        (from, to) = (From?.Position.XY() ?? default, To?.Position.XY() ?? default);
        return From.IsAlive() && To.IsAlive();
    }
}
