/*
 * Builds one reward cell and fills it: Build binds the picture and label, Init stores the entry
 * and shows it, and CountUp replays the count from zero up to the stored number.
 */
namespace Veltrane.Game.Rewards;

/// <summary>One reward in a reward window: a large picture in turning light, over its count.</summary>
public sealed class UIGeneralItemInfo : Component
{
    private Image m_Icon = null!;
    private Label m_Num = null!;

    public GeneralItemData ItemData { get; private set; } = new();

    public static Node Build()
    {
        var row = new UIGeneralItemInfo();
        return Kit.Box(
                180,
                180,
                Kit.Rays(250).At(0, 16),
                Kit.Picture("Icons/Gift", 128).At(0, 16).Into(out row.m_Icon),
                Kit.Value("", TextLook.Prize.Sized(42)).Sized(180, 54).At(0, -68).Into(out row.m_Num)
            )
            .With(row);
    }

    public void Init(GeneralItemData entry)
    {
        // Stored before the lookup, so an unknown item still has its data for the window, though
        // its picture, name and count stay as built.
        ItemData = entry;
        if (!ItemIcon.Show(m_Icon, entry.Id))
            return;
        Node.Name = $"{entry.Id}";
        ShowCount(entry.Num);
    }

    /// <summary>
    /// Reads ItemData, so Init must come first; until then it holds a default entry.
    /// </summary>
    public void CountUp(float seconds) => Tween.Count(0, ItemData.Num, seconds, ShowCount);

    private void ShowCount(int count) => m_Num.Text = ItemIcon.CountText(ItemData.Id, count, prefix: "");
}
