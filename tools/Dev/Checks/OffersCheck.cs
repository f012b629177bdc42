/*
 * Follows what is sold from the selling table to its row in the offer table. Offers with a store
 * product are checked first, for a product of their own and a consistent US price. Shop rows, VIP
 * levels and subscriptions come next, each looked up by the offer id that it names. CoinsOf serves
 * both shop rows and VIP levels, and gives 0 for whatever doesn't start with coins.
 */
using Veltrane.Game.Shop;

namespace Veltrane.Dev.Checks;

/// <summary>Whatever the shop, a VIP level or a subscription sells can be bought, shown and credited.</summary>
public sealed class OffersCheck : IContentCheck
{
    public void Run(Findings findings)
    {
        var offers = GameActivityItemInfoC.GetDataList();
        foreach (var offer in offers.Where(offer => offer.androidIAP != ""))
        {
            var where = $"offer {offer.id}";
            // The count includes the offer itself, so 1 means that no other shares its product.
            findings.Require(
                offers.Count(other => other.androidIAP == offer.androidIAP) == 1,
                where,
                "its product is another's too"
            );
            findings.Require(offer.ItemBuyInfo.Exists(price => price.countryName == "US"), where, "it has no US price");
            // The shown text must match the number to two decimals, so 5 needs "$5.00". The
            // invariant culture keeps the decimal point the same on any machine.
            foreach (var price in offer.ItemBuyInfo.Where(price => price.countryName == "US"))
                findings.Require(
                    price.itembuy == FormattableString.Invariant($"${price.pay_num_usd:0.00}"),
                    $"table gameActivityItemInfo, row {offer.id}, column ItemBuyInfo",
                    $"expected the same price twice, not {price.itembuy} and {price.pay_num_usd}"
                );
        }
        foreach (var row in ShopInfoC.GetDataList().Where(row => row.itemType is 1 or 2))
            CheckShopRow(findings, row);
        foreach (var level in VipC.GetDataList().Where(level => level.id > 0))
        {
            var where = $"VIP level {level.id}";
            findings.Require(CoinsOf(level.vipBuy) > 0, where, "its offer must start with coins");
            level.VipBenifit.ForEach(benefit => findings.RequireText(where, $"VIP_BENIFIT{benefit.id}"));
        }
        foreach (var plan in SubscriptionConfigC.GetDataList())
            findings.Require(
                GameActivityItemInfoC.GetDataByID(plan.buyItemId)?.subscriptionId == plan.id,
                $"subscription {plan.id}",
                "its offer must name it"
            );
    }

    private static void CheckShopRow(Findings findings, FShopData row)
    {
        // A row that sells nothing gets the offer id 0 and goes through the same checks.
        var (where, offer) = ($"shop row {row.id}", row.BuyItems.FirstOrDefault()?.itemID ?? 0);
        var vip = VipC.GetDataList()
            .SelectMany(level => level.VipBenifit)
            .Where(benefit => benefit.id == (int)EBenifitType.EBenifit5)
            .Max(benefit => benefit.value);
        // The largest VIP bonus is applied before each coupon, and the best result is tested. With
        // 1000 coins and a bonus of 0.5, the coupons start from 1500. The lower bound catches an
        // offer that doesn't start with coins.
        var most = GameCouponC.GetDataList().Max(coupon => coupon.Apply((int)(CoinsOf(offer) * (1 + vip))));
        findings.Require(
            most is > 0 and <= PlayerItemDataEntity.LargestCredit,
            where,
            "its offer must start with coins, few enough for every bonus"
        );
        findings.Require(
            GameActivityItemInfoC.GetDataByID(offer)?.purchaseType == (int)PurchaseType.SHOP,
            where,
            "its offer must be of the shop's purchase type"
        );
        if (row.table != "")
            findings.RequireText(where, row.table.ToUpperInvariant());
    }

    /// <summary>
    /// Coins count only as the first item; in second place they give 0, and the callers report the
    /// offer.
    /// </summary>
    private static int CoinsOf(int offer) =>
        GameActivityItemInfoC.GetDataByID(offer)?.Items is [{ itemID: (int)commonRewardType.coin } coins, ..]
            ? coins.itemCount
            : 0;
}
