/*
 * Seats the timed coin widget near the bottom right of the home screen and stages its first
 * appearance. InitTimedCoins hides and reseats the widget, then shows it at once, queues the intro
 * or leaves it hidden. The intro window receives two callbacks: PrepareTimedCoins puts the widget
 * in the middle, and FlyTimedCoinsIn carries it home, swings it and announces the end.
 * SeatTimedCoins undoes what the preparation changed.
 */
using Veltrane.Game.Map;

namespace Veltrane.Game.Home;

// The place of the timed coins, and their first appearance.
public sealed partial class pkUIHomePanel
{
    /// <summary>Over the window that introduces the widget.</summary>
    private const int IntroOrder = 12;
    /// <summary>
    /// The curve scales this angle: 0.6 gives 18 degrees one way, -0.4 gives 12 the other way, then
    /// 6, 2.4 and finally 0, so the widget ends upright.
    /// </summary>
    private const float SwingDegrees = 30;

    private static readonly Vector2 TimedCoinSize = new(128, 130);

    /// <summary>A swing that dies down.</summary>
    private static readonly Curve animationCurve = new(
        (0, 0),
        (0.15f, 0.6f),
        (0.4f, -0.4f),
        (0.65f, 0.2f),
        (0.85f, -0.08f),
        (1, 0)
    );

    private UITimingCoin m_UITimingCoin = null!;
    private Node TimeCoinParent = null!,
        TimeCoinMiddle = null!,
        m_UITimingCoinEff1 = null!,
        m_UITimingCoinEff2 = null!;

    public static Node UITimingCoinEndPos => Instance.TimeCoinParent;

    public static Node GetEff1() => Instance.m_UITimingCoinEff1;

    public static Node GetEff2() => Instance.m_UITimingCoinEff2;

    /// <summary>
    /// The widget is a child of TimeCoinParent, so a local position of zero is its home.
    /// TimeCoinMiddle marks where the flight starts.
    /// </summary>
    private Node[] TimedCoinPlaces() =>
        [
            new Node(
                nameof(TimeCoinParent),
                Kit.Rays(260).Hidden().Into(out m_UITimingCoinEff1),
                UITimingCoin.Build().Hidden().Into(out m_UITimingCoin),
                Kit.SparkleBurst().Hidden().Into(out m_UITimingCoinEff2)
            )
                .At(Edge.BottomRight, -430, 82)
                .Into(out TimeCoinParent),
            new Node(nameof(TimeCoinMiddle)).Into(out TimeCoinMiddle),
        ];

    private void InitTimedCoins()
    {
        var (widget, player) = (m_UITimingCoin.Node, PlayerDataEntity.Current);
        widget.Active = false;
        // An intro that was cut short could have left the widget away from its place, sorted over
        // windows and deaf to taps.
        SeatTimedCoins();
        // A player who has run out of coins gets the widget early, since it is the one sure way on.
        var isNeeded = player.UiTimeCoinOpen || PlayerItemManager.GetCoinCout() < TimedCoinGift.Current.Base;
        if (!IsOpen(FunctionOpenID.TimingCoin) && !isNeeded)
            return;

        // Without a row this is null, which equals no level, so the widget simply appears. The
        // intro plays only on the very level named here.
        var opensAt = FunctionOpenC.GetDataByID((int)FunctionOpenID.TimingCoin)?.function_inf;
        if (player.UiTimeCoinOpen || MapLevelController.mapData.LevelID != opensAt)
            widget.Active = true;
        else
            QueueTimedCoinIntro(FlyTimedCoinsIn, PrepareTimedCoins);
        // Set as soon as the intro is queued, not when it has played, so the next Init shows the
        // widget directly.
        player.UiTimeCoinOpen = true;
    }

    /// <summary>
    /// Both parameters have the same type, so the compiler would not notice a swap. This method
    /// takes flyIn first, while Intro takes prepare first.
    /// </summary>
    private static void QueueTimedCoinIntro(Action flyIn, Action prepare)
    {
        var queue = WindowsTaskManager.Instance;
        queue.InsertWindowInfo(
            queue.GetTaskInfo(
                EWindowTaskType.ENormal,
                QueueID.UICollectCoinOpen,
                new UICollectCoinOpen.Intro(prepare, flyIn)
            )
        );
    }

    private void PrepareTimedCoins()
    {
        var widget = m_UITimingCoin.Node;
        var canvas = widget.GetOrAdd<Canvas>();
        (widget.Active, canvas.OwnSorting, canvas.SortOrder) = (true, true, IntroOrder);
        m_UITimingCoin.Yincang();
        // While it is on show, a tap on it belongs to the window behind.
        widget.GetOrAdd<CanvasGroup>().BlocksPointer = false;
        widget.Position = TimeCoinMiddle.Position;
        widget.Get<Image>()?.Enabled = false;
    }

    private void FlyTimedCoinsIn()
    {
        var widget = m_UITimingCoin.Node;
        var (from, to) = (widget.Position, TimeCoinParent.Position);
        // A tenth of the way across, and always upwards. From (0, 0) to (500, -400) the path bends
        // through (50, 40) before it drops.
        var rise = from + new Vector3(to.X - from.X, Math.Abs(to.Y - from.Y), 0) * 0.1f;
        widget.Active = true;
        widget.MoveAlong([from, rise, to], 1).Eased(Ease.InQuint).OnComplete(Swing);

        void Swing()
        {
            // Gives up the raised sorting and zeroes the angles, so that the swing starts from
            // upright.
            SeatTimedCoins();
            widget.RotateBy(new Vector3(0, 0, SwingDegrees), 1.5f).Eased(animationCurve).OnComplete(Settle);
        }

        void Settle()
        {
            SeatTimedCoins();
            m_UITimingCoin.RefreshUI();
            // Comes last, so listeners find the widget seated and refreshed.
            EventListenerManager.Trigger(EGameEvet.CloseUICollectCoinOpen, null);
        }
    }

    private void SeatTimedCoins()
    {
        var widget = m_UITimingCoin.Node;
        (widget.Size, widget.LocalPosition, widget.LocalAngles) = (TimedCoinSize, Vector3.Zero, Vector3.Zero);
        widget.Get<Image>()?.Enabled = true;
        // Canvas and group are added by PrepareTimedCoins, so they may be missing here, and are
        // then skipped.
        widget.Get<Canvas>()?.OwnSorting = false;
        widget.Get<CanvasGroup>()?.BlocksPointer = true;
    }
}
