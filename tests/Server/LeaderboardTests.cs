/*
 * Runs a GameServer over HTTP and checks its ranking boards: plain boards, which take scores by
 * PUT, and leagues, which take them by POST and move players between levels. The tests sign in Ann
 * and Bob first, then score and read through Score and Board, which pick the route by the kind of
 * ranking, and Send, which decrypts the reply. The server takes its time from the now field, so a
 * test moves the clock by assigning to it between requests.
 */
using Newtonsoft.Json.Linq;
using Veltrane.Dev.Support;
using Veltrane.Game.Activities;
using Veltrane.Server;

namespace Veltrane.Tests.Server;

public sealed class LeaderboardTests : IDisposable
{
    private const string Boards = "st/rankinglist/type";
    private const string Leagues = "st/rankinglist/v2";

    private readonly TemporaryFolder folder = new();
    private readonly GameServer server;
    /// <summary>
    /// Requests after LogIn do not name their player, so each player needs a client of its own to
    /// be told apart.
    /// </summary>
    private readonly HttpClient ann = new(),
        bob = new();
    private DateTime now = new(2027, 3, 3, 10, 0, 0, DateTimeKind.Utc);

    /// <summary>
    /// The lambda captures the field and not its present value, so a change of now holds from the
    /// server's next look at the clock.
    /// </summary>
    public LeaderboardTests() => server = new(new ServerOptions(folder.Path) { UtcNow = () => now });

    [Fact]
    public async Task Two_players_meet_on_a_full_board_of_every_kind()
    {
        await LogIn();
        foreach (var kind in Enum.GetValues<ERankingType>())
        {
            // A league has no place for a player who has not scored; any other board has.
            Assert.Equal(!RankingController.IsLeague(kind), (await Board(ann, kind)).HoldsPlayer());
            // Ann's two scores must add up to 3 against Bob's 2; keeping only her last or best
            // score would give 2 and fail below.
            await Score(ann, kind, 1);
            await Score(ann, kind, 2);
            await Score(bob, kind, 2);

            var (hers, his) = (await Board(ann, kind), await Board(bob, kind));

            var rows = hers.rankinglist_list;
            Assert.Equal(Enumerable.Range(1, 30), rows.Select(row => row.rankLevel));
            Assert.Equal(rows.Select(row => row.num).OrderDescending(), rows.Select(row => row.num));
            // Thirty distinct user ids, of which 28 belong to distinct robots, leave exactly two
            // rows for Ann and Bob.
            Assert.Equal(30, rows.Where(row => row.user_id > 0).DistinctBy(row => row.user_id).Count());
            Assert.Equal(
                28,
                rows.Where(row => row.robot_id is >= 1 and <= 260).DistinctBy(row => row.robot_id).Count()
            );
            Assert.Equal([3, 2], rows.Where(row => row.is_robot == 0).Select(row => row.num));
            Assert.Same(hers.OwnRow(), hers.RowAtOwnRank());
            Assert.Equal((3, 2), (hers.self_rankinglist.num, his.self_rankinglist.num));
            Assert.InRange(hers.self_rankinglist.league_level, 1, 3);
            Assert.Equal(rows.Select(row => row.num), his.rankinglist_list.Select(row => row.num));
        }
    }

    [Fact]
    public async Task A_crowded_board_is_sent_as_far_as_the_game_tells_ranks_apart_and_always_with_the_player()
    {
        await LogIn();
        // The rivals score 100 to 203 points, so with Ann and Bob 106 players share this board.
        for (var rival = 0; rival < 104; rival++)
        {
            using var other = new HttpClient();
            await Send(other, "GET", $"st/auth?platform=0&openid=rival{rival}");
            await Score(other, ERankingType.BINGO, 100 + rival);
        }
        await Score(ann, ERankingType.BINGO, 1);
        await Score(bob, ERankingType.BINGO, 1000);

        var (hers, his) = (await Board(ann, ERankingType.BINGO), await Board(bob, ERankingType.BINGO));

        // Ann has 105 players ahead of her, yet her rank is given as 101, and her own row follows
        // the first 100.
        Assert.Equal((101, 101, 1), (hers.rankinglist_list.Count, hers.self_rankinglist.ranking, hers.OwnRow()!.num));
        // Bob leads with 1000, and the rival at rank r has 205 - r points, so the row at rank 100
        // shows 105.
        Assert.Equal(
            (100, 1, 105),
            (his.rankinglist_list.Count, his.self_rankinglist.ranking, his.rankinglist_list[^1].num)
        );
    }

