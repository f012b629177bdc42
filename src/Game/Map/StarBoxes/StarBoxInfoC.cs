namespace Veltrane.Game.Map;

/// <summary>Where the map's star boxes stand and what they ask for.</summary>
[Form("StarBoxInfo")]
public sealed class StarBoxInfoC : Table<StarBoxInfoC, FBoxInfo>
{
    public static Dictionary<int, FBoxInfo> _infos => Infos;

    public static FBoxInfo? GetInfoForLevelId(int levelId) =>
        GetDataList().Find(row => row.RangeLevel is [var range, ..] && range.min <= levelId && levelId <= range.max);

    protected override string MissMessage(int id) => $"StarBoxInfoC 查找失败：{id}";
}

/// <summary>The star boxes of a range of levels. The lists hold one entry for each level of a box.</summary>
public sealed class FBoxInfo
{
    public const int TopLevel = 3;

    public int id;
    public List<RangeLevels> RangeLevel = [];
    public List<LevelStarCounts> LevelStarCount = [];
    public List<RewardCounts> RewardCount = [];
    public List<RewardIds> RewardId = [];

    /// <summary>Levels between two boxes.</summary>
    public int levelCount;

    /// <summary>The box level that so many stars reach; -1 below the first.</summary>
    public int LevelOf(int stars) => LevelStarCount.FindLastIndex(step => stars >= step.levelStarCount);

    public int StarsFor(int boxLevel) => LevelStarCount[boxLevel].levelStarCount;

    public int CardsAt(int boxLevel) => RewardCount[boxLevel].rewardCount;
}

/// <summary>A range of levels, both ends included.</summary>
public sealed class RangeLevels
{
    public int min;
    public int max;
}

/// <summary>The stars shown for a box.</summary>
public sealed class LevelStarCounts
{
    public int levelStarCount;
}

/// <summary>The number of reward cards in a box.</summary>
public sealed class RewardCounts
{
    public int rewardCount;
}

/// <summary>A row of <see cref="StarBoxRewardC"/>.</summary>
public sealed class RewardIds
{
    public int rewardId;
}
