/*
 * Builds the node tree of the gift-card tent and binds the parts that the panel's logic drives to
 * fields. Build passes GameScene.Build a callback that receives the new panel and returns its
 * children: the choice layer, the game layer, the timer and buttons common to both, and the
 * question windows. Each Into(out ...) fills its field while the tree is being made, so none of
 * the null! fields may be read before that. The game layer, the questions and the input mask start
 * hidden, and the button handlers change what is shown.
 */
namespace Veltrane.Game.Activities.GiftCards;

public sealed partial class UIGiftCardGrabPanel
{
    /// <summary>
    /// Distance between the centres of neighbouring cards. A card is 220 wide, so a gap of 36 stays
    /// between two of them at rest.
    /// </summary>
    private const float CardPitch = 256;
    /// <summary>
    /// Distance of each choice from the middle: the free one and its buttons sit at -225, the paid
    /// one at 225.
    /// </summary>
    private const float ChoiceX = 225;

    private static readonly Vector2 WideButton = new(250, 88),
        ContinueButton = new(350, 84);

    /// <summary>
    /// Filled through Set while the table is built, from id 0 upward, so a card's index is its id.
    /// </summary>
    private readonly List<UIGrabCard> CardList = [];
    private LevelStrip levels = null!;
    /// <summary>
    /// The same kind of strip at two widths: 800 in the tray of the game layer and 600 in the
    /// window that follows a loss.
    /// </summary>
    private GiftStrip gifts = null!,
        giftsAtStake = null!;
    private pkUIBtnCoin UIBtnCoin = null!;
    private Button btnFreeStart = null!;
    /// <summary>
    /// Price tags of the two Continue buttons, one in LoseWindow and one in AskWindow. Both buttons
    /// run the same handler, so the two tags have to show the same price.
    /// </summary>
    private PriceTag textLoseRBtn = null!,
        textAskRBtn = null!;
    private Label textFreeBtn = null!,
        textFreeWinCount = null!,
        textPayBtn = null!,
        textPayWinCount = null!,
        textWinX = null!,
        textbtnAd = null!,
        textAskDes = null!,
        textGiveUpDes = null!,
        FinalRewardCount = null!;
    private Node mainPanel = null!,
        gamePanel = null!,
        freeWord = null!,
        btnPayStart = null!,
        tiers = null!,
        btnAd = null!,
        btnBack = null!,
        table = null!,
        Letisgo = null!,
        StartShowEff = null!,
        FinalReward = null!,
        FinalRewardMask = null!,
        LoseWindow = null!,
        AskWindow = null!,
        GiveUpWindow = null!,
        UIMask = null!;

    [Template(nameof(UIGiftCardGrabPanel), PrefabType.UI)]
    private static Node Build() =>
        GameScene.Build<UIGiftCardGrabPanel>(
            "GiftCards/Tent",
            panel =>
                [
                    Kit.Twinkles(1100, 300).At(0, 170),
                    Kit.Layer("Main", panel.Choices()).Into(out panel.mainPanel),
                    Kit.Layer("Game", panel.Climb()).Hidden().Into(out panel.gamePanel),
                    Kit.Countdown(190).At(Edge.TopLeft, 119, -110).Into(out panel.TimeLeft),
                    Kit.HelpButton(OnClickTip).Pin(Edge.TopRight, -104, -20),
                    Kit.CloseButton(() => panel.CloseUIWindow()).Pin(Edge.TopRight, -20, -16),
                    .. panel.Questions(),
                    pkUIBtnCoin.Build(opensShop: true).At(Edge.TopLeft, 145, -44).Into(out panel.UIBtnCoin),
                    Kit.HitArea().Stretch().Hidden().Into(out panel.UIMask),
                ]
        );

