using Newtonsoft.Json;

namespace Veltrane.Game.Configuration;

/// <summary>Every offer that can be bought, with its prices and contents.</summary>
[Form("gameActivityItemInfo")]
public sealed class GameActivityItemInfoC : Table<GameActivityItemInfoC, FActivityItemInfo>
{
    /// <summary>The region whose prices a tester wants to see; empty for the player's own.</summary>
    public static string countryName { get; set; } = "";

    public static FActivityItemInfo? GetItemInfoForIapId(string iapId) =>
        GetDataList().Find(offer => offer.androidIAP == iapId || offer.iosIAP == iapId);

    /// <summary>The offer's price in the player's region.</summary>
    public static ItemBuyInfo GetItemBuyInfo(FActivityItemInfo offer) =>
        PriceIn(offer, countryName == "" ? CurrentPlayer.PriceRegion : countryName);

    /// <summary>The offer's price in the region of one of the store's currencies.</summary>
    public static ItemBuyInfo GetItemBuyInfo(FActivityItemInfo offer, string? isoCurrencyCode) =>
        PriceIn(offer, IsoCurrencyCodeConfigC.RegionOf(isoCurrencyCode));

    private static ItemBuyInfo PriceIn(FActivityItemInfo offer, string region)
    {
        var price = offer.ItemBuyInfo.Find(entry => entry.countryName == region) ?? offer.ItemBuyInfo[0];
        DebugEx.Log($"id {offer.id}    itembuyinfo  {JsonConvert.SerializeObject(price)}");
        return price;
    }
}

/// <summary>One offer.</summary>
public sealed class FActivityItemInfo
{
    public int id;

    /// <summary>The prices by region; the first serves every other region.</summary>
    public List<ItemBuyInfo> ItemBuyInfo = [];
    public string androidIAP = "";
    public string iosIAP = "";
    public List<PackageInfo> Items = [];
    public int purchaseType;
    public string aFItemClick = "";
    public string aFBuyFinish = "";

    /// <summary>For a free follow-up, the offers that must be bought first.</summary>
    public List<IntClass> FinishIds = [];

    /// <summary>0 consumable, 1 non-consumable, 2 subscription.</summary>
    public int productType;
    public int subscriptionId;
}

/// <summary>The regular price, discount and button texts of one region.</summary>
public sealed class ItemBuyInfo
{
    public string countryName = "";
    public string itemnormal = "";
    public string itemdiscount = "";
    public string itembuy = "";
    public float pay_num_usd;
}

/// <summary>An item that a purchase credits.</summary>
public sealed class PackageInfo
{
    public int itemID;
    public int itemCount;
}
