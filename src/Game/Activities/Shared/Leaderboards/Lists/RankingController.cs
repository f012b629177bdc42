namespace Veltrane.Game.Activities;

/// <summary>
/// Asks the server for leaderboards, reports scores and claims final rewards. The requests whose names start with
/// "New" are those of the leagues.
/// </summary>
public static class RankingController
{
    private static readonly Dictionary<ERankingType, ScoreTraffic> Traffic = Enum.GetValues<ERankingType>()
        .ToDictionary(type => type, _ => new ScoreTraffic());

    /// <summary>The local copy of every board, loaded at its first use.</summary>
    public static LocalRankingListDataEntity RankData => field ??= LoadRandLocalData();

    /// <summary>The gem board's win streak before its last change.</summary>
    public static int GemLostWin { get; set; }

    /// <summary>Where downloaded avatars are kept, by rank, and so for one list only.</summary>
    public static string AvatarFolder => Path.Combine(World.Host.ProfileFolder, "Ranking");

    public static bool IsLeague(ERankingType type) =>
        type is ERankingType.SLOT or ERankingType.ROLLDICE or ERankingType.TURNTABLE;

    public static LocalRankingListDataEntity LoadRandLocalData()
    {
        var copy =
            BaseLocalEntity.LoadLocalData<LocalRankingListDataEntity>(GameInterface.LocalRankingListDataEntity)
            ?? new LocalRankingListDataEntity();
        copy.Init();
        return copy;
    }

    /// <summary>
    /// Fetches a board. Points that the server turns out to lack are sent, and then the board is fetched again: a final
    /// rank, and the league that it leads to, must not come from a list without them.
    /// </summary>
    /// <param name="_event">Runs once the reply is in <see cref="RankData"/>.</param>
    /// <param name="failed">Runs instead when no board comes, which may be known within this call.</param>
    public static void RankingListRequest(ERankingType type, Action? _event = null, Action? failed = null) =>
        RequestList(new(ENetProType.st_rankinglist_type, type, Scored: 0, MatchScore: 0, _event, failed));

    /// <inheritdoc cref="RankingListRequest"/>
    /// <param name="scored">What the player has scored, from the points on that admit to a league.</param>
    /// <param name="matchScore">By which a player is matched whom no earlier report has brought into the league.</param>
    public static void NewRankingListRequest(
        ERankingType type,
        Action? _event = null,
        Action? failed = null,
        int scored = 0,
        int matchScore = 0
    ) => RequestList(new(ENetProType.st_rankinglist_v2, type, scored, matchScore, _event, failed));

    public static void RankingPutDataRequest(
        ERankingType type,
        int addNum,
        int levelId,
        Action? _event = null,
        Action? failed = null
    ) =>
        NetHttpManager.RequestNew<RankingStar_ResData>(
            ENetProType.st_rankinglist_type,
            new RankingStar_ReqData(type, addNum, levelId, Leaderboards.MomentOf(type)),
            ScoreSent(type, _event, failed),
            HttpRequestFormat.PUT
        );

    public static void NewRankingPutDataRequest(
        ERankingType ranking_type,
        int num,
        int match_score,
        Action? _event = null,
        Action? failed = null
    ) =>
        NetHttpManager.RequestNew<Rankingv2_ResData>(
            ENetProType.st_rankinglist_v2,
            new Rankingv2_ReqData(
                ranking_type,
                num,
                match_score,
                MapDataEntity.Current.LevelID,
                Leaderboards.MomentOf(ranking_type)
            ),
            ScoreSent(ranking_type, _event, failed),
            HttpRequestFormat.POST
        );

    public static void RankingRewardRequest(ERankingType type) => Claim(type);

    public static void NewRankingRewardRequest(ERankingType type) => Claim(type);

    /// <summary>For each login: a final rank that the server has not heard of moves the player into no other league.</summary>
    public static void RepeatClaims()
    {
        foreach (var type in RankData.Claims.Keys)
            SendClaim(type);
    }

    /// <summary>Adds points on a board that is no league: in the local copy, and on the server.</summary>
    /// <param name="accepted">Runs if the server has taken them. Otherwise they go out with the next list.</param>
    public static void AddScore(ERankingType type, int points, int levelId = 0, Action? accepted = null)
    {
        RankData[type].RecalculateRankingData(points);
        RankingPutDataRequest(type, points, levelId, accepted);
    }

