/*
 * Builds the node tree of the roulette's main panel and fills the fields that the rest of the
 * class works with. The lambdas given to Build receive the panel and store its chest bar, lights,
 * video button and countdown through Into, so these fields are null until the tree is built. The
 * buttons call back into the panel, while the countdown and lights wait for SpawnBallTimeShow to
 * change them.
 */
namespace Veltrane.Game.Activities.Roulette;

public sealed partial class UIRoulettePanel
{
    private const int BulbsOnRim = 10;

    private RouletteChests chests = null!;
    private UISlotMachinePaoMaDeng lights = null!;
    private Node btnAds = null!;
    /// <summary>
    /// At local x 0 it is out of view, and at CountdownIn it is in.
    /// </summary>
    private Node timeView = null!;
    private Label coinTime = null!;

    [Template(nameof(UIRoulettePanel), PrefabType.UI)]
    private static Node Build() =>
        Build<UIRoulettePanel>(
            "Arcade/PierDusk",
            hintAt: new Vector2(0, 200),
            onMachine: panel =>
                [
                    UISlotMachinePaoMaDeng
                        .Build(Enumerable.Range(0, BulbsOnRim).Select(OnRim))
                        .Set<UISlotMachinePaoMaDeng>(ring => ring.ShanInterval = 0.15f)
                        .Into(out panel.lights),
                    Kit.Ribbon("ROULETTE_TITLE", 400, Tone.Purple).Scaled(0.8f).At(0, -338),
                ],
            around: panel =>
                [
                    TokenButton.Build<BallBalance>(190).At(Edge.TopLeft, Column + 12, -50),
                    RouletteChests.Build().At(Edge.Left, Column, -80).Into(out panel.chests),
                    GameScene
                        .SideButton("ARCADE_MORE", "ItemIcon/iconItem_1064", Tone.Green, panel.OnClickIap)
                        .At(Edge.TopRight, -Column, -370)
                        .Into(out panel.Shop),
                    GameScene
                        .SideButton("ARCADE_FREE", "Kit/GlyphVideo", Tone.Blue, panel.OpenAds)
                        .At(Edge.TopRight, -Column, -520)
                        .Into(out panel.btnAds),
                    Kit.Box(0, 0, panel.BonusCountdown()).At(Edge.Top, -380, 90).Turned(-90),
                ]
        );

    /// <summary>
    /// Ten bulbs stand 36 degrees apart, and the unequal factors 369 and 274 stretch their circle
    /// into an ellipse centred on (0, -42).
    /// </summary>
    private static Vector2 OnRim(int bulb) =>
        Geometry.Direction(bulb * 360f / BulbsOnRim) * new Vector2(369, 274) + new Vector2(0, -42);

    /// <summary>It slides along its holder's x, which points down from above the screen.</summary>
    private Node BonusCountdown() =>
        Kit.Box(
                170,
                110,
                Kit.Rays(190),
                Kit.Picture("Roulette/Endless", 96, 60).At(0, 26),
                Kit.Value("00:05", TextLook.Prize.Sized(40)).At(0, -26).Into(out coinTime)
            )
            .Turned(90)
            .Named("TimeView")
            .Into(out timeView);

    /// <summary>
    /// TokenButton.Build takes the button as a type argument, so the ball's item id is fixed in a
    /// type of its own.
    /// </summary>
    private sealed class BallBalance() : TokenButton(commonRewardType.rouletteBall);
}
