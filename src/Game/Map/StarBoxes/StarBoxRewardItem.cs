/*
 * Runs one card through its states: waiting, arriving, lying face down, turning and face up. Init
 * or RoundInit must come first, since they give the card its index and its clean face-down look. A
 * tap only raises an event with that index; the card turns when its owner answers with OpenItem.
 * RoundInitOpenCard shows the same result without the turn. Both ways of opening end in Reveal,
 * and both ways of laying out begin in LayFaceDown.
 */
namespace Veltrane.Game.Map;

/// <summary>A face-down reward card, of a star box or of the open-card activity. A tap asks its window to turn it.</summary>
public sealed class StarBoxRewardItem : Component
{
    private const string Waiting = "Idle";
    private const string Arriving = "Start";
    private const string Turning = "Open";
    private const string FaceUp = "Front";
    private const string FaceDown = "Back";
    private const string CardPath = "Face/Card";
    /// <summary>
    /// Length of the whole turn; the faces change places at half of it, 0.2 seconds in.
    /// </summary>
    private const float TurnSeconds = 0.4f;

    /// <summary>
    /// Sent with the tap event so that the listener can tell which card was meant.
    /// </summary>
    private int itemIndex;
    /// <summary>
    /// Becomes true in Reveal, not at the tap, so a card whose owner does not answer can be tapped
    /// again.
    /// </summary>
    private bool IsOpen;
    private Node Reward = null!;
    private Image card1 = null!;
    private Image card2 = null!;
    private Node card3 = null!;
    private Node glow = null!;
    private Node GemTag = null!;
    private Label GemNum = null!;
    private Label CountText = null!;
    private Image itemIcon = null!;

    private ClipPlayer Clips => Node.Require<ClipPlayer>();

    public static Node Build()
    {
        var item = new StarBoxRewardItem();
        var front = Kit.Picture("MapBox/card2")
            .Named("Front")
            .Into(out item.card2)
            .AddChildren(
                Kit.Layer(
                        "Reward",
                        Kit.Picture("Icons/Gift", 92).At(0, 22).Into(out item.itemIcon),
                        Kit.Value("", TextLook.Outlined.Sized(28)).Sized(116, 38).At(0, -52).Into(out item.CountText)
                    )
                    .Into(out item.Reward),
                Kit.Amount("ItemIcon/iconItem_1052", style: TextLook.Outlined.Sized(22))
                    .At(Edge.Top, 0, -6)
                    .Into(out item.GemTag)
                    .Into(out item.GemNum),
                Kit.Picture("MapBox/card3").Into(out item.card3)
            );
        var card = Kit.Box(
            0,
            0,
            Kit.Glow(290).Into(out item.glow),
            Kit.Picture("MapBox/card1").Named("Back").Into(out item.card1),
            front
        );
        // AutoPlay is off because Init, RoundInit and Reveal each choose the clip to play.
        return Kit.Tappable(Kit.Box(140, 190, card.Named("Card")), item.OpenItemClick)
            .With(new ClipPlayer(Motions()) { AutoPlay = false }, item);
    }

    /// <summary>Three backs, as a picture.</summary>
    public static Node Fan(float height) =>
        Kit.Box(
            height * 1.5f,
            height,
            [
                .. ((int[])[-1, 1, 0]).Select(side =>
                    Kit.Picture("MapBox/card1", height).Turned(-16 * side).At(side * height * 0.36f, -8 * side * side)
                ),
            ]
        );

    /// <summary>The card comes in after those before it.</summary>
    public void Init(int index, bool openCardActivity)
    {
        LayFaceDown(index, openCardActivity);
        // Holds the card at scale 0 until its turn to arrive: card 0 comes after 1 second and card
        // 5 after 1.5.
        Clips.Play(Waiting);
        CallAfter(1 + 0.1f * index, Arrive);
    }

    public void RoundInit(int index)
    {
        // Used for cards that are already on the table: they lie at full size at once, with no
        // delay and no sound.
        LayFaceDown(index, openCardActivity: true);
        Clips.Play(FaceDown);
    }