    /// <summary>For a save that another account's has taken the place of: only the server knows that account's scores.</summary>
    public static void StartOverFromServer()
    {
        RankData.ForgetScores();
        foreach (var type in Enum.GetValues<ERankingType>().Where(type => RankData[type].HasRows()))
        {
            if (IsLeague(type))
                NewRankingListRequest(type);
            else
                RankingListRequest(type);
        }
    }

    public static void EmptyAvatarFolder()
    {
        DirectoryFileTool.CreateDirectory(AvatarFolder);
        DirectoryFileTool.DeleteAllFile(AvatarFolder);
    }

    private static void RequestList(ListRequest request)
    {
        EmptyAvatarFolder();
        if (!LoginManager.Instance.IsLogin)
        {
            request.Failed?.Invoke();
            return;
        }
        var type = request.Type;
        var traffic = Traffic[type];
        var answeredBefore = traffic.Answered;
        NetHttpManager.RequestNew<Ranking_ResData>(
            request.Route,
            new Ranking_ReqData(type, Leaderboards.MomentOf(type)),
            Take,
            HttpRequestFormat.GET
        );

        void Take(Ranking_ResData? reply)
        {
            if (reply?.IsSus() != true)
            {
                if (reply != null)
                    DebugEx.Log("请求排行数据失败！！");
                request.Failed?.Invoke();
                return;
            }
            var missing = RankData.SetRankingData(type, reply.data, request.Scored);
            if (missing == 0 || request.IsRepeated)
                request.Arrived?.Invoke();
            else if (traffic.Sent > answeredBefore)
                // The list has crossed a score on the wire. Taken as missed, that would be sent a second time.
                Repeat();
            else
                SendMissed(type, missing, request.MatchScore, Repeat);
        }

        void Repeat() => RequestList(request with { IsRepeated = true });
    }

    /// <summary>Sends points in as many pieces as the server asks for, until one fails.</summary>
    private static void SendMissed(ERankingType type, int points, int matchScore, Action done)
    {
        var piece = Math.Min(points, MostAtOnce(type));
        var next = piece < points ? () => SendMissed(type, points - piece, matchScore, done) : done;
        if (IsLeague(type))
            NewRankingPutDataRequest(type, piece, matchScore, next, failed: done);
        else
            RankingPutDataRequest(type, piece, levelId: 0, next, failed: done);
    }

    /// <summary>The server takes no more from the boards of the map than one level can bring.</summary>
    private static int MostAtOnce(ERankingType type) =>
        type switch
        {
            ERankingType.STAR => 3,
            ERankingType.GEM => 1000,
            _ => int.MaxValue,
        };

    private static Action<HttpResDataBase?> ScoreSent(ERankingType type, Action? accepted, Action? failed = null)
    {
        // A request before the login is dropped, and would count as under way for ever.
        var counted = LoginManager.Instance.IsLogin ? 1 : 0;
        Traffic[type].Sent += counted;
        return reply =>
        {
            Traffic[type].Answered += counted;
            (reply?.IsSus() == true ? accepted : failed)?.Invoke();
        };
    }

    private static void Claim(ERankingType type)
    {
        RankData.Claims[type] = Leaderboards.MomentOf(type);
        RankData.SaveToLocal();
        SendClaim(type);
    }

    private static void SendClaim(ERankingType type)
    {
        var paid = RankData.Claims[type];
        NetHttpManager.RequestNew<HttpResDataBase>(
            IsLeague(type) ? ENetProType.st_rankinglist_reward_v2 : ENetProType.st_rankinglist_type_reward,
            new RankingReward_ReqData(type, paid),
            reply =>
            {
                if (reply?.IsSus() != true || RankData.Claims.GetValueOrDefault(type) != paid)
                    return;
                RankData.Claims.Remove(type);
                RankData.SaveToLocal();
            },
            HttpRequestFormat.POST
        );
    }

    private sealed record ListRequest(
        ENetProType Route,
        ERankingType Type,
        int Scored,
        int MatchScore,
        Action? Arrived,
        Action? Failed,
        bool IsRepeated = false
    );

    private sealed class ScoreTraffic
    {
        public int Sent;
        public int Answered;
    }
}
