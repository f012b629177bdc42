/*
 * Shows a list of rewards as rows and, once the player claims, sends the rows off to the coin
 * target or the claim button and then closes. OpenWindow stores the owed rewards and the callback,
 * passes the show to Credit and lets ShowRows build the rows. ClaimClick later hands those rows to
 * Collect in turn. Each flight ends in a callback made by Arrival, which counts rowsUnderWay down
 * and schedules Close at zero. The opening counter ties those callbacks to one showing of the
 * window.
 */
namespace Veltrane.Game.Rewards;

/// <summary>
/// The window that shows a list of rewards and credits it. <see cref="OpenPanelMangr"/> opens it.
/// </summary>
public sealed partial class UIGeneralAward : RewardWindow
{
    private const float FirstFlightDelay = 0.7f;
    private const float FlightGap = 0.2f;
    private const float LongestTakeOff = 2;
    private const float FlightSpeed = 1000;
    private const float Hop = 50;

    private readonly List<UIGeneralItemInfo> m_UIGeneralItemInfoList = [];

    private OwedRewards? owed;
    private Action? mCloseAction;
    private int rowsUnderWay;

    /// <summary>Tells the flights of an earlier opening from those of this one.</summary>
    private int opening;

    protected override void OpenWindow(RewardShow show)
    {
        opening++;
        (owed, mCloseAction) = (show.Rewards, show.closeAction);
        Part<Button>("ClaimBtn").Interactable = true;
        UI["ClaimNode"].LocalScale = Vector3.One;
        UI["showInfo"].Active = show.showinfo;

        Credit(show, BtnCoin);
        // Close settles too, but a window can be removed by another route, and the rewards must be
        // settled then as well.
        Node.Require<UiObject>().Removed += owed.Settle;

        StayOnTop();
        // True sorts above false, so coin rows come first; the sort is stable and leaves the other
        // rows in their given order.
        ShowRows([.. show.Rows.OrderByDescending(IsCoins)]);
        AudioManager.PlaySound("rewardShown");
    }

    public void ClaimClick()
    {
        // A second press would reset rowsUnderWay while flights are still counting it down.
        Part<Button>("ClaimBtn").Interactable = false;
        rowsUnderWay = m_UIGeneralItemInfoList.Count;
        if (rowsUnderWay == 0)
            Close();
        // The gap shrinks once more than ten rows share the two seconds: 5 rows leave 0.2 s apart,
        // 20 rows 0.1 s. With no rows the float division gives infinity, Min picks 0.2, and the
        // loop below has nothing to run.
        var gap = Math.Min(FlightGap, LongestTakeOff / rowsUnderWay);
        // The coins stand first and leave last.
        foreach (var (turn, row) in m_UIGeneralItemInfoList.OrderBy(row => IsCoins(row.ItemData)).Index())
            CallAfter(FirstFlightDelay + turn * gap, () => Collect(row));
    }

    public void Close()
    {
        // The callback is taken out of the field before anything else runs, so a repeated or
        // nested Close finds null and cannot invoke it twice.
        var closed = mCloseAction;
        mCloseAction = null;
        owed?.Settle();
        UIManager.Instance.RemoveUI(Node);
        closed?.Invoke();
    }

    protected override void OnDisable()
    {
        // Flights are tweens that may outlive the window's showing; raising the number makes their
        // callbacks fall through, while CancelCalls drops the delayed calls.
        opening++;
        CancelCalls();
    }

    private void ShowRows(List<GeneralItemData> entries)
    {
        layouts.DestroyChildren();
        m_UIGeneralItemInfoList.Clear();
        var layout = Layout(entries.Count);
        layouts.AddChildren(layout);
        // ToList copies the placeholders before the loop adds real rows to the same layout, so
        // entries pair with placeholders alone.
        foreach (var (index, (entry, place)) in entries.Zip(layout.Children.ToList()).Index())
        {
            var node = UIGeneralItemInfo.Build().Scaled(0).Into(out UIGeneralItemInfo row);
            layout.AddChildren(node);
            node.SetLayerDeep(layouts.Layer);
            node.LocalPosition = place.LocalPosition;
            node.ScaleTo(place.LocalScale.X, 0.3f).Eased(Ease.OutBack).After(0.1f + index * 0.05f);
            row.Init(entry);
            m_UIGeneralItemInfoList.Add(row);
        }
    }

    private void Collect(UIGeneralItemInfo row)
    {
        AudioManager.PlaySound("effect_ui_collect");
        if (IsCoins(row.ItemData))
            ShowerCoins(row.Node, row.ItemData.Num, Arrival(closeDelay: 0.2f));
        else
            FlyToButton(row.Node, Arrival(closeDelay: 0.5f));
    }

    /// <summary>What a flight calls at its end. The last one closes the window.</summary>
    private Action Arrival(float closeDelay)
    {
        // Captured when the flight starts, then compared on landing: a flight from opening 3 that
        // lands during opening 4 changes nothing.
        var startedIn = opening;
        return () =>
        {
            if (startedIn == opening && --rowsUnderWay == 0)
                CallAfter(closeDelay, Close);
        };
    }

    private void ShowerCoins(Node row, int coins, Action arrived)
    {
        row.ScaleTo(0, 0.25f).OnComplete(row.Destroy);
        CoinRewardItem.Init(row.Position, UI["TweenEndPoint"].Position, coins, arrived);
    }

    private void FlyToButton(Node row, Action arrived)
    {
        var (from, claim) = (row.LocalPosition, UI["ClaimNode"]);
        // The row hops and shrinks together, then flies at constant speed: 500 units to the button
        // take 0.5 s. The row is destroyed before arrived runs, as that call may schedule the
        // close.
        Tween
            .Sequence()
            .Then(row.MoveLocalYTo(from.Y + Hop, 0.3f))
            .With(row.ScaleTo(0.7f * row.LocalScale.X, 0.3f))
            .Then(row.MoveLocalTo(claim.LocalPosition, Vector3.Distance(from, claim.LocalPosition) / FlightSpeed))
            .OnComplete(() =>
            {
                ArrivalPulse.Play(claim, UI["claimText"], 2.5f);
                AudioManager.PlaySound("effect_ui_reward");
                row.Destroy();
                arrived();
            });
    }
}
