namespace Veltrane.Game.Platform;

/// <summary>The advert rules of one audience.</summary>
public interface IAds
{
    AdsUserType GetAdsUserType();

    /// <param name="errLog">The rule that refused; empty when none did.</param>
    bool IsNeedShow(GameAdType adtype, out string errLog);

    /// <summary>The placement's name in analytics; empty when the audience has no such placement.</summary>
    string GetTgaDoting(GameAdType adtype);
}

/// <summary>An audience's rows of the advert table: a first level, and daily caps that change with the level.</summary>
public abstract class TierAds(AdsUserType tier) : IAds
{
    public AdsUserType GetAdsUserType() => tier;

    public bool IsNeedShow(GameAdType adtype, out string errLog)
    {
        var (level, views) = (MapDataEntity.Current.LevelID, AdDataEntity.Current.GetEveryDayViewNum(adtype));
        errLog = RowOf(adtype) switch
        {
            null => "no row",
            var row when level < row.show_Level => "below its first level",
            var row when views >= row.EveryDayShowMax.Find(cap => cap.levelId >= level)?.Max => "daily cap reached",
            _ => "",
        };
        return errLog == "";
    }

    public string GetTgaDoting(GameAdType adtype) => RowOf(adtype)?.tgaDoting ?? "";

    private AdShowInfo? RowOf(GameAdType adtype) => AdShowC.GetAdShowInfo((int)tier, (int)adtype);
}

/// <summary>Players who have paid at least once.</summary>
public sealed class PayingUserAds() : TierAds(AdsUserType.PayingUser);

/// <summary>Players who have never paid, and are no longer new.</summary>
public sealed class NotPayUserAds() : TierAds(AdsUserType.NotPayUser);

/// <summary>Players who have never paid, on a newly registered account.</summary>
public sealed class NewUserAds() : TierAds(AdsUserType.NewUser);
