/*
 * Builds the node tree of the board panel and hands its parts to the fields that the rest of the
 * class works with. Build puts together the square, the bar, the side buttons and the covering
 * layers, and each Into call fills a field that is declared as null!, so no other method may touch
 * those fields before the tree is built. Labels start empty and some layers start hidden; Show,
 * ResetRefersh and the reward steps fill and reveal them. Button presses go straight to the
 * panel's public methods.
 */
using Veltrane.Game.Map;

namespace Veltrane.Game.Activities.SocialDice;

public sealed partial class SocialDiceActicityPanel
{
    /// <summary>
    /// Shared with the cell icons that RefershDoubleUI loads, so both must find their pictures
    /// under the same path.
    /// </summary>
    private const string Atlas = SocialDiceActivitySystem.Atlas;
    /// <summary>
    /// SocialdiceDiceRewardItem names the same fragment picture by itself, so a change here needs
    /// one there to keep the flying icon and the bar alike.
    /// </summary>
    private const string Dice = "ItemIcon/iconItem_1109",
        Fragments = "ItemIcon/iconItem_1110";
    /// <summary>
    /// BoardX places the square, the bar and the ground picture, which keeps them on one axis when
    /// it changes.
    /// </summary>
    private const float SideX = 566,
        BoardX = -104,
        BoardY = -18;

    /// <summary>Round the square, clockwise from its lower left corner.</summary>
    private static IEnumerable<Vector2> Street
    {
        get
        {
            // Twelve places: four up the left side, from (-4, -2) to (-4, 1), and eight along the
            // top, from (-4, 2) to (3, 2). The corner (4, 2) is left out because the mirrored half
            // begins with it.
            Vector2[] half =
            [
                .. Enumerable.Range(-2, 4).Select(row => new Vector2(-4, row)),
                .. Enumerable.Range(-4, 8).Select(column => new Vector2(column, 2)),
            ];
            // Negating both coordinates turns the half around the centre, so (-4, -2) becomes (4,
            // 2) and the path goes on down the right side and back along the bottom to (-3, -2).
            // That gives 24 places with no duplicates. The factor then spreads the grid, and the
            // first place lands at (-448, -192).
            return half.Concat(half.Select(place => -place)).Select(place => place * new Vector2(112, 96));
        }
    }

    /// <summary>
    /// Reward is read for item cells alone, so these rows need at least one entry: coins give green
    /// and other items blue. Plain fragment cells, and a type with no case of its own, fall through
    /// to pearl.
    /// </summary>
    private static string SlabOf(FSocialDiceMapRewardtData row) =>
        (SocialCell)row.rewardType switch
        {
            SocialCell.Item => row.Reward[0].IsCoins() ? "Dice/SlabGreen" : "Dice/SlabBlue",
            SocialCell.GiftBox => "Dice/SlabPink",
            SocialCell.Vault => "Dice/SlabGold",
            SocialCell.SlotMachine => "Dice/SlabViolet",
            _ => "Dice/SlabPearl",
        };

    /// <summary>
    /// The field assignments run while the lists are evaluated, so a part that is dropped here
    /// leaves its field null and fails at first use. The chest gets its opening clip under
    /// BoxOpens, the name by which OpenBox plays it.
    /// </summary>
    [Template("UISocialDiceActivityPanel", PrefabType.UI)]
    private static Node Build() =>
        Build<SocialDiceActicityPanel>(
            SocialDiceActivitySystem.Look,
            $"{Atlas}/harbour",
            panel =>
                [
                    panel.Square().At(BoardX, BoardY),
                    panel.Bar().At(Edge.Bottom, BoardX, 52),
                    DiceControls.ShopButton(Dice, panel.GameActivityEntranceBtn).At(SideX, 96).Into(out panel.Shop),
                    BetButton.Build("SOCIAL_DICE_FEW", panel.Doublelick).At(SideX, -40).Into(out panel.betButton),
                    Kit.Tappable(
                            DiceControls.RollFace(Die.Ivory(72).Pulsing(), RollPrice.Build(Dice).Into(out panel.price)),
                            panel.DiceRollClick
                        )
                        .Named("RollDiceButton")
                        .At(SideX, -190),
                ],
            panel =>
                [
                    UIUnlockRewardTips.Build().Into(out panel.tips),
                    BetBanner.Build().Into(out panel.banner),
                    GiftBoxShow.Build().Into(out panel.gift),
                    Kit.Layer(
                            "ShowGetBoxReward",
                            Kit.Backdrop(),
                            ChestArt
                                .Build("box3", 280)
                                .With(new ClipPlayer(ChestArt.Still("Box_Static"), ChestArt.Opening(BoxOpens)))
                                .Into(out panel.BoxRewardGet)
                        )
                        .Into(out panel.openedBox),
                    HowToPlaySheet
                        .Build(
                            panel.HowToPlayClose,
                            (Kit.Picture(Dice, 170), "SOCIAL_DICE_HELP_EARN"),
                            (Kit.Picture(Fragments, 170), "SOCIAL_DICE_HELP_ROLL"),
                            (Kit.Picture($"{Atlas}/vault", 180), "SOCIAL_DICE_HELP_VAULT"),
                            (Kit.Picture("Chests/staropened", 200), "SOCIAL_DICE_HELP_BOXES")
                        )
                        .Into(out panel.howToPlay),
                    panel.EndScreen().Into(out panel.end),
                ],
            ground: Kit.Picture($"{Atlas}/square").At(BoardX, BoardY - 4)
        );

