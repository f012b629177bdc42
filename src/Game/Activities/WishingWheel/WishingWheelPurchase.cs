using Veltrane.Game.Activities.Offers;
using Veltrane.Game.Shop;

namespace Veltrane.Game.Activities.WishingWheel;

/// <summary>
/// A purchase takes the bonus with it as the store delivers, which may be long before it is verified and paid. What is
/// won in between is for the next one.
/// </summary>
[PurchaseRule(PurchaseType.WISHINGWHEEL)]
public sealed class WishingWheelPurchase : PurchaseRule
{
    public override bool PaysAsListed => true;

    public override void OnDelivered(BuyVerificationInfo purchase)
    {
        GameActivityController.GetActivityInfo(purchase.ActivityId)?.mdiscount = WishingWheelBuyPanel.NoBonus;
        GameActivityController.entity.SetChange();
        EventListenerManager.Trigger(EGameEvet.WishingActivityFinishBuy, purchase.ActivityId);
    }
}
