namespace Veltrane.Game.Configuration;

/// <summary>The purchase promotions, by kind.</summary>
[Form("Promotion")]
public sealed class PromotionInfoC : Table<PromotionInfoC, PromotionData>
{
    public static Dictionary<int, PromotionData> mInfo => Infos;

    public static PromotionData? GetDataByCardID(int id) => GetDataByID(id);
}

/// <summary>One promotion.</summary>
public sealed class PromotionData
{
    public int id;
    public string name = "";

    /// <summary>1 when it is on.</summary>
    public int itemswitch;

    /// <summary>Hours that it lasts.</summary>
    public float time;
    public List<BuyItem> BuyItems = [];

    /// <summary>The map level from which a standing offer shows itself, once.</summary>
    public int introLevel;
}
