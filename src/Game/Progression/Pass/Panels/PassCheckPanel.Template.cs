/*
 * Builds the node tree of the pass window and the cells of its effects. Build lays out the
 * scrolling road, the fixed signs, the jetty and the tap area, and the Into and Set calls on the
 * way store the parts that the rest of the class moves, shows and hides. Road places everything by
 * offX and itemW, the same measures from which WaterLength finds the head of the river, so a
 * change to either moves steps, stones and water together. PassRock pairs a fixed place with a
 * stone that can be hidden.
 */
namespace Veltrane.Game.Progression.Pass;

public sealed partial class PassCheckPanel
{
    /// <summary>The width of a step, and where the first begins.</summary>
    private const float itemW = PassCheckItem.Width,
        offX = 120;
    /// <summary>
    /// 120 + 220 * 32 = 7160: the 31 steps and one width more, which the water covers only at the
    /// last step.
    /// </summary>
    private const float RoadLength = offX + itemW * (PassCheckDataEntity.LastStep + 1);
    /// <summary>
    /// The hammer rests at this scale, 220 * 0.4 = 88 wide, and Strike brings it back here after
    /// swelling it to 0.6.
    /// </summary>
    private const float HammerScale = 0.4f;

    private static readonly string[] BankPieces = ["Bush", "Flowers", "Turtle", "Mushrooms", "Crab", "Rocks", "Parrot"];

    private readonly List<PassCheckItem> items = [];
    private readonly List<PassRock> rocks = [];
    private ScrollRectHandler ScrollView = null!;
    private Node loading = null!,
        Wave = null!,
        ChuiTransform = null!,
        taskBar = null!,
        finished = null!,
        hurryArea = null!,
        owned = null!;
    private ProgressBar slider = null!;
    private Label TaskName = null!,
        endDays = null!;
    private Image TaskIcon = null!;
    private PriceTag BuyBtn = null!;

    /// <summary>
    /// The tap area is stretched over the page and starts hidden. PlaySteps shows it only while
    /// steps rise, so that a tap then sets isHurried instead of reaching what lies beneath.
    /// </summary>
    [Template(nameof(PassCheckPanel), PrefabType.UI, MatchType = UIMatchType.Height)]
    private static Node Build() =>
        Kit.Page<PassCheckPanel>(
            "PASS_TITLE",
            panel =>
                [
                    Kit.Scroll<ScrollRectHandler>(0, 0, panel.Road(), horizontal: true)
                        .Stretch()
                        .Set<ScrollRectHandler>(view => view.Elastic = false)
                        .Into(out panel.ScrollView),
                    Kit.Picture("PassCheck/spring").Pin(Edge.Left).Blocking(),
                    Sign("Icons/Crown", "PASS_PREMIUM", Tone.Gold).At(Edge.Left, 64, 150),
                    Sign("Icons/Gift", "PASS_FREE", Tone.Green).At(Edge.Left, 64, -156),
                    Kit.Pill("Icons/Clock", width: 200).Pin(Edge.TopLeft, 20, -22).Into(out panel.endDays),
                    Kit.HelpButton(panel.OnOpenPassTip).Pin(Edge.TopRight, -104, -23),
                    panel.Jetty().Pin(Edge.Bottom, 0, 4),
                    Kit.HitArea()
                        .Stretch()
                        .With(new Button(() => panel.isHurried = true))
                        .Named("Hurry")
                        .Hidden()
                        .Into(out panel.hurryArea),
                ],
            panel => panel.ClosePanel(),
            Tone.Green,
            "PassCheck/valley",
            ribbonWidth: 560,
            staysInView: true
        );

    [Template("EFF_UI_TongXingZheng_ChuiZi", PrefabType.UI, UiType = UiType.Cell)]
    private static Node BuildStrike()
    {
        var shards = new ParticleEmitter("PassCheck/shard")
        {
            Burst = 16,
            Direction = (20, 160),
            Speed = (220, 560),
            Gravity = 1200,
            Life = (0.5f, 0.9f),
            Size = (16, 40),
            Spin = (-400, 400),
        };
        // The arm draws back until 0.3 s and lands at StrikeSeconds, when Hit shows the shards.
        // The panel's Strike waits just as long before the stone goes, so both follow the one
        // constant, which must stay between the keys at 0.3 and 0.7.
        var swing = new Clip("Swing", 1.1f)
            .Scale("Arm", (0, 0), (0.15f, 1), (0.8f, 1), (1.1f, 0))
            .Turn("Arm", (0, 0), (0.3f, -25), (StrikeSeconds, 85, Ease.InQuad), (0.7f, 55))
            .Active("Hit", (0, false), (StrikeSeconds, true));
        return new Node(
            "Strike",
            new Node("Arm", Kit.Picture("PassCheck/hammer", 190).At(0, 70)).At(120, 72),
            new Node("Hit", new Node("Shards").With(shards), Kit.SparkleBurst()).Hidden()
        ).With(new ClipPlayer(swing));
    }

    [Template("EFF_UI_VIP_RuKouShengJi", PrefabType.UI, UiType = UiType.Cell)]
    private static Node BuildNewTask() => Kit.SparkleBurst(80);

