namespace Veltrane.Game.Activities;

/// <summary>What a game tells its <see cref="LeagueStrip"/> about its league.</summary>
/// <param name="Threshold">The points from which the player takes part.</param>
/// <param name="History">Finds the final ranks of the last runs in the player's entity.</param>
public sealed record League(
    ERankingType Kind,
    int Threshold,
    Func<PlayerDataEntity, Dictionary<long, int>> History,
    ActivityEnding Ending
)
{
    private const int RunsRemembered = 3;

    public RankingData Board => RankingController.RankData[Kind];

    public LeagueActivityData Record => (LeagueActivityData)Leaderboards.SystemOf(Kind)!.BaseActivityData!;

    /// <summary>The player has the points that admit to the league.</summary>
    public bool HasEntered => Record.activityIntegral >= Threshold;

    /// <summary>Adds to the saved points, and reports them from the threshold on. Call it where they are paid for.</summary>
    public void AddPoints(int points)
    {
        var hadEntered = HasEntered;
        Record.activityIntegral += points;
        Record.SetChange();
        if (HasEntered)
            RankingController.NewRankingPutDataRequest(
                Kind,
                hadEntered ? points : Record.activityIntegral,
                Record.matchScore
            );
    }

    /// <summary>Fetches the list. The record knows of points that no list has held yet, and the server may have missed.</summary>
    public void Fetch(Action arrived, Action? failed = null) =>
        RankingController.NewRankingListRequest(
            Kind,
            arrived,
            failed,
            HasEntered ? Record.activityIntegral : 0,
            Record.matchScore
        );

    /// <summary>Puts the player into the league that the final list has sent them to. Null when they stay in theirs.</summary>
    public LeaguePromotionTipsPanel.Move? ChangeLevel()
    {
        var player = PlayerDataEntity.Current;
        // An ending that began in the game has fetched its final list without the entrance.
        if (Board.HoldsPlayer())
            player.LeagueRankingNew = Board.self_rankinglist.league_level;
        var (before, now) = (Math.Max(player.LeagueRanking, 1), Math.Max(player.LeagueRankingNew, 1));
        player.LeagueRanking = now;
        return now == before ? null : new(now > before, now);
    }

    /// <summary>A full history gives up the entry that is stored first.</summary>
    public void RecordFinalRank()
    {
        var history = History(PlayerDataEntity.Current);
        if (!history.ContainsKey(Record.starttime) && history.Count >= RunsRemembered)
            history.Remove(history.Keys.First());
        history[Record.starttime] = Board.self_rankinglist.ranking;
        PlayerDataEntity.Current.SetChange();
    }
}
