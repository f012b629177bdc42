using Veltrane.Game.Shop;

namespace Veltrane.Game.Activities.Offers;

/// <summary>
/// One package on an <see cref="OfferBoard"/>. Its amounts and its button are named parts of the panel, which
/// <see cref="OfferShelf"/> fills; the card piles up the contents and closes the gaps of what the package lacks.
/// </summary>
public sealed class OfferCard : Component
{
    public const int MostOnBoard = 3;
    public const int IconSlots = 4;

    private const float Width = 252,
        Height = 468;
    private const float IconSize = 74;

    public static readonly Vector2 ButtonSize = new(210, 76);

    private ItemHeap heap = null!;
    private Node coins = null!,
        well = null!,
        icons = null!,
        burst = null!,
        help = null!,
        sold = null!;
    private int ticket;

    /// <summary>The cards of an offer with up to three packages, the last of them golden.</summary>
    public static Node[] BuildAll() =>
        [.. Enumerable.Range(0, MostOnBoard).Select(slot => Build(slot, isGolden: slot == MostOnBoard - 1))];

    /// <param name="slot">The package's position in its offer, with which the parts' names end.</param>
    /// <param name="button">Takes the place of the usual buy button.</param>
    /// <param name="cover">Takes the place of the heap.</param>
    public static Node Build(int slot, bool isGolden, Node? button = null, Node? cover = null)
    {
        var card = new OfferCard();
        var heap = ItemHeap.Build().Into(out card.heap);
        var contents = Kit.Column(
            4,
            cover == null ? heap : Kit.Box(heap.Size.X, heap.Size.Y, heap.Hidden(), cover),
            OfferShelf.Coins(slot, 36).Into(out card.coins),
            Kit.Well(Width - 26, 92)
                .AddChildren(OfferShelf.Icons(slot, IconSlots, IconSize).At(0, 1).Into(out card.icons))
                .Into(out card.well)
        );
        return Kit.Card(Width, Height, isGolden)
            .Named($"Package{slot}")
            .With(card)
            .AddChildren(
                contents.At(0, 52),
                (button ?? BuyButton(slot)).At(Edge.Bottom, 0, 56),
                OfferShelf.Discount(slot).At(Edge.TopLeft, 26, -26).Into(out card.burst),
                VipValueTab.Build().Part($"VipValueTab{slot}").At(Edge.TopRight, -36, -40),
                Kit.HelpButton(card.ExplainTicket).Scaled(0.6f).At(Edge.Right, -14, -30).Into(out card.help),
                Kit.Stamped(Kit.Picture("Kit/Tick", 130).At(0, 110)).Into(out card.sold)
            );
    }

    public static Node BuyButton(int slot) => GrayBtn.Build(ButtonSize).Part($"GrayBtn{slot}");

    /// <summary>Call it once the parts are filled.</summary>
    /// <param name="size">0 to 2: how high the heap is.</param>
    public void Arrange(FActivityItemInfo package, int size)
    {
        var items = OfferShelf.ItemsOf(package).FindAll(item => item.Id != (int)commonRewardType.vipValue);
        heap.Show(items, size);
        // The heap bears the count of anything but coins, which have their own line.
        if (heap.Node.Active && items is [{ Id: not (int)commonRewardType.coin }, ..])
            icons.Children[0].Active = false;

        var shown = icons.Children.Count(icon => icon.Active);
        coins.Active = items.Exists(item => item.Id == (int)commonRewardType.coin);
        well.Active = shown > 0;
        icons.Scaled(Math.Min(1, (well.Size.X - 6) / (Math.Max(shown, 1) * IconSize)));
        burst.Active = GameActivityItemInfoC.GetItemBuyInfo(package).itemdiscount != "";
        ticket = items.Find(item => PlayerItemManager.CheckFreeTicket(item.Id))?.Id ?? 0;
        (help.Active, sold.Active) = (ticket != 0, false);
    }

    public void MarkSold(bool isSold) => sold.Active = isSold;

    private void ExplainTicket() => OpenPanelMangr.OpenUIWindow(nameof(FreeTicketTalentPanel), ticket, false);
}
