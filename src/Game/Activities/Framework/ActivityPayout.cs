namespace Veltrane.Game.Activities;

/// <summary>What a run has paid as it closed. All of it is owed already, so showing it can wait or be cut off.</summary>
/// <param name="Prizes">What had been reached and not fetched.</param>
/// <param name="Leftovers">What was left of the run's own items.</param>
public sealed record ActivityPayout(OwedRewards? Prizes, ExchangedItems? Leftovers)
{
    /// <summary>Of runs that have closed during a level, whose end empties the home queue.</summary>
    private static readonly List<ActivityPayout> FromLevel = [];

    /// <summary>The player has arrived on the map.</summary>
    public static void ShowFromLevel()
    {
        var waiting = FromLevel.ToList();
        FromLevel.Clear();
        waiting.ForEach(payout => payout.ShowAtHome());
    }

    /// <summary>Opens its windows at once, one after the other.</summary>
    /// <param name="done">Runs after them, or right away when there is nothing to show.</param>
    public void Show(Action done)
    {
        if (Prizes != null)
            OpenPanelMangr.OpenUIGeneralAward(Prizes, ShowLeftovers);
        else
            ShowLeftovers();

        void ShowLeftovers()
        {
            if (Leftovers != null)
                OpenPanelMangr.OpenUIGeneralExchangProps(Leftovers, done);
            else
                done();
        }
    }

    /// <summary>Leaves it to the home queue. Runs that close together, as for a player who was away, share their windows.</summary>
    public void ShowAtHome()
    {
        if (UIManager.Instance.CurrentScene == UIManager.Instance.BattleScene)
        {
            FromLevel.Add(this);
            return;
        }
        Queue(QueueID.UIGeneralAward, Prizes, (waiting, prizes) => OwedRewards.Join(waiting, prizes));
        Queue(QueueID.UIGeneralExchangProps, Leftovers, (waiting, left) => waiting.With(left));
        // A run can close while the map is idle, when nothing else would start the queue.
        if (Prizes != null || Leftovers != null)
            WindowsTaskManager.Instance.OpenNextWindow();
    }

    private static void Queue<T>(QueueID window, T? paid, Func<T, T, T?> join)
        where T : class
    {
        var queue = WindowsTaskManager.Instance;
        if (paid == null)
            return;
        if (queue.FindWaiting(window) is { WindowParam: [T shown, ..] } task && join(shown, paid) is { } both)
            task.SetWindowParam([both]);
        else
            queue.AddWindowInfo(queue.GetTaskInfo(EWindowTaskType.ENormal, window, paid));
    }
}
