namespace Veltrane.Game.Shop;

/// <summary>A coin pack of the shop or, in the last place, the button that shows all the rest.</summary>
public sealed class ShopFromItem : ShopOfferRow
{
    public const float Width = 240;
    public const float Height = 280;

    private Node Info = null!,
        More = null!;
    private ShopItem coins = null!;

    public override void Init(FShopData? d, bool showVipBonus)
    {
        (Info.Active, More.Active) = (d != null, d == null);
        base.Init(d, showVipBonus);
    }

    public static void OnMoreClick() => EventListenerManager.Trigger(EGameEvet.ShowShopAllItem);

    protected override void ShowItems(List<PackageInfo> items, bool showVipBonus) =>
        Fill(coins, items[0], showVipBonus);

    [Template(nameof(ShopFromItem), PrefabType.UI, UiType = UiType.Cell)]
    private static Node Build()
    {
        var row = new ShopFromItem();
        var button = new Vector2(190, 64);
        return Kit.Card(Width, Height)
            .With(row)
            .AddChildren(
                Kit.Layer(
                        nameof(Info),
                        row.Picture(124).At(-10, 68),
                        row.Points().At(Edge.TopRight, -40, -46),
                        ShopItem.BuildCoins(32).At(0, -36).Into(out row.coins),
                        Kit.Primary("", row.OnBuyClick, button).Named("Buy").At(0, -94).Into(out row.itembuy)
                    )
                    .Into(out row.Info),
                Kit.Layer(
                        nameof(More),
                        Kit.Picture("ShopPanel/img_shop_basket", 160).At(0, 36),
                        Kit.Secondary("SHOP_MORE", OnMoreClick, button).Wide(button.X).At(0, -94)
                    )
                    .Into(out row.More),
                row.CornerTag()
            );
    }
}
