/*
 * Builds the result screen's node tree and the effects that go with it. Build puts the layers
 * together, and each helper stores the nodes it makes in the panel's fields through Into, so those
 * fields are null until Build has run. Parts for both a win and a loss are built once; InitText
 * then switches them on or off at each opening. A new part that depends on the result therefore
 * needs a line there, or a place in winParts or failParts.
 */
using Veltrane.Game.Shop;

namespace Veltrane.Game.Battle;

public sealed partial class pkUIBattleResultPanel
{
    private const float RowWidth = 470;

    /// <summary>
    /// Filled by Star in the order of its calls: left, middle, right.
    /// </summary>
    private readonly List<StarEntry> m_StarList = [];
    /// <summary>
    /// InitText shows these after a win and hides them after a loss; failParts is the reverse.
    /// </summary>
    private readonly List<Node> winParts = [];
    private readonly List<Node> failParts = [];
    private Image backdrop = null!;
    private Node m_Title = null!;
    private Node m_StarNode = null!;
    private Node starArch = null!;
    private Node m_pkUICommonGaModel = null!;
    private CanvasGroup buttons = null!;
    private Node HomeBtn = null!;
    /// <summary>
    /// The text on the window's own ribbon, which InitText rewrites at each opening; m_Title is the
    /// separate ribbon above, with a fixed key.
    /// </summary>
    private Label title = null!;
    private Node nextButton = null!;
    private Node retryAfterLoss = null!;
    private Node homeAfterLoss = null!;
    private Node completionRow = null!;
    private Node lossNote = null!;
    private Label totalCaption = null!;
    private Label streaksNum = null!;
    private Label completionNum = null!;
    private Node normalResultInfo = null!;
    private UIChallengeBattleResultPanel challengeResult = null!;
    private UIActivityChallengeBattleResultPanel _uiActivityChallengeBattleResultPanel = null!;
    private Node challengeReward = null!;
    private Label challengeRewardNum = null!;
    private Label youWonNum = null!;
    private Node totalIcon = null!;
    private Node totalBlock = null!;
    /// <summary>
    /// Shown only after a loss in AdvancedChallenge mode.
    /// </summary>
    private Node UseHp = null!;
    private Node InstallTip = null!;
    private Node VipTip = null!;
    private Node ResultTalent = null!;
    private Label AddCoinPro = null!;
    private Node bonusTip = null!;
    private Label bonusName = null!;
    private Label bonusCoins = null!;
    /// <summary>
    /// An empty anchor, handed to BattleActivities.ShowWinTip at each opening.
    /// </summary>
    private Node winTipPlace = null!;
    private pkUIBtnCoin balance = null!;

    /// <summary>
    /// The panel itself opens without a motion; the layer called Motion inside CoinBlock is the
    /// animated one, so the stars and the title can be moved independently of the window.
    /// </summary>
    [Template(nameof(pkUIBattleResultPanel), PrefabType.UI, UiType = UiType.FullTop)]
    private static Node Build() =>
        Kit.Panel<pkUIBattleResultPanel>(
            panel =>
                [
                    Kit.Backdrop().Into(out panel.backdrop),
                    panel.Stars(),
                    Kit.Ribbon("RESULT_COMPLETE", 660).At(0, -236).With(new CanvasGroup()).Into(out panel.m_Title),
                    Kit.Layer("CoinBlock", Kit.Layer("Motion", panel.CoinWindow()).Animated())
                        .Into(out panel.m_pkUICommonGaModel),
                    new Node("WinTipPlace").At(Edge.TopRight, -168, -150).Into(out panel.winTipPlace),
                    panel.TaskTipPlace(),
                    // It lies over the level's own.
                    pkUIBtnCoin.Build().Pin(Edge.TopLeft, 22, -18).Into(out panel.balance),
                ],
            PanelMotion.None
        );

