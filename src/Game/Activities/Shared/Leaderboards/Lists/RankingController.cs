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
        var stored = BaseLocalEntity.LoadLocalData<LocalRankingListDataEntity>(
            GameInterface.LocalRankingListDataEntity
        );
        var copy = stored ?? new LocalRankingListDataEntity();
        copy.Init();
        if (stored?.RankData.HasRows() == false)
            stored.CleanStarData();
        if (stored?.GemRankData.HasRows() == false)
            stored.CleanGemData();
        return copy;
    }

    /// <param name="_event">Runs once the reply is in <see cref="RankData"/>.</param>
    /// <param name="failed">Runs instead when no board comes, which may be known within this call.</param>
    public static void RankingListRequest(ERankingType type, Action? _event = null, Action? failed = null) =>
        RequestList(ENetProType.st_rankinglist_type, type, _event, failed);

    /// <inheritdoc cref="RankingListRequest"/>
    /// <param name="unknown">Runs instead when the server has no score of the player, and none is on its way.</param>
    public static void NewRankingListRequest(
        ERankingType type,
        Action? _event = null,
        Action? failed = null,
        Action? unknown = null
    ) => RequestList(ENetProType.st_rankinglist_v2, type, _event, failed, unknown);

    public static void RankingPutDataRequest(ERankingType type, int addNum, int levelId, Action? _event = null) =>
        NetHttpManager.RequestNew<RankingStar_ResData>(
            ENetProType.st_rankinglist_type,
            new RankingStar_ReqData(type, addNum, levelId),
            ScoreSent(type, _event),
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
            new Rankingv2_ReqData(ranking_type, num, match_score, MapDataEntity.Current.LevelID),
            ScoreSent(ranking_type, _event, failed),
            HttpRequestFormat.POST
        );

    public static void RankingRewardRequest(ERankingType type) => Claim(ENetProType.st_rankinglist_type_reward, type);

    public static void NewRankingRewardRequest(ERankingType type) => Claim(ENetProType.st_rankinglist_reward_v2, type);

    /// <summary>Adds points on a board that is no league: in the local copy, and on the server.</summary>
    public static void AddScore(ERankingType type, int points)
    {
        RankData[type].RecalculateRankingData(points);
        RankingPutDataRequest(type, points, levelId: 0);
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

    private static void RequestList(
        ENetProType route,
        ERankingType type,
        Action? arrived,
        Action? failed,
        Action? unknown = null
    )
    {
        EmptyAvatarFolder();
        if (!LoginManager.Instance.IsLogin)
        {
            failed?.Invoke();
            return;
        }
        var traffic = Traffic[type];
        var answeredBefore = traffic.Answered;
        NetHttpManager.RequestNew<Ranking_ResData>(route, new Ranking_ReqData(type), Take, HttpRequestFormat.GET);

        void Take(Ranking_ResData? reply)
        {
            if (reply?.IsSus() != true)
            {
                if (reply != null)
                    DebugEx.Log("请求排行数据失败！！");
                failed?.Invoke();
                return;
            }
            var mayLackScores = traffic.Sent > answeredBefore;
            if (mayLackScores)
                AllowForScoresUnderWay(type, reply.data);
            RankData.SetRankingData(type, reply.data);
            if (unknown == null || mayLackScores || reply.data.HoldsPlayer())
                arrived?.Invoke();
            else
                unknown();
        }
    }

    /// <summary>A list that crossed a score on the wire may lack it. Taken as missed, it would be sent a second time.</summary>
    private static void AllowForScoresUnderWay(ERankingType type, RankingData board)
    {
        if (board.OwnRow() is not { } own)
            return;
        own.num = Math.Max(own.num, RankData.HeldScore(type));
        board.RecalculateRankingData();
    }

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

    private static void Claim(ENetProType route, ERankingType type) =>
        NetHttpManager.RequestNew<HttpResDataBase>(
            route,
            new RankingReward_ReqData(type),
            null,
            HttpRequestFormat.POST
        );

    private sealed class ScoreTraffic
    {
        public int Sent;
        public int Answered;
    }
}
