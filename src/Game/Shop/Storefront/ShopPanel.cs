using Veltrane.Game.Activities.Wheels;

namespace Veltrane.Game.Shop;

/// <summary>
/// The shop: a strip of gift packs and entrances, a column each, followed by coin packs in columns of two. It closes
/// as soon as the store has delivered.
/// </summary>
public sealed class ShopPanel : UiWindow
{
    private const float Gap = 10;
    private const float giftPacksFromItemW = ShopColumn.Width + Gap;
    private const float fromItemW = ShopFromItem.Width + Gap;
    private const float FadeStagger = 0.1f;
    private const float FadeSeconds = 0.5f;

    private readonly CellSet ItemObjs = new();
    private Node CouponBtn = null!;
    private ScrollView view = null!;

    public bool isShowAll { get; private set; }

    private static PurchaseManager purchaseMangr => PurchaseManager.Instance;

    private Node ViewContent => view.Content;

    private bool ShowsVipBonus => !isShowAll && GameVipMangr.Instance.GetVipBenifit(EBenifitType.EBenifit5) != null;

    public override void OpenWindow(object?[] param)
    {
        purchaseMangr.Init(PurchaseType.SHOP, null);
        this.Listen(ShowAllItem, EGameEvet.ShowShopAllItem);
        this.Listen(EGameEvet.BuyShopItem, (offerId, _) => purchaseMangr.Buy((int)offerId!, null, ""));
        this.Listen(() => CloseShop(isLoading: false), EGameEvet.BuyFinish);
        this.Listen(() => Leave(isLoading: false), EGameEvet.CloseShopPanel);
        this.Listen(ShowCoupon, EGameEvet.AddShopCoupon, EGameEvet.RemoveShopCoupon);
        isShowAll = false;
        InitShopItemView();
        GameDotting.SetAfDotting(EAfDottingType.coin_buy_show);
        ShowCoupon();
    }

    public void OnClose() => Leave(isLoading: true);

    protected override void OnUpdate() =>
        view.Node.Size = view.Node.Size with { X = Math.Min(ViewContent.Size.X, Node.Size.X) };

    protected override void OnDisable() => CancelCalls();

    private static ShopItemType? KindOf(FShopData row) =>
        row.itemType switch
        {
            1 => ShopItemType.FromItem,
            2 => ShopItemType.GiftPacksFromItem,
            3 when WheelOffer.IsOnShow => ShopItemType.TurntableEnter,
            4 when AdsManager.IsNeedShow(GameAdType.motivationa_Video) => ShopItemType.Video,
            _ => null,
        };

    private static string TemplateOf(ShopItemType kind) =>
        kind switch
        {
            ShopItemType.GiftPacksFromItem => nameof(ShopGiftPacksFromItem),
            ShopItemType.TurntableEnter => nameof(pkUiTurntableEnter),
            ShopItemType.Video => VideoItem.TemplateName,
            _ => nameof(ShopFromItem),
        };

    private static bool TakesColumn(ShopItemType kind) => kind is not (ShopItemType.FromItem or ShopItemType.More);

    private static void FadeIn(Node cell, int index)
    {
        var group = cell.GetOrAdd<CanvasGroup>();
        Tween.KillAll(group);
        group.Alpha = 0;
        Tween.To(() => group.Alpha, alpha => group.Alpha = alpha, 1, FadeSeconds, group).After(index * FadeStagger);
    }

    private void ShowCoupon() =>
        CouponBtn.Active = GameCouponMangr.Instance.GetCouponDataInfo(ECouponType.ShopCoupon) != null;

    private void InitShopItemView()
    {
        ItemObjs.Clear();
        CancelCalls();
        var rows = ListRows();
        var columns = rows.Count(row => TakesColumn(row.Kind));
        var viewW = columns * giftPacksFromItemW + (rows.Count - columns + 1) / 2 * fromItemW + Gap;
        ViewContent.Size = ViewContent.Size with { X = viewW };
        view.HorizontalPosition = 0;

        foreach (var (index, (kind, data)) in rows.Index())
        {
            var (column, pack) = (Math.Min(index, columns), Math.Max(0, index - columns));
            var x = Gap + column * giftPacksFromItemW + pack / 2 * fromItemW;
            var y = pack % 2 * -(ShopFromItem.Height + Gap);
            ItemObjs.Add(
                TemplateOf(kind),
                ViewContent,
                Node,
                cell =>
                {
                    cell.Pin(Edge.TopLeft, x, y - ShopColumn.Headroom);
                    cell.Get<ShopOfferRow>()?.Init(data, ShowsVipBonus);
                    cell.Components.OfType<IShopEntrance>().FirstOrDefault()?.Init();
                    FadeIn(cell, index);
                }
            );
        }
        if (ShowsVipBonus)
            CallAfter(ShopItem.StepSeconds, () => AudioManager.PlaySound("shop_coin_increase"));
    }

    private List<(ShopItemType Kind, FShopData? Data)> ListRows()
    {
        List<(ShopItemType Kind, FShopData? Data)> rows = [];
        foreach (var row in ShopInfoC.GetDataList().Where(row => isShowAll || row.itemshow == 1))
        {
            if (KindOf(row) is { } kind)
                rows.Add((kind, row));
        }
        if (!isShowAll)
            rows.Add((ShopItemType.More, null));
        return [.. rows.OrderByDescending(row => TakesColumn(row.Kind))];
    }

    private void ShowAllItem()
    {
        isShowAll = true;
        InitShopItemView();
    }

    private void Leave(bool isLoading)
    {
        TGATrackManager.TGATrackEvent(ETGAEvent.buy_back);
        CloseShop(isLoading);
    }

    private void CloseShop(bool isLoading)
    {
        this.StopListening();
        CloseUIWindow(isAnimator: false, isLoadind: isLoading);
    }

    [Template(nameof(ShopPanel), PrefabType.UI, MatchType = UIMatchType.Height)]
    private static Node Build() =>
        Kit.Page<ShopPanel>(
            "HOME_SHOP",
            shop =>
                [
                    Kit.Plate("ShopPanel/Counter", 2400, 70).Pin(Edge.Bottom),
                    Kit.Scroll(
                            Screen.DesignSize.X,
                            ShopColumn.Height + ShopColumn.Headroom,
                            Kit.Box(0, ShopColumn.Height + ShopColumn.Headroom),
                            horizontal: true
                        )
                        .At(0, -42)
                        .Into(out shop.view),
                    pkUIBtnCoin.Build().Pin(Edge.TopLeft, 24, -26),
                    ShopCouponBtn.Build().Pin(Edge.TopRight, -112, -12).Hidden().Into(out shop.CouponBtn),
                ],
            shop => shop.OnClose(),
            ribbonWidth: 460
        );
}

/// <summary>The kinds of row in the shop.</summary>
public enum ShopItemType
{
    More = 0,
    FromItem = 1,
    GiftPacksFromItem = 4,
    TurntableEnter = 5,
    Video = 6,
}