    [Template("EFF_JieSuanTanChuang_StarNode", PrefabType.Effect)]
    private static Node StarLanding() =>
        new Node("Landing", Kit.SparkleBurst(110)).With(
            new ParticleEmitter("Icons/Star")
            {
                Burst = 9,
                Speed = (260, 460),
                Drag = 2,
                Gravity = 700,
                Size = (16, 30),
                Spin = (-300, 300),
            }
        );

    [Template("EFF_UI_JieSuanTanChuang_ShuZi", PrefabType.Effect)]
    private static Node NumberPop() => Kit.SparkleBurst(56).Set<ParticleEmitter>(sparkles => sparkles.Burst = 8);

    /// <summary>
    /// Half the design height plus 30 puts the source just above the top edge when the effect
    /// stands at the centre of the screen.
    /// </summary>
    [Template("EFF_UI_PaiJu_ShengLi", PrefabType.Effect)]
    private static Node Victory() => Kit.Box(0, 0, Kit.Confetti().At(0, Screen.DesignSize.Y / 2 + 30));

    /// <summary>
    /// Returns the row, so that a caller can hide it whole, and hands out the label for the amount.
    /// The streak row is not kept by its caller, so it shows whenever normalResultInfo does.
    /// </summary>
    private static Node Earning(string key, out Label amount) =>
        Kit.ListRow(RowWidth, Kit.Body(key).Growing(), Kit.Value("0").Into(out amount), Kit.Picture("Icons/Coin", 36));

    private Node Stars()
    {
        // The sockets are created from left to right, which fixes the order of m_StarList, but the
        // middle one is added to the box after both side ones.
        Node[] sockets = [Star(-132, -42, 118, 14), Star(0, -4, 152, 0), Star(132, -42, 118, -14)];
        Kit.Box(0, 0, Kit.Rays(700).At(0, -40), sockets[0], sockets[2], sockets[1], Kit.Twinkles(520, 170).At(0, -20))
            .Into(out starArch);
        winParts.Add(m_StarNode = Kit.Box(0, 0, starArch).Named("Stars"));
        return m_StarNode;
    }

    /// <summary>
    /// Stacks the halo, the empty star and the lit star in one socket and registers them as a
    /// StarEntry. The halo is 1.6 times the star: 243.2 for the middle one of 152.
    /// </summary>
    private Node Star(float x, float y, float size, float turn)
    {
        var socket = Kit.Box(
            size,
            size,
            Kit.Glow(size * 1.6f).Named("guanhuan").Into(out Image halo),
            Kit.Picture("Icons/StarEmpty", size),
            Kit.Picture("Icons/Star", size).Named("liangxingxing").Into(out Image lit)
        );
        m_StarList.Add(new StarEntry(socket, lit, halo));
        return socket.Turned(turn).At(x, y);
    }

