/*
 * Lays out the collect window and ties it to the code that runs it. The bar and the shell pictures
 * go into fields, while the buttons and milestone boxes are found by part name, so a name changed
 * here has to change in the lookups too. Closing the window goes through Leave.
 */
namespace Veltrane.Game.Home;

public sealed partial class UICollectCoin
{
    private const float BarWidth = 660;

    /// <summary>
    /// The length also sizes elementIamge, and Elements builds one picture per entry, so an index
    /// means the same place in both.
    /// </summary>
    private static readonly Vector2[] ElementPlaces = [new(-50, 20), new(48, 24), new(-42, -58), new(46, -54)];

    private readonly Image[] elementIamge = new Image[ElementPlaces.Length];
    private ProgressBar boxSlider = null!;

    [Template(nameof(UICollectCoin), PrefabType.UI)]
    private static Node Build() =>
        Kit.Dialog<UICollectCoin>(
            "TIMED_COINS_TITLE",
            new Vector2(900, 620),
            panel =>
                [
                    new Node(
                        "Body",
                        new Node("", panel.Elements()).With(new Image()).Part("Element"),
                        Amount().At(190, 70),
                        panel.BoxBar().At(-24, -154),
                        Kit.HelpButton(Explain).At(-386, 196),
                        Kit.Advert("COLLECT_COIN_1", panel.WatchBtn, new Vector2(280, 84)).Part("Watch"),
                        Kit.Primary("TIMED_COINS_COLLECT", panel.CollectBtn, new Vector2(280, 84)).Part("Collect")
                    ).At(0, 20),
                ],
            onClose: panel => panel.Leave(),
            ribbon: Tone.Blue
        );

    /// <summary>
    /// The burst does not play when the window opens and has to be started by code.
    /// </summary>
    private static Node Amount() =>
        new(
            "Amount",
            Kit.Rays(300).At(0, 30),
            Kit.Picture("Icons/CoinsLarge", 170).At(0, 44),
            Kit.Twinkles(240, 160).At(0, 40),
            Kit.Picture("UIMapCollect/sidai_coin_sj_1")
                .At(0, -76)
                .Part("tiaofu")
                .AddChildren(
                    Kit.Value("", TextLook.Prize.Sized(48)).Sized(230, 60).At(0, 8).Part("firstCountShow"),
                    Kit.Picture("UIMapCollect/up").At(140, 40).Pulsing(0.12f).Part("up")
                ),
            Kit.SparkleBurst().Set<ParticleEmitter>(sparks => sparks.PlayOnEnable = false).At(0, 30).Part("cion")
        );

    /// <summary>
    /// Select is lazy, so elementIamge is filled only as the new node takes in its children.
    /// </summary>
    private Node Elements() =>
        new Node(
            "",
            ElementPlaces.Select((at, i) => Kit.Picture("Icons/Shell", 84).At(at.X, at.Y).Into(out elementIamge[i]))
        ).Part("point");

    /// <summary>
    /// Each milestone gets a closed box named after its Part, which PayMilestone uses to find it.
    /// The last box has no part name and sits just past the bar's right end, at 660 / 2 + 16 = 346.
    /// </summary>
    private Node BoxBar() =>
        new(
            "Boxes",
            [
                Kit.Progress(BarWidth, Tone.Gold).Into(out boxSlider),
                .. Milestones.Select(box => Kit.Picture($"Chests/{box.Art}closed", 78).Part(box.Part)),
                Kit.Picture("Chests/box3closed", 104).At(BarWidth / 2 + 16, 16),
            ]
        );
}
