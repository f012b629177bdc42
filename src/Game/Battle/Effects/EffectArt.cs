namespace Veltrane.Game.Battle;

/// <summary>
/// The pieces that effects' templates are made of. Places are design pixels from the card's middle, y up; rank and
/// suit lie above y 28. Orders run from 5 to 18.
/// </summary>
public static class EffectArt
{
    public const string CounterName = "StepsNum";

    private const int CounterOrder = 17;

    /// <summary>A sprite of <c>content/art/Effects</c>, or of the folder named, which turns and grows about its pivot.</summary>
    public static Node Piece(string name, string art, float x, float y, int order, Vector2? pivot = null) =>
        new Node(name) { Pivot = pivot ?? new(0.5f), LocalPosition = At(x, y) }.With(
            new SpriteRenderer(PathOf(art), order)
        );

    public static Node Group(string name, float x, float y, params Node[] children) =>
        new(name, children) { LocalPosition = At(x, y) };

    public static Node Counter(float x, float y, int size = 34) =>
        new Node(CounterName) { LocalPosition = At(x, y) }.With(
            new WorldText { Style = TextLook.Outlined.Sized(size).Style, SortOrder = CounterOrder }
        );

    /// <summary>A burst of bits that fall, with a few sparkles.</summary>
    public static Node Scatter(string art, int count, Spread size) =>
        new Node().With(
            new ParticleEmitter(PathOf(art))
            {
                Burst = count,
                Area = new(80, 100),
                Direction = (10, 170),
                Speed = (120, 360),
                Size = size,
                Angle = (0, 360),
                Spin = (-320, 320),
                Gravity = 900,
            },
            new ParticleEmitter("Kit/Sparkle")
            {
                Burst = 7,
                Area = new(80, 100),
                Drag = 3,
                Life = (0.3f, 0.55f),
            }
        );

    extension(Clip clip)
    {
        /// <summary>Grows from nothing, with a bounce.</summary>
        public Clip PopIn(string path) => clip.Scale(path, (0, 0), (clip.Length, 1, Ease.OutBack));

        /// <summary>Swells, then shrinks to nothing.</summary>
        public Clip PopOut(string path) => clip.Scale(path, (0, 1), (clip.Length * 0.35f, 1.18f), (clip.Length, 0));

        /// <summary>Rocks from one angle to another and back, for a loop.</summary>
        public Clip Sway(string path, float from, float to) =>
            clip.Turn(path, (0, from), (clip.Length / 2, to), (clip.Length, from));

        /// <summary>Swells a little and comes back.</summary>
        public Clip Pulse(string path, float peak) =>
            clip.Scale(path, (0, 1), (clip.Length / 2, peak), (clip.Length, 1));
    }

    private static string PathOf(string art) => art.Contains('/') ? art : $"Effects/{art}";

    private static Vector3 At(float x, float y) => new Vector3(x, y, 0) / Sprite.PixelsPerUnit;
}
