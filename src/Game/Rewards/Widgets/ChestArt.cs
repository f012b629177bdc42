/*
 * Builds a chest out of two sprites, a light and sparks, and makes the clips that animate it. The
 * clips address nodes by path, so the names given in Build, such as Body/Closed and Light, must
 * match those used below. Each clip starts from Lid, which sets the visibility of the sprites and
 * effects, and then adds its own motion on Body.
 */
namespace Veltrane.Game.Rewards;

/// <summary>A treasure chest of content/art/Chests, and the clips that move it.</summary>
public static class ChestArt
{
    /// <param name="kind">The stem of its two sprites, which end in "closed" and "opened".</param>
    public static Node Build(string kind, float size) =>
        Kit.Box(
            size,
            size,
            Kit.Rays(size * 2).Named("Light").Hidden(),
            new Node(
                "Body",
                Kit.Picture($"Chests/{kind}closed", size).Named("Closed"),
                Kit.Picture($"Chests/{kind}opened", size).Named("Opened").Hidden()
            ),
            Kit.SparkleBurst(size).Named("Sparks").Hidden()
        );

    public static Clip Still(string name) => Lid(name, 0.1f, isOpen: false).Turn("Body", (0, 0));

    /// <summary>A wiggle now and then, which asks to be opened.</summary>
    public static Clip Eager(string name) =>
        Lid(name, 1.8f, isOpen: false, loop: true)
            .Turn("Body", (0, 0), (0.1f, 7), (0.25f, -7), (0.4f, 5), (0.55f, 0))
            .Scale("Body", (0, 1), (0.25f, 1.08f), (0.55f, 1));

    /// <summary>Three hops, each higher than the last.</summary>
    public static Clip Hopping(string name, float seconds)
    {
        // Each hop takes an equal beat, so 1.6 s gives about 0.53 s per hop. The lists start with
        // a resting key at time 0, and each pass appends keys in rising time order.
        const int hops = 3;
        List<CurveKey> height = [(0, 0)],
            squash = [(0, 1)],
            tilt = [(0, 0)];
        var beat = seconds / hops;
        for (var hop = 1; hop <= hops; hop++)
        {
            // Turns a share of the current hop into clip time: with a beat of 0.5, At(0.55) in hop
            // 2 is 1.55 * 0.5 = 0.775 s. The peak there is 24 * 2 = 48 units, and the even hop
            // tilts to 9 rather than -9.
            float At(float share) => (hop - 1 + share) * beat;
            height.AddRange([(At(0.3f), 0), (At(0.55f), 24 * hop, Ease.OutQuad), (At(0.8f), 0, Ease.InQuad)]);
            squash.AddRange([(At(0.28f), 0.86f), (At(0.45f), 1.1f), (At(0.86f), 0.9f), (At(1), 1)]);
            tilt.AddRange([(At(0.3f), 0), (At(0.55f), hop % 2 == 0 ? 9 : -9), (At(0.8f), 0)]);
        }
        return Lid(name, seconds, isOpen: false)
            .Y("Body", [.. height])
            .ScaleY("Body", [.. squash])
            .Turn("Body", [.. tilt]);
    }

    public static Clip Opening(string name) =>
        Lid(name, 0.4f, isOpen: true).Turn("Body", (0, 0)).Scale("Body", (0, 0.9f), (0.15f, 1.18f), (0.4f, 1));

    /// <summary>
    /// Sets all four nodes at time 0, so a clip shows the right lid whatever clip ran before it.
    /// </summary>
    private static Clip Lid(string name, float seconds, bool isOpen, bool loop = false) =>
        new Clip(name, seconds, loop)
            .Active("Body/Closed", (0, !isOpen))
            .Active("Body/Opened", (0, isOpen))
            .Active("Light", (0, isOpen))
            .Active("Sparks", (0, isOpen));
}