    /// <summary>
    /// The corner radius is half of the 56-unit picture, which cuts the head to a circle.
    /// </summary>
    private static Node Token() =>
        Kit.Picture($"{Atlas}/pin")
            .At(0, 4)
            .AddChildren(
                Kit.Box(56, 56, Kit.Picture(HeadPicture.Fallback, 56).Named("head").With(new HeadPicture()))
                    .At(0, 14)
                    .With(new ClipMask { CornerRadius = 28 })
            );

    /// <summary>
    /// The box has no size of its own, so its children are placed around the centre of the ring,
    /// with the billboard and the vault card at equal distances on either side. The level and the
    /// amount stay blank until ShowTopBox writes them.
    /// </summary>
    private Node Square() =>
        Kit.Box(
            0,
            0,
            Kit.Picture($"{Atlas}/billboard")
                .At(-262, 4)
                .AddChildren(
                    Kit.Text("DICE_BIG_PRIZE", TextLook.Outlined.Sized(24)).Sized(170, 32).At(0, 76),
                    Kit.Picture("Chests/starclosed", 112).At(0, 8),
                    Kit.Value("", TextLook.Outlined.Sized(22)).Sized(70, 28).At(52, -22).Into(out gradeNum),
                    Kit.Amount("Icons/Coin", style: TextLook.Prize.Sized(32)).At(0, -66).Into(out bigrewardnum),
                    UISlotMachinePaoMaDeng
                        .Build(UISlotMachinePaoMaDeng.Around(new Vector2(208, 220), across: 4, down: 4), bulbSize: 24)
                        .Into(out BigRewardDeng)
                ),
            VaultOwnerCard.Build().At(262, 4).Into(out vaultOwner),
            RingBoard.Build(Street, Token(), table: new(0, 8)).Into(out board)
        );

    /// <summary>
    /// The bar is 700 wide and so ends at 350 on both sides, where the fragment icon and the chest
    /// sit on its ends. Both are more than decoration: flying fragments aim at itemicon1, and
    /// OpenBox starts its flight from Boxjindu.
    /// </summary>
    private Node Bar() =>
        Kit.Box(
            0,
            0,
            Kit.Progress(700, Tone.Gold, 42).Into(out Slider),
            Kit.Picture(Fragments, 76).At(-360, 2).Into(out itemicon1),
            Kit.Tappable(Kit.Picture("Chests/box3closed", 96).Pulsing(), OpenUnlockRewardTips)
                .Named(nameof(Boxjindu))
                .At(364, 8)
                .Into(out Boxjindu),
            Kit.Value("", TextLook.Outlined.Sized(30)).Sized(90, 40).At(460, 0).Into(out boxlevel)
        );

    /// <summary>Three pictures fly together, and then the words and the button appear in turn.</summary>
    private Node EndScreen()
    {
        // The tracks find their nodes by name, so each name here must match a Named call below.
        // The pictures arrive at 0.5 seconds together with the title, the words follow at 0.8 and
        // the button at 1.1, all within the clip's 1.2 seconds.
        var arrival = new Clip("Arrive", 1.2f)
            .X("1", (0, -900), (0.5f, -250, Ease.OutQuad))
            .Y("2", (0, 700), (0.5f, 50, Ease.OutQuad))
            .X("3", (0, 900), (0.5f, 250, Ease.OutQuad))
            .Active("titleend", (0, false), (0.5f, true))
            .Active("wordend", (0, false), (0.8f, true))
            .Active("ButtonEnd", (0, false), (1.1f, true));
        // The layer starts hidden, and OpenEndTip reveals it once the unfinished landing has been
        // paid.
        return Kit.Layer(
                "End",
                Kit.Backdrop().Tinted(Palette.Backdrop.WithAlpha(0.9f)),
                Kit.Rays(560).At(0, 50),
                Kit.Picture(Dice, 160).Named("1"),
                Kit.Picture("Icons/CoinsLarge", 180).Named("3"),
                Kit.Picture($"{Atlas}/poster", 300).Named("2"),
                Kit.Ribbon("ACTIVITY_OVER", 620, Tone.Blue).At(0, 272).Named("titleend"),
                Kit.Text("SOCIAL_DICE_END", TextLook.Light).Sized(820, 80).At(0, -170).Named("wordend"),
                Kit.Primary("ACTIVITY_CONTINUE", Conversion, Kit.BigButton).At(0, -280).Named("ButtonEnd")
            )
            .With(new ClipPlayer(arrival))
            .Hidden();
    }
}
