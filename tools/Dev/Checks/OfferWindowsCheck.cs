/*
 * Checks the tables behind offer windows and promotions in four passes. Every package is checked
 * by itself for item ids, amounts that can be credited and stated discounts. Offer rows are then
 * checked for templates, tone and the packages they show, and promotions that are switched on for
 * a name and a package that fits. The five-day offer is last compared with its reward table.
 * PackageOf, GoodsOf and FitsCard are shared, so that each pass means the same by a package that
 * can be shown.
 */
using Veltrane.Game.Activities;
using Veltrane.Game.Activities.Offers;

namespace Veltrane.Dev.Checks;

/// <summary>Every limited-time offer and promotion can be shown whole, pays what it shows, and names an honest discount.</summary>
public sealed class OfferWindowsCheck : IContentCheck
{
    private const int Coin = (int)commonRewardType.coin;
    private const int OfferLevels = 4;

    public void Run(Findings findings)
    {
        foreach (var package in GameActivityItemInfoC.GetDataList())
            CheckPackage(findings, package);
        // Another feature brings the window of an offer that is only a record.
        foreach (var row in GameFestivalActivityC.GetDataList().Where(row => row.type != (int)ActivityType.Type10))
            CheckOffer(findings, row);
        foreach (var row in PromotionInfoC.GetDataList().Where(row => row.itemswitch == 1))
        {
            var where = $"promotion {row.id}";
            findings.RequireText(where, row.name);
            // Only the first package of a promotion is judged. An empty list or an unknown id
            // fails here too, as FitsCard refuses null.
            findings.Require(
                row.BuyItems is [var sold, ..] && FitsCard(PackageOf(sold)),
                where,
                "it has no package to show"
            );
        }
        CheckFiveDays(findings);
    }

    private static FActivityItemInfo? PackageOf(BuyItem item) =>
        GameActivityItemInfoC.Infos.GetValueOrDefault(item.itemID);

    /// <summary>
    /// VIP value is left out, so it takes no icon slot, and a package that holds nothing else
    /// counts as empty.
    /// </summary>
    private static List<GeneralItemData> GoodsOf(FActivityItemInfo package) =>
        OfferShelf.ItemsOf(package).FindAll(item => item.Id != (int)commonRewardType.vipValue);

    /// <summary>
    /// Coins don't use up an icon slot: with four slots, a package of coins and four other items
    /// fits, and one with five other items doesn't.
    /// </summary>
    private static bool FitsCard(FActivityItemInfo? package) =>
        package != null
        && GoodsOf(package) is [_, ..] goods
        && goods.Count(item => item.Id != Coin) <= OfferCard.IconSlots;

    private static void CheckPackage(Findings findings, FActivityItemInfo package)
    {
        var where = $"offer {package.id}";
        // The shop's own coins grow with VIP level and coupon instead, which its check sees to.
        var isScaled = package.purchaseType != (int)PurchaseType.SHOP && !VipOffers.Contains(package.id);
        // The appended 1 keeps the scale from falling below the plain amount and gives Max a value
        // when the table is empty. The rates are in ten-thousandths, so 12500 means 1.25.
        var topScale = ActivityCoinRewardbetC.GetData().Select(row => row.coinRewardbet / 10000.0).Append(1).Max();
        foreach (var item in package.Items)
        {
            // Scaled coins are rounded up to the next thousand before the limit is tested: 1500
            // coins at a scale of 1.25 make 1875, which counts as 2000. Other items, and the coins
            // of shop and VIP offers, count as they stand.
            var most =
                item.itemID == Coin && isScaled
                    ? Math.Ceiling(item.itemCount * topScale / 1000) * 1000
                    : item.itemCount;
            findings.Require(
                most <= PlayerItemDataEntity.LargestCredit,
                where,
                $"item {item.itemID} can grow too large to be credited"
            );
            findings.Require(ItemInfoC.Infos.ContainsKey(item.itemID), where, $"there is no item {item.itemID}");
        }
        // The text must have the form "-40%". With a usual price of $9.99 and a price of 5.99 the
        // real discount rounds to 40, so "-40%" passes and "-50%" doesn't. Without a usual price
        // only the form is checked.
        foreach (var price in package.ItemBuyInfo.Where(price => price.itemdiscount != ""))
            findings.Require(
                price.itemdiscount is ['-', .. var percent, '%']
                    && int.TryParse(percent, out var discount)
                    && (price.itemnormal == "" || discount <= DiscountOf(price)),
                where,
                $"its discount of {price.itemdiscount} is larger than its two prices make it"
            );
    }

    /// <summary>
    /// A usual price that can't be read gives 0, so that any positive discount beside it is
    /// reported.
    /// </summary>
    private static double DiscountOf(ItemBuyInfo price) =>
        float.TryParse(price.itemnormal.TrimStart('$'), out var usual)
            ? Math.Round(100 * (1 - price.pay_num_usd / usual))
            : 0;

    private static IEnumerable<int> VipOffers => Game.Shop.VipC.GetDataList().Select(level => level.vipBuy);

    private static void CheckOffer(Findings findings, FGameActivityInfo row)
    {
        var where = $"offer window {row.id}";
        findings.RequireTemplate(where, row.uiFileName);
        if (!GameActivityController.IsSoldInActivity(row))
            findings.RequireTemplate(where, row.btnFile);
        // An empty tone is allowed. A named one must be a member of Tone other than Grey.
        findings.Require(
            row.tone == "" || (Enum.TryParse(row.tone, out Tone tone) && tone != Tone.Grey),
            where,
            $"there is no tone {row.tone}"
        );
        findings.Require(
            row.ActivityModel.TrueForAll(model => GameFestivalActivityC.Infos.ContainsKey(model.modelId)),
            where,
            "its ActivityModel must hold the activity's activityBuyId, which is this offer's id"
        );
        // The rules below describe the layout of the base panel, so rows with a window of their
        // own stop here.
        if (row.uiFileName != BaseActivityPanel.Template)
            return;

        findings.Require(row.BuyItems.Count > 0, where, "it sells nothing");
        // The list can differ by level, so each is tested. An empty one passes here, which is why
        // the row's own BuyItems are tested for content first.
        foreach (
            var list in Enumerable
                .Range(1, OfferLevels)
                .Select(level => GameFestivalActivityC.GetButItemList(row, level))
        )
            findings.Require(
                list.Count <= OfferCard.MostOnBoard
                    && list.Select(PackageOf)
                        .All(package => FitsCard(package) && package!.purchaseType == (int)PurchaseType.ACTIVITY),
                where,
                "the panel shows up to three packages of purchase type 7, each with up to four items beside coins"
            );
    }

    private static void CheckFiveDays(Findings findings)
    {
        var row = GameFestivalActivityC.GetDataByID((int)ItemActivityType.PurchaseDaysReward);
        // Both sides are joined as text, so the items must agree in order as well as in kind and
        // amount. A missing row, or more than one package, fails the pattern and is reported.
        findings.Require(
            row?.BuyItems is [var sold]
                && PackageOf(sold) is { } package
                && string.Join(' ', GoodsOf(package)) == string.Join(' ', PurchaseDayRewardC.GetDayReward(1, 1)),
            "the five-day offer",
            "its package must hold what day 1 of PurchaseDayReward shows"
        );
    }
}
