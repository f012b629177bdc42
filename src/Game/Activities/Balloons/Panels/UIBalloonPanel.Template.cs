/*
 * Lays out the balloon booth and wires its buttons and presses to the panel's handlers. Build
 * makes the outer frame and calls Booth for the stall itself; both fill the node and component
 * fields through Into, so the rest of the class can rely on them once the template is built.
 */
namespace Veltrane.Game.Activities.Balloons;

public sealed partial class UIBalloonPanel
{
    /// <summary>
    /// Shared by the sky and the hit area, so the card leaves its rectangle at the same sides as
    /// the balloons' area.
    /// </summary>
    private const float InnerWidth = 780;

    /// <summary>The upper left corner of the parrot's place. It is scenery: a tap there throws nothing.</summary>
    private static readonly Vector2 Parrot = new(310, -228);

    private BalloonSky sky = null!;
    private UIBalloonCard card = null!;
    private CardStack stack = null!;
    private RankButton btnRank = null!;
    private pkUIBtnCoin btnCoin = null!;
    private Label textBalloonCount = null!;
    /// <summary>
    /// Presses are measured in this node and the card flies in it, so an aim needs no conversion
    /// before it reaches the card.
    /// </summary>
    private Node TouchClickArea = null!,
        RewardArea = null!,
        countPlate = null!,
        tipBtn = null!,
        UIMask = null!;

    [Template(nameof(UIBalloonPanel), PrefabType.UI)]
    private static Node Build() =>
        GameScene.Build<UIBalloonPanel>(
            "Arcade/PierDay",
            panel =>
                [
                    Kit.Box(920, 768, panel.Booth()).At(Edge.Bottom, 0, 384),
                    pkUIBtnCoin.Build().At(Edge.TopLeft, 120, -46).Into(out panel.btnCoin),
                    Kit.Countdown(190).At(Edge.TopLeft, 114, -112).Into(out panel.TimeLeft),
                    Kit.CloseButton(panel.Close).Pin(Edge.TopRight, -20, -16),
                    Kit.HelpButton(() => OpenTip(closesBooth: false)).Pin(Edge.TopRight, -104, -20),
                    RankButton
                        .Build("ItemIcon/iconItem_1075", panel.OnClickRank)
                        .At(Edge.TopRight, -GameScene.Column, -190)
                        .Into(out panel.btnRank),
                    Kit.Layer("Rewards").Into(out panel.RewardArea),
                    Kit.HitArea().Stretch().Hidden().Into(out panel.UIMask),
                ]
        );

    /// <summary>
    /// The order matters: the sky comes between the backcloth and the booth front, and the button
    /// for more cards comes after the hit area that it overlaps. The hit area has no offset of its
    /// own, so UIBalloonCard.startPos means the same point in it as in the booth, where the stack
    /// stands.
    /// </summary>
    private Node[] Booth()
    {
        var presses = new PressListener();
        presses.Pressed += OnPress;
        return
        [
            Kit.Picture("Balloons/Backcloth").At(0, 36),
            BalloonSky.Build(new Vector2(InnerWidth, 540)).At(0, 36).Into(out sky),
            Kit.Picture("Balloons/Booth"),
            Kit.Text("BALLOON_TITLE", TextLook.Title.On(Tone.Coral).Sized(38)).Sized(350, 50).At(0, 344),
            CardStack.Build().At(UIBalloonCard.startPos.X, UIBalloonCard.startPos.Y).Into(out stack),
            Kit.Plate("Kit/Pill", 120, 56)
                .At(130, -284)
                .AddChildren(Kit.Value("", TextLook.Prize.Sized(38)).Sized(100, 50).Into(out textBalloonCount))
                .Into(out countPlate),
            Kit.HitArea(InnerWidth, 660)
                .Named(nameof(TouchClickArea))
                .With(presses)
                .AddChildren(UIBalloonCard.Build().Into(out card))
                .Into(out TouchClickArea),
            Kit.Primary("BALLOON_GET_CARDS", () => OpenTip(closesBooth: true)).Pulsing().At(0, -290).Into(out tipBtn),
        ];
    }
}
