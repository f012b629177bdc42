/*
 * Builds the node tree of a paid wheel and keeps the parts that the view changes later. Build must
 * run before Init, since it fills the fields that Init and RefreshUI use. The texts left empty
 * here get their content from RefreshUI, once spins and price are known. The tier supplies the
 * wheel's look and title, so both prices share one layout.
 */
using Veltrane.Game.Shop;

namespace Veltrane.Game.Activities.Wheels;

public abstract partial class PaidWheelView<TSystem>
{
    private const float PlateX = 516;

    /// <summary>Where the counter stands on its plate, over the price and while there are spins.</summary>
    private static readonly Vector2 CountPlace = new(0, 66),
        CountAlone = new(0, 4);

    private PaidWheelSpinner<TSystem> wheel = null!;
    private VipValueTab vipValueTab = null!;
    /// <summary>
    /// The counter's node and its label are the same object, held twice: count is moved, countnum
    /// gets the text. The buy button and payText are paired in the same way.
    /// </summary>
    private Node buttonClose = null!,
        buttonPay = null!,
        count = null!,
        confetti = null!;
    private Label payText = null!,
        spinText = null!,
        countnum = null!,
        topPrize = null!;

    public Node Build()
    {
        var spinner = new PaidWheelSpinner<TSystem>().Build(tier.Look).Into(out wheel);
        // Attached once for the life of the view, unlike the handlers on the shared rules, which
        // come and go with OnEnable and OnDisable.
        wheel.Landed += CheerTopPrize;
        var hub = spinner.Child("ButtonSpin/Face");
        // The word on the hub moves up to make room for the small line below it, which shows the
        // spins left or the price.
        hub.Child("WHEEL_SPIN").At(0, 16);
        hub.AddChildren(
            Kit.Text("", TextLook.Title.On(Tone.Green).Sized(18)).Sized(92, 26).At(0, -16).Into(out spinText)
        );
        return Assemble(
            spinner.At(WheelX, 10),
            Headline(tier.TitleKey),
            Kit.Showpiece("Offers/Chest", 200).At(PitchX, 20),
            Kit.Text("WHEEL_WIN_UP_TO", TextLook.Outlined.Sized(30)).Sized(380, 44).At(PitchX, -105),
            Kit.Amount("Icons/Coin", "", TextLook.Prize).At(PitchX, -162).Into(out topPrize),
            UITurntableFakeHeadImage.Build().At(PitchX, -280),
            Kit.Plate("Kit/Frame", 300, 250)
                .At(PlateX, -100)
                .AddChildren(
                    Kit.Text("", TextLook.Heading.Sized(32)).Sized(250, 56).Into(out countnum).Into(out count),
                    Kit.Primary("", BuyClick, Kit.BigButton)
                        .Wide(270)
                        .Named("ButtonPay")
                        .At(Edge.Bottom, 0, 14)
                        .Into(out payText)
                        .Into(out buttonPay)
                        .AddChildren(VipValueTab.Build().At(Edge.Top, 0, 50).Into(out vipValueTab))
                ),
            Kit.CloseButton(Closelick)
                .With(new BusyGrey(() => Rules.IsMove))
                .Pin(Edge.TopRight, -20, -16)
                .Into(out buttonClose),
            Kit.Confetti().Hidden().Into(out confetti)
        );
    }
}
