/*
 * Traces every change in the player's item counts to an activity run or a place, and writes it to
 * the diary. Open records the starting balances and subscribes to the item event; from then on
 * each change is booked by token, by Visited or by Place, which the caller has to keep current.
 * Look refreshes ranks and progress between the steps, and Close leaves the coin total that the
 * next launch's Open compares.
 */
using Veltrane.Game.Activities;

namespace Veltrane.Dev.Career;

/// <summary>Follows the balances, and books each change to the activity that it belongs to.</summary>
internal sealed class Bookkeeper(Diary diary, DiaryDay day)
{
    private const int Coin = (int)commonRewardType.coin;

    /// <summary>
    /// Filled by RunOf on first use. Book finds a token's activity only among these keys, so Look
    /// has to have met the activity first.
    /// </summary>
    private readonly Dictionary<BaseGameActivitySystem, ActivityRun> _runs = [];
    private Dictionary<int, int> _balances = [];

    /// <summary>The activity whose windows the player is in.</summary>
    public BaseGameActivitySystem? Visited { get; set; }

    /// <summary>Where the player is, outside the activities.</summary>
    public string Place { get; set; } = "map";

    private static PlayerItemDataEntity Items => PlayerItemDataEntity.Current;

    /// <summary>
    /// After start-up, which must have paid what was owed, and nothing twice. What the ledger holds by now comes from runs
    /// that have ended since: their last prizes, and coins for the tokens that were left.
    /// </summary>
    public void Open()
    {
        // CoinsAtQuit is null when the launch before failed, and then there is nothing to compare.
        if (diary.CoinsAtQuit is { } coins && coins != Items.GetItemCount(Coin))
            diary.Faults.Add($"day {day.Number}: quit with {coins} coins and came back to {Items.GetItemCount(Coin)}");
        // A copy, because differences are taken against it while the live counts move on. It
        // precedes the subscription, so that start-up's payments are not booked as income.
        _balances = new(Items.ItemDataInfo);
        EventListenerManager.Register(EGameEvet.PlayerItemCheage, (_, _) => BookChanges());
    }

    /// <summary>
    /// Adds coins still owed, since the next start-up pays them before Open compares: 500 held and
    /// 40 owed must come back as 540.
    /// </summary>
    public void Close() =>
        diary.CoinsAtQuit =
            Items.GetItemCount(Coin)
            + Items.Owed.SelectMany(entry => entry).Where(item => item.Id == Coin).Sum(item => item.Num);

    /// <summary>Notices new runs, and the ranks in all.</summary>
    public void Look()
    {
        foreach (
            var activity in GameActivitySystemManager.GetSystems<BaseGameActivitySystem>().Where(it => it.IsOnShow)
        )
        {
            var run = RunOf(activity);
            if (Leaderboards.KindOf(activity.ActivityId) is { } kind && RankingController.RankData[kind].HoldsPlayer())
            {
                var own = RankingController.RankData[kind].self_rankinglist;
                (run.Rank, run.Score) = (own.ranking, own.num);
            }
            // Each look overwrites the day's entry, so the last progress seen while the activity
            // is open stands.
            if (activity.CheckOpen() && GameHabit.Of(activity).Progress(activity) is { } progress)
                run.Progress[day.Number] = progress;
        }
    }

    public void BookTime(float seconds)
    {
        if (Visited != null)
            RunOf(Visited).Played += TimeSpan.FromSeconds(seconds);
    }

    public void NoteWindow(UiObject window)
    {
        if (Visited != null && window.Get<RankRewardPanel>() != null)
            RunOf(Visited).RankChests++;
    }

    private ActivityRun RunOf(BaseGameActivitySystem activity)
    {
        if (_runs.TryGetValue(activity, out var known))
            return known;

        var (name, opened) = ($"{(EGameActivityId)activity.ActivityId}", activity.FGameActivityData.openTimeDt);
        // Name and opening time together identify a run across launches, so a later round of the
        // same activity gets its own entry.
        var run = diary.Runs.Find(run => run.Name == name && run.Opened == opened);
        if (run == null)
            diary.Runs.Add(
                run = new ActivityRun
                {
                    Name = name,
                    Opened = opened,
                    MustPay = GameHabit.Of(activity).MustPay,
                }
            );
        // Reached once per activity and launch, because the result is cached below; that makes it
        // a count of days.
        run.Days += activity.CheckOpen() ? 1 : 0;
        return _runs[activity] = run;
    }

    private void BookChanges()
    {
        foreach (var (item, count) in Items.ItemDataInfo)
        {
            if (count - _balances.GetValueOrDefault(item) is not 0 and var change)
                Book(item, change);
            _balances[item] = count;
        }
    }

    private void Book(int item, int change)
    {
        // An open activity's own token goes to that activity, whatever window is showing. A change
        // of -30 adds 0 to Earned and 30 to Spent.
        if (_runs.Keys.FirstOrDefault(activity => activity.TokenId == item && activity.CheckOpen()) is { } game)
        {
            _runs[game].Earned += Math.Max(change, 0);
            _runs[game].Spent += Math.Max(-change, 0);
        }
        else if (change > 0 && Visited != null && item == Coin)
            RunOf(Visited).CoinsPaid += change;
        else if (change > 0 && Visited != null)
            RunOf(Visited).ItemsPaid += change;

        // Coins won inside an activity count twice on purpose: in its run above, and in the day's
        // income under "activities".
        var source = Visited != null ? "activities" : Place;
        if (item == Coin && change > 0)
            day.Income[source] = day.Income.GetValueOrDefault(source) + change;
    }
}
