namespace Veltrane.Game.Data;

/// <summary>Today's advert views by placement, and the state of the home screen's advert reward window.</summary>
public class AdDataEntity() : BaseEntity<AdDataEntity>(GameInterface.AdData)
{
    public Dictionary<int, int> EveryDayViewNum
    {
        get;
        set => Replace(ref field, value);
    } = [];

    /// <summary>Levels finished since the window last appeared or was answered.</summary>
    public int OpenLevelCount
    {
        get;
        set => Assign(ref field, value);
    }

    /// <summary>The window that comes next: 0 the ordinary one, 1 the double reward, 2 none.</summary>
    public int OpenMainAd
    {
        get;
        set => Assign(ref field, value);
    }

    public int ViewNumAll
    {
        get;
        set => Update(ref field, value);
    }

    public float PublisherRevenue
    {
        get;
        set => Update(ref field, value);
    }

    public string? PublisherRevenueCountry
    {
        get;
        set => Update(ref field, value);
    }

    public int GetEveryDayViewNum(GameAdType adId) => EveryDayViewNum.GetValueOrDefault((int)adId);

    public void AddViewNum(GameAdType adId, int showNum)
    {
        EveryDayViewNum[(int)adId] = GetEveryDayViewNum(adId) + showNum;
        SetChange();
    }

    public override void CrossDayLocal() => EveryDayViewNum = [];
}
