namespace Veltrane.Game.Activities;

/// <summary>A cube of six pictures that is thrown across a table, bounces, and settles on the face that it is told to.</summary>
public sealed class Die : Component
{
    public const int Faces = 6;

    private const float FullTurns = 2.25f;
    private const float WidestYaw = 0.55f;

    /// <summary>Few, because each tint is a filter of its own.</summary>
    private const float Shades = 12;

    /// <summary>A smaller cube with sharp corners fills the gaps between the faces' round ones.</summary>
    private const float CoreSize = 0.93f;

    /// <summary>The outward direction of each face, from one to six. Opposite faces add up to seven.</summary>
    private static readonly Quaternion[] Sides =
    [
        Quaternion.Identity,
        Turn(Vector3.UnitX, 90),
        Turn(Vector3.UnitY, 90),
        Turn(Vector3.UnitY, -90),
        Turn(Vector3.UnitX, -90),
        Turn(Vector3.UnitY, 180),
    ];

    /// <summary>The table is seen from a little in front, so that the near sides show under the top.</summary>
    private static readonly Quaternion Table = Turn(Vector3.UnitX, 27);
    private static readonly Vector3 Outward = -Vector3.UnitZ;
    private static readonly Vector3 ToLight = Vector3.Normalize(new(-0.25f, 0.45f, -1));

    /// <summary>The height above the table, in edges, over the time of a throw.</summary>
    private static readonly Curve Bounces = new(
        (0, 1.2f),
        (0.12f, 1.7f, Ease.OutQuad),
        (0.36f, 0, Ease.InQuad),
        (0.52f, 0.6f, Ease.OutQuad),
        (0.68f, 0, Ease.InQuad),
        (0.77f, 0.17f, Ease.OutQuad),
        (0.86f, 0, Ease.InQuad),
        (1, 0)
    );

    private readonly List<(Image Core, Image Face)> sides = [];
    private Node cube = null!;
    private Image shadow = null!;
    private float edge;

    /// <summary>The face that is turned most nearly to the player.</summary>
    public int ShownFace => Enumerable.Range(1, Faces).MinBy(face => sides[face - 1].Face.Node.LocalPosition.Z);

    public static Node Purple(float edge) => Build(edge, "ShaiZi_Purple", Palette.Purple);

    public static Node Ivory(float edge) => Build(edge, "ShaiZi_Ivory", Palette.Sand);

    /// <summary>Lays the die down at once.</summary>
    public void Show(int face, float yaw = 0.4f)
    {
        Tween.KillAll(this);
        Pose(Resting(face, yaw), Vector2.Zero, 0);
    }

    /// <param name="from">Where the throw starts, measured from where the die comes to rest.</param>
    public Tween Throw(int face, Vector2 from, float seconds)
    {
        Tween.KillAll(this);
        var rest = Resting(face, Rng.Range(-WidestYaw, WidestYaw));
        var axis = Vector3.Normalize(new Vector3(Vector2.Normalize(new(from.Y, -from.X)), Rng.Range(-0.6f, 0.6f)));
        Fly(0);
        return Tween.Progress(seconds, Fly, this).Eased(Ease.Linear);

        void Fly(float time)
        {
            var left = 1 - Ease.OutQuad.At(time);
            Pose(Turn(axis, 360 * FullTurns * left) * rest, from * left, Bounces.At(time));
        }
    }

    private static Quaternion Turn(Vector3 axis, float degrees) =>
        Quaternion.CreateFromAxisAngle(axis, float.DegreesToRadians(degrees));

    private static Quaternion Resting(int face, float yaw)
    {
        if (face is < 1 or > Faces)
            DebugEx.LogError($"摇骰子没摇到1-6~~~~~~{face}");
        var side = Sides[Math.Clamp(face, 1, Faces) - 1];
        return Table * Quaternion.CreateFromAxisAngle(Vector3.UnitZ, yaw) * Quaternion.Inverse(side);
    }

    private static Node Build(float edge, string atlas, Color core)
    {
        var die = new Die { edge = edge };
        for (var face = 1; face <= Faces; face++)
        {
            Kit.Box(edge * CoreSize, edge * CoreSize)
                .With(new Image { Color = core, BlocksPointer = false })
                .Into(out Image inner);
            Kit.Picture($"{atlas}/result_{face}_sz", edge).Into(out Image outer);
            die.sides.Add((inner, outer));
        }
        var root = Kit.Box(
            edge,
            edge,
            Kit.Picture("Dice/Shadow", edge * 2, edge * 1.5f).Into(out die.shadow),
            new Node(
                "Cube",
                [.. die.sides.Select(side => side.Core.Node), .. die.sides.Select(side => side.Face.Node)]
            ).Into(out die.cube)
        );
        die.Pose(Resting(5, 0.4f), Vector2.Zero, 0);
        return root.Named(nameof(Die)).With(die);
    }

    private void Pose(Quaternion rotation, Vector2 place, float height)
    {
        cube.LocalPosition = new Vector3(place.X, place.Y + height * edge, 0);
        cube.LocalScale = new Vector3(1 + height * 0.18f);
        shadow.Node.LocalPosition = new Vector3(place.X + edge * 0.08f, place.Y - edge * 0.34f, 0);
        shadow.Alpha = 1 / (1 + height);
        foreach (var (index, (core, face)) in sides.Index())
        {
            var turned = rotation * Sides[index];
            var normal = Vector3.Transform(Outward, turned);
            Place(core.Node, turned, normal * (edge * CoreSize / 2));
            Place(face.Node, turned, normal * (edge / 2));
            var light = MathF.Round(Shades * (0.68f + 0.34f * MathF.Max(0, Vector3.Dot(normal, ToLight)))) / Shades;
            face.Color = new Color(light, light, light);
        }

        static void Place(Node side, Quaternion turned, Vector3 centre) =>
            (side.LocalRotation, side.LocalPosition, side.Active) = (turned, centre, centre.Z < -0.5f);
    }
}