    [Fact]
    public async Task A_board_follows_the_games_rota_with_robots_that_play_on_until_the_run_closes()
    {
        var plan = new FActivityRotaData { Runs = [new() { first = 1, last = 7 }, new() { first = 15, last = 21 }] };
        var (opens, closes) = ActivityRota.RunAt(plan, now);
        now = opens.AddMinutes(1);
        await LogIn();
        var best = 0;
        // The loop leaves now at or after the close, and the final board below is read at that
        // moment.
        for (; now < closes; now = now.AddDays(1))
        {
            for (var win = 0; win < 14; win++)
                await Score(ann, ERankingType.STAR, 2);
            var leader = (await Board(ann, ERankingType.STAR)).rankinglist_list.First(row => row.is_robot == 1);
            // Starting the range at best + 1 demands that the leading robot gains at least one
            // point each day.
            Assert.InRange(leader.num, best + 1, int.MaxValue);
            best = leader.num;
        }

        var final = await Board(ann, ERankingType.STAR);
        // RunAt is asked from a moment after the close and has to yield the next run; the claim is
        // then made one minute before that run opens.
        now = ActivityRota.RunAt(plan, now).Open.AddMinutes(-1);
        await Send(ann, "POST", Boards + "/reward", new RankingReward_ReqData(ERankingType.STAR));
        var kept = await Board(ann, ERankingType.STAR);
        // The server's clock stands a minute before the opening, and the time parameter asks for
        // the board as it will be at the opening itself.
        var early = await Board(ann, ERankingType.STAR, "&time=" + TolvikTools.TotalMilliSeconds(now.AddMinutes(1)));
        now = now.AddMinutes(2);
        var fresh = await Board(ann, ERankingType.STAR);

        Assert.InRange(final.self_rankinglist.ranking, 4, 10);
        // Each reply is deserialized into new objects, so the rows are compared as JSON text. The
        // claim changes state from 0 to 1 and must leave the rows alone.
        Assert.Equal(StoredJson.Write(final.rankinglist_list), StoredJson.Write(kept.rankinglist_list));
        Assert.Equal((0, 1), (final.self_rankinglist.state, kept.self_rankinglist.state));
        Assert.Equal((0, 30), (fresh.self_rankinglist.num, fresh.self_rankinglist.ranking));
        Assert.Equal(StoredJson.Write(fresh), StoredJson.Write(early));
    }

    [Fact]
    public async Task A_top_place_in_one_games_league_counts_in_the_next_game()
    {
        await LogIn();
        await Score(ann, ERankingType.SLOT, 1_000_000);
        Assert.Equal(1, (await Board(ann, ERankingType.SLOT)).self_rankinglist.league_level);
        now = now.AddDays(2);
        // Leading the league is not enough to rise: the level is still 1 above, and becomes 2 once
        // the reward is claimed.
        await Send(ann, "POST", "st/rankinglist/reward/v2", new RankingReward_ReqData(ERankingType.SLOT));
        Assert.Equal(2, (await Board(ann, ERankingType.SLOT)).self_rankinglist.league_level);

        now = now.AddDays(12);
        await Score(ann, ERankingType.ROLLDICE, 1);
        Assert.Equal(2, (await Board(ann, ERankingType.ROLLDICE)).self_rankinglist.league_level);
    }

