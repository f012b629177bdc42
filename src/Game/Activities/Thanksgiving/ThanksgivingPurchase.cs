using Veltrane.Game.Shop;

namespace Veltrane.Game.Activities.Thanksgiving;

/// <summary>Buying the package of the paid step completes that step, in the same save as its items.</summary>
[PurchaseRule(PurchaseType.Thanksgiving)]
public sealed class ThanksgivingPurchase : PurchaseRule
{
    public override bool PaysAsListed => true;

    public override List<GeneralItemData> Pay(BuyVerificationInfo purchase, List<GeneralItemData> items)
    {
        if (ActivityEntity.Current.ThanksgivingActivityData is { IsInRun: true } record)
            record.ChageBuyTaskInfo(purchase.BuyItemId);
        return items;
    }

    public override void OnRewardsShown() => EventListenerManager.Trigger(EGameEvet.ThanksgivingActivityBuyFinish);
}
