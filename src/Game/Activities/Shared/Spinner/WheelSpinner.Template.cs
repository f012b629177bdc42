namespace Veltrane.Game.Activities;

/// <summary>How a wheel is dressed. The art is named in the families of art/UITurntableAtlas.</summary>
/// <param name="Disc">The end of the disc's name: "Lagoon" for "DiscLagoon".</param>
/// <param name="Frame">The same for the rim, the hub and the stand.</param>
public sealed record WheelLook(string Disc, string Frame, LampRing[] Lamps)
{
    public const string Atlas = "UITurntableAtlas";

    public static readonly WheelLook Lagoon = new("Lagoon", "Wood", LampRing.Plain);

    /// <summary>Degrees clockwise from the top.</summary>
    public float PointerAngle { get; init; }

    public bool HasStand { get; init; } = true;
}

// The wheel is 580 wide. Its pointer reaches 320 above the centre and its stand 360 below.
public abstract partial class WheelSpinner
{
    private const float m_Dis = 160;
    private const float Diameter = 580;

    private readonly List<Node> sprites = [];
    private WheelLook look = null!;
    private WheelLamps lamps = null!;
    private WheelPointer pointer = null!;
    private Node node = null!;
    private Image blur = null!;
    private Button? btnStart;
    private Node m_EFF_UI_ZhuanPan_HuoDeJiangLi = null!;
    private Node m_EFF_UI_ZhuanPan_Stop = null!;

    /// <summary>Where the sector under the pointer is, in the world.</summary>
    public Vector3 PrizePosition => m_EFF_UI_ZhuanPan_Stop.Position;

    /// <summary>The round button for the middle of a wheel.</summary>
    public static Node HubButton(Action? onClick) =>
        Kit.Tappable(
                Kit.Picture("Kit/RoundGreen", 124)
                    .AddChildren(
                        Kit.Text("WHEEL_SPIN", TextLook.Title.On(Tone.Green).Sized(34)).Sized(96, 48).At(0, 6)
                    ),
                onClick
            )
            .Named("ButtonSpin");

    /// <summary>A wheel whose hub is its start button, which is named "ButtonSpin".</summary>
    public Node Build(WheelLook dress)
    {
        var button = HubButton(OnStartClick);
        return Build(dress, button).AddChildren(button.At(0, -2).Pulsing());
    }

    /// <summary>A wheel with a plain hub.</summary>
    /// <param name="startButton">Greyed until a spin has been paid. The caller places it, and has it call <see cref="OnStartClick"/>.</param>
    public Node Build(WheelLook dress, Node? startButton)
    {
        (look, btnStart) = (dress, startButton?.Require<Button>());
        sprites.AddRange(
            Enumerable.Range(0, SectorCount).Select(slot => Outward(Kit.Box(0, 0), SlotCentre(slot), m_Dis))
        );
        var flicker = Outward(Art("Flicker").Named("FlickerImage"), look.PointerAngle, 125).Hidden();
        return Kit.Box(
                Diameter,
                Diameter,
                [
                    Kit.Rays(Diameter * 1.7f).Hidden().Into(out m_EFF_UI_ZhuanPan_HuoDeJiangLi),
                    .. look.HasStand ? [Art($"Stand{look.Frame}").At(0, -290)] : (Node[])[],
                    Art($"Disc{look.Disc}").Named("Disc").AddChildren(sprites).Into(out node),
                    Art("Blur").Into(out blur),
                    flicker,
                    Art($"Rim{look.Frame}"),
                    Art($"Hub{look.Frame}"),
                    WheelLamps.Build(look.Lamps, flicker).Into(out lamps),
                    Outward(WheelPointer.Build(look.PointerAngle).Into(out pointer), look.PointerAngle, 286),
                    Outward(Kit.SparkleBurst(190), look.PointerAngle, m_Dis).Hidden().Into(out m_EFF_UI_ZhuanPan_Stop),
                ]
            )
            .Named(GetType().Name)
            .With(this);
    }

    /// <summary>Places a node on a circle, so many degrees clockwise from the top, with its top facing outward.</summary>
    internal static Node Outward(Node part, float degrees, float radius)
    {
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(degrees));
        return part.At(sin * radius, cos * radius).Turned(-degrees);
    }

    private static Node Art(string name) => Kit.Picture($"{WheelLook.Atlas}/{name}");
}
