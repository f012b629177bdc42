/*
 * Builds the node tree of a chapter page and holds the parts that the rest of the class fills in.
 * Build creates the stage rows from the bottom up, and in doing so StageRow, Step and Brazier add
 * levels, steps and fires to their lists. The order of those lists is what later ties a list index
 * to a level, a stage or a step. The chest and the seal carry their own clips, which are played by
 * the names declared here. Texts and prizes stay empty until Init shows a chapter.
 */
namespace Veltrane.Game.Map;

public sealed partial class UITaskChallengeMapItem
{
    private const string ChestRests = "Idle";
    private const string ChestRattles = "EFF_UI_RenWuTiaoZhanSai_02";
    private const string ChestOpens = "EFF_UI_RenWuTiaoZhanSai_03";
    private const string SealRests = "Idle";
    private const string SealLands = "Start";

    /// <summary>
    /// The chest's resting place, to which RefeshChapterName returns it. The prize plaque lies 96
    /// below and the seal 16 below, at heights 80 and 160.
    /// </summary>
    private static readonly Vector2 ChestPlace = new(-478, 176);

    /// <summary>
    /// Filled from stage 1 upwards, so an index is the level's place in the chapter less one. With
    /// five stages, indexes 0 to 4 are stage 1, 5 to 8 are stage 2, and 14 is the top.
    /// </summary>
    private readonly List<UITaskChallengeMapLevelItem> _mapLevelItems = [];
    private readonly List<Node> stageRows = [];
    /// <summary>
    /// One picture per stage, from stage 1, so index 0 takes the artwork numbered 1.
    /// </summary>
    private readonly List<Image> steps = [];
    /// <summary>
    /// Two flames for each stage below the top, in stage order. UpdateCurStage divides the index by
    /// FiresPerStep to find the stage, so the pairs must stay together.
    /// </summary>
    private readonly List<Node> fires = [];
    private Image background = null!;
    private Node winCoinTitle = null!;
    private PrizeLine stagePrizes = null!;
    private PrizeLine chapterPrizes = null!;
    private Node boxReward = null!;
    private Label boxchapterNum = null!;
    private Node chapterNumBg = null!;
    private Label chapterNum = null!;

    public static Node Build()
    {
        var page = new UITaskChallengeMapItem();
        // The rows are created in stage order to fill the lists correctly. The reversal below
        // changes just the order in which they are drawn.
        page.stageRows.AddRange(Enumerable.Range(1, LastStage).Select(page.StageRow));
        return Kit.Layer(
                "Chapter",
                [
                    Kit.Scenery("UITaskChallengeMap/SunTemple").Into(out page.background),
                    // Each step of the temple stands in front of the one above.
                    .. page.stageRows.AsEnumerable().Reverse(),
                    Plaque(Kit.Text("CHALLENGE_WIN_ALL", TextLook.Light.Sized(20)), PrizeLine.Build())
                        .Into(out page.winCoinTitle)
                        .Into(out page.stagePrizes),
                    Kit.Ribbon("", 440, Tone.Purple).At(-440, 314).Into(out page.boxchapterNum),
                    Plaque(PrizeLine.Build()).At(ChestPlace.X, ChestPlace.Y - 96).Into(out page.chapterPrizes),
                    Rules().At(504, 190),
                    page.Seal().At(ChestPlace.X, ChestPlace.Y - 16).Into(out page.chapterNumBg),
                    Chest().Into(out page.boxReward),
                ]
            )
            .With(page);
    }

    /// <summary>
    /// The plate grows with its content. Since the prize line is a child of it, hiding the whole
    /// plaque means switching off the prize line's parent.
    /// </summary>
    private static Node Plaque(params Node[] content) =>
        Kit.Plate("Kit/Pill")
            .High(44)
            .With(
                new RowLayout
                {
                    Spacing = 14,
                    Padding = new Margins(20, 0),
                    FitWidth = true,
                }
            )
            .AddChildren(content);

