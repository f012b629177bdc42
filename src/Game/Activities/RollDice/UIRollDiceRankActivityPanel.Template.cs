/*
 * Builds the node tree of the island panel and wires its presses to the panel's own methods. Each
 * control is stored in a field as it is made, and Show and the routines use those fields without
 * null checks, so a control taken out here breaks them. Texts that depend on the bet or the laps
 * get their values later, from RefershDoubleUI and UpdateQuan.
 */
namespace Veltrane.Game.Activities.RollDice;

public sealed partial class UIRollDiceRankActivityPanel
{
    private const string Atlas = "UIRollDiceRankActivity";
    private const string Coupon = "ItemIcon/iconItem_1039";
    private const float SideX = 572;

    /// <summary>
    /// Shared by the ground picture and the Island box, so that pads, pawn and sign move together
    /// with the beach.
    /// </summary>
    private static readonly Vector2 IslandPlace = new(-98, 16);

    /// <summary>A quarter of the beach, clockwise from its lowest point, at even steps.</summary>
    private static readonly Vector2[] Quarter =
    [
        new(0, -205),
        new(-101, -204),
        new(-201, -198),
        new(-300, -183),
        new(-395, -149),
        new(-457, -83),
    ];

    private static IEnumerable<Vector2> Beach
    {
        get
        {
            // Mirrors the quarter upwards to make the left side: 6 places, 1 at the tip and 5
            // mirrored make 12. The lowest place is left out of the mirror, because its opposite,
            // (0, 205), comes with the second half.
            Vector2[] half =
            [
                .. Quarter,
                new(-472, 0),
                .. Quarter[1..].Reverse().Select(place => place with { Y = -place.Y }),
            ];
            // Negating the 12 places gives the right side, 24 in all and still clockwise: (0,
            // -205) becomes (0, 205), and (-101, -204) becomes (101, 204).
            return [.. half, .. half.Select(place => -place)];
        }
    }

    /// <summary>
    /// The order of the cases matters: the start cell keeps its own pad whatever it pays, and a
    /// window cell is violet even with a single reward. The rest have one paid reward, green for
    /// coins and blue for others, or none, which gives pearl.
    /// </summary>
    private static string PadOf(FDiceMapRewardtData row) =>
        row.id == RingThrow.StartCell ? "Dice/PadStartLeft"
        : row.rewardtype == FDiceMapRewardtData.OpensWindow ? "Dice/PadViolet"
        : row.Paid is [var reward] ? (reward.IsCoins() ? "Dice/PadGreen" : "Dice/PadBlue")
        : "Dice/PadPearl";

    [Template(nameof(UIRollDiceRankActivityPanel), PrefabType.UI)]
    private static Node Build() =>
        Build<UIRollDiceRankActivityPanel>(
            RollDiceActivitySystem.Look,
            $"{Atlas}/sea",
            panel =>
                [
                    panel.Island().At(IslandPlace.X, IslandPlace.Y),
                    TokenButton
                        .Build<pkUIBtnDiceCoupon>()
                        .Pin(Edge.TopLeft, 232, -14)
                        .Set<pkUIBtnDiceCoupon>(pill => panel.couponIcon = pill.Node.FindDeep("Icon")!),
                    DiceControls.ShopButton(Coupon, panel.OpenActivityBuy).At(SideX, 200).Into(out panel.Shop),
                    BetButton.Build("ROLL_DICE_FEW", panel.Doublelick).At(SideX, 70).Into(out panel.betButton),
                    panel.RollButton().At(SideX, -84),
                    Hint("ROLL_DICE_HOLD").Into(out panel.holdHint),
                    Hint("WHEEL_STOP").Hidden().Into(out panel.stopHint),
                    LeagueStrip
                        .Across("ItemIcon/iconItem_1050", shown: 5, pitch: 244)
                        .At(Edge.Bottom, 0, 62)
                        .Into(out panel.strip),
                    Kit.Tappable(
                            Kit.Picture(LeaguePromotionPanel.MedalOf(1), 76).Into(out panel.medal),
                            panel.OpenLeaguePromotionPanel
                        )
                        .Named("League")
                        .At(Edge.Bottom, -645, 62),
                ],
            panel =>
                [
                    BetBanner.Build().Into(out panel.banner),
                    HowToPlaySheet
                        .Build(
                            () => panel.howToPlay.Active = false,
                            (Kit.Picture(Coupon, 170), "ROLL_DICE_HELP_EARN"),
                            (Die.Ivory(110), "ROLL_DICE_HELP_ROLL"),
                            (Kit.Picture($"{Atlas}/flag", 190), "ROLL_DICE_HELP_LAPS"),
                            (Kit.Picture("Icons/Trophy", 180), "ROLL_DICE_HELP_LEAGUE")
                        )
                        .Into(out panel.howToPlay),
                ],
            ground: Kit.Picture($"{Atlas}/island").At(IslandPlace.X, IslandPlace.Y)
        );

    /// <summary>
    /// Both hints stand in the same place, so OnUpdate shows just one of them at a time.
    /// </summary>
    private static Node Hint(string key) => Kit.Text(key, TextLook.Outlined.Sized(21)).Sized(204, 54).At(SideX, -212);

    private Node Island() =>
        Kit.Box(
            0,
            0,
            Kit.Picture($"{Atlas}/flag", 96).At(28, -136),
            Kit.Picture($"{Atlas}/sign")
                .At(262, 6)
                .AddChildren(
                    Kit.Text("ROLL_DICE_LAPS", TextLook.Heading.Sized(26)).Sized(104, 34).At(-46, 48),
                    Kit.Value("", TextLook.Heading.Sized(42)).Sized(100, 50).At(-46, 8).Into(out TurnText),
                    ItemIcon.Build(88).At(52, 26).Into(out lapReward)
                ),
            RingBoard.Build(Beach, Kit.Picture($"{Atlas}/pawn").At(0, 0), table: new(-10, 24)).Into(out board)
        );

    /// <summary>
    /// The tap handler acts only once the activity is over; rolls during it come through the
    /// clickAction that Show sets on rollButton.
    /// </summary>
    private Node RollButton()
    {
        var cost = Kit.Amount(Coupon, style: TextLook.Light.Sized(30)).At(0, 0).Into(out RollDiceButtonText);
        return Kit.Tappable(DiceControls.RollFace(Die.Ivory(72).Pulsing(), cost), OnRollButton)
            .Named("RollDiceButton")
            .With(rollButton = new UIRollDiceRankActivitySpinBtnLogic());
    }
}
