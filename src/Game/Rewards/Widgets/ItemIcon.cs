namespace Veltrane.Game.Rewards;

/// <summary>An item's picture over its count: the cell of every list of rewards.</summary>
public sealed class ItemIcon : Component
{
    public const string Atlas = "ItemIcon";
    public const string Template = "itemIcon";
    public const int Size = 104;

    public Image icon = null!;
    public Label countText = null!;
    private Node EffObj = null!;

    public static Node Build(float size = Size)
    {
        var cell = new ItemIcon();
        return Kit.Box(
                size,
                size,
                Kit.Twinkles(size, size).Hidden().Into(out cell.EffObj),
                Kit.Picture("Icons/Gift", size * 0.8f).At(0, size * 0.08f).Named("Icon").Into(out cell.icon),
                Kit.Value("", TextLook.Outlined.Sized(size * 0.26f))
                    .Sized(size, size * 0.36f)
                    .At(0, -size * 0.35f)
                    .Into(out cell.countText)
            )
            .Named(Template)
            .With(cell);
    }

    /// <summary>Shows an item's picture. False, with the picture unchanged, for an unknown item.</summary>
    public static bool Show(Image image, int itemId)
    {
        if (ItemInfoC.GetDataByID(itemId) is not { } row)
            return false;
        image.Show($"{Atlas}/{row.icon}");
        return true;
    }

    /// <summary>Replaces the children of a row with a cell for each entry.</summary>
    public static void ShowAll(Node row, IEnumerable<GeneralItemData> entries)
    {
        row.Children.ToList().ForEach(cell => cell.DestroyNow());
        foreach (var entry in entries)
        {
            row.AddChildren(Build().Into(out ItemIcon cell));
            cell.Init(entry.Id, entry.Num);
        }
        row.SetLayerDeep(row.Layer);
    }

    /// <summary>A count as the player reads it: "x1,500" coins, "1.5h" of faster coins, "30m" of a helper, "x2" of anything else.</summary>
    public static string CountText(int itemId, int count, string prefix = "x") =>
        (count * MinutesOf(itemId)) switch
        {
            0 => prefix + Kit.Grouped(count),
            var minutes and < 60 when itemId != (int)commonRewardType.coinRecover => $"{minutes}m",
            var minutes => (minutes / 60f).ToString(StrUtil.NumberForm) + "h",
        };

    public void Init(int itemId, int count)
    {
        if (!Fill(itemId, CountText(itemId, count)))
            return;
        EffObj.Active = itemId == (int)commonRewardType.coinRecover;
    }

    public void InitHideCount(int itemId) => Fill(itemId, "");

    /// <summary>The first-purchase offer may have a richer picture of an item than the usual one.</summary>
    public void FirstPurchasePackItemInit(int itemId, int count)
    {
        Init(itemId, count);
        var packed = $"FirstPurchasePack/{itemId}_pack";
        if (ShippedAssets.Exists(AssetPaths.Art(packed)))
            icon.Show(packed);
    }

    /// <summary>How long one of a timed perk lasts; 0 for other items.</summary>
    private static int MinutesOf(int itemId) =>
        ItemInfoC.GetDataByID(itemId)?.Talent.Sum(perk => TalentConfigC.GetDataByID(perk.Value)?.time ?? 0) ?? 0;

    private bool Fill(int itemId, string count)
    {
        if (!Show(icon, itemId))
            return false;
        (icon.Color, countText.Text, EffObj.Active) = (Color.White, count, false);
        return true;
    }

    [Template(Template, PrefabType.UI, UiType = UiType.Cell)]
    private static Node BuildCell() => Build();
}
