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
