/*
 * Builds the fish from three sprites under one "Body" node and gives it a looping swim and a
 * single leap. ForBoard and ForPanel share Build and differ only in scale and in how a limb is
 * drawn. The clips address limbs by node path, so the names given to Limb and the paths in the
 * clips must change together.
 */
namespace Veltrane.Game.Battle;

/// <summary>The fish of the win streak, facing left, as a node "Fish" that swims until it is told to leap.</summary>
public static class FlyingFish
{
    public const string Swim = "you";
    public const string Leap = "qifei";

    public static Node ForBoard() => Build(unit: 1, (art, order) => new Node().With(new SpriteRenderer(art, order)));

    public static Node ForPanel() => Build(unit: 100, (art, _) => Kit.Picture(art));

    /// <summary>
    /// Scales limb offsets and vertical movement alike, while angles stay as they are: the swim's
    /// rise of 0.1 is 0.1 on the board and 10 in a panel.
    /// </summary>
    private static Node Build(float unit, Func<string, int, Node> draw)
    {
        var body = new Node(
            "Body",
            Limb("Tail", "FishTail", at: new(0.85f, 0), pivot: new(0.1f, 0.5f), order: 0),
            Limb("Trunk", "FishBody", at: new(0, 0), pivot: new(0.5f, 0.5f), order: 1),
            Limb("Wing", "FishWing", at: new(-0.05f, -0.12f), pivot: new(0.06f, 0.1f), order: 2)
        );
        var swim = new Clip(Swim, 0.6f, loop: true)
            .Y("Body", (0, 0), (0.3f, 0.1f * unit), (0.6f, 0))
            .Turn("Body/Tail", (0, -14), (0.3f, 14), (0.6f, -14))
            .Turn("Body/Wing", (0, -22), (0.3f, -8), (0.6f, -22));
        // Begins and ends with the body level and the wing at -22, the pose in which the swim
        // starts, so the change between the clips shows no jump.
        var leap = new Clip(Leap, 1.4f)
            .Y("Body", (0, 0), (0.2f, -0.3f * unit), (0.6f, 1.2f * unit), (1.4f, 0))
            .Turn("Body", (0, 0), (0.3f, -28), (0.9f, 16), (1.4f, 0))
            .Turn("Body/Wing", (0, -22), (0.3f, 25), (0.5f, -35), (0.7f, 25), (0.9f, -35), (1.4f, -22));
        return new Node("Fish", body).With(new ClipPlayer(swim, leap));

        Node Limb(string name, string art, Vector2 at, Vector2 pivot, int order)
        {
            var limb = draw($"ContinuousWin/{art}", order).Named(name);
            (limb.Pivot, limb.LocalPosition) = (pivot, (at * unit).WithZ());
            return limb;
        }
    }
}
