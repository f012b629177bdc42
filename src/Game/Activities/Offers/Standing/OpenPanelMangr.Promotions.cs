/*
 * Gives the promotion windows named openers, each of which hands the window's type name to
 * OpenUIWindow as its template name.
 */
using Veltrane.Game.Activities.Offers;

namespace Veltrane.Game.UI;

// The promotions. Opening a standing offer that has ended starts it again.
public static partial class OpenPanelMangr
{
    public static void OpenFirstPurchasePackPanel() => OpenUIWindow(nameof(FirstPurchasePackPanel));

    public static void OpenFirstRechargePanel() => OpenUIWindow(nameof(FirstRechargePanel));

    public static void OpenGoldAddPanel()
    {
        // A missing row yields null, which is not 1, so the window stays shut then too.
        if (PromotionInfoC.GetDataByID((int)EActivityType.kBuyCoin)?.itemswitch == 1)
            OpenUIWindow(nameof(pkUIGoldAddPanel));
    }

    public static void ChristmasGiftBuyTip() => OpenUIWindow(nameof(ChristmasGiftBuyTip));
}
