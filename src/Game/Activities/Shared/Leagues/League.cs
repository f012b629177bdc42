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

    /// <summary>Adds to the saved points, and reports them from the threshold on. Call it where they are paid for.</summary>
    public void AddPoints(int points)
    {
        var before = Record.activityIntegral;
        Record.activityIntegral += points;
        Record.SetChange();
        if (Record.activityIntegral >= Threshold)
        {
            var unsent = before >= Threshold ? points : Record.activityIntegral;
            RankingController.NewRankingPutDataRequest(Kind, unsent, Record.matchScore);
        }
    }

    /// <summary>Fetches the list, after a report of all points if the one that should have brought the player in was lost.</summary>
    public void Fetch(Action arrived, Action? failed = null)
    {
        RankingController.NewRankingListRequest(
            Kind,
            arrived,
            failed,
            unknown: Record.activityIntegral >= Threshold ? Enter : null
        );

        void Enter() =>
            RankingController.NewRankingPutDataRequest(
                Kind,
                Record.activityIntegral,
                Record.matchScore,
                () => RankingController.NewRankingListRequest(Kind, arrived, failed),
                failed: arrived
            );
    }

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
