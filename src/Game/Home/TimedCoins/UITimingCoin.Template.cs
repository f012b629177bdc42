/*
 * Builds the widget's node tree and gives the refresh code two ways into it: fields for the label,
 * the prop lanes and the particles, and part names looked up through UI. The due face "Coin" and
 * the waiting face "CountDown" overlap, so RefreshUI shows one at a time. A tap anywhere on the
 * face goes to GetCoin.
 */
using Veltrane.Game.Map;
using Veltrane.Game.Shop;

namespace Veltrane.Game.Home;

public sealed partial class UITimingCoin
{
    private Label _CountDownTime = null!;
    private ItemMoveManager ItemMoveManager = null!;
    private ParticleEmitter elements = null!;

    public static Node Build()
    {
        var widget = new UITimingCoin();
        // The two container images start without a sprite and get one from ShowContainer. Floating
        // words are added under "guadian" and head from "point1" at height 84 to "point" at 264.
        var face = Kit.Box(
            128,
            130,
            // Behind the levels, whose numbers they would cover.
            new Node("Props")
                .With(MapOrder.Canvas(MapOrder.Nodes - 1), widget.ItemMoveManager = new ItemMoveManager())
                .At(0, 40),
            new Node("", new Node().With(new Image()).Part("Image (3)"), new Node().With(new Image()).Part("Image (4)"))
                .At(0, -48)
                .Part("AnimatorScale"),
            new Node("Elements").With(widget.elements = RisingElements()).At(0, 10),
            new Node(
                "",
                Kit.Picture("Icons/CoinsMedium", 76).At(0, 10).Pulsing(0.1f),
                Kit.Twinkles(110, 100).At(0, 20),
                Kit.Plate("Kit/ButtonGreen", 128, 42, 0.5f).At(0, -52),
                Kit.Text("TIMED_COINS_COLLECT", TextLook.Outlined.Sized(20).On(Tone.Green)).Sized(112, 28).At(0, -49)
            ).Part("Coin"),
            widget.Countdown().At(0, -50).Part("CountDown"),
            new VipTab(EBenifitType.EBenifit7).Build(56).At(-54, 60).Part("VipTab"),
            Kit.Picture("ItemIcon/iconItem_1036", 44).At(54, 52).Part("TimeHalve"),
            new Node().Part("guadian"),
            new Node().At(0, 84).Part("point1"),
            new Node().At(0, 264).Part("point")
        );
        return Kit.Tappable(face, GetCoin).Named(nameof(UITimingCoin)).With(widget);
    }

    /// <summary>
    /// No sprite is set here, since it depends on the stretch of the map and ShowContainer supplies
    /// it.
    /// </summary>
    private static ParticleEmitter RisingElements() =>
        new()
        {
            Loop = true,
            Rate = 3,
            Area = new Vector2(60, 20),
            Direction = (80, 100),
            Speed = (20, 40),
            Life = (1.2f, 1.8f),
            Size = (10, 20),
        };

    private Node Countdown()
    {
        // Each key pairs a time with an angle, and the last one returns to 0 so that the clock
        // ends upright.
        var ring = new Clip("Start", 1).Turn("", (0, 0), (0.15f, 9), (0.35f, -9), (0.55f, 9), (0.75f, -9), (1, 0));
        // Auto-play is off because the ring belongs to SwitchMapTimeToNow, which plays the clip by
        // its name.
        return new Node(
            "",
            Kit.Plate("Kit/Pill", 118, 32, 0.72f).At(5, 0),
            Kit.Picture("Icons/Clock", 38).At(-48, 1),
            Kit.Value("", TextLook.Light.Sized(21)).Sized(84, 28).At(14, 0).Into(out _CountDownTime)
        ).With(new ClipPlayer(ring) { AutoPlay = false });
    }
}
