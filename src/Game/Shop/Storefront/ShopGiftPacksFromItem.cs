namespace Veltrane.Game.Shop;

/// <summary>A gift pack of the shop: coins and helpers that can be bought once a week.</summary>
public sealed class ShopGiftPacksFromItem : ShopOfferRow
{
    private const string WeeklyTag = "img_shop_week";
    private const int SmallCells = 3;

    private static readonly TimeSpan Week = TimeSpan.FromDays(7);

    private readonly List<ShopItem> shopItems = [];
    private Label Name = null!,
        OpenTime = null!;
    private Node Btn = null!;

    /// <summary>How long a pack stays locked, which is until the first Monday after its purchase; null when it is on sale.</summary>
    public static string? IsOpen(int id)
    {
        if (!PlayerBuyMangr.buyData.FinishActivityBuyIds.TryGetValue(id, out var bought))
            return null;
        var daysSinceMonday = (bought.DayOfWeek - DayOfWeek.Monday + 7) % 7;
        var left = bought.Date.AddDays(7 - daysSinceMonday) - NetTimeTool.Instance.GetNetTime();
        // More than a week is left only when the clock has been set back since.
        return left > TimeSpan.Zero && left <= Week ? TolvikTools.DaysAnd(left, @"hh\:mm\:ss") : null;
    }

    public override void Init(FShopData? d, bool showVipBonus)
    {
        base.Init(d, showVipBonus);
        Name.SetKey(d!.name);
        CancelCalls();
        CheckOpen();
        CallEvery(1, 1, CheckOpen);
    }

    public void CheckOpen()
    {
        var locked = IsOpen(iapId);
        (Btn.Active, OpenTime.Node.Parent!.Active) = (locked == null, locked != null);
        OpenTime.Text = locked ?? "";
        ShowTag(locked == null ? data!.table : WeeklyTag);
    }

    protected override void ShowItems(List<PackageInfo> items, bool showVipBonus)
    {
        foreach (var (index, cell) in shopItems.Index())
        {
            cell.Node.Active = index < items.Count && !IsVipPoints(items[index]);
            if (cell.Node.Active)
                Fill(cell, items[index], showVipBonus && index == 0);
        }
    }

    protected override void OnDisable() => CancelCalls();

    [Template(nameof(ShopGiftPacksFromItem), PrefabType.UI, UiType = UiType.Cell)]
    private static Node Build()
    {
        var row = new ShopGiftPacksFromItem();
        var card = ShopColumn.Build(
            "",
            Kit.Rays(270).At(0, 110),
            row.Picture(200).At(-6, 112),
            row.Points().At(Edge.TopRight, -42, -110),
            ShopItem.BuildCoins(38).At(0, -36).Set<ShopItem>(row.shopItems.Add),
            Kit.Well(248, 104).At(0, -124),
            Kit.Row(
                    8,
                    Enumerable
                        .Range(0, SmallCells)
                        .Select(_ => ShopItem.BuildSmall(72).Set<ShopItem>(row.shopItems.Add))
                )
                .At(0, -122),
            Kit.Primary("", row.OnBuyClick, new Vector2(220, 76))
                .Named("Buy")
                .At(0, -226)
                .Into(out row.itembuy)
                .Into(out row.Btn),
            Kit.Countdown(230).At(0, -226).Into(out row.OpenTime),
            row.CornerTag()
        );
        card.Child("Name").Into(out row.Name);
        return card.With(row);
    }
}
