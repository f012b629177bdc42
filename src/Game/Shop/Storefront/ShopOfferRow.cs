namespace Veltrane.Game.Shop;

/// <summary>What coin packs and gift packs share: a picture with its effect and tag, VIP points and a price.</summary>
public abstract class ShopOfferRow : Component
{
    private const string Atlas = "ShopPanel";

    protected Label itembuy = null!;
    private readonly CellSet effObj = new();
    private Image icon = null!,
        table = null!;
    private Label tagText = null!;
    private ShopItem VipValue = null!;

    public FShopData? data { get; private set; }

    /// <summary>The id of the offer.</summary>
    public int iapId { get; private set; }

    /// <param name="d">Null for the row that shows the rest of the shop.</param>
    /// <param name="showVipBonus">The coins start without the VIP bonus, and rise to it.</param>
    public virtual void Init(FShopData? d, bool showVipBonus)
    {
        (data, iapId) = (d, d?.BuyItems[0].itemID ?? 0);
        effObj.Clear();
        ShowTag(d?.table ?? "");
        if (d == null)
            return;

        var offer =
            GameActivityItemInfoC.GetDataByID(iapId)
            ?? throw new InvalidDataException($"Shop row {d.id} names offer {iapId}, which does not exist.");
        itembuy.Text = GameActivityItemInfoC.GetItemBuyInfo(offer).itembuy;
        icon.Show($"{Atlas}/{d.icon}");
        var points = offer.Items.Find(IsVipPoints);
        VipValue.Node.Active = points != null && !ConstConfig.IsHideVipReward(points.itemID);
        if (VipValue.Node.Active)
            VipValue.Init(points!.itemID, points.itemCount, false, 0);
        if (d.effFileName1 != "")
            effObj.Add(d.effFileName1, icon.Node, Node, effect => effect.At(0, 0));
        ShowItems(offer.Items, showVipBonus);
    }

    public void OnBuyClick() => EventListenerManager.Trigger(EGameEvet.BuyShopItem, iapId);

    protected static bool IsVipPoints(PackageInfo item) => item.itemID == (int)commonRewardType.vipValue;

    protected static void Fill(ShopItem cell, PackageInfo item, bool showVipBonus)
    {
        var count =
            item.itemID == (int)commonRewardType.coin
                ? GameVipMangr.Instance.GetBenifitReward(item.itemCount, EBenifitType.EBenifit5)
                : item.itemCount;
        cell.Init(item.itemID, count, showVipBonus, showVipBonus ? item.itemCount : 0);
    }

    protected abstract void ShowItems(List<PackageInfo> items, bool showVipBonus);

    /// <summary>A tag's words are the text whose key is its sprite's name in capitals.</summary>
    protected void ShowTag(string sprite)
    {
        table.Node.Active = sprite != "";
        if (sprite == "")
            return;
        table.Show($"{Atlas}/{sprite}");
        tagText.SetKey(sprite.ToUpperInvariant());
    }

    protected Node Picture(float size) => Kit.Picture("Icons/Gift", size).Named("Picture").Into(out icon);

    protected Node Points() => ShopItem.BuildSmall().Into(out VipValue);

    protected Node CornerTag() =>
        Kit.Picture("ShopPanel/img_shop_best")
            .Named("Tag")
            .Into(out table)
            .AddChildren(Kit.Value("", TextLook.Outlined.Sized(18)).Sized(104, 26).At(-4, 2).Into(out tagText))
            .Pin(Edge.TopLeft, -6, 12);

    [Template("EFF_UI_ShopShine", PrefabType.UI, UiType = UiType.Cell)]
    private static Node BuildShine() => Kit.Box(0, 0, Kit.Twinkles(130, 110));
}
