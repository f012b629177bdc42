namespace Veltrane.Game.Look;

// Light and movement for what deserves attention.
public static partial class Kit
{
    public const float FadeInSeconds = 0.25f;

    private const string FadeIn = "FadeIn";
    private const float RaysTurnSeconds = 18;

    public static Node Glow(float size) => Light("Kit/Glow", size);

    /// <summary>A glow with slowly turning rays, to go behind a prize.</summary>
    public static Node Rays(float size)
    {
        var turn = new Clip("Turn", RaysTurnSeconds, loop: true).Turn("", (0, 0), (RaysTurnSeconds, -360, Ease.Linear));
        var beams = Light("Kit/Rays", size).With(new ClipPlayer(turn));
        return Box(size, size, beams, Glow(size * 0.9f)).Named("Rays").Floating();
    }

    /// <summary>The picture of a prompt or a gift, among rays.</summary>
    public static Node Showpiece(string sprite, float size = 170) =>
        Box(size, size, Rays(size * 1.6f), Picture(sprite, size), Twinkles(size, size));

    /// <summary>Sparkles that come and go over an area for as long as it is shown.</summary>
    public static Node Twinkles(float width, float height) =>
        Emitting(
            "Twinkles",
            new ParticleEmitter("Kit/Sparkle")
            {
                Loop = true,
                Rate = 3 + width * height / 30_000,
                Area = new Vector2(width, height),
                Speed = (0, 10),
                Life = (0.7f, 1.2f),
                Size = (16, 40),
                Spin = (-40, 40),
                Growth = new Curve((0, 0), (0.4f, 1), (1, 0)),
                Colors = [Color.White, Palette.PaleGold],
            }
        );

    /// <summary>A ring of sparkles, thrown each time the node is switched on or its <see cref="ParticleEmitter"/> played.</summary>
    public static Node SparkleBurst(float radius = 120) =>
        Emitting(
            "SparkleBurst",
            new ParticleEmitter("Kit/Sparkle")
            {
                Burst = 18,
                Speed = (radius * 2, radius * 4.5f),
                Drag = 4,
                Life = (0.45f, 0.8f),
                Size = (18, 42),
                Spin = (-180, 180),
                Growth = new Curve((0, 0.5f), (0.25f, 1), (1, 0.2f)),
                Colors = [Color.White, Palette.PaleGold, Palette.Gold],
            }
        );

    /// <summary>A shower over the whole screen, thrown like a <see cref="SparkleBurst"/>.</summary>
    public static Node Confetti() =>
        Emitting(
                "Confetti",
                new ParticleEmitter("Kit/Confetti")
                {
                    Burst = 50,
                    Rate = 60,
                    Duration = 1.2f,
                    Area = new Vector2(Screen.DesignSize.X, 40),
                    Direction = (230, 310),
                    Speed = (80, 620),
                    Gravity = 380,
                    Drag = 1.4f,
                    Life = (2.2f, 3.2f),
                    Size = (14, 24),
                    Angle = (0, 360),
                    Spin = (-200, 200),
                    Tumble = (240, 620),
                    Colors =
                    [
                        Palette.Coral,
                        Palette.Gold,
                        Palette.Turquoise,
                        Palette.Green,
                        Palette.Purple,
                        Color.White,
                    ],
                }
            )
            .At(Edge.Top, 0, 30);

    /// <summary>Slams a mark onto the screen each time it is switched on.</summary>
    public static Node Stamped(Node mark) =>
        mark.With(
                new CanvasGroup(),
                new ClipPlayer(
                    new Clip("EFF_YinZhang_Scale_A", 0.4f)
                        .Scale("", (0, 2.6f), (0.2f, 0.9f, Ease.InQuad), (0.4f, 1))
                        .Fade("", (0, 0), (0.15f, 1))
                )
            )
            .Hidden();

    /// <summary>
    /// Fades a node in each time it is switched on, and lets it take clicks once it is there: the entrance of a scene that
    /// stays in view under pop-ups.
    /// </summary>
    public static Node FadingIn(this Node node) =>
        node.With(
            new CanvasGroup(),
            new ClipPlayer(
                new Clip(FadeIn, FadeInSeconds).Track(
                    "",
                    static (faded, alpha) =>
                    {
                        var group = faded.Require<CanvasGroup>();
                        (group.Alpha, group.Interactable) = (alpha, alpha >= 1);
                    },
                    (0, 0),
                    (FadeInSeconds, 1)
                )
            )
        );

    /// <summary>Whether the scene of a panel is still <see cref="FadingIn"/>.</summary>
    public static bool IsFadingIn(Node panel) =>
        panel.Children.Any(scene => scene.Get<ClipPlayer>() is { IsPlaying: true, Current: FadeIn });

    /// <summary>Makes a node breathe for as long as it is shown.</summary>
    public static Node Pulsing(this Node node, float swell = 0.05f) =>
        node.With(new ClipPlayer(new Clip("Pulse", 1.4f, loop: true).Scale("", (0, 1), (0.7f, 1 + swell), (1.4f, 1))));

    private static Node Light(string sprite, float size) =>
        Picture(sprite, size).Tinted(Palette.Sunlight).Set<Image>(image => image.Additive = true);

    private static Node Emitting(string name, ParticleEmitter emitter) => new Node(name).With(emitter).Floating();
}
