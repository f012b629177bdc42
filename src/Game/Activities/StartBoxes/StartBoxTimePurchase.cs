using Veltrane.Game.Shop;

namespace Veltrane.Game.Activities.StartBoxes;

/// <summary>Adds bought time as the purchase is credited, which may be after its panel, or its launch, has gone.</summary>
[PurchaseRule(PurchaseType.StartBoxTime)]
public sealed class StartBoxTimePurchase : PurchaseRule
{
    public override List<GeneralItemData> Pay(BuyVerificationInfo purchase, List<GeneralItemData> items)
    {
        foreach (var record in ActivityEntity.Current.CardGameStartActivityDatas)
        {
            if (
                ActivityCardGameStartC.GetDataByActivityID(record.ActivityId)?.Purchase is { } sold
                && sold.Id == purchase.BuyItemId
            )
                record.AddBoughtTime(sold.Num);
        }

        GameDotting.SetAfDotting(EAfDottingType.santa_buy_success);
        return items;
    }
}
