namespace Veltrane.Game.Look;

// Light and movement for what deserves attention.
public static partial class Kit
{
    private const float RaysTurnSeconds = 18;

    public static Node Glow(float size) => Picture("Kit/Glow", size).Tinted(Palette.PaleGold.WithAlpha(0.6f));

    /// <summary>A glow with slowly turning rays, to go behind a prize.</summary>
    public static Node Rays(float size)
    {
        var turn = new Clip("Turn", RaysTurnSeconds, loop: true).Track(
            "",
            static (rays, _) => rays.Turned(-Clock.RealTime / RaysTurnSeconds * 360),
            (0, 0)
        );
        var beams = Picture("Kit/Rays", size).Tinted(Palette.PaleGold.WithAlpha(0.7f)).With(new ClipPlayer(turn));
        return Box(size, size, beams, Glow(size * 0.8f)).Named("Rays").Floating();
    }

    /// <summary>Makes a node breathe for as long as it is shown.</summary>
    public static Node Pulsing(this Node node, float swell = 0.05f) =>
        node.With(new ClipPlayer(new Clip("Pulse", 1.4f, loop: true).Scale("", (0, 1), (0.7f, 1 + swell), (1.4f, 1))));
}