    /// <summary>
    /// Builds the choice screen. Its counts, prices and countdown are created empty, and ShowMain
    /// and the methods it calls write them before the player reads them.
    /// </summary>
    private Node[] Choices()
    {
        // The button's own label is bound as the countdown; the word for a free game is added
        // separately below.
        var free = Kit.TextButton("", Tone.Green, StartGameFree, WideButton).Named("FreeStart").Into(out textFreeBtn);
        // The word becomes a sibling of the countdown label, not its child. CountdownReflesh shows
        // one and hides the other, and a child would vanish together with its hidden parent.
        textFreeBtn.Node.Parent!.AddChildren(
            Kit.Text("ARCADE_FREE", TextLook.Title.On(Tone.Green).Sized(36)).Sized(180, 54).Into(out freeWord)
        );
        // Into binds what the type of the out field asks for. That is why the video button can be
        // chained twice: btnAd receives its node, to show or hide it, and textbtnAd its label, to
        // write the hours.
        return
        [
            Kit.Ribbon("GIFT_CARD_TITLE", 640, Tone.Gold).At(0, 300),
            Choice("Free", "GIFT_CARD_FREE_GAME", "Icons/CoinsMedium", out textFreeWinCount).At(-ChoiceX, 0),
            Kit.Rays(640).At(ChoiceX, 20),
            Choice("Pay", "GIFT_CARD_GOLD_GAME", "Icons/CoinsLarge", out textPayWinCount).At(ChoiceX, 0),
            free.At(-ChoiceX, -215).Into(out btnFreeStart),
            Kit.TextButton("", Tone.Purple, OpenAds, new Vector2(190, 68), "Kit/GlyphVideo")
                .Named("Video")
                .At(-ChoiceX, -305)
                .Into(out btnAd)
                .Into(out textbtnAd),
            Kit.TextButton("", Tone.Green, ClickPay, WideButton)
                .Named("PayStart")
                .At(ChoiceX, -215)
                .Into(out btnPayStart)
                .Into(out textPayBtn),
            Kit.Row(
                    Kit.RoundButton("Kit/GlyphMinus", () => ChangeTier(-1), size: 56),
                    Kit.Text("", TextLook.Outlined).Sized(190, 40).Into(out textWinX),
                    Kit.RoundButton("Kit/GlyphPlus", () => ChangeTier(1), size: 56)
                )
                .At(ChoiceX, -305)
                .Into(out tiers),
        ];
    }

    /// <summary>
    /// The mode completes the picture's path, so "Free" loads GiftCards/ChoiceFree. The count
    /// starts blank and goes back to the caller, as only ShowMain knows the grand prize.
    /// </summary>
    private static Node Choice(string mode, string title, string prize, out Label count) =>
        Kit.Picture($"GiftCards/Choice{mode}")
            .AddChildren(
                Kit.Text(title, TextLook.Outlined.Sized(34)).Sized(260, 46).At(0, 166),
                Kit.Glow(280).At(0, 46),
                Kit.Picture(prize, 180).At(0, 46).Pulsing(),
                Kit.Text("GIFT_CARD_GRAND_PRIZE", TextLook.Outlined.Sized(24)).Sized(260, 34).At(0, -72),
                Kit.Value("", TextLook.Prize.Sized(48)).Sized(270, 62).At(0, -120).Into(out count)
            );

