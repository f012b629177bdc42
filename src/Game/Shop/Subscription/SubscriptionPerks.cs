/*
 * Builds a column with one row per entry of a fixed perk table, then lets Show hide the rows whose
 * talent the plan on sale does not grant. Show pairs table and rows by position, so the column's
 * children must stay in the table's order with nothing put between them.
 */
namespace Veltrane.Game.Shop;

/// <summary>A line for each perk of the subscription that is on sale.</summary>
public sealed class SubscriptionPerks : Component
{
    private const int PlanOnSale = 3;

    private static readonly (ETalentType Perk, string Icon, string Key)[] Lines =
    [
        (ETalentType.ETalent11, "Offers/NoAdverts", "SUBSCRIPTION_NO_ADS"),
        (ETalentType.ETalent3, "ItemIcon/iconItem_1038", "SUBSCRIPTION_DAILY"),
        (ETalentType.ETalent9, "ItemIcon/iconItem_1046", "SUBSCRIPTION_WINS"),
        (ETalentType.ETalent10, "ItemIcon/iconItem_1036", "SUBSCRIPTION_TIMED"),
    ];

    public static FSubscriptionData Plan => SubscriptionConfigC.GetDataByID(PlanOnSale)!;

    public static Node Build() =>
        Kit.Column(
                6,
                Lines.Select(line =>
                    Kit.ListRow(560, Kit.Picture(line.Icon, 60), Kit.Body(line.Key).Growing()).High(66)
                )
            )
            .With(new SubscriptionPerks());

    /// <param name="hasBegun">The first day, on which there is no gift yet, is over.</param>
    public void Show(bool hasBegun = false)
    {
        // A talent id with no config row becomes null here. Null equals no perk in the table, so
        // that id shows no row and causes no error.
        var granted = Plan.TalentIds.ConvertAll(id => (ETalentType?)TalentConfigC.GetDataByID(id.Value)?.type);
        foreach (var (line, row) in Lines.Zip(Node.Children))
        {
            row.Active = granted.Contains(line.Perk);
            // The text is set in both cases, so a later call can turn the gift wording back into
            // the daily one.
            if (line.Perk == ETalentType.ETalent3)
                row.Set<Label>(text => text.SetKey(hasBegun ? "SUBSCRIPTION_GIFT" : line.Key));
        }
    }
}
