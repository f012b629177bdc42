using static Veltrane.Game.Activities.EActivityState;

namespace Veltrane.Game.Activities;

// How a run closes. Whoever closes it, and whether or not the player is there, it pays what it still owes.
public abstract partial class BaseGameActivitySystem
{
    private const float RankRetrySeconds = 30;

    private bool isAwaitingRank;
    private float nextRankRequest;

    /// <summary>The items of which nobody has any use once the run is over. What is left of them becomes coins.</summary>
    public virtual IEnumerable<int> RunItems => TokenId == 0 ? [] : [TokenId];

    /// <summary>Names the activity in the reports of the exchange.</summary>
    protected virtual Item_position ExchangeSource =>
        this is IElementCollect collector ? collector.CollectSource : Item_position.other;

    /// <summary>
    /// Ends the run, and leaves it to the map to show what that has paid. Inside the window the calendar then starts
    /// another; <see cref="HideActivity"/> avoids that.
    /// </summary>
    public void CloseActivity() => Close().ShowAtHome();

    /// <summary>Ends the run for a player who has been told of it, and shows at once what that has paid.</summary>
    /// <param name="shown">Runs when all has been shown.</param>
    public void CloseActivity(Action shown) => Close().Show(shown);

    /// <summary>
    /// Ends a run whose time, and keep period, have passed. The final rank is paid too, to a player who never came to see it,
    /// so a ranked run is kept until the server has answered.
    /// </summary>
    public void CloseUnattended()
    {
        // The rota never puts a run off, so one that is yet to begin was opened while the clock was ahead. The server would
        // answer with the board of an earlier run.
        var hasBegun = !FGameActivityData.IsDatedByRota || GetCountStartTime() >= TimeSpan.Zero;
        if (
            !hasBegun
            || Leaderboards.KindOf(ActivityId) is not { } board
            || BaseActivityData is not { RankRewardPaid: false }
        )
        {
            CloseActivity();
            return;
        }
        if (isAwaitingRank || Clock.RealTime < nextRankRequest)
            return;
        (isAwaitingRank, nextRankRequest) = (true, Clock.RealTime + RankRetrySeconds);
        FetchFinalRank(board, End, KeepOn);

        void End()
        {
            // The player may have been through the ending since, and into the next run.
            if (!isAwaitingRank)
                return;
            // Whoever has no points is on the list only because it has been asked for.
            var prize =
                RankingController.RankData[board].self_rankinglist.num > 0
                    ? new ActivityEnding(EGuideID.Non, ExchangeSource).Pay(board, this)
                    : null;
            if (prize != null)
                NoteFinalRank();
            Close(prize).ShowAtHome();
        }

        void KeepOn()
        {
            isAwaitingRank = false;
            if (State == EActivityOpen)
                EndingKeep();
        }
    }

    /// <summary>Turns items of an ended run that have come too late, such as a purchase, into coins.</summary>
    public void ExchangeLate(IEnumerable<int> items)
    {
        if (BaseActivityData is { IsInRun: false })
            new ActivityPayout(Prizes: null, Exchange(items.Intersect(RunItems))).ShowAtHome();
    }

    /// <summary>
    /// Claims every prize that the run has reached and the player has not fetched, and owes it. Override it in each activity
    /// whose prizes are handed over by a panel.
    /// </summary>
    protected virtual IEnumerable<OwedRewards> ClaimReached() => [];

    /// <summary>Asks the server for the final list of the run's board.</summary>
    protected virtual void FetchFinalRank(ERankingType board, Action arrived, Action failed) =>
        RankingController.RankingListRequest(board, arrived, failed);

    /// <summary>A run whose final rank has been claimed only opens because the clock was set back, and pays nothing more.</summary>
    protected void HideIfPaid()
    {
        if (Leaderboards.KindOf(ActivityId) is { } board)
            FetchFinalRank(board, Hide, failed: () => { });

        void Hide()
        {
            if (RankingController.RankData[board].self_rankinglist.state == 0)
                return;
            BaseActivityData!.RankRewardPaid = true;
            HideActivity();
        }
    }

    /// <summary>The final rank has been paid to a player who was not there.</summary>
    protected virtual void NoteFinalRank() { }

    private ActivityPayout Close(OwedRewards? rankPrize = null)
    {
        isAwaitingRank = false;
        ActivityPayout payout = new(rankPrize, Leftovers: null);
        if (BaseActivityData is { IsInRun: true })
        {
            var prizes = State != EActivityHide && IsRecordUsable ? ClaimReached().ToList() : [];
            if (rankPrize != null)
                prizes.Add(rankPrize);
            payout = new(prizes.Count > 0 ? OwedRewards.Join(prizes) : null, Exchange(RunItems));
        }
        Enter(EActivityEnd, "已关闭", EGameEvet.GameActivityClose);
        return payout;
    }

    /// <summary>Two activities may share an item, which the other then still needs.</summary>
    private ExchangedItems? Exchange(IEnumerable<int> items) =>
        ExchangedItems.Exchange(
            items.Except(
                GameActivitySystemManager
                    .GetSystems<BaseGameActivitySystem>()
                    .Where(system => system != this && system.BaseActivityData is { IsInRun: true })
                    .SelectMany(system => system.RunItems)
            ),
            ExchangeSource
        );
}
