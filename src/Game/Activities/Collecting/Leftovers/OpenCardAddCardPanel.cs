/*
 * Pays one token for each leftover card, then plays a count-up that leads on to the win screen.
 * TryOpen credits the tokens and asks for the window, and OpenWindow works back to the old balance
 * and runs one sequence that steps the label, plays the closing clip and shuts the panel. Build
 * fills the image, label and clip fields that OpenWindow relies on. A refused window and a
 * finished count both end in ShowGameWin.
 */
using Veltrane.Game.Battle;

namespace Veltrane.Game.Activities;

/// <summary>
/// Counts the leftover cards of a won level into an activity's tokens, in step with their payout. The tokens are
/// credited before it opens; the level's result waits until it has closed.
/// </summary>
public sealed class OpenCardAddCardPanel : UiWindow
{
    private const float Pause = 1;
    private const float ReadingSeconds = 2.5f;

    /// <summary>The home screen speaks up once the open-card tickets have passed this many.</summary>
    private const int TicketsForTip = 30;
    private const int Ticket = 1051;

    private readonly List<Image> Cards = [];
    private ClipPlayer CardAnim = null!;
    private Label CardCount = null!;
    private GuideSpeech introduction = null!;
    private Sequence? counting;

    /// <summary>Pays the running activity, if there is one, and shows that. Of two, only the first by id is paid.</summary>
    public static bool TryOpen(int cards)
    {
        // With no running activity the list pattern fails, and false is returned before anything
        // is paid.
        if (
            GameActivitySystemManager.Running<ILeftoverCollect>()
            is not [BaseGameActivitySystem activity, .. var others]
        )
            return false;
        if (others.Count > 0)
            DebugEx.LogError("同时打开多个余牌收集活动时 收集动画冲突");

        var item = activity.TokenId;
        // Read before Pay, because the tip below needs the balance on both sides of the payout.
        var before = PlayerItemManager.GetItemCount(item);
        CollectRules.Pay(activity, item, cards, Item_position.OpenCardActivity);
        // True only for the payout that crosses the threshold: 28 tickets and 5 cards make 33 and
        // raise it, while a start from 31 does not. The |= keeps a flag that is already up.
        PlayerItemManager.OpenCardStart |= item == Ticket && before <= TicketsForTip && before + cards > TicketsForTip;
        UIManager.Instance.AddUI(
            nameof(OpenCardAddCardPanel),
            panel => OpenPanelMangr.LoadUiWindow(panel, [cards, activity]),
            refused: () => BattleCenter.Delay(0, BattleCenter.FieldDeal.ShowGameWin)
        );
        return true;
    }

    /// <param name="param">The number of cards, and the activity.</param>
    public override void OpenWindow(object?[] param)
    {
        var (cards, activity) = ((int)param[0]!, (BaseGameActivitySystem)param[1]!);
        var item = activity.TokenId;
        // The balance already holds the payout, so the cards come off again: 50 with 7 cards
        // starts the label at 43, and seven steps bring it back to 50.
        var shown = PlayerItemManager.GetItemCount(item) - cards;
        Cards.ForEach(picture => ItemIcon.Show(picture, item));
        CardCount.Text = $"{shown}";
        CardAnim.Play("Start");

        var reading = activity.Introduce(introduction) ? ReadingSeconds : 0;
        counting = Tween.Sequence();
        // The first step waits for the opening clip and a moment more; the later ones follow at
        // the configured interval.
        for (var card = 0; card < cards; card++)
            counting.Wait(card == 0 ? Pause : ConstConfig.mData.successAnimationCD).Then(AddCardAnim);
        counting
            .Wait(Pause + reading)
            .Then(() => CardAnim.Play("End"))
            .Wait(Pause)
            .Then(() => CloseUIWindow(isAnimator: false, BattleCenter.FieldDeal.ShowGameWin));

        void AddCardAnim()
        {
            CardAnim.Play("Idle");
            CardCount.Text = $"{++shown}";
            AudioManager.PlaySound("GetGInger");
        }
    }

    /// <summary>
    /// The steps act on this panel's nodes, so the sequence must not outlive the window.
    /// </summary>
    protected override void OnDisable() => counting?.Kill();

    /// <summary>
    /// TapToSkip gets the sequence through a lambda, since none exists until OpenWindow has run.
    /// </summary>
    [Template(nameof(OpenCardAddCardPanel), PrefabType.UI)]
    private static Node Build() =>
        Kit.Panel<OpenCardAddCardPanel>(
            panel =>
                [
                    Kit.HitArea().Stretch().With(new TapToSkip(() => panel.counting)),
                    panel.Tally().At(0, 110),
                    GuideSpeech.Build("Introduction", 460).At(0, -180).Into(out panel.introduction),
                ],
            PanelMotion.None
        );

    /// <summary>
    /// The clips find their nodes by path, so renaming Body or Tokens here means changing the clips
    /// too.
    /// </summary>
    private Node Tally() =>
        new Node(
            "Tally",
            new Node(
                "Body",
                Kit.Rays(520),
                new Node("Tokens", Token(120).Turned(22).At(-84, -8), Token(120).Turned(-22).At(84, -8), Token(170)),
                Kit.SparkleBurst(120).Hidden(),
                Kit.Plate("Kit/Pill", 190, 68, scale: 1.3f)
                    .At(0, -118)
                    .AddChildren(Kit.Value("", TextLook.Prize.Sized(46)).Sized(160, 60).Into(out CardCount))
            )
        )
            .With(
                new ClipPlayer(
                    new Clip("Start", 0.5f).Scale("Body", (0, 0), (0.5f, 1, Ease.OutBack)),
                    new Clip("Idle", 0.25f)
                        .Scale("Body/Tokens", (0, 1), (0.08f, 1.16f), (0.25f, 1))
                        .Active("Body/SparkleBurst", (0, false), (0.02f, true)),
                    new Clip("End", 0.5f)
                        .Scale("Body", (0, 1), (0.5f, 0, Ease.InBack))
                        .Active("Body/SparkleBurst", (0, false))
                )
            )
            .Into(out CardAnim);

    private Node Token(float size) => Kit.Picture("Icons/Gift", size).Set<Image>(Cards.Add);
}
