/*
 * Shows the rewards of a wheel sector in one of two layouts that Build makes in advance, one for a
 * single reward and one for a pair. Build records the picture and label of each place in a list
 * per layout. Show and ShowBlank then switch the layouts on or off and refill those same nodes, so
 * a sector can be shown again without building anything.
 */
namespace Veltrane.Game.Activities;

/// <summary>The content of a sector that pays one reward or two: the first by the rim, the second nearer the hub.</summary>
public sealed class SectorRewards : Component
{
    private readonly List<(Image Icon, Label Count)> oneItem = [];
    private readonly List<(Image Icon, Label Count)> twoItem = [];
    private Node one = null!;
    private Node two = null!;

    /// <summary>The pictures and counts that show.</summary>
    public IReadOnlyList<(Image Icon, Label Count)> Shown => one.Active ? oneItem : twoItem;

    public static Node Build()
    {
        var content = new SectorRewards();
        return Kit.Box(
                0,
                0,
                Kit.Box(0, 0, Pair(content.oneItem, Icon(76).At(0, -22), Count(34, 128).At(0, 40)))
                    .Into(out content.one),
                Kit.Box(
                        0,
                        0,
                        [
                            .. Pair(content.twoItem, Icon(48).At(0, 6), Count(30, 128).At(0, 46)),
                            .. Pair(content.twoItem, Icon(42).At(-17, -42), Count(22, 48).At(14, -46)),
                        ]
                    )
                    .Into(out content.two)
            )
            .With(content);

        static Node Icon(float size) => Kit.Picture("Icons/Gift", size);

        static Node Count(float size, float width) =>
            Kit.Value("", TextLook.Outlined.Sized(size)).Sized(width, size * 1.35f);

        // Files the parts under their layout and hands the nodes back as children. The order of
        // calls sets the order of the list, and so which reward goes by the rim.
        static Node[] Pair(List<(Image, Label)> layout, Node icon, Node count)
        {
            layout.Add((icon.Require<Image>(), count.Require<Label>()));
            return [icon, count];
        }
    }

    /// <summary>
    /// An empty list hides both layouts. Zip ends with the shorter side, so a third reward would
    /// not show.
    /// </summary>
    public void Show(IReadOnlyList<GeneralItemData> rewards)
    {
        (one.Active, two.Active) = (rewards.Count == 1, rewards.Count > 1);
        // Shown depends on which layout is active, so it is read after the switch above.
        foreach (var ((icon, count), reward) in Shown.Zip(rewards))
        {
            ItemIcon.Show(icon, reward.Id);
            count.Text = ItemIcon.CountText(reward.Id, reward.Num, prefix: "");
        }
    }

    /// <summary>A picture alone, for a sector that pays nothing.</summary>
    public void ShowBlank(string sprite)
    {
        (one.Active, two.Active, oneItem[0].Count.Text) = (true, false, "");
        oneItem[0].Icon.Show(sprite);
    }
}
