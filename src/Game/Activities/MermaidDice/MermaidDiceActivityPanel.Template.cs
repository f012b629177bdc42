/*
 * Builds the node tree of the mermaid dice window and hands its parts to the panel's fields. Build
 * gives the shared activity builder two lists of nodes, and each Into call stores a control that
 * the rest of the class uses later. Mermaid and DiveBubbles make the two animated pieces. Several
 * nodes start out empty, such as Jindu and ShowReward, and are filled at run time.
 */
namespace Veltrane.Game.Activities.MermaidDice;

public sealed partial class MermaidDiceActivityPanel
{
    /// <summary>
    /// Used for the shop button, the price of a roll and the help sheet, so all three show the same
    /// currency.
    /// </summary>
    private const string Starfish = "ItemIcon/iconItem_1027";
    /// <summary>
    /// InitSlider multiplies a chest's share by this length too, so bar and chests stretch
    /// together.
    /// </summary>
    private const float BarLength = 860;
    /// <summary>
    /// The progress bar and the Jindu node share this position. Chest offsets are measured from the
    /// centre of the bar, so moving only one of the two would shift the chests away from their
    /// thresholds. The depth plate is derived from it as well: 100 - 430 - 130 = -460, just left of
    /// the bar's start.
    /// </summary>
    private const float BarX = 100,
        BarY = -160;

    /// <summary>
    /// ShowReward lies inside black, so its icons can be seen only while that veil is active. The
    /// middlePoint node stands outside it, because ordinary claims bring chests there without the
    /// veil. The water image is fetched in the final Set, after the base builder has returned the
    /// finished tree; it is looked up by the name Background, so renaming that node breaks the
    /// lookup.
    /// </summary>
    [Template(nameof(MermaidDiceActivityPanel), PrefabType.UI)]
    private static Node Build() =>
        Build<MermaidDiceActivityPanel>(
                MermaidDiceActivitySystem.Look,
                "Reef/Deep1",
                panel =>
                    [
                        MermaidDiceActivityFloor.Build().Into(out panel.CurChapterRoot),
                        ReefArt.Bubbles(),
                        Mermaid().At(Edge.BottomLeft, 150, 50),
                        Kit.Plate("Kit/Pill", 210, 48)
                            .At(Edge.Top, BarX - BarLength / 2 - 130, BarY)
                            .AddChildren(Kit.Text("", TextLook.Light).Sized(184, 38).Into(out panel.depth)),
                        Kit.Progress(BarLength, Tone.Gold).At(Edge.Top, BarX, BarY).Into(out panel.jindutiao),
                        DiceControls
                            .ShopButton(Starfish, panel.BtGift)
                            .At(Edge.BottomRight, -310, 82)
                            .Into(out panel.Shop),
                        Kit.Tappable(
                                DiceControls.RollFace(
                                    Die.Purple(72).Pulsing(),
                                    RollPrice.Build(Starfish).Into(out panel.price)
                                ),
                                panel.BtDice
                            )
                            .Named("BtDice")
                            .At(Edge.BottomRight, -128, 112),
                    ],
                panel =>
                    [
                        Kit.Layer(
                                "black",
                                Kit.Backdrop(),
                                Kit.Text("MERMAID_DICE_FINAL_CHEST", TextLook.Prize.Sized(44))
                                    .Sized(1000, 60)
                                    .At(0, -250),
                                Kit.Row(20).At(0, 120).Into(out panel.ShowReward)
                            )
                            .With(new AlphaGroup())
                            .Into(out panel.black),
                        new Node("middlePoint").At(0, -80).Into(out panel.middlePoint),
                        new Node("Jindu").At(Edge.Top, BarX, BarY).Into(out panel.Jindu),
                        UIUnlockRewardTips.Build(isBelow: true, gap: 70).Into(out panel.tips),
                        UiDiceEffect.Build().At(0, 20).Into(out panel.die),
                        DiveBubbles().Into(out panel.dive),
                        Kit.HitArea().Stretch().Named("Mask").Into(out panel.mask),
                        HowToPlaySheet
                            .Build(
                                panel.CloseHowToPaly,
                                (Kit.Picture(Starfish, 170), "DICE_HELP_STARFISH"),
                                (Die.Purple(110), "MERMAID_DICE_HELP_ROLL"),
                                (Kit.Picture("Icons/CoinsLarge", 190), "MERMAID_DICE_HELP_CELLS"),
                                (Kit.Picture("Chests/staropened", 200), "MERMAID_DICE_HELP_CHEST")
                            )
                            .Into(out panel.howToPlay),
                    ]
            )
            .Set<MermaidDiceActivityPanel>(panel => panel.water = panel.Node.Child("Background").Require<Image>());

    /// <summary>The hostess on her rock, who sways as she watches.</summary>
    private static Node Mermaid() =>
        new Node(
            "Mermaid",
            Kit.Picture("Props/SunkenRock").At(0, -10),
            Kit.Picture("Props/MermaidFin").At(24, -14).Named("Fin"),
            Kit.Picture("Props/MermaidBody").At(-14, 58),
            new Node("Head", Kit.Picture("Props/MermaidGlad").At(0, 30)).At(-36, 102)
        ).With(
            new ClipPlayer(
                new Clip("Sway", 3, loop: true)
                    .Turn("Head", (0, -5), (1.5f, 5, Ease.InOutSine), (3, -5, Ease.InOutSine))
                    .Turn("Fin", (0, 10), (1.5f, -10, Ease.InOutSine), (3, 10, Ease.InOutSine))
            )
        );

    /// <summary>
    /// Doesn't play on its own when enabled, so the dive has to start it through the panel's field.
    /// Emission stops after 0.9 seconds and the last bubbles live up to 1.3 more, so the effect is
    /// over after about 2.2 seconds. The area is as wide as the design screen, so the bubbles rise
    /// across its full width.
    /// </summary>
    private static Node DiveBubbles() =>
        new Node("EFF_UI_HuoDongTiaoZhanSai_01")
            .At(Edge.Bottom)
            .With(
                new ParticleEmitter("Reef/Bubble")
                {
                    PlayOnEnable = false,
                    Rate = 110,
                    Duration = 0.9f,
                    Area = new Vector2(Screen.DesignSize.X, 200),
                    Direction = (86, 94),
                    Speed = (700, 1200),
                    Life = (0.9f, 1.3f),
                    Size = (24, 96),
                }
            );
}
