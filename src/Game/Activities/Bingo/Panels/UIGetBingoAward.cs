/*
 * Runs wholly on timers. OpenWindow lays the prizes out in one or two rows, then starts a Fly
 * routine for each prize and a single Close routine timed to outlast them. Each Fly settles its
 * own entry on landing, while the window's removal settles the rewards as a whole, which covers
 * flights that were cut short.
 */
namespace Veltrane.Game.Activities.Bingo;

/// <summary>Pays a line without a tap: each prize flies off and is credited as it lands, and the window then closes.</summary>
public sealed class UIGetBingoAward : RewardWindow
{
    public const int PointsItem = 1062;

    private const float FirstLaunch = 0.7f;
    private const float LaunchGap = 0.2f;
    private const float FlightSeconds = 1.2f;
    private const int LongestRow = 5;

    /// <summary>Won coins have then counted up.</summary>
    private const float CountSeconds = 0.7f;

    private Node m_GirdOne = null!;
    private Node m_GirdTwo = null!;
    private Node m_TweenParent = null!;
    private pkUIBtnCoin coins = null!;

    protected override void OpenWindow(RewardShow show)
    {
        Array.ForEach([m_GirdOne, m_GirdTwo, m_TweenParent], holder => holder.DestroyChildren());
        var entries = show.Rewards.Items;
        coins.Node.Active = entries.Any(IsCoins);
        // Up to five prizes share one row. More are split, with the odd one on top: seven give (7
        // + 1) / 2 = 4 above and 3 below.
        var upper = entries.Count > LongestRow ? (entries.Count + 1) / 2 : entries.Count;
        m_GirdTwo.Active = upper < entries.Count;
        foreach (var (index, entry) in entries.Index())
        {
            var row = GameScene.Place(UIGeneralItemInfo.Build(), index < upper ? m_GirdOne : m_GirdTwo, Node.Position);
            row.Require<UIGeneralItemInfo>().Init(entry);
            StartRoutine(Fly(row, entry, show.Rewards, FirstLaunch + index * LaunchGap));
        }

        Node.Require<UiObject>().Removed += show.Rewards.Settle;
        // This falls one gap after the last landing, since the last launch is at index Count - 1.
        // Three prizes give 0.7 + 0.6 + 1.2 = 2.5 seconds, though the third lands at 2.3; with
        // coins the window closes at 3.2.
        var landed = FirstLaunch + entries.Count * LaunchGap + FlightSeconds;
        StartRoutine(Close(landed + (coins.Node.Active ? CountSeconds : 0), show.closeAction));
    }

    [Template(nameof(UIGetBingoAward), PrefabType.UI, UiType = UiType.Full, MatchType = UIMatchType.TAuto)]
    private static Node Build() =>
        Kit.Panel<UIGetBingoAward>(panel =>
            [
                Kit.Backdrop(),
                Kit.Layer(
                    "Window",
                    Kit.Row(4, [.. BingoActivityPanel.Letters(128)]).At(0, 170).Named("Title"),
                    Kit.Column(Kit.Row(40).Into(out panel.m_GirdOne), Kit.Row(40).Into(out panel.m_GirdTwo)).At(0, -60)
                ),
                Kit.Confetti(),
                new Node().At(Edge.TopRight, -GameScene.Column, -170).Part("TweenRankPoint"),
                new Node().At(Edge.TopLeft, 50, -50).Part("TweenEndPoint"),
                pkUIBtnCoin.Build().Pin(Edge.TopLeft, 22, -22).Into(out panel.coins),
                Kit.Layer("Flights").Into(out panel.m_TweenParent),
            ]
        );

    private IEnumerable<Wait> Fly(Node row, GeneralItemData entry, OwedRewards prize, float delay)
    {
        yield return Wait.Seconds(delay);
        AudioManager.PlaySound("effect_ui_collect");
        var icon = GameScene.Place(Kit.Picture("Icons/Gift", 90).Into(out Image image), m_TweenParent, row.Position);
        ItemIcon.Show(image, entry.Id);
        // The icon is a child of m_TweenParent and moves in its local space, so the end point is
        // converted to that space.
        var target = m_TweenParent.ToLocal(UI[entry.Id == PointsItem ? "TweenRankPoint" : "TweenEndPoint"].Position);
        var way = target - icon.LocalPosition;
        // The bend lies 70% of the way along, pushed 60 units at right angles: for a way of (100,
        // 0) it is (70, -60) from the start.
        var bend = icon.LocalPosition + way * 0.7f + Vector3.Normalize(new(way.Y, -way.X, 0)) * 60;
        icon.MoveLocalAlong([bend, target], FlightSeconds);
        // The fade starts 0.7 seconds into the flight and ends just as the icon lands.
        image.FadeTo(0, 0.5f).After(FlightSeconds - 0.5f);
        yield return Wait.Seconds(FlightSeconds);

        AudioManager.PlaySound("effect_ui_reward");
        prize.Settle(entry);
        icon.Destroy();
    }

    private IEnumerable<Wait> Close(float delay, Action? closed)
    {
        yield return Wait.Seconds(delay);
        CloseUIWindow(isAnimator: false, closed);
    }
}
