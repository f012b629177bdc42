/*
 * Takes a reward window from opening to closing. OpenWindow builds one cell per reward and calls
 * Credit before anything flies, so the flights are for show. OnBtnOK books a staggered Collect for
 * each cell, each landing calls Arrive, and the last one closes the window. A subclass places the
 * nodes of Stage in its template, since the code here relies on them, and does its own setup in
 * Prepare.
 */
namespace Veltrane.Game.Rewards;

/// <summary>A window that lays rewards out in one or two rows, credits them, and flies them away one by one.</summary>
public abstract class RewardFlightPanel : RewardWindow
{
    private const int MostInOneRow = 5;
    private const float FirstStepAfter = 0.5f,
        StepGap = 0.2f,
        FlightSeconds = 1.2f,
        CloseAfter = 0.2f;

    private readonly List<UIGeneralItemInfo> rewardItem = [];
    private OwedRewards? owed;
    private Node m_GirdOne = null!,
        m_GirdTwo = null!,
        m_TweenParent = null!;
    private CoinRewardItem coinReward = null!;
    private Action? callback;
    private Vector3 EndPos;
    private int flightsLeft;

    protected pkUIBtnCoin? BtnCoin { get; set; }

    protected IReadOnlyList<UIGeneralItemInfo> Cells => rewardItem;

    /// <summary>What is on show.</summary>
    protected IEnumerable<GeneralItemData> Rewards => rewardItem.Select(cell => cell.ItemData);

    protected sealed override void OpenWindow(RewardShow show)
    {
        (owed, callback, EndPos) = (show.Rewards, show.closeAction, show.endPos);
        // Without cells no landing would ever close the window, so it closes here. The fields set
        // above let ClosePanel still settle and call back.
        if (show.Rows.Count == 0)
        {
            ClosePanel();
            return;
        }

        // Comes before Credit, which is passed the BtnCoin that a subclass can set in Prepare.
        Prepare(show);
        ShowCells(show.Rows);
        Credit(show, BtnCoin);
        // Covers a window that is removed without ClosePanel. Settle can therefore run more than
        // once for one window.
        Node.Require<UiObject>().Removed += Settle;
        Present();
    }

    public virtual void OnBtnOK()
    {
        FlyOff();
        ReportCollected(Rewards);
    }

    public void ClosePanel()
    {
        // Emptying the field first keeps a second ClosePanel, even one made by the callback
        // itself, from invoking it again.
        var closed = callback;
        callback = null;
        Settle();
        closed?.Invoke();
        CloseUIWindow(isAnimator: false);
    }

    /// <summary>
    /// Puts a bar before each id: 3 and 7 give "|3|7".
    /// </summary>
    internal static void ReportCollected(IEnumerable<GeneralItemData> rewards) =>
        TGATrackManager.AddKeyEvent(
            "loading_booster_real",
            "loading_booster_id",
            string.Concat(rewards.Select(reward => $"|{reward.Id}"))
        );

    /// <summary>Sets up what only this window has.</summary>
    protected abstract void Prepare(RewardShow show);

    /// <summary>The rewards lie ready, and are credited.</summary>
    protected virtual void Present() => AudioManager.PlaySound("rewardShown");

    /// <summary>The rows of rewards and the layers in which they fly.</summary>
    protected Node[] Stage(float scale = 1) =>
        [
            Kit.Column(0, Kit.Row().Into(out m_GirdOne), Kit.Row().Into(out m_GirdTwo)).Scaled(scale).At(0, 10),
            new Node().At(Edge.TopLeft, 50, -42).Part("TweenEndPoint"),
            new Node("Flights").Into(out m_TweenParent),
            CoinRewardItem.Build().Into(out coinReward),
        ];

    /// <summary>Sends the rewards to their counters, and then closes the window.</summary>
    protected void FlyOff()
    {
        // Must equal the number of Collect calls, since each ends in one Arrive. Three cells leave
        // after 0.5, 0.7 and 0.9 seconds.
        flightsLeft = rewardItem.Count;
        foreach (var (turn, cell) in rewardItem.Index())
            CallAfter(FirstStepAfter + turn * StepGap, () => Collect(cell));
    }

    private void Settle()
    {
        // Drops the flights and the closing that are still booked.
        CancelCalls();
        owed?.Settle();
        BtnCoin.Alive()?.EndCoinActionState();
    }

    private void ShowCells(IReadOnlyList<GeneralItemData> rewards)
    {
        rewardItem.ForEach(cell => cell.Node.DestroyNow());
        rewardItem.Clear();
        m_GirdTwo.Active = rewards.Count > MostInOneRow;
        // The upper row takes the odd one: 7 rewards split into 7 - 3 = 4 and 3, while 5 stay in
        // one row.
        var upper = m_GirdTwo.Active ? rewards.Count - rewards.Count / 2 : rewards.Count;
        foreach (var (index, entry) in rewards.Index())
        {
            (index < upper ? m_GirdOne : m_GirdTwo).AddChildren(
                UIGeneralItemInfo.Build().Into(out UIGeneralItemInfo cell)
            );
            cell.Node.SetLayerDeep(Node.Layer);
            cell.Init(entry);
            rewardItem.Add(cell);
        }
    }

    private void Collect(UIGeneralItemInfo cell)
    {
        // Looked up as each cell leaves, so if the coin button has gone by then, the corner node
        // serves as the target.
        var counter = (BtnCoin.Alive()?.CoinIcon ?? UI["TweenEndPoint"]).Position;
        AudioManager.PlaySound("effect_ui_collect");
        cell.Node.ScaleTo(0, 0.25f);
        // Coins go to the counter whatever EndPos says. For other rewards a zero EndPos means that
        // no target was given.
        if (IsCoins(cell.ItemData))
            coinReward.Init(cell.Node.Position, counter, cell.ItemData.Num, Arrive);
        else
            FlyIcon(cell, EndPos == Vector3.Zero ? counter : EndPos);
    }

    private void FlyIcon(UIGeneralItemInfo cell, Vector3 target)
    {
        m_TweenParent.AddChildren(Kit.Picture("Icons/Gift", 128).Scaled(0.7f).Into(out Image icon));
        icon.Node.Layer = Node.Layer;
        ItemIcon.Show(icon, cell.ItemData.Id);
        // The path is local to the icon's parent, so both ends are converted into that space.
        var (from, to) = (m_TweenParent.ToLocal(cell.Node.Position).XY(), m_TweenParent.ToLocal(target).XY());
        // Normalizing a zero vector gives NaN, so equal ends get a fixed direction.
        var heading = from == to ? Vector2.UnitX : Vector2.Normalize(to - from);
        // Bends the path 60 units sideways at 70 percent of the way: from (0, 0) to (100, 0) it
        // passes (70, -60).
        var bend = Vector2.Lerp(from, to, 0.7f) + new Vector2(heading.Y, -heading.X) * 60;
        icon.Node.LocalPosition = from.WithZ();
        // Ends with the flight: 0.7 + 0.5 = 1.2 seconds.
        icon.FadeTo(0, 0.5f).After(0.7f);
        icon.Node.MoveLocalAlong([bend.WithZ(), to.WithZ()], FlightSeconds)
            .OnComplete(() =>
            {
                AudioManager.PlaySound("effect_ui_reward");
                icon.Node.Destroy();
                Arrive();
            });
    }

    private void Arrive()
    {
        if (--flightsLeft == 0 && IsLive)
            CallAfter(CloseAfter, ClosePanel);
    }
}
