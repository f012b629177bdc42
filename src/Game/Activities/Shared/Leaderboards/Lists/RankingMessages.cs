namespace Veltrane.Game.Activities;

/// <summary>The kinds of leaderboard. The slot machine's, the dice's and the turntable's are leagues.</summary>
public enum ERankingType
{
    STAR = 1,
    SLOT,
    ROLLDICE,
    GEM,
    TURNTABLE,
    OPEN_CARD,
    BINGO,
    PUSHCOIN,
    Linlink,
    Roulette,
    Balloon,
}

/// <summary>Asks for a board.</summary>
public sealed class Ranking_ReqData(ERankingType type) : HttpReqDataBase
{
    public int ranking_type = (int)type;
}

/// <summary>Adds to the player's score on a board.</summary>
public sealed class RankingStar_ReqData(ERankingType type, int increase, int levelId) : HttpReqDataBase
{
    public int ranking_type = (int)type;
    public int num = increase;
    public int level_num = levelId;
}

/// <summary>Adds to the player's score in a league, and has them matched into one.</summary>
public sealed class Rankingv2_ReqData(ERankingType type, int increase, int matchScore, int mapLevel) : HttpReqDataBase
{
    public int ranking_type = (int)type;
    public int num = increase;
    public int match_score = matchScore;
    public int level_num = mapLevel;
}

/// <summary>Tells the server that the final reward has been taken.</summary>
/// <param name="paid">When that was, in milliseconds since 1970. By now the next run may have begun.</param>
public sealed class RankingReward_ReqData(ERankingType type, long paid = 0) : HttpReqDataBase
{
    public int ranking_type = (int)type;
    public long time = paid;
}

/// <summary>A board.</summary>
public sealed class Ranking_ResData : HttpResDataBase
{
    public RankingData data { get; set; } = new();
}

/// <summary>The answer to a score on a board.</summary>
public sealed class RankingStar_ResData : HttpResDataBase;

/// <summary>The answer to a score in a league.</summary>
public sealed class Rankingv2_ResData : HttpResDataBase;
