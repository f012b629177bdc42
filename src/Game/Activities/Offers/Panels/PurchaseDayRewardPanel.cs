/*
 * Shows one price below a row of day cards. Slot 0 names the buy button and the discount, while
 * the slots from 1 up are the days' coins and icons. InitView dresses the board, fills the price
 * through an OfferShelf and writes each day's rewards into the parts that Day built. Parts are
 * matched by name, so a day in the reward table without a card shows nothing.
 */
namespace Veltrane.Game.Activities.Offers;

/// <summary>The five-day offer: one price, and what it pays on each day.</summary>
public sealed class PurchaseDayRewardPanel : BaseActivityPanel
{
    /// <summary>
    /// ShowItems drops what finds no icon, so a day shows at most two items besides its coins.
    /// </summary>
    private const int IconSlots = 2;

    /// <summary>
    /// Hands on only the first parameter, which must be there, as the range throws on an empty
    /// array.
    /// </summary>
    public override void OpenWindow(object?[] param) => base.OpenWindow(param[..1]);

    public override void InitView(int id)
    {
        ShowLook(id);
        // An item that passes CheckItemTalent is left out, unless it is a free ticket.
        var shelf = new OfferShelf(this, _infoData.levelId)
        {
            Skips = item => ItemInfoC.CheckItemTalent(item) && !PlayerItemManager.CheckFreeTicket(item),
        };
        // Build makes a buy button for slot 0 alone, so for any further package ShowPrice answers
        // null and nothing is added.
        foreach (var (slot, offered) in Packages.Index())
        {
            if (
                GameActivityItemInfoC.GetDataByID(offered.itemID) is { } package
                && shelf.ShowPrice(slot, package) is { } button
            )
                Btns.Add(button);
        }
        UpdateBtnState();

        // The first day is the purchase itself. The perk pays the others, from its own column and unscaled.
        foreach (var day in PurchaseDayRewardC.Infos.Keys)
        {
            var level = day == 1 ? _infoData.activityLevel : TalentController.FiveDayRewardLevel;
            shelf.ShowItems(day, PurchaseDayRewardC.GetDayReward(day, level), scalesCoins: day == 1);
        }
    }

    [Template(nameof(PurchaseDayRewardPanel), PrefabType.UI)]
    private static Node Build() =>
        Build<PurchaseDayRewardPanel>(_ =>
            [
                Kit.Column(
                    12,
                    Kit.Row(8, Enumerable.Range(1, TalentController.PurchaseRewardDays).Select(Day)),
                    Kit.Card(340, 136)
                        .AddChildren(OfferCard.BuyButton(0).At(0, -10), OfferShelf.Discount(0).At(164, 12))
                ),
            ]
        );

    /// <summary>
    /// The number also picks the picture: day 1 takes img_coins_3 and day 5 img_coins_7.
    /// </summary>
    private static Node Day(int day) =>
        Kit.Card(154, 320, golden: day == 1)
            .AddChildren(
                Kit.Heading("")
                    .Set<Label>(label => label.SetKey(day == 1 ? "OFFER_TODAY" : "OFFER_DAY", day))
                    .Sized(134, 40)
                    .At(Edge.Top, 0, -34),
                Kit.Picture($"ShopPanel/img_coins_{day + 2}", 116).At(0, 50),
                OfferShelf.Coins(day, 25).At(0, -28),
                Kit.Well(134, 86).At(0, -98).AddChildren(OfferShelf.Icons(day, IconSlots, 66))
            );
}
