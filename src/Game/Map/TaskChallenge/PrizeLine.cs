/*
 * Keeps a fixed row of four slots that Show fills from the start of a reward list, so it can be
 * reused for another list; rewards after the fourth are not shown.
 */
namespace Veltrane.Game.Map;

/// <summary>A few rewards as small icons with their amounts.</summary>
public sealed class PrizeLine : Component
{
    private const int MostPrizes = 4;

    public static Node Build() =>
        Kit.Row(12, Enumerable.Range(0, MostPrizes).Select(_ => Kit.Amount("Icons/Coin", style: TextLook.Light)))
            .With(new PrizeLine());

    public void Show(List<GeneralItemData> rewards)
    {
        foreach (var (index, slot) in Node.Children.Index())
        {
            // With two rewards, slots 2 and 3 are hidden and skipped, which keeps the index inside
            // the list.
            slot.Active = index < rewards.Count;
            if (!slot.Active)
                continue;
            slot.Child("Icon").Require<Image>().Show($"ItemIcon/{ItemInfoC.GetItemIcon(rewards[index].Id)}");
            slot.Child("Amount").Require<Label>().Text = Kit.Grouped(rewards[index].Num);
        }
    }
}
