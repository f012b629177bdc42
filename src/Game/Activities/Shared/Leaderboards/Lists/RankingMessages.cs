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

/// <summary>What every request about a board says of it.</summary>
public abstract class BoardRequest(ERankingType type, long moment) : HttpReqDataBase
{
    public int ranking_type = (int)type;

    /// <summary>When its run was on, in milliseconds since 1970. By now the next may have begun; 0 is now.</summary>
    public long time = moment;
}

/// <summary>Asks for a board.</summary>
public sealed class Ranking_ReqData(ERankingType type, long moment = 0) : BoardRequest(type, moment);

/// <summary>Adds to the player's score on a board.</summary>
public sealed class RankingStar_ReqData(ERankingType type, int increase, int levelId, long moment = 0)
    : BoardRequest(type, moment)
{
    public int num = increase;
    public int level_num = levelId;
}

/// <summary>Adds to the player's score in a league, and has them matched into one.</summary>
public sealed class Rankingv2_ReqData(ERankingType type, int increase, int matchScore, int mapLevel, long moment = 0)
    : BoardRequest(type, moment)
{
    public int num = increase;
    public int match_score = matchScore;
    public int level_num = mapLevel;
}

/// <summary>Tells the server that the final reward has been taken.</summary>
public sealed class RankingReward_ReqData(ERankingType type, long moment = 0) : BoardRequest(type, moment);

/// <summary>A board.</summary>
public sealed class Ranking_ResData : HttpResDataBase
{
    public RankingData data { get; set; } = new();
}

/// <summary>The answer to a score on a board.</summary>
public sealed class RankingStar_ResData : HttpResDataBase;

/// <summary>The answer to a score in a league.</summary>
public sealed class Rankingv2_ResData : HttpResDataBase;
