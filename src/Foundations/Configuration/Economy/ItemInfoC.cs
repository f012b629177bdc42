namespace Veltrane.Game.Configuration;

/// <summary>Every balance, booster, ticket and collectible.</summary>
[Form("ItemInfo")]
public sealed class ItemInfoC : Table<ItemInfoC, FItemData>
{
    public static Dictionary<int, FItemData> ItemInfoDic => Infos;

    /// <summary>All items, with the coins first.</summary>
    public static List<FItemData> ItemInfoS { get; private set; } = [];

    /// <summary>Whether crediting the item grants timed perks.</summary>
    public static bool CheckItemTalent(int id) => GetDataByID(id)?.itemType == FItemData.PerkType;

    public static string GetItemIcon(int id) => GetDataByID(id)?.icon ?? "";

    protected override void InitData() =>
        ItemInfoS = [.. GetDataList().OrderBy(item => item.id != (int)commonRewardType.coin)];

    protected override string MissMessage(int id) => $"ItemInfoC not find id: {id}";
}

/// <summary>One item.</summary>
public sealed class FItemData
{
    public int id;
    public string nameKey = "";

    /// <summary>A sprite of the atlas ItemIcon.</summary>
    public string icon = "";

    /// <summary>An <see cref="EItemType"/> or <see cref="PerkType"/>.</summary>
    public int itemType;

    /// <summary>The card of a card item, or the buff of a buff item.</summary>
    public int value;
    public string desKey = "";

    /// <summary>The template that stands for it on the board when an activity collects it.</summary>
    public string modelPath = "";

    /// <summary>The worth of one unit in coins.</summary>
    public int exchangeRate;

    /// <summary>The rows of <see cref="TalentConfigC"/> that a perk item grants.</summary>
    public List<IntClass> Talent = [];

    public const int PerkType = 6;

    /// <summary>It is taken along into a level, and acts on its table.</summary>
    public bool IsBooster => itemType is (int)EItemType.Card or (int)EItemType.Buff;
}