    private static Node Sign(string icon, string key, Tone tone) =>
        Kit.Plate($"Kit/Square{tone}", 112, 124)
            .AddChildren(
                Kit.Picture(icon, 62).At(0, 24),
                Kit.Text(key, TextLook.Title.On(tone).Sized(22)).Sized(96, 30).At(0, -26)
            );

    private static Node Strip(string sprite, float height) =>
        Kit.Plate(sprite, RoadLength, height).Set<Image>(image => image.Mode = SpriteMode.Tiled).Pin(Edge.Left);

    /// <summary>The river, which is as long as the water has come, with its ripples and the crest at its head.</summary>
    private Node Water()
    {
        const float tile = 220,
            seconds = 2.4f;
        var current = new Clip("Flow", seconds, loop: true).X("Ripples", (0, -tile), (seconds, 0, Ease.Linear));
        // One tile longer than the road, because the flow starts it 220 to the left and its right
        // end would otherwise fall short. The clip moves it by exactly one tile, which lets the
        // loop close without a jump.
        var ripples = Strip("PassCheck/water", 96).Wide(RoadLength + tile).Named("Ripples");
        // Starts with no width, and SetWater widens it. Foam and wave hang on the right edge and
        // so travel with the head of the river.
        return Kit.Box(
                0,
                96,
                Kit.Layer("Clip", new Node("Source", ripples).At(Edge.Left).With(new ClipPlayer(current)))
                    .With(new ClipMask()),
                Kit.Picture("PassCheck/foam").At(Edge.Right),
                Kit.Picture("PassCheck/wave").At(Edge.Right, -10, 12).Into(out Wave)
            )
            .Pin(Edge.Left)
            .Into(out loading);
    }

    private Node Road()
    {
        // Road fills items and rocks in step order: items[0] is step 1, and rocks[0] is the stone
        // between steps 1 and 2. The last step has no stone after it, which leaves 30. Scenery
        // lies above the river at even steps and below it at odd ones, and repeats after seven.
        var steps = Enumerable.Range(1, PassCheckDataEntity.LastStep).ToList();
        return Kit.Box(
            RoadLength,
            560,
            [
                Strip("PassCheck/bed", 140),
                Water(),
                .. steps.Select(step =>
                    Kit.Picture($"Scenery/{BankPieces[step % BankPieces.Length]}", 58)
                        .At(Edge.Left, offX + itemW * step, step % 2 == 0 ? 104 : -112)
                ),
                Kit.Picture("Scenery/Sailboat", 170).At(Edge.Right, -110, 50),
                .. steps.Select(step =>
                    PassCheckItem.Build().At(Edge.Left, offX + itemW * (step - 0.5f)).Set<PassCheckItem>(items.Add)
                ),
                .. steps
                    .SkipLast(1)
                    .Select(step =>
                        PassRock.Build(step - 1).At(Edge.Left, offX + itemW * step + 16, 8).Set<PassRock>(rocks.Add)
                    ),
            ]
        );
    }

    /// <summary>
    /// Two pairs share a place here and take turns: taskBar gives way to finished at the last step,
    /// and BuyBtn to owned once the pass is bought.
    /// </summary>
    private Node Jetty() =>
        Kit.Picture("PassCheck/jetty")
            .Blocking()
            .AddChildren(
                Kit.Box(
                        620,
                        100,
                        Kit.Picture("PassCheck/win", 80).At(-258, 2).Into(out TaskIcon),
                        Kit.Value("", TextLook.Body).Sized(410, 36).At(0, 21).Into(out TaskName),
                        Kit.Progress(410, Tone.Blue).At(0, -18).Into(out slider),
                        Kit.Picture("PassCheck/hammer", 220)
                            .Scaled(HammerScale)
                            .Turned(-25)
                            .At(256, 2)
                            .Into(out ChuiTransform)
                    )
                    .Named("Task")
                    .At(-166, 2)
                    .Into(out taskBar),
                Kit.Heading("PASS_COMPLETE").Sized(580, 80).At(-166, 2).Into(out finished),
                Kit.PriceButton(OnBuyClick, key: "PASS_PREMIUM", tone: Tone.Gold, size: new Vector2(300, 80))
                    .Wide(300)
                    .Named("Buy")
                    .At(322, 0)
                    .Into(out BuyBtn),
                Kit.Row(8, Kit.Picture("PassCheck/ticket", 84), Kit.Text("PASS_ACTIVE", TextLook.Outlined, 200))
                    .At(322, 2)
                    .Into(out owned)
            );
}

/// <summary>The place of a stone in the river, which stays when the stone has been broken.</summary>
public sealed class PassRock : Component
{
    public Node Rock = null!;

    public static Node Build(int index)
    {
        var place = new PassRock();
        // Tilts the stones by -7, 0 and 7 degrees in turn, so that neighbours differ.
        var stone = Kit.Picture("PassCheck/stone").Turned(index % 3 * 7 - 7).Into(out place.Rock);
        return new Node($"Rock ({index})", stone).With(place);
    }
}
