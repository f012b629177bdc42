namespace Veltrane.Game.Shop;

/// <summary>A badge with the VIP points that an offer gives. It is hidden when there are none.</summary>
public sealed class VipValueTab : Component
{
    private Label count = null!;

    public int BuyID { get; private set; }

    public static Node Build()
    {
        var tab = new VipValueTab();
        return Kit.Picture("ItemIcon/iconItem_1035", 60)
            .AddChildren(Kit.Value("", TextLook.Outlined.Sized(20)).At(Edge.Bottom, 0, -2).Into(out tab.count))
            .With(tab)
            .Hidden();
    }

    /// <param name="buyId">The offer; 0 for none.</param>
    public void InitTab(int buyId)
    {
        BuyID = buyId;
        var offer =
            buyId != 0 && ConstConfig.mData.isOpenVipModel == 1 ? GameActivityItemInfoC.GetDataByID(buyId) : null;
        var points = offer?.Items.Find(item => item.itemID == (int)commonRewardType.vipValue);
        count.Text = Kit.Grouped(points?.itemCount ?? 0);
        Node.Active = points != null;
    }
}
