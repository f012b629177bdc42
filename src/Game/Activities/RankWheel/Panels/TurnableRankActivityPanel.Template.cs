/*
 * Lays out the rank wheel's panel and fills the fields that the rest of the class works with.
 * Build passes the new panel to one method per area, and each returns its nodes while Into stores
 * those needed later. The events of wheel and button are joined here too, so a press reaches Spin
 * and a refused spin resets the button. The lambdas read the panel's state when they run, not
 * while it is being built.
 */
namespace Veltrane.Game.Activities.RankWheel;

public sealed partial class TurnableRankActivityPanel
{
    /// <summary>
    /// Centres of the three columns; the nodes of a column are placed relative to its constant, so
    /// changing one shifts most of that column together.
    /// </summary>
    private const float WheelX = -205,
        LeagueX = 420,
        SideX = -590;
    private const string Points = "ItemIcon/iconItem_1050",
        Ticket = "ItemIcon/iconItem_1049";

    /// <summary>
    /// These fields are null until the methods below have run; the null-forgiving mark only quiets
    /// the compiler. A node that loses its Into call fails at its first use, not here.
    /// </summary>
    private TurntableRankController wheel = null!;
    private SpinBtnLogic _spinBtn = null!;
    private LeagueStrip strip = null!;
    private PrizeFlight flights = null!;
    private BetBanner banner = null!;
    private ButtonLook doubleBtn = null!;
    private Image medal = null!;
    private Label cost = null!,
        doubleText = null!;
    private Node coins = null!,
        tickets = null!,
        bag = null!,
        noTicketsTip = null!,
        holdHint = null!,
        autoHint = null!,
        howToPlay = null!;

    /// <summary>
    /// The panel comes in as an argument because this method is static, and the Into calls must
    /// fill the fields of that instance. The fade belongs to the layer, so the panel itself has no
    /// motion.
    /// </summary>
    [Template("UITurnableRankActivityPanel", PrefabType.UI)]
    private static Node Build() =>
        Kit.Panel<TurnableRankActivityPanel>(
            panel =>
                [
                    Kit.Layer(
                            "Screen",
                            [
                                Kit.Scenery("RankWheel/Fair"),
                                GameScene.Standing([.. panel.Wheel(), .. panel.League(), .. panel.Side()]),
                                .. panel.Balances(),
                                Kit.CloseButton(panel.Closelick)
                                    .With(new BusyGrey(() => panel.Activity.IsMove))
                                    .Pin(Edge.TopRight, -12, -10),
                                PrizeFlight.Build().Into(out panel.flights),
                                BetBanner.Build().Into(out panel.banner),
                                panel.Rules().Into(out panel.howToPlay),
                            ]
                        )
                        .FadingIn(),
                ],
            PanelMotion.None
        );

    private Node[] Wheel()
    {
        // The button has to exist first, because the spinner is built around it.
        var button = SpinBtnLogic.Build().Into(out _spinBtn);
        var spinner = new TurntableRankController().Build(TurntableRankController.Look, button).Into(out wheel);
        // Without the reset, a button left in automatic mode would stay so after the wheel has
        // refused to spin.
        wheel.Refused += _spinBtn.Reset;
        // When the activity is over, Spin does not turn the wheel but resets the button and starts
        // the strip's ending.
        _spinBtn.PressedWhenOver += Spin;
        // These child names must match those made by WheelSpinner.HubButton. The caption is set at
        // 20 to leave room for the price at -15.
        var face = button.Child("Face");
        face.Child("WHEEL_SPIN").At(0, 20);
        face.AddChildren(Kit.Amount(Ticket, "", TextLook.Title.On(Tone.Green).Sized(24)).At(0, -15).Into(out cost));
        // Swings from -4 to 4 and back within 3 seconds, ending where it began, so the loop shows
        // no jerk.
        var sway = new Clip("Sway", 3, loop: true).Turn(
            "",
            (0, -4),
            (1.5f, 4, Ease.InOutSine),
            (3, -4, Ease.InOutSine)
        );
        return
        [
            spinner.At(WheelX, 4).AddChildren(button.At(0, -2)),
            Hint("WHEEL_HOLD").Into(out holdHint),
            Hint("WHEEL_AUTO").Into(out autoHint),
            Kit.Picture("RankWheel/Host", 190).At(85, -285).With(new ClipPlayer(sway)),
        ];
    }

