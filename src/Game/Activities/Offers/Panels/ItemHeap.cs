namespace Veltrane.Game.Activities.Offers;

/// <summary>
/// The first item of a package as a heap: coins in one of the shop's vessels, with the next two items leaning against
/// it, or anything else piled up in a clam, under its count.
/// </summary>
public sealed class ItemHeap : Component
{
    private const int MostRows = 4;
    private const float PieceSize = 64;

    private static readonly string[] Vessels = ["img_coins_4", "img_coins_6", "img_coins_7"];

    /// <summary>From the top of the highest heap down. A lower heap is the upper rows, lowered into the clam.</summary>
    private readonly List<Node> rows = [];
    private readonly List<Image> sides = [];
    private Image vessel = null!;
    private Node clam = null!,
        pile = null!;
    private Label count = null!;

    public static Node Build()
    {
        var heap = new ItemHeap();
        heap.rows.AddRange(Enumerable.Range(1, MostRows).Select(Row));
        return Kit.Box(
                230,
                186,
                Kit.Glow(250),
                Kit.Picture("Icons/Gift", 180).At(0, 2).Into(out heap.vessel),
                Kit.Box(
                        0,
                        0,
                        Kit.Picture("Offers/ClamBack", 210, 160).At(0, 12),
                        Kit.Box(0, 0, heap.rows).Into(out heap.pile),
                        Kit.Picture("Offers/ClamFront", 210, 70).At(0, -52)
                    )
                    .Into(out heap.clam),
                Kit.Picture("Icons/Gift", 66).At(-82, -52).Turned(14).Set<Image>(heap.sides.Add),
                Kit.Picture("Icons/Gift", 66).At(82, -52).Turned(-14).Set<Image>(heap.sides.Add),
                Kit.Value("", TextLook.Prize.Sized(44)).Sized(150, 56).At(0, -62).Into(out heap.count)
            )
            .With(heap);
    }

    /// <param name="size">0 to 2.</param>
    public void Show(List<GeneralItemData> items, int size)
    {
        if (items is not [var lead, ..])
            return;
        var isCoins = lead.Id == (int)commonRewardType.coin;
        (vessel.Node.Active, clam.Active) = (isCoins, !isCoins);
        vessel.Show($"ShopPanel/{Vessels[size]}");
        count.Text = isCoins ? "" : ItemIcon.CountText(lead.Id, lead.Num);

        var height = MostRows - (Vessels.Length - 1 - size);
        pile.At(0, RowY(MostRows) - RowY(height));
        foreach (var (index, row) in rows.Index())
        {
            row.Active = index < height;
            row.GetAllInChildren<Image>(includeInactive: true).ForEach(piece => ItemIcon.Show(piece, lead.Id));
        }
        foreach (var (index, side) in sides.Index())
            side.Node.Active = isCoins && index + 1 < items.Count && ItemIcon.Show(side, items[index + 1].Id);
    }

    private static float RowY(int pieces) => 84 - pieces * 26;

    private static Node Row(int pieces) =>
        Kit.Box(
                0,
                0,
                Enumerable
                    .Range(0, pieces)
                    .Select(index => index - (pieces - 1) / 2f)
                    .Select(side => Kit.Picture("Icons/Gift", PieceSize).At(side * 40, 0).Turned(-side * 14))
            )
            .At(0, RowY(pieces));
}
