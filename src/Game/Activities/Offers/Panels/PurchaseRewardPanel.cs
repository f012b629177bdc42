/*
 * Hands the given rewards to the claim panel it extends, puts the day's number into the title, and
 * reports the rewards' ids once they are claimed.
 */
namespace Veltrane.Game.Activities.Offers;

/// <summary>Hands out a day's rewards of the five-day purchase. Its parameters are these and the day's number.</summary>
public sealed class PurchaseRewardPanel : ClaimPanel
{
    private Label Title = null!;

    public override void OpenWindow(object?[] param)
    {
        Offer((List<GeneralItemData>)param[0]!);
        Title.SetKey("FIRST_PURCHASE_TITLE", param[1]);
    }

    /// <summary>
    /// Each id follows a bar, so rewards 3 and 8 are reported as "|3|8".
    /// </summary>
    protected override void Claimed() =>
        TGATrackManager.AddKeyEvent(
            "loading_booster_real",
            "loading_booster_id",
            string.Concat(Rewards.Select(reward => $"|{reward.Id}"))
        );

    /// <summary>
    /// The dialog is built with an empty title, whose node is then found by name so that OpenWindow
    /// can write the day into it.
    /// </summary>
    [Template(nameof(PurchaseRewardPanel), PrefabType.UI)]
    private static Node Build() =>
        Kit.Dialog<PurchaseRewardPanel>(
                "",
                Kit.Medium,
                panel => [Kit.Showpiece("Offers/Calendar"), panel.RewardRow(), panel.ClaimFooter()],
                closable: false,
                ribbon: Tone.Gold
            )
            .Set<PurchaseRewardPanel>(panel => panel.Node.FindDeep("Title")!.Into(out panel.Title));
}
