namespace Veltrane.Game.Platform.Purchases;

/// <summary>Buys products from the store.</summary>
// Pending: purchases
public sealed class PurchaseManager : HolmarSingleton<PurchaseManager>
{
    /// <summary>Records why the shop was entered.</summary>
    public void SetPay_type(int type) { }

    public void Buy(int buyId, Action<bool>? callback, string source) { }
}
