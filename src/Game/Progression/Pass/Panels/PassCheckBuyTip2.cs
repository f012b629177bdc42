/*
 * Fills the offer with the premium rewards of the steps reached, while the base window handles
 * price, purchase and closing.
 */
namespace Veltrane.Game.Progression.Pass;

/// <summary>The offer of the pass that lists the premium rewards of the steps reached so far.</summary>
public sealed class PassCheckBuyTip2 : PassCheckBuyTip
{
    private Node ReceivedRewardNode = null!;

    public override void OpenWindow(object?[] param)
    {
        // The empty array makes the base set AutoPassTipBuy to false, whatever param holds.
        base.OpenWindow([]);
        // With step 3 reached, the rows with ids up to 3 count, whether or not anything there has
        // been claimed.
        var reached = FormManager.GetPassInfo().Values.Where(row => row.id <= PassCheckMangr.GetOpenLevel());
        var rewards = PassCheckMangr.Merge(reached.SelectMany(row => row.GoldRewards));
        ItemIcon.ShowAll(ReceivedRewardNode, rewards.Where(reward => !ConstConfig.IsHideVipReward(reward.Id)));
    }

    [Template(nameof(PassCheckBuyTip2), PrefabType.UI)]
    private static Node BuildListing() =>
        Build<PassCheckBuyTip2>(panel =>
            Kit.Column(
                6,
                Kit.Heading("PASS_OFFER_NOW"),
                Kit.Well(820, 130)
                    .AddChildren(
                        Kit.ScrollRow(800, 124).Set<ScrollView>(view => panel.ReceivedRewardNode = view.Content)
                    )
            )
        );
}