    private static Node Rules() =>
        Kit.Card(320, 190)
            .AddChildren(
                Kit.Heading("CHALLENGE_TITLE").Sized(280, 42).At(0, 58),
                Kit.Text("CHALLENGE_RULES", TextLook.Body.Sized(21)).Sized(280, 108).At(0, -22)
            );

    /// <summary>
    /// The two pictures take turns: on opening, the shut chest shrinks to 0.8 in 0.3 seconds, then
    /// the open one replaces it at that size and grows to 1.3. The resting clip puts back the
    /// visibility, turn and scale that the other clips changed, because the page is used again for
    /// other chapters.
    /// </summary>
    private static Node Chest() =>
        Kit.Box(
                0,
                0,
                Kit.Rays(300),
                Kit.Picture("Icons/ChestClosed", 170).Named("Shut"),
                Kit.Picture("Icons/ChestOpen", 170).Named("Open").AddChildren(Kit.SparkleBurst(220)).Hidden()
            )
            .With(
                new ClipPlayer(
                    new Clip(ChestRests, 2, loop: true)
                        .Active("Shut", (0, true))
                        .Active("Open", (0, false))
                        .Turn("Shut", (0, 0))
                        .Scale("Shut", (0, 1), (1, 1.05f), (2, 1)),
                    new Clip(ChestRattles, 0.2f, loop: true).Turn("Shut", (0, 0), (0.05f, 6), (0.15f, -6), (0.2f, 0)),
                    new Clip(ChestOpens, 0.7f)
                        .Scale("Shut", (0, 1), (0.3f, 0.8f))
                        .Active("Shut", (0, true), (0.3f, false))
                        .Active("Open", (0, false), (0.3f, true))
                        .Scale("Open", (0, 0.8f), (0.3f, 0.8f), (0.7f, 1.3f, Ease.OutBack))
                )
            );

    /// <summary>
    /// An empty path in a clip means the seal itself. It drops from three times its size to 0.9 at
    /// 0.3 seconds, the moment at which RefeshChapterName plays the sound, and settles at 1.
    /// </summary>
    private Node Seal() =>
        Kit.Picture("UITaskChallengeMap/seal")
            .AddChildren(Kit.Value("", TextLook.Title.On(Tone.Gold).Sized(64)).At(0, 14).Into(out chapterNum))
            .With(
                new ClipPlayer(
                    new Clip(SealRests, 0.1f).Scale("", (0, 1)),
                    new Clip(SealLands, 0.5f).Scale("", (0, 3), (0.3f, 0.9f, Ease.InQuad), (0.5f, 1))
                )
            );

    /// <summary>
    /// A row has one level fewer than the row below: with five stages, stage 1 has 5 and stage 5
    /// has 1. The step is put first so that the levels are drawn over it.
    /// </summary>
    private Node StageRow(int stage) =>
        Kit.Row(
                14,
                Enumerable
                    .Range(0, LastStage + 1 - stage)
                    .Select(_ =>
                        UITaskChallengeMapLevelItem
                            .Build(isTop: stage == LastStage)
                            .Set<UITaskChallengeMapLevelItem>(_mapLevelItems.Add)
                    )
                    .Prepend(Step(stage))
            )
            .Named($"stage{stage}");

    /// <summary>The stones under a stage. Fires burn at their ends once the stage can be played.</summary>
    private Node Step(int stage)
    {
        var step = Kit.Picture($"UITaskChallengeMap/SunTempleStep{stage}").At(0, -22).Set<Image>(steps.Add);
        if (stage == LastStage)
            return step;

        // Places the braziers 52 in from both ends. A step 800 wide gives 348, so they stand at
        // -348 and 348.
        var end = step.Size.X / 2 - 52;
        return step.AddChildren(Brazier(fires).At(-end, 108), Brazier(fires).At(end, 108));
    }

    /// <summary>
    /// Just the flame goes into the list, so an unlit brazier remains visible.
    /// </summary>
    private static Node Brazier(List<Node> fires)
    {
        var fire = Kit.Picture("UITaskChallengeMap/Flame", 64).At(0, 34);
        fires.Add(fire);
        return Kit.Picture("UITaskChallengeMap/Brazier").AddChildren(fire.Pulsing());
    }
}