    /// <summary>
    /// Both hints share one spot; OnUpdate shows exactly one of them, depending on keepRotate.
    /// </summary>
    private static Node Hint(string key) => Kit.Text(key, TextLook.Outlined.Sized(22)).Sized(320, 30).At(WheelX, -326);

    /// <summary>
    /// The medal is built with the picture for rank 1, and Show replaces it with the one for the
    /// player's league.
    /// </summary>
    private Node[] League() =>
        [
            Kit.Plate("Kit/Dock", 484, 590).At(LeagueX, -78),
            LeagueStrip.Down(Points, shown: 6, width: 450).At(LeagueX, -86).Into(out strip),
            Kit.Ribbon("RANK_WHEEL_TITLE", 460).At(LeagueX - 60, 312),
            Kit.Countdown(200).At(LeagueX, 226).Into(out TimeLeft),
            Kit.Tappable(Kit.Picture(LeaguePromotionPanel.MedalOf(1), 78).Into(out medal), OpenLeaguePromotionPanel)
                .Named("League")
                .At(LeagueX - 190, 230),
            Kit.HelpButton(OpenHowToPlay).At(LeagueX + 195, 228),
        ];

    /// <summary>
    /// FlyPrize uses both as goals for flying prizes, and the daily reward flies to the tickets.
    /// </summary>
    private Node[] Balances() =>
        [
            pkUIBtnCoin.Build().At(Edge.TopLeft, 135, -44).Into(out coins),
            TokenButton.Build<pkUIBtnSpinCoupon>().At(Edge.TopLeft, 120, -112).Into(out tickets),
        ];

    /// <summary>
    /// The bag is seen only while a prize that is neither coins nor tickets flies to it. The bet
    /// button is stored twice, as its look for the tone and as its label for the text. It greys
    /// under the same condition that makes Doublelick return, so the two should be changed
    /// together.
    /// </summary>
    private Node[] Side() =>
        [
            Kit.Picture("Offers/Helpers", 92).At(SideX - 10, 175).Hidden().Into(out bag),
            Kit.Tappable(
                    Kit.Box(
                        120,
                        130,
                        Kit.Picture("Kit/RoundGold", 104).At(0, 10),
                        Kit.Picture(Ticket, 80).At(0, 15),
                        Kit.Text("HOME_SHOP", TextLook.Outlined.Sized(24)).Sized(150, 34).At(0, -50)
                    ),
                    OpenNeiGou
                )
                .Named("NeiGou")
                .At(SideX - 10, -110)
                .Into(out Shop),
            Kit.TextButton("", Tone.Purple, Doublelick)
                .Wide(230)
                .Named("DoubleBtn")
                .With(new BusyGrey(() => IsLocked || banner.TipShow))
                .At(SideX + 40, -310)
                .Into(out doubleBtn)
                .Into(out doubleText),
            Kit.Bubble("RANK_WHEEL_FEW_TICKETS", 200)
                .At(SideX + 40, -200)
                .With(new GameObjectAutoHide())
                .Hidden()
                .Into(out noTicketsTip),
        ];

    /// <summary>
    /// The closing action looks up howToPlay when it is pressed, by which time Build has stored the
    /// sheet there.
    /// </summary>
    private Node Rules() =>
        HowToPlaySheet.Build(
            () => howToPlay.Active = false,
            (Kit.Picture(Ticket, 150), "RANK_WHEEL_RULE_EARN"),
            (Kit.Picture("Wheels/EmblemRank", 180), "RANK_WHEEL_RULE_SPIN"),
            (Kit.Picture(Points, 150), "RANK_WHEEL_RULE_CLIMB"),
            (Kit.Picture("Icons/Trophy", 160), "RANK_WHEEL_RULE_WIN")
        );
}
