/*
 * Sells products without charging, by keeping signed orders in a ledger that Secrets holds as
 * JSON. Initialize fills the shelf and keeps the listener, so it has to run before a purchase can
 * find its product. Purchase opens the dialog, whose pay action has Sell write an unconfirmed
 * order and then hands that order to the listener. Confirm drops the order of a consumable and
 * keeps one of another kind as the mark of ownership. Orders that are still unconfirmed are
 * delivered again after the next Initialize.
 */
using System.Security.Cryptography;
using System.Text;
using Newtonsoft.Json;

namespace Veltrane.Game.Platform;

/// <summary>
/// A store that charges nothing. The player decides in its dialog how a purchase ends. Like a real one it signs its
/// receipts, and keeps its orders apart from the game's save until they are confirmed.
/// </summary>
public sealed class LocalStore : IStore
{
    private const string Name = "LocalStore";
    private const string LedgerFile = "StoreOrders";
    private const string Currency = "USD";

    private List<StoreProduct> shelf = [];
    private IStoreListener? listener;

    /// <summary>
    /// A product with a confirmed order carries that order's transaction id and receipt; one
    /// without keeps both empty. The ledger is read anew each time, so a list fetched earlier does
    /// not change.
    /// </summary>
    public IReadOnlyList<StoreProduct> Products =>
        [.. shelf.Select(product => Owned(product.Id)?.Of(product) ?? product)];

    /// <summary>
    /// Each read parses a list of its own, so a change counts only once the list is assigned back.
    /// A missing or unreadable ledger reads as no orders.
    /// </summary>
    private static List<Order> Ledger
    {
        get => StoreReceipt.Parse<List<Order>>(Secrets.Get(LedgerFile) ?? "") ?? [];
        set => Secrets.Set(LedgerFile, JsonConvert.SerializeObject(value));
    }

    public void Initialize(IEnumerable<Products> catalogue, IStoreListener listener)
    {
        (shelf, this.listener) = ([.. catalogue.Select(Price)], listener);
        // Posted so that the listener hears nothing before Initialize has returned, and hears that
        // the store is ready before the first delivery.
        World.Post(() =>
        {
            listener.OnStoreReady();
            DeliverAgain();
        });
    }

    public void Purchase(string productId, StoreBasket basket)
    {
        // Throws when the id is not on the shelf, before any answer is arranged.
        var product = Find(productId);
        if (!World.Host.IsOnline)
            World.Post(() => Fail(PurchaseFailure.PurchasingUnavailable));
        else if (Owned(productId) != null)
            World.Post(() => Fail(PurchaseFailure.DuplicateTransaction));
        else
            LocalStoreDialog.Open(product, basket, () => listener?.OnPurchaseDelivered(Sell(productId)), Fail);

        void Fail(PurchaseFailure reason) => listener?.OnPurchaseFailed(product, reason);
    }

    public void Confirm(StoreProduct purchase)
    {
        var orders = Ledger.FindAll(order => order.Id != purchase.TransactionId);
        // The order was taken out above, so confirming the same purchase twice still leaves one
        // entry. A consumable leaves none and can be bought again.
        if (purchase.Kind != ProductKind.Consumable)
            orders.Add(new(purchase.TransactionId, purchase.Id, purchase.Receipt, IsConfirmed: true));
        Ledger = orders;
    }

    /// <summary>Takes an order, without delivering it.</summary>
    public StoreProduct Sell(string productId)
    {
        var id = $"{Name}.{Guid.NewGuid():N}";
        var time = TolvikTools.TotalMilliSeconds(Clock.UtcNow);
        var json = JsonConvert.SerializeObject(new PurchaseData(id, SDKManager.appleID, productId, time));
        var order = new Order(id, productId, new StoreReceipt(json, Sign(json)).Encode(Name), IsConfirmed: false);
        // Stored before the caller delivers it, so an order whose delivery is cut short is still
        // there for DeliverAgain.
        Ledger = [.. Ledger, order];
        return order.Of(Find(productId));
    }

    /// <summary>Delivers the orders that have not been confirmed.</summary>
    public void DeliverAgain()
    {
        // The loop runs over its own copy of the ledger, so a listener may confirm an order during
        // its delivery.
        foreach (var order in Ledger.Where(order => !order.IsConfirmed))
        {
            // An order whose product is no longer in the catalogue is passed over and stays in the
            // ledger.
            if (shelf.Find(product => product.Id == order.ProductId) is { } product)
                listener?.OnPurchaseDelivered(order.Of(product));
        }
    }

    public void Manage(string productId) =>
        OpenPanelMangr.OpenUIWindow(nameof(LocalStorePlan), (Action)(() => EndSubscription(productId)));

    /// <summary>A subscription renews itself until this is called.</summary>
    public void EndSubscription(string productId)
    {
        // With its orders gone the product no longer counts as owned, so Purchase will sell it
        // again.
        Ledger = Ledger.FindAll(order => order.ProductId != productId);
        World.Post(() => listener?.OnSubscriptionsChanged());
    }

    private static StoreProduct Price(Products entry)
    {
        var price = GameActivityItemInfoC.GetItemBuyInfo(GameActivityItemInfoC.GetDataByID(entry.itemId)!, Currency);
        // The cast needs productType to follow the order of ProductKind: 0 is a consumable, 2 a
        // subscription.
        return new(entry.id, (ProductKind)entry.productType, price.itembuy, Currency, (decimal)price.pay_num_usd);
    }

    private static string Sign(string json)
    {
        // The signature covers the exact UTF-8 bytes of this text, so the receipt must carry the
        // same string and not a reformatted one.
        using var key = RSA.Create();
        key.ImportPkcs8PrivateKey(Convert.FromBase64String(SdkSetting.Get("localStoreSigningKey")), out _);
        return Convert.ToBase64String(
            key.SignData(Encoding.UTF8.GetBytes(json), HashAlgorithmName.SHA256, RSASignaturePadding.Pkcs1)
        );
    }

    private static Order? Owned(string productId) =>
        Ledger.Find(order => order.IsConfirmed && order.ProductId == productId);

    private StoreProduct Find(string productId) => shelf.First(product => product.Id == productId);

    private sealed record Order(string Id, string ProductId, string Receipt, bool IsConfirmed)
    {
        public StoreProduct Of(StoreProduct product) => product with { TransactionId = Id, Receipt = Receipt };
    }
}