    /// <summary>
    /// Holds three alternative bodies: the normal rows, the challenge result and the activity
    /// challenge result. The last two start hidden, and InitText shows one of them in place of the
    /// rows after a loss in its mode. The footer likewise has one pair of buttons for a win and one
    /// for a loss, with retry and onward swapping between primary and secondary. Mind the handlers:
    /// BtnClickToHome retries, while BtnClickNext leaves for the map and also serves the close
    /// button.
    /// </summary>
    private Node CoinWindow()
    {
        var window = Kit.Window(
                "",
                new Vector2(590, 280),
                [
                    Kit.Column(
                            8,
                            Earning("STAGE_QUIT_LEVEL_COMPLETION", out completionNum).Into(out completionRow),
                            Kit.Body("RESULT_LOST", RowWidth).Into(out lossNote),
                            Earning("STAGE_QUIT_LEVEL_STREAKS", out streaksNum),
                            Earning("RESULT_CHALLENGE", out challengeRewardNum).Into(out challengeReward)
                        )
                        .Into(out normalResultInfo),
                    UIChallengeBattleResultPanel.Build(RowWidth).Hidden().Into(out challengeResult),
                    UIActivityChallengeBattleResultPanel
                        .Build(RowWidth)
                        .Hidden()
                        .Into(out _uiActivityChallengeBattleResultPanel),
                    Kit.Column(
                            0,
                            Kit.Body("STAGE_QUIT_LEVEL_YOUWON").Into(out totalCaption),
                            Kit.Amount("Icons/Coin", "0", TextLook.Prize)
                                .Named("Total")
                                .Into(out youWonNum)
                                .Set<Image>(coin => totalIcon = coin.Node)
                        )
                        .Into(out totalBlock),
                    Kit.Amount("Icons/Heart", "-1").Into(out UseHp),
                    Kit.Footer(
                        Kit.Secondary("STAGE_BUTTON_RETRY", BtnClickToHome).Into(out HomeBtn),
                        Kit.Primary("STAGE_QUIT_LEVEL_NEXT", BtnClickNext, Kit.BigButton).Into(out nextButton),
                        Kit.Primary("STAGE_BUTTON_RETRY", BtnClickToHome, Kit.BigButton).Into(out retryAfterLoss),
                        Kit.Secondary("STAGE_QUIT_LEVEL_HOME", BtnClickNext).Into(out homeAfterLoss)
                    ),
                ],
                onClose: BtnClickNext
            )
            .Set<Label>(ribbon => title = ribbon)
            .At(0, -72);
        // The button row is found by name, so it exists only once the window is built. The video
        // offer is added to the same node to come under the same CanvasGroup as the buttons.
        buttons = window.Child(PanelMotions.ButtonsName).Add<CanvasGroup>();
        buttons.Node.AddChildren(VideoOffer().At(-440, 56));
        // As children of the window these extras follow its motion.
        return window.AddChildren([
            Sorrow(),
            Tokens().At(Edge.Right, 210, 84),
            new Node("DiceCollection").At(Edge.BottomRight, 208, 36).Into(out diceCollectionNode),
            .. Stamps(),
        ]);
    }

    private Node Sorrow()
    {
        // Turns from -4 to 4 degrees and back in three seconds; the first and last keys are equal,
        // so the loop does not jump.
        var sway = new Clip("Sway", 3, loop: true).Turn("", (0, -4), (1.5f, 4), (3, -4));
        var starfish = Kit.Picture("Result/SadStarfish", 170).With(new ClipPlayer(sway)).At(Edge.Top, 0, 138);
        failParts.Add(starfish);
        return starfish;
    }

    /// <summary>
    /// InitText hides all four at each opening, so each has to be switched on again when it
    /// applies.
    /// </summary>
    private Node[] Stamps() =>
        [
            Kit.Stamped(Kit.Picture("Result/Rosette", 128).Turned(12).At(Edge.BottomLeft, 22, 150))
                .Into(out InstallTip),
            Kit.Stamped(new VipTip(EBenifitType.EBenifit1).Build().At(Edge.Right, 4, 72)).Into(out VipTip),
            Kit.Stamped(Kit.Picture("Result/Seal", 112).Turned(-12).At(Edge.BottomRight, -16, 140))
                .AddChildren(Kit.Value("", TextLook.Title.Sized(30)).Sized(84, 40).Into(out AddCoinPro))
                .Into(out ResultTalent),
            BonusBubble(),
        ];

    /// <summary>Its tail touches the mark, or the edge of the board, to which the bonus belongs.</summary>
    private Node BonusBubble()
    {
        bonusTip = Kit.Stamped(
            Kit.Bubble(
                    Edge.Left,
                    Kit.Body("", maxWidth: 200).Into(out bonusName),
                    Kit.Amount("Icons/Coin").Into(out bonusCoins)
                )
                .At(Edge.BottomRight)
        );
        // With the pivot on the tail's side, placing the node places the tail, and a longer name
        // widens the bubble away from it.
        bonusTip.Pivot = Edge.Left;
        return bonusTip;
    }
}
