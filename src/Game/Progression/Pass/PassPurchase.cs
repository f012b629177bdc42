using Veltrane.Game.Shop;

namespace Veltrane.Game.Progression.Pass;

/// <summary>Buying the pass, which unlocks the premium rewards until the season ends.</summary>
[PurchaseRule(PurchaseType.PASS_CHECK)]
public sealed class PassPurchase : PurchaseRule
{
    private const int PromotionCard = 5;
    private const int PayTypeByHand = 10,
        PayTypeAutomatic = 11;

    public static string Price =>
        GameActivityItemInfoC.GetDataByID(iapId) is { } offer
            ? GameActivityItemInfoC.GetItemBuyInfo(offer).itembuy
            : "";

    private static int iapId => PromotionInfoC.GetDataByCardID(PromotionCard)?.BuyItems.FirstOrDefault()?.itemID ?? 0;

    /// <summary>Called by a window that sells the pass, when it opens.</summary>
    public static void Prepare(bool isAuto = false)
    {
        PurchaseManager.Instance.Init(PurchaseType.PASS_CHECK, null);
        PurchaseManager.Instance.SetPay_type(isAuto ? PayTypeAutomatic : PayTypeByHand);
    }

    /// <summary>Does nothing while the pass is owned, or paid for and waiting for the server's verdict.</summary>
    public static void Buy()
    {
        if (!PlayerBuyMangr.IsAwaited(iapId) && !PassCheckMangr.IsFinishPassCheckBuy)
            PurchaseManager.Instance.Buy(iapId, null, "");
    }

    public override List<GeneralItemData> Pay(BuyVerificationInfo purchase, List<GeneralItemData> items)
    {
        GameDotting.SetAfDotting(
            PassCheckBuyTip.AutoPassTipBuy
                ? EAfDottingType.auto_battlepass_buy_success
                : EAfDottingType.battlepass_buy_success
        );
        PassCheckMangr.passData.FinishPassCheckBuyCount();
        return PassCheckMangr.passData.MFormerPass.TakesPurchase() ? [] : items;
    }
}
