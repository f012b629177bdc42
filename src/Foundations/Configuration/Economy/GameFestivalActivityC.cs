namespace Veltrane.Game.Configuration;

/// <summary>The limited-time offer windows and their schedule.</summary>
[Form("gameFestivalActivity")]
public sealed class GameFestivalActivityC : Table<GameFestivalActivityC, FGameActivityInfo>
{
    /// <summary>The window's offers at an offer level.</summary>
    public static List<BuyItem> GetButItemList(FGameActivityInfo window, int itemLevel) =>
        itemLevel switch
        {
            1 => window.BuyItems,
            3 => window.BuyItems3,
            4 => window.BuyItems4,
            _ => window.BuyItems2,
        };

    /// <summary>The window that sells an offer, at whatever offer level; 0 for none.</summary>
    public static int SellerOf(int offerId) =>
        GetDataList()
            .Find(window =>
                Enumerable
                    .Range(1, 4)
                    .SelectMany(level => GetButItemList(window, level))
                    .Any(sold => sold.itemID == offerId)
            )
            ?.id
        ?? 0;

    protected override string MissMessage(int id) => $"GameFestivalActivityC not find id: {id}";
}

/// <summary>One offer window.</summary>
public sealed class FGameActivityInfo
{
    /// <summary>Values of <see cref="hideType"/>. With any other the offer stays open whatever is bought.</summary>
    public const int EndsWithAnyPurchase = 1,
        SellsEachOnce = 3;

    public int id;
    public string name = "";
    public string btnFile = "";
    public string uiFileName = "";

    /// <summary>6 for a limited offer of a daily group.</summary>
    public int type;
    public int sortType;

    /// <summary>
    /// How <see cref="DateTime"/> is read: 1 dates, 2 days of the month, 3 weekdays, 4 weekdays above a level.
    /// </summary>
    public int openType;
    public List<FestivalData> DateTime = [];

    /// <summary>Minutes that it stays open.</summary>
    public int time;

    /// <summary>Minutes before it may open again.</summary>
    public int freezeTime;
    public List<BuyItem> BuyItems = [];
    public List<BuyItem> BuyItems2 = [];
    public List<BuyItem> BuyItems3 = [];
    public List<BuyItem> BuyItems4 = [];

    /// <summary>How often it may be bought; -1 for no limit.</summary>
    public int buyCount;
    public int hideType;
    public int payType;
    public int nextId;
    public string aFShowType = "";
    public List<ActivityModelInfo> ActivityModel = [];

    /// <summary>1 when it is switched off.</summary>
    public int isCloseActivity;
    public List<OpenLevels> OpenLevel = [];
    public int group;

    // The look of the themed panel and button. Each may be left empty.
    public string titleKey = "";
    public string pitchKey = "";
    public string heroIcon = "";

    /// <summary>Green, Blue, Coral, Gold or Purple.</summary>
    public string tone = "";
}

/// <summary>A date, or in weekly rules a weekday from 0 for Sunday.</summary>
public sealed class FestivalData
{
    public int month;
    public int day;
}

/// <summary>A link to a calendar activity.</summary>
public sealed class ActivityModelInfo
{
    public int modelId;
}

/// <summary>A range of map levels, without its top.</summary>
public sealed class OpenLevels
{
    public int minLevel;
    public int maxLevel;
}
