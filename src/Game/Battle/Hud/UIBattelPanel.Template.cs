/*
 * Builds the node tree of the battle HUD and fills the fields through which the rest of the class
 * drives it. Build passes Kit.Panel a function that calls one method per layer, and those methods
 * store nodes and components in the fields as they put them in place. The fields are declared
 * non-null but hold nothing until the method that fills them has run. Parts that are needed only
 * at times start hidden, and code such as ChangeState and ShowWinEffect turns them on later.
 * Entrance adds the opening animation, which finds its layers by name.
 */
namespace Veltrane.Game.Battle;

// The HUD keeps to the top edge and to the row of the piles; only its buttons take taps.
public sealed partial class UIBattelPanel
{
    public const string TemplateName = "pkUIFightPanel";

    /// <summary>
    /// Offset from the top edge; negative values lie below it. Parts placed with Pin add 28 to it,
    /// which gives -18.
    /// </summary>
    private const float TopRow = -46;
    /// <summary>
    /// Enlarges the whole combo corner, offsets included: 100 units inside ComboCorner take up 122
    /// on the top bar.
    /// </summary>
    private const float ComboScale = 1.22f;

    public pkUIBtnCoin pkUIBtnCoin = null!;
    public Node CoinBtnTrans = null!;
    public StarSlider starSlider = null!;
    public pkUICombleArea pkUICombleArea = null!;
    public JokerCardJump m_BtSkillJoker = null!;
    public BtSkillAddCard m_BtSkillAddCard = null!;
    public UiBattleSkillPanel battleSkillPanel = null!;
    public UIScenePropsManager PropCounters = null!;
    public Node CollectCardIcon = null!;
    public Node backFree = null!;

    /// <summary>In a level that moves sideways, the point beyond which cards count as off the screen.</summary>
    public Node PassBgPoint = null!;

    private Node m_pkUIBtnSettingsParent = null!,
        m_pkUIBtnExitParent = null!,
        m_pkUIBtnExit = null!,
        m_BtSkillAddCardParent = null!,
        m_BtSkillJokerParent = null!,
        m_UIBtnBackParent = null!,
        m_UIBtnGMWin = null!,
        m_UIBtnGMFail = null!,
        adBtn = null!,
        CombleArea = null!,
        RwardTransform = null!,
        dealPileAnchor = null!,
        recyclePileAnchor = null!,
        notices = null!,
        passBg = null!,
        PassAnimPos = null!,
        InstallTurntableBtn = null!,
        _challengeRoot = null!,
        _challengeActivityTips = null!,
        _challengeActivityRoot = null!;
    private Button m_UIBtnBack = null!;
    private CostMarks undoCost = null!;
    private ComboRewardIcon CardIcon = null!,
        NextCardIcon = null!;
    private ParticleEmitter LianJIEff = null!,
        WinEff = null!;
    private ClipPlayer GetCoinTween = null!,
        doubleMark = null!;
    private Label coinsWon = null!,
        stageSimuText = null!,
        InstallTurntableAdTime = null!;

    /// <summary>
    /// The method is static, so the layers come from a function that receives the panel whose
    /// fields they fill. The panel gets no motion of its own because the animator brings the layers
    /// in.
    /// </summary>
    [Template(TemplateName, PrefabType.UI, UiType = UiType.Full)]
    private static Node Build() =>
        Kit.Panel<UIBattelPanel>(
                hud =>
                    [
                        hud.MovingEdge(),
                        hud.PileRow(),
                        hud.ActivityAnchors(),
                        hud.TopBar(),
                        hud.DevelopmentAids(),
                        hud.WinShower(),
                    ],
                PanelMotion.None
            )
            .With(new Animator(Entrance()));

    /// <summary>
    /// Enter plays the clip once and leads on to Idel, which has no clip. The states borrow their
    /// names from EUIBattelState, but the panel keeps its own state separately in _curState.
    /// </summary>
    private static StateMachine Entrance()
    {
        // "TopBar" and "PileRow" must match the names given to Kit.Layer below. The top bar drops
        // 100 units into place while the pile row fades in.
        var slideIn = new Clip(nameof(EUIBattelState.Enter), 0.45f)
            .Y("TopBar", (0, 100), (0.45f, 0, Ease.OutBack))
            .Fade("PileRow", (0, 0), (0.45f, 1));
        var machine = new StateMachine();
        machine.Add(nameof(EUIBattelState.Enter), slideIn, new UIBattelPanelEnter()).Then(nameof(EUIBattelState.Idel));
        machine.Add(nameof(EUIBattelState.Idel));
        return machine;
    }

