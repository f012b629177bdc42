namespace Veltrane.Game.Activities;

/// <summary>
/// How a ranked activity ends in its keep period: a guide points at the final rank, a window says that it is over, the
/// rank is paid, and the activity closes with all that it still owes. It may be cut off anywhere and run again, because
/// the record notes the payment in the step that owes it.
/// </summary>
/// <param name="Source">Names the activity in the reports of what is paid.</param>
public sealed record ActivityEnding(EGuideID Guide, Item_position Source)
{
    private const float PayAfter = 1;

    /// <summary>The key under which the reward's coins are reported, if they are.</summary>
    public string? CoinKey { get; init; }

    /// <summary>False goes from the final rank straight to its reward.</summary>
    public bool SaysOver { get; init; } = true;

    /// <summary>Whether the rank is paid even if the keep period runs out while the player reads that it is over.</summary>
    public bool PaysLate { get; init; }

    /// <summary>A <see cref="RankChestWindow"/> that shows the reward after the activity has closed.</summary>
    public string? Chest { get; init; }

    /// <summary>Told the rank as its reward is owed: once in a run, and not at all when there is none.</summary>
    public Action<int>? Paid { get; init; }

    /// <summary>The reward has been dealt with.</summary>
    public Action? Settled { get; init; }

    /// <summary>What the player is still to see before the game closes.</summary>
    public Func<IEnumerable<Wait>>? Farewell { get; init; }

    /// <summary>The steps, for a routine of the window that shows the rank. They end without closing if the run is gone.</summary>
    /// <param name="ownRow">What the guide points at.</param>
    /// <param name="close">Closes the activity's windows.</param>
    public IEnumerable<Wait> Run(ERankingType kind, Func<Node?> ownRow, Action close)
    {
        if (Leaderboards.SystemOf(kind) is not { } activity)
            yield break;
        yield return Wait.For(PointAt(ownRow));
        if (SaysOver)
            yield return Wait.Callback(done =>
                OpenPanelMangr.OpenUIGeneralActivityOverPanel(activity.ActivityId, done)
            );
        if (activity.State != EActivityState.EActivityEndRetain && (!PaysLate || activity.CheckOpen()))
            yield break;

        var rank = RankingController.RankData[kind].self_rankinglist.ranking;
        if (Chest != null)
        {
            if (Pay(kind, activity) is { } prize)
                OpenPanelMangr.OpenUIWindow(Chest, new RankChestWindow.Award(prize, rank, kind));
            close();
            activity.CloseActivity();
        }
        else
        {
            yield return Wait.Seconds(PayAfter);
            if (Pay(kind, activity) is { } prize)
            {
                var bonus = Leaderboards.BetBonusOf(kind, rank);
                yield return Wait.Callback(done =>
                    OpenPanelMangr.OpenUIGeneralAward(new RewardShow(prize, done) { AddCoinByBet = bonus })
                );
            }
            Settled?.Invoke();
            if (Farewell != null)
                yield return Wait.For(Farewell());
            yield return Wait.Callback(activity.CloseActivity);
            close();
        }
    }

    /// <summary>Goes on at once when the guide will not run, and also when it is cut short.</summary>
    private IEnumerable<Wait> PointAt(Func<Node?> ownRow)
    {
        if (Guide == EGuideID.Non || ownRow() == null)
            yield break;
        PlayerGuideDataEntity.Current.ClearDataByID((int)Guide);
        var guides = NoviceGuideManager.Instance;
        if (guides.OpenNoviceGuideView(Guide).OnBeforeStepStart(_ => new() { GaoLiangGameObject = ownRow() }) != null)
            yield return Wait.Until(() => !guides.IsRun);
    }

    /// <summary>Owes the final rank's reward, going by the local copy of the board.</summary>
    /// <returns>Null when there is nothing to pay, or it has been paid.</returns>
    public OwedRewards? Pay(ERankingType kind, BaseGameActivitySystem activity)
    {
        var rank = RankingController.RankData[kind].self_rankinglist.ranking;
        if (activity.BaseActivityData is not { } record || !RankingController.RankData[kind].HoldsPlayer())
            return null;
        if (Leaderboards.RewardOf(kind, rank) is not [_, ..] rewards)
            return null;

        // The claim moves the player between the leagues. If the ending was cut off, it may not have arrived.
        if (RankingController.IsLeague(kind))
            RankingController.NewRankingRewardRequest(kind);
        else
            RankingController.RankingRewardRequest(kind);
        if (record.RankRewardPaid)
            return null;

        record.RankRewardPaid = true;
        var prize = OwedRewards.Owe(rewards);
        foreach (var entry in rewards)
        {
            TGATrackManager.ItemChangeDot(entry.Id, entry.Num, Source);
            if (CoinKey != null && Leaderboards.IsCoins(entry))
                TGATrackManager.AddCoinEvent(CoinKey, entry.Num);
        }
        Paid?.Invoke(rank);
        return prize;
    }
}
