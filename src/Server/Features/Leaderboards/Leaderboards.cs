using System.Text.Json.Serialization;

namespace Veltrane.Server.Features;

/// <summary>
/// The leaderboards and leagues. A request names a moment, and goes to the run of the rota that opened last by then, so that
/// a run can be ended when the next has begun. All who score in a run share one board, which robots fill up.
/// </summary>
internal sealed class Leaderboards : IFeature
{
    private const int LeastRows = 30;

    /// <summary>The ranks that the game tells apart. A player behind them comes last on the list that is sent.</summary>
    private const int MostRows = 100;
    private const int HighestScore = 1_000_000_000;
    private const int HighestLeague = 3;
    private const int LastPromoted = 3;
    private const int FirstRelegated = 21;

    public string Schema =>
        """
            CREATE TABLE IF NOT EXISTS scores (
                kind INTEGER NOT NULL, run INTEGER NOT NULL, user_id INTEGER NOT NULL, score INTEGER NOT NULL,
                match_score INTEGER NOT NULL, claimed_rank INTEGER, UNIQUE (kind, run, user_id));
            """;

    public void Map(Router routes)
    {
        routes.Map("GET", "st/rankinglist/type", call => List(call, isLeague: false));
        routes.Map("PUT", "st/rankinglist/type", call => Add(call, isLeague: false));
        routes.Map("POST", "st/rankinglist/type/reward", call => Claim(call, isLeague: false));
        routes.Map("GET", "st/rankinglist/v2", call => List(call, isLeague: true));
        routes.Map("POST", "st/rankinglist/v2", call => Add(call, isLeague: true));
        routes.Map("POST", "st/rankinglist/reward/v2", call => Claim(call, isLeague: true));
    }

    private static Board List(Call call, bool isLeague)
    {
        var kind = BoardKind.Find(int.TryParse(call.Query("ranking_type"), out var id) ? id : 0, isLeague);
        return BoardOf(call, kind, RunAt(call, kind, long.TryParse(call.Query("time"), out var moment) ? moment : 0));
    }

    private static object? Add(Call call, bool isLeague)
    {
        var report = call.Body<Report>();
        var kind = BoardKind.Find(report.RankingType, isLeague);
        if (report.Num < 0 || report.Num > kind.MostAtOnce)
            throw new Refusal("num is not a score that this game gives.");
        call.Database.Execute(
            """
            INSERT INTO scores (kind, run, user_id, score, match_score) VALUES ($1, $2, $3, $4, $5)
            ON CONFLICT DO UPDATE SET score = min(score + $4, $6)
            """,
            kind.Id,
            RunAt(call, kind, report.Time).Opens,
            call.UserId,
            report.Num,
            isLeague ? report.MatchScore : 0,
            HighestScore
        );
        return null;
    }

    /// <summary>The game pays the reward. The rank is kept here because it moves the player between the leagues.</summary>
    private static object? Claim(Call call, bool isLeague)
    {
        var report = call.Body<Report>();
        var kind = BoardKind.Find(report.RankingType, isLeague);
        var run = RunAt(call, kind, report.Time);
        call.Database.Execute(
            "UPDATE scores SET claimed_rank = $1 WHERE kind = $2 AND run = $3 AND user_id = $4 AND claimed_rank IS NULL",
            BoardOf(call, kind, run).SelfRankinglist.Ranking,
            kind.Id,
            run.Opens,
            call.UserId
        );
        return null;
    }

    /// <summary>A game whose clock is a little ahead has already begun the next run.</summary>
    private static Run RunAt(Call call, BoardKind kind, long moment) =>
        Rota.LatestRun(
            kind.Activity,
            moment > 0 ? Math.Min(moment, call.Now + TimeSpan.MillisecondsPerMinute) : call.Now
        );

    /// <summary>A player who has not scored is last on a board, but is not in a league at all.</summary>
    private static Board BoardOf(Call call, BoardKind kind, Run run)
    {
        var user = call.UserId;
        var entries = call.Database.Query(
            row =>
                (
                    Player: new Rival(row.GetInt64(0), row.GetInt64(1)),
                    Match: row.GetInt64(2),
                    Claimed: !row.IsDBNull(3)
                ),
            "SELECT user_id, score, match_score, claimed_rank FROM scores WHERE kind = $1 AND run = $2 ORDER BY rowid",
            kind.Id,
            run.Opens
        );
        if (!entries.Exists(entry => entry.Player.UserId == user))
        {
            if (kind.IsLeague)
                return new Board(new Standing(0, 0, 0, 0, LeagueLevel(call, run, finalRank: null)), []);
            entries.Add((new Rival(user, 0), 0, false));
        }

        // The first to arrive sets the robots' pace, so that everybody sees the same board.
        var pace = entries[0].Match;
        // After a change of accounts the progress has its points still, and so may the account that it comes from.
        var formerSelves = Moves.LeadingTo(call, user);
        entries.RemoveAll(entry => formerSelves.Contains(entry.Player.UserId));
        var rows = Robots
            .Of(kind, run, call.Now, pace)
            .Take(LeastRows - entries.Count)
            .Concat(entries.Select(entry => entry.Player))
            .OrderBy(rival => (-rival.Score, rival.UserId != user, rival.UserId))
            .Where((rival, index) => index < MostRows || rival.UserId == user)
            .Select((rival, index) => new Row(rival.UserId, NameOf(rival), rival.Score, rival.RobotId, index + 1))
            .ToList();
        var own = rows.Single(row => row.UserId == user);
        var state = entries.Exists(entry => entry.Player.UserId == user && entry.Claimed) ? 1 : 0;
        var league = LeagueLevel(call, run, call.Now > run.Closes ? own.RankLevel : null);
        return new Board(new Standing(own.RankLevel, own.Num, user, state, league), rows);

        string NameOf(Rival rival) => rival.RobotId > 0 ? "" : Players.NameOf(call.Database, rival.UserId);
    }

    /// <summary>
    /// From 1, and one for all the games that have leagues. A place at the top of a finished run moves the player up, and
    /// one near the bottom down.
    /// </summary>
    private static int LeagueLevel(Call call, Run run, int? finalRank)
    {
        var ranks = call
            .Database.Query(
                row => (Kind: row.GetInt32(0), Rank: row.GetInt32(1)),
                "SELECT kind, claimed_rank FROM scores WHERE run < $1 AND user_id = $2 AND claimed_rank > 0 ORDER BY run",
                run.Opens,
                call.UserId
            )
            .FindAll(place => BoardKind.HasLeagues(place.Kind))
            .ConvertAll(place => place.Rank);
        if (finalRank is { } latest)
            ranks.Add(latest);
        return ranks.Aggregate(1, (level, rank) => Math.Clamp(level + Move(rank), 1, HighestLeague));

        static int Move(int rank) =>
            rank <= LastPromoted ? 1
            : rank >= FirstRelegated ? -1
            : 0;
    }

    private sealed record Report(int RankingType, int Num, int MatchScore, long Time);

    private sealed record Board(Standing SelfRankinglist, List<Row> RankinglistList);

    private sealed record Standing(int Ranking, long Num, long UserId, int State, int LeagueLevel);

    /// <summary>The game takes a robot's name from its own table, and makes one from the id for a player who has none.</summary>
    private sealed record Row(
        long UserId,
        string Name,
        long Num,
        int RobotId,
        [property: JsonPropertyName("rankLevel")] int RankLevel
    )
    {
        public int IsRobot => RobotId > 0 ? 1 : 0;
    }
}
