using Veltrane.Game.Shop;

namespace Veltrane.Game.Activities.Wheels;

/// <summary>Buying a spin. One that the store delivers only at a later start goes to the stops' wheel of its price.</summary>
[PurchaseRule(PurchaseType.PaidWheel)]
public sealed class PaidWheelPurchase : PurchaseRule
{
    private static int? awaited;

    public static void Start(int productId, Action bought)
    {
        if (awaited != null)
            return;
        awaited = productId;
        PurchaseManager.Instance.Init(PurchaseType.PaidWheel, null);
        PurchaseManager.Instance.Buy(productId, Answer, "");

        void Answer(int id)
        {
            awaited = null;
            DebugEx.Log("Buy PayTurnableSurplusCount id:{0} ", id);
            if (id != PurchaseManager.NotBought)
                bought();
        }
    }

    /// <summary>The product's price as the store shows it; null when there is no such product.</summary>
    public static string? PriceOf(int productId) =>
        GameActivityItemInfoC.GetDataByID(productId) is { } product
            ? GameActivityItemInfoC.GetItemBuyInfo(product).itembuy
            : null;

    public override void OnDelivered(BuyVerificationInfo purchase)
    {
        if (purchase.BuyItemId == awaited)
            return;
        if (Pay599SpinCoinC.GetDataList().Exists(row => row.payId == purchase.BuyItemId))
            PayTurntable1System.Instance.AddSpin();
        else
            PayTurntableSystem.Instance.AddSpin();
    }
}