    /// <summary>Something that pops up, drifts upwards and fades each time its player is started.</summary>
    private static Node Floater(Node content, float seconds, out ClipPlayer player)
    {
        // With 1.5 seconds, the body reaches full size at 0.25, stays opaque until 1.1 and is gone
        // at 1.5, having risen 30 units. The length must stay well above 0.4, or the fade's keys
        // fall out of order.
        var rise = new Clip("Rise", seconds)
            .Active("Body", (0, true), (seconds, false))
            .Scale("Body", (0, 0.3f), (0.25f, 1, Ease.OutBack))
            .Y("Body", (0, 0), (seconds, 30))
            .Fade("Body", (0, 1), (seconds - 0.4f, 1), (seconds, 0));
        // Only the inner body is animated, so a caller can place the outer node with At without
        // the clip overwriting it. The body starts hidden, and the clip itself switches it on and
        // off.
        return new Node("Floater", content.Named("Body").Hidden()).With(
            player = new ClipPlayer(rise) { AutoPlay = false }
        );
    }

    /// <summary>
    /// Some fields here bear the name of their type. Build is called on the type, as the field is
    /// still empty at that point, and Into then fills it.
    /// </summary>
    private Node TopBar() =>
        Kit.Layer(
            "TopBar",
            pkUIBtnCoin
                .Build()
                .Pin(Edge.TopLeft, 22, TopRow + 28)
                .Into(out pkUIBtnCoin)
                .Set<pkUIBtnCoin>(coins => CoinBtnTrans = coins.CoinIcon),
            UIScenePropsManager.Build().Pin(Edge.TopLeft, 250, TopRow + 28).Into(out PropCounters),
            Kit.Box(0, 0, StarSlider.Build().Into(out starSlider)).Scaled(0.85f).At(Edge.Top, -62, TopRow),
            ComboCorner().Scaled(ComboScale).At(Edge.TopRight, -288, TopRow).Into(out CombleArea),
            pkUIBtnSettings.Build().At(Edge.TopRight, -50, TopRow).Into(out m_pkUIBtnSettingsParent)
        );

    /// <summary>
    /// RwardTransform stands at (52, 0), the same spot as CardIcon, so the sparkles and both
    /// floaters start out from the icon of the current reward.
    /// </summary>
    private Node ComboCorner() =>
        new(
            "CombleArea",
            Kit.Plate("Kit/Pill", 110, 52).At(102, 0),
            ComboRewardIcon.Build("NextCardIcon", 0.86f).At(122, 0).Into(out NextCardIcon),
            pkUICombleArea.Build().At(88, 0).Into(out pkUICombleArea),
            new Node(
                "RwardTransform",
                Kit.SparkleBurst(70).Hidden().Into(out LianJIEff),
                Floater(
                        Kit.Amount("Icons/Coin", style: TextLook.Prize.Sized(34)).Into(out coinsWon),
                        1.5f,
                        out GetCoinTween
                    )
                    .At(0, -80),
                Floater(Kit.Value("x2", TextLook.Prize.Sized(48)), 1.2f, out doubleMark).At(-130, -76)
            )
                .At(52, 0)
                .Into(out RwardTransform),
            ComboRewardIcon.Build("CardIcon", 1.15f).At(52, 0).Into(out CardIcon)
        );

    /// <summary>
    /// The two pile anchors get no position here. The buttons inside are offset from their anchor,
    /// so they go wherever it is put.
    /// </summary>
    private Node PileRow() =>
        Kit.Layer(
            "PileRow",
            // Nothing that costs stands on the deck's own spot, where the hand that drew the last card still is.
            new Node("DealPile", AddCardButtons().At(-132, 0), EndButton().At(-372, -8)).Into(out dealPileAnchor),
            // A notice lies between the pile and the ranks of the lowest cards.
            new Node("RecyclePile", UndoButton().At(136, -10), new Node("Notices").At(0, 118).Into(out notices)).Into(
                out recyclePileAnchor
            ),
            UiBattleSkillPanel.Build().At(Edge.BottomRight, -212, 82).Into(out battleSkillPanel),
            new Node("JokerParent", JokerCardJump.Build().Into(out m_BtSkillJoker))
                .At(Edge.BottomRight, -88, 90)
                .Into(out m_BtSkillJokerParent)
        );

    /// <summary>
    /// The card button and the advert button are hidden one by one while their parent stays active,
    /// because the panel switches them separately. The advert button ends up at -132 - 112 = -244
    /// from the deal pile, between the card button at -132 and the End button at -372.
    /// </summary>
    private Node AddCardButtons() =>
        new Node(
            "AddCardParent",
            BtSkillAddCard.Build().Hidden().Into(out m_BtSkillAddCard),
            Kit.Tappable(
                    Kit.Picture("Kit/SquarePurple", 84)
                        .AddChildren(
                            Kit.Picture("Kit/GlyphVideo", 38).At(0, 18),
                            Kit.Picture("GamingPanel/add_3", 50).At(0, -13)
                        ),
                    ShowAddCardAd
                )
                .Named("CardsForAdvert")
                .PoppingIn()
                .At(-112, -8)
                .Hidden()
                .Into(out adBtn)
        ).Into(out m_BtSkillAddCardParent);