    /// <summary>
    /// Builds the game screen. The tinted backdrop is listed after the tray and the table but
    /// before the level strip and the final reward, so keep that order when adding nodes.
    /// Subtracting 1.5 from the id centres four cards: ids 0 to 3 land at -384, -128, 128 and 384.
    /// </summary>
    private Node[] Climb() =>
        [
            Kit.Box(0, 0, Kit.Rays(1300), Kit.Confetti()).At(0, 30).Hidden().Into(out StartShowEff),
            Kit.Plate("GiftCards/Tray", 860, 140).At(-20, -268),
            GiftStrip.Build(800).At(-20, -266).Into(out gifts),
            Kit.TextButton("GIFT_CARD_COLLECT", Tone.Gold, ClickBack, new Vector2(170, 84))
                .At(545, -268)
                .Into(out btnBack),
            Kit.Box(
                    CardPitch * GiftLadder.Cards,
                    320,
                    Enumerable
                        .Range(0, GiftLadder.Cards)
                        .Select(id => UIGrabCard.Build(id).At((id - 1.5f) * CardPitch, 0).Set<UIGrabCard>(CardList.Add))
                )
                .At(0, 10)
                .Into(out table),
            Kit.Backdrop().Tinted(Palette.Backdrop.WithAlpha(0.55f)).Into(out FinalRewardMask),
            LevelStrip.Build().At(0, 280).Into(out levels),
            Popping(Kit.Box(0, 0, Kit.Ribbon("GIFT_CARD_LETS_GO", 700, Tone.Gold), Kit.SparkleBurst(300)))
                .At(0, 20)
                .Into(out Letisgo),
            Kit.Box(
                    0,
                    0,
                    Kit.Rays(620),
                    Kit.Picture("Icons/CoinsLarge", 230),
                    Kit.Value("", TextLook.Prize).Sized(400, 80).At(0, -140).Into(out FinalRewardCount),
                    Kit.Text("GIFT_CARD_GRAND_PRIZE", TextLook.Outlined.Sized(32)).Sized(400, 44).At(0, -200)
                )
                .Into(out FinalReward),
        ];

    /// <summary>
    /// Builds the three windows that can interrupt a climb. Giving up in LoseWindow calls
    /// ClickOpenAsk, and AskWindow's warning button then calls ClickToMain, so losing everything
    /// takes two decisions. GiveUpWindow offers to take the gifts or to play on.
    /// </summary>
    private Node[] Questions() =>
        [
            Question(
                    "GIFT_CARD_LOST",
                    Kit.Body("GIFT_CARD_AT_STAKE"),
                    Kit.Well(640, 150).AddChildren(GiftStrip.Build(600).Into(out giftsAtStake)),
                    Kit.Footer(Kit.Warning("GIFT_CARD_GIVE_UP", ClickOpenAsk), Continue(out textLoseRBtn))
                )
                .Into(out LoseWindow),
            Question(
                    "GIFT_CARD_SURE",
                    Kit.Picture("GiftCards/puke3", 150),
                    Kit.Body("").Into(out textAskDes),
                    Kit.Footer(Kit.Warning("GIFT_CARD_LOSE_ALL", ClickToMain), Continue(out textAskRBtn))
                )
                .Into(out AskWindow),
            Question(
                    "GIFT_CARD_STOP_HERE",
                    Kit.Showpiece("Icons/Gift", 150),
                    Kit.Body("").Into(out textGiveUpDes),
                    Kit.Footer(
                        Kit.Secondary("GIFT_CARD_TAKE", ClickRewardToMain),
                        Kit.Primary("GIFT_CARD_PLAY_ON", CloseQuestions)
                    )
                )
                .Into(out GiveUpWindow),
        ];

    /// <summary>
    /// Handing the out argument straight on to Into lets each caller bind the price tag to a field
    /// of its own.
    /// </summary>
    private Node Continue(out PriceTag price) =>
        Kit.PriceButton(ClickContinuousOrOpenPay, key: "ACTIVITY_CONTINUE", size: ContinueButton).Into(out price);

    /// <summary>
    /// The title also names the layer. Only the window is wrapped in Popping, so the backdrop
    /// behind it does not scale.
    /// </summary>
    private static Node Question(string title, params Node[] content) =>
        Kit.Layer(title, Kit.Backdrop(), Popping(Kit.Window(title, Kit.Medium, content, ribbon: Tone.Purple))).Hidden();

    /// <summary>
    /// Grows the node from 0.6 to full size in 0.3 seconds; OutBack carries it slightly past 1
    /// before it settles.
    /// </summary>
    private static Node Popping(Node node) =>
        node.With(new ClipPlayer(new Clip("Pop", 0.3f).Scale("", (0, 0.6f), (0.3f, 1, Ease.OutBack))));
}
