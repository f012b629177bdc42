/*
 * Builds the panel's node tree and hands the nodes that change later to the panel's fields. Build
 * passes callbacks that receive the panel, so Pillar and BonusCounter can fill lights, coinCount
 * and CountView while the tree is made. Show writes to those fields without a null check, so the
 * tree has to be complete before it runs.
 */
namespace Veltrane.Game.Activities.CoinPusher;

public sealed partial class UIPushCoinPanel
{
    /// <summary>
    /// Must stay at 2 or more, because Pillar divides by this number less one.
    /// </summary>
    private const int BulbsOnPillar = 10;

    /// <summary>
    /// Pillar adds each strip as it is built, and SetLights then drives them together.
    /// </summary>
    private readonly List<UISlotMachinePaoMaDeng> lights = [];
    private Node CountView = null!;
    private Label coinCount = null!;
    private Node rankEff = null!;
    private Node GuideMask1 = null!;
    private Node GuideMask2 = null!;
    private Node GuideMask3 = null!;

    [Template(nameof(UIPushCoinPanel), PrefabType.UI)]
    private static Node Build() =>
        Build<UIPushCoinPanel>(
            "Arcade/PierDay",
            hintAt: new Vector2(0, 205),
            onMachine: panel =>
                [
                    Kit.Text("PUSHER_TITLE", TextLook.Prize.Sized(42)).Sized(400, 54).At(0, 344),
                    panel.Pillar(side: -1),
                    panel.Pillar(side: 1),
                    Kit.Box(400, 160).At(0, 180).Into(out panel.GuideMask1),
                    Kit.Box(700, 190).At(0, -270).Into(out panel.GuideMask2),
                    Kit.Box(150, 130).Into(out panel.GuideMask3),
                ],
            around: panel =>
                [
                    TokenButton.Build<pkUIBtnPushCoin>(190).At(Edge.TopLeft, Column + 12, -50),
                    GameScene
                        .SideButton("ARCADE_MORE", "PCItemIcon/pusherShower", Tone.Green, panel.OnClickIap)
                        .At(Edge.TopRight, -Column, -370)
                        .Into(out panel.Shop),
                    Kit.Box(0, 0, panel.BonusCounter()).At(Edge.TopLeft, Column - CounterIn, -250),
                    Kit.SparkleBurst(60).Hidden().At(Edge.TopRight, -Column, -180).Into(out panel.rankEff),
                ]
        );

    /// <summary>
    /// Spaces the bulbs evenly on a slanted line. On the right (side 1), bulb 0 sits at (309, 288)
    /// and bulb 9, where the fraction is 9 / 9, at (391, -186); side -1 mirrors the X values.
    /// </summary>
    private Node Pillar(int side) =>
        UISlotMachinePaoMaDeng
            .Build(
                Enumerable
                    .Range(0, BulbsOnPillar)
                    .Select(i => Vector2.Lerp(new(side * 309, 288), new(side * 391, -186), i / (BulbsOnPillar - 1f)))
            )
            .Set<UISlotMachinePaoMaDeng>(pillar => (pillar.ShanInterval, pillar.Shan2Interval) = (0.15f, 0.05f))
            .Set<UISlotMachinePaoMaDeng>(lights.Add);

    /// <summary>
    /// The counter's parent stands CounterIn to the left of Column, so local X 0 is the withdrawn
    /// place and X 266 brings it level with Column. The starting text "0" is what CoinCountReflash
    /// reads as withdrawn.
    /// </summary>
    private Node BonusCounter() =>
        Kit.Box(
                190,
                150,
                Kit.Rays(280),
                Kit.Picture("PCItemIcon/pusherShower", 110).At(0, 16),
                Kit.Value("0", TextLook.Prize).At(0, -24).Into(out coinCount),
                Kit.Text("ARCADE_BONUS", TextLook.Outlined).Sized(190, 36).At(0, -70)
            )
            .Named("CountView")
            .Into(out CountView);
}
