namespace Veltrane.Game.Platform;

/// <summary>When each advert placement may be shown to each audience.</summary>
[Form("ad_Show")]
public sealed class AdShowC : Table<AdShowC, AdShowInfo>
{
    /// <summary>The rules by audience, then by placement.</summary>
    public static Dictionary<int, Dictionary<int, AdShowInfo>> AdShowInfos { get; } = [];

    public static AdShowInfo? GetAdShowInfo(int userType, int adId) =>
        AdShowInfos.GetValueOrDefault(userType)?.GetValueOrDefault(adId);

    protected override void InitData()
    {
        AdShowInfos.Clear();
        foreach (var rule in GetDataList())
        {
            AdShowInfos.TryAdd(rule.userType, []);
            AdShowInfos[rule.userType][rule.adId] = rule;
        }
    }
}

/// <summary>The rule of one placement for one audience.</summary>
public sealed class AdShowInfo
{
    public int id;
    public int adId;
    public int userType;
    public int show_Level;

    /// <summary>Daily caps in rising level order.</summary>
    public List<EveryDayShowData> EveryDayShowMax = [];

    /// <summary>The placement's name in analytics.</summary>
    public string tgaDoting = "";
}

/// <summary>The most views a day up to a map level.</summary>
public sealed class EveryDayShowData
{
    public int levelId;
    public int Max;
}
