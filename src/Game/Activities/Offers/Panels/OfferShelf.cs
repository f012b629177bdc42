using Veltrane.Game.Shop;

namespace Veltrane.Game.Activities.Offers;

/// <summary>
/// Writes packages into the named parts of a panel. For the package in slot i these are "GrayBtn{i}", "Discount{i}",
/// "VipValueTab{i}", "CoinReward{i}" and the icons "itemIcon{i}_{j}"; a panel has whichever of them it likes.
/// </summary>
/// <param name="levelId">The map level to which coins are scaled.</param>
public sealed class OfferShelf(BaseUI panel, int levelId)
{
    /// <summary>Which items are left out.</summary>
    public Predicate<int> Skips { get; init; } = _ => false;

    public Action<ItemIcon, int, int> FillIcon { get; init; } = (icon, id, count) => icon.Init(id, count);

    public static List<GeneralItemData> ItemsOf(FActivityItemInfo package) =>
        package.Items.ConvertAll(item => new GeneralItemData(item.itemID, item.itemCount));

    /// <summary>The part "CoinReward{slot}", after a coin.</summary>
    public static Node Coins(int slot, float size) =>
        Kit.Row(
            size * 0.15f,
            Kit.Picture("Icons/Coin", size * 1.15f),
            Kit.Value("", TextLook.Prize.Sized(size)).Part($"CoinReward{slot}")
        );

    /// <summary>A row of the parts "itemIcon{slot}_{j}".</summary>
    public static Node Icons(int slot, int count, float size) =>
        Kit.Row(0, Enumerable.Range(0, count).Select(index => ItemIcon.Build(size).Part($"itemIcon{slot}_{index}")));

    /// <summary>The part "Discount{slot}", on a burst.</summary>
    public static Node Discount(int slot) =>
        Kit.Picture("ShopPanel/Burst", 92)
            .Turned(12)
            .AddChildren(Kit.Value("", TextLook.Title.Sized(25)).Sized(72, 36).Part($"Discount{slot}"));

    /// <summary>Shows every package with its price, and hides the cards that are left over.</summary>
    /// <returns>The buy buttons.</returns>
    public List<GrayBtn> ShowAll(List<BuyItem> offered)
    {
        var packages = offered.Select(item => GameActivityItemInfoC.GetDataByID(item.itemID)).ToList();
        var cards = panel.Node.GetAllInChildren<OfferCard>(includeInactive: true);
        foreach (var (slot, card) in cards.Index())
            card.Node.Active = packages.ElementAtOrDefault(slot) != null;

        List<GrayBtn> buttons = [];
        foreach (var (slot, package) in packages.Index())
        {
            if (package == null)
                continue;
            if (ShowPrice(slot, package) is { } button)
                buttons.Add(button);
            Find<VipValueTab>($"VipValueTab{slot}")?.InitTab(package.id);
            ShowItems(slot, ItemsOf(package), scalesCoins: package.FinishIds is []);
            // The dearest package always gets the highest heap.
            cards
                .ElementAtOrDefault(slot)
                ?.Arrange(package, Math.Max(0, slot + OfferCard.MostOnBoard - packages.Count));
        }
        return buttons;
    }

    public GrayBtn? ShowPrice(int slot, FActivityItemInfo package)
    {
        Find<Label>($"Discount{slot}")?.Text = GameActivityItemInfoC.GetItemBuyInfo(package).itemdiscount;
        var button = Find<GrayBtn>($"GrayBtn{slot}");
        button?.Init(package.id);
        return button;
    }

    /// <param name="scalesCoins">False for what is not bought, and therefore paid as it stands in its row.</param>
    public void ShowItems(int slot, IEnumerable<GeneralItemData> items, bool scalesCoins)
    {
        var next = 0;
        foreach (var item in items.Where(item => item.Id != (int)commonRewardType.vipValue && !Skips(item.Id)))
        {
            var isCoins = item.Id == (int)commonRewardType.coin;
            var count =
                isCoins && scalesCoins ? GameActivityController.GetActivityCoinCount(levelId, item.Num) : item.Num;
            if (isCoins && Find<Label>($"CoinReward{slot}") is { } coins)
                coins.Text = Kit.Grouped(count);
            else if (Find<ItemIcon>($"itemIcon{slot}_{next}") is { } icon)
            {
                icon.Node.Active = true;
                FillIcon(icon, item.Id, count);
                next++;
            }
        }
        while (Find<ItemIcon>($"itemIcon{slot}_{next++}") is { } spare)
            spare.Node.Active = false;
    }

    private T? Find<T>(string part)
        where T : Component => panel.UI.GetValueOrDefault(part)?.Get<T>();
}