    /// <param name="opentype">0 for a card that was picked, 1 for one that is only revealed.</param>
    public void OpenItem(FRewardPro reward, int gemnum, int opentype) =>
        Reveal(reward, gemnum, isPicked: opentype == 0, Turning);

    /// <summary>Shows a card that was picked on an earlier visit.</summary>
    public void RoundInitOpenCard(FRewardPro reward, int gemnum) => Reveal(reward, gemnum, isPicked: true, FaceUp);

    public bool GetIsOpen() => IsOpen;

    public void OpenItemClick()
    {
        if (!IsOpen)
            EventListenerManager.Trigger(EGameEvet.OpenStarBoxItemReward, itemIndex);
    }

    protected override void OnDisable() => CancelCalls();

    /// <summary>
    /// Each clip but the turn fixes the scale, the width and the visible face from its first
    /// moment, so it can follow any other clip, even a turn cut off halfway. The turn narrows the
    /// card to width 0, swaps back for front there, where the swap can't be seen, and widens it
    /// again.
    /// </summary>
    private static Clip[] Motions() =>
        [
            Showing(new Clip(Waiting, 0.1f), isFront: false).Scale("", (0, 0)),
            Showing(new Clip(Arriving, 0.3f), isFront: false).Scale("", (0, 0), (0.3f, 1, Ease.OutBack)),
            Showing(new Clip(FaceDown, 0.1f), isFront: false).Scale("", (0, 1)),
            Showing(new Clip(FaceUp, 0.1f), isFront: true).Scale("", (0, 1)),
            new Clip(Turning, TurnSeconds)
                .Scale("", (0, 1), (TurnSeconds / 2, 1.15f), (TurnSeconds, 1))
                .ScaleX(CardPath, (0, 1), (TurnSeconds / 2, 0, Ease.InQuad), (TurnSeconds, 1, Ease.OutQuad))
                .Active($"{CardPath}/Back", (0, true), (TurnSeconds / 2, false))
                .Active($"{CardPath}/Front", (0, false), (TurnSeconds / 2, true)),
        ];

    private static Clip Showing(Clip clip, bool isFront) =>
        clip.ScaleX(CardPath, (0, 1))
            .Active($"{CardPath}/Back", (0, !isFront))
            .Active($"{CardPath}/Front", (0, isFront));

    private void Arrive()
    {
        AudioManager.PlaySound("seFlop");
        Clips.Play(Arriving);
    }

    private void LayFaceDown(int index, bool openCardActivity)
    {
        // An arrival still pending from an earlier Init would otherwise play over the new layout.
        CancelCalls();
        itemIndex = index;
        IsOpen = false;
        GemTag.Active = openCardActivity;
        glow.Active = false;
        card1.Show(openCardActivity ? "OpenCard/cardBack" : "MapBox/card1");
        // Also restores the front after Reveal has put the empty one, cardFront1, in its place.
        card2.Show(openCardActivity ? "OpenCard/cardFront" : "MapBox/card2");
    }

    private void Reveal(FRewardPro reward, int gems, bool isPicked, string clip)
    {
        // A card opened before it has arrived must drop the pending arrival, whose clip would show
        // the back again.
        CancelCalls();
        // A count of 0 means an empty card: the icon and amount are hidden and a different front
        // is shown. GetRandReward gives such a reward when nothing is drawn.
        Reward.Active = reward.count != 0;
        if (Reward.Active)
            itemIcon.Show($"ItemIcon/{ItemInfoC.GetItemIcon(reward.itemId)}");
        else
            card2.Show("OpenCard/cardFront1");
        CountText.Text = $"x{Kit.Grouped(reward.count)}";
        (GemTag.Active, GemNum.Text) = (gems > 0, $"{gems}");
        (IsOpen, glow.Active, card3.Active) = (true, isPicked, !isPicked);
        // Comes last, so that the front already carries its reward when the clip brings it into
        // view.
        Clips.Play(clip);
    }
}