    [Fact]
    public async Task A_claim_that_comes_late_moves_the_player_by_the_run_that_it_was_paid_for()
    {
        await LogIn();
        await Score(ann, ERankingType.SLOT, 1_000_000);
        now = now.AddDays(2);
        // This moment, 5 March, goes into the claim sent on 30 March and tells the server which
        // run is meant. The newer run with its 150 points must stay unclaimed, hence state 0
        // below, while the level still rises to 2.
        var paid = TolvikTools.TotalMilliSeconds(now);
        now = now.AddDays(25);
        await Score(ann, ERankingType.SLOT, 150);

        await Send(ann, "POST", Leagues.Replace("v2", "reward/v2"), new RankingReward_ReqData(ERankingType.SLOT, paid));

        var own = (await Board(ann, ERankingType.SLOT)).self_rankinglist;
        Assert.Equal((0, 2), (own.state, own.league_level));
    }

    [Theory]
    [InlineData(ERankingType.SLOT, 150)]
    [InlineData(ERankingType.ROLLDICE, 200)]
    [InlineData(ERankingType.TURNTABLE, 100)]
    public async Task A_newcomer_starts_at_the_bottom_of_a_league(ERankingType league, int threshold)
    {
        await LogIn();

        // Even with this many points the newcomer must be last of the 30, so all 29 others have to
        // rank ahead.
        await Score(ann, league, threshold);

        Assert.Equal(30, (await Board(ann, league)).self_rankinglist.ranking);
    }

    [Theory]
    [InlineData("PUT", Boards, 12, 1)]
    [InlineData("PUT", Boards, 2, 1)]
    [InlineData("POST", Leagues, 1, 1)]
    [InlineData("PUT", Boards, 1, 4)]
    [InlineData("PUT", Boards, 7, -1)]
    [InlineData("POST", Leagues, 2, int.MaxValue)]
    [InlineData("POST", Boards + "/reward", 0, 0)]
    public async Task An_unknown_kind_or_an_impossible_score_is_refused(string method, string path, int kind, int num)
    {
        await LogIn();

        // The body is an anonymous object, so any kind and number can be sent as they are. A
        // refusal is read from the code in the reply's JSON.
        Assert.Equal(201, (int?)(await Send(ann, method, path, new { ranking_type = kind, num }))["code"]);
    }

    public void Dispose()
    {
        // The folder goes last, because the server was given it to work in and has to be closed
        // first.
        foreach (var resource in (IDisposable[])[ann, bob, server, folder])
            resource.Dispose();
    }

    private async Task LogIn()
    {
        await Send(ann, "GET", "st/auth?platform=0&openid=ann");
        await Send(bob, "GET", "st/auth?platform=0&openid=bob");
    }

    /// <summary>
    /// The moment is appended to the query as it stands, so it must be empty or begin with an
    /// ampersand, as in "&amp;time=...".
    /// </summary>
    private async Task<RankingData> Board(HttpClient client, ERankingType kind, string moment = "")
    {
        var path = RankingController.IsLeague(kind) ? Leagues : Boards;
        return (await Send(client, "GET", $"{path}?ranking_type={(int)kind}{moment}"))[
            "data"
        ]!.ToObject<RankingData>()!;
    }

    /// <summary>
    /// The points are added to what the player already has in the run; the match score and level
    /// are fixed, as no test here depends on them.
    /// </summary>
    private Task<JObject> Score(HttpClient client, ERankingType kind, int points) =>
        RankingController.IsLeague(kind)
            ? Send(client, "POST", Leagues, new Rankingv2_ReqData(kind, points, matchScore: 4000, mapLevel: 30))
            : Send(client, "PUT", Boards, new RankingStar_ReqData(kind, points, levelId: 30));

    /// <summary>
    /// The path is joined directly to the server's address, so it has no leading slash. The HTTP
    /// status is not checked; a refused request comes back as parsed JSON like any other.
    /// </summary>
    private async Task<JObject> Send(HttpClient client, string method, string path, object? body = null)
    {
        using var request = new HttpRequestMessage(new HttpMethod(method), server.Address + path);
        request.Content = body == null ? null : new StringContent(StoredJson.Write(body));
        using var reply = await client.SendAsync(request);
        return JObject.Parse(AESEncryption.AESDecryptString(await reply.Content.ReadAsStringAsync()));
    }
}
