/*
 * Deals three cards and pays a prize that was fixed before the window opened, so the choice of
 * card does not change the amount. A tap reaches Show, which turns that card, brings in the
 * buttons and later turns the others with fresh draws for display. Credit is reached from two
 * sides, the end of the picked card's turn and the removal of the window, and OwedRewards.Settle
 * decides whether it goes on.
 */
using Veltrane.Game.Progression.DailyTasks;

namespace Veltrane.Game.Shop;

/// <summary>The pick that follows a coin step of the video ladder: one of three cards pays, and then the others are shown.</summary>
public sealed class UIViewADRVRewardPanel : UiWindow
{
    private const float FirstDealDelay = 0.5f;
    private const float DealGap = 0.2f;
    private const float OthersDelay = 1.2f;

    /// <summary>
    /// Card indexes by turn: left, right, then the middle. Its length also sets how many cards are
    /// built.
    /// </summary>
    private static readonly int[] DealOrder = [0, 2, 1];

    private readonly List<UIViewADRVRewardItem> m_UIViewADRVRewardItem = [];
    private Node m_ButtonClose = null!;
    private Node m_ButtonWatchAgain = null!;
    private OwedRewards prize = null!;
    private int step;
    private bool isPicked;

    /// <param name="param">The prize, and the step that it is for.</param>
    public override void OpenWindow(object?[] param)
    {
        (prize, step, isPicked) = ((OwedRewards)param[0]!, (int)param[1]!, false);
        // Covers a window that goes away before a pick, or before the picked card has finished
        // turning.
        Node.Require<UiObject>().Removed += Credit;
        m_ButtonClose.Active = m_ButtonWatchAgain.Active = false;
        foreach (var (turn, index) in DealOrder.Index())
        {
            var card = m_UIViewADRVRewardItem[index];
            card.Init();
            // With these constants card 0 comes after 0.7 seconds, card 2 after 0.9 and card 1
            // after 1.1.
            CallAfter(FirstDealDelay + (turn + 1) * DealGap, card.Deal);
        }
    }

    public void Show(UIViewADRVRewardItem card)
    {
        // A second tap is ignored, and without a row for the step there is nothing to draw the
        // other cards from.
        if (isPicked || MotivationalVideoSystem.RowOf(step) is not { } row)
            return;

        isPicked = true;
        var amount = prize.Items[0].Num;
        card.Show(amount, picked: Credit);
        PopIn(m_ButtonClose);
        // After the last step the ladder has closed, and a further video would pay nothing.
        if (step < MotivationalVideoSystem.Steps)
            PopIn(m_ButtonWatchAgain);
        // Longer than the 0.7 seconds of a turn, so the picked card is fully open before the
        // others move.
        CallAfter(OthersDelay, ShowOthers);

        void ShowOthers()
        {
            // Each draw replaces the amount, so a failed draw repeats the number shown last, at
            // first the prize itself. Nothing here is paid.
            foreach (var other in m_UIViewADRVRewardItem.Where(other => other != card))
                other.Show(amount = MotivationalVideoSystem.Draw(row) ?? amount, picked: null);
        }
    }

    public void ButtonClose() => CloseUIWindow(isAnimator: false);

    public void ButtonWatchAgain() => CloseUIWindow(isAnimator: false, MotivationalVideoSystem.Instance.PlayAD);

    /// <summary>
    /// Drops deals and turns still pending, so they do not run on a hidden window.
    /// </summary>
    protected override void OnDisable() => CancelCalls();

    private void Credit()
    {
        var won = prize.Items[0];
        // The reports below follow only a settlement that succeeds, which keeps a repeated call
        // from counting the prize again.
        if (!prize.Settle(won))
            return;

        MotivationalVideoSystem.ReportReward(won.Id, won.Num);
        if (won.Id != (int)commonRewardType.coin)
            return;
        TGATrackManager.AddCoinEvent("rv_coin", won.Num);
        DailyTasksMangr.SetTasksData(TaskTonditionTyte.TonditionTyte15, 0, 1);
    }

    private static void PopIn(Node button)
    {
        (button.Active, button.LocalScale) = (true, Vector3.Zero);
        button.ScaleTo(1, 0.2f).Eased(Ease.OutBack);
    }

    [Template(nameof(UIViewADRVRewardPanel), PrefabType.UI)]
    private static Node Build() =>
        Kit.Panel<UIViewADRVRewardPanel>(panel =>
            [
                Kit.Backdrop(),
                Kit.Box(
                        900,
                        620,
                        [
                            Kit.Ribbon("VIDEO_LADDER_PICK", 620, Tone.Purple).At(0, 250),
                            .. Enumerable.Range(0, DealOrder.Length).Select(panel.Card),
                            Kit.Row(
                                    30,
                                    Kit.Primary("MAP_COLLECT", panel.ButtonClose).Into(out panel.m_ButtonClose),
                                    Kit.Advert("VIDEO_LADDER_AGAIN", panel.ButtonWatchAgain)
                                        .Into(out panel.m_ButtonWatchAgain)
                                )
                                .At(0, -240),
                        ]
                    )
                    .Named("Window"),
            ]
        );

    private Node Card(int index)
    {
        var node = UIViewADRVRewardItem.Build(Show).Into(out UIViewADRVRewardItem card);
        m_UIViewADRVRewardItem.Add(card);
        // Places indexes 0, 1 and 2 at -270, 0 and 270.
        return node.Named($"VideoCard{index}").At((index - 1) * 270, 0);
    }
}
