namespace Veltrane.Game.Shop;

/// <summary>The entries of the shop, in order.</summary>
[Form("shopInfo")]
public sealed class ShopInfoC : Table<ShopInfoC, FShopData>
{
    public static Dictionary<int, FShopData> ShopInfos => Infos;
}

/// <summary>One entry.</summary>
public sealed class FShopData
{
    public int id;

    /// <summary>1 when it is listed in the ordinary shop.</summary>
    public int itemshow;
    public string name = "";
    public string icon = "";

    /// <summary>1 an offer, 2 a gift pack, 3 the paid wheel, 4 the rewarded video.</summary>
    public int itemType;
    public List<BuyItem> BuyItems = [];

    /// <summary>The sprite of its label; empty for none.</summary>
    public string table = "";
    public string effFileName1 = "";
    public string effFileName2 = "";
}