    /// <summary>
    /// ChangeState shows this button at once when the deal pile runs empty, while the buttons for
    /// more cards follow after AddCardDelay. The hidden node is the button itself, not ExitParent.
    /// </summary>
    private Node EndButton() =>
        new Node(
            "ExitParent",
            Kit.TextButton("HUD_END", Tone.Coral, BtGameExit, new Vector2(152, 68), "Hud/GlyphFlag")
                .Wide(152)
                .Named("End")
                .PoppingIn()
                .Hidden()
                .Into(out m_pkUIBtnExit)
        ).Into(out m_pkUIBtnExitParent);

    /// <summary>
    /// The parent starts out transparent instead of hidden, so its node is active from the
    /// beginning, and showing the button means raising the alpha of the group. The price marks and
    /// the free tag are children of the button and move with it.
    /// </summary>
    private Node UndoButton() =>
        new Node(
            "UndoParent",
            Kit.IconButton("Kit/GlyphUndo", BtBackStep, size: 86)
                .Into(out m_UIBtnBack)
                .AddChildren(
                    CostMarks.Build().Into(out undoCost),
                    CostMarks.Tag(Kit.Text("HUD_FREE", CostMarks.Lettering)).Named("backFree").Into(out backFree)
                )
        )
            .With(new CanvasGroup { Alpha = 0 })
            .Into(out m_UIBtnBackParent);

    /// <summary>
    /// PassBgPoint lies 70 units in from the right edge, half the mist's width of 140, so a card
    /// counts as gone in the middle of the mist. PassAnimPos is kept outside passBg and so isn't
    /// hidden along with it.
    /// </summary>
    private Node MovingEdge() =>
        Kit.Layer(
            "MovingEdge",
            Kit.Layer(
                    "passBg",
                    Kit.Layer("Mist", Kit.Plate("Hud/Mist", 140, 1400).Pin(Edge.Right)),
                    new Node(nameof(PassBgPoint)).At(Edge.Right, -70).Into(out PassBgPoint)
                )
                .Hidden()
                .Into(out passBg),
            Kit.Layer("Clouds", new Node(nameof(PassAnimPos)).At(Edge.Right, 0, 20).Into(out PassAnimPos))
        );

    /// <summary>
    /// Both challenge roots share one spot in the top row, so content put into both would overlap.
    /// The time label is a child of the wheel and is shown and hidden with it.
    /// </summary>
    private Node ActivityAnchors() =>
        Kit.Layer(
            "Activities",
            new Node("ChallengeRoot").At(Edge.TopLeft, 354, TopRow).Into(out _challengeRoot),
            new Node("ChallengeActivityRoot").At(Edge.TopLeft, 354, TopRow).Into(out _challengeActivityRoot),
            new Node("ChallengeActivityTips").Into(out _challengeActivityTips),
            Collectors(),
            Kit.Picture("CardTable/entrance", 110).At(Edge.Right, -70).Hidden().Into(out CollectCardIcon),
            Kit.Tappable(Kit.Picture("Hud/Wheel"), OpenTurntable)
                .AddChildren(Kit.Value("", TextLook.Outlined).At(Edge.Bottom).Into(out InstallTurntableAdTime))
                .At(Edge.BottomLeft, 52, 280)
                .Hidden()
                .Into(out InstallTurntableBtn)
        );

    /// <summary>
    /// The two buttons call EndGame, where 1 moves the game to its win and 0 fails the level, the
    /// latter only during the Operation state. SetStageSimuText fills the label.
    /// </summary>
    private Node DevelopmentAids() =>
        Kit.Layer(
            "Development",
            Kit.Primary("HUD_WIN", () => EndGame(1), new Vector2(96, 44))
                .Pin(Edge.TopLeft, 250, -24)
                .Hidden()
                .Into(out m_UIBtnGMWin),
            Kit.Warning("HUD_FAIL", () => EndGame(0), new Vector2(96, 44))
                .Pin(Edge.TopLeft, 370, -24)
                .Hidden()
                .Into(out m_UIBtnGMFail),
            Kit.Value("", TextLook.Outlined.Sized(16)).Pin(Edge.BottomLeft, 8, 4).Into(out stageSimuText)
        );

    /// <summary>
    /// ShowWinEffect sets the duration first and then activates this node.
    /// </summary>
    private Node WinShower() => Kit.Confetti().Hidden().Into(out WinEff);
}
