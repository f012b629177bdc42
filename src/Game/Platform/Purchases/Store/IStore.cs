namespace Veltrane.Game.Platform;

/// <summary>The store that sells the game's products. It answers its listener in later frames.</summary>
public interface IStore
{
    /// <summary>The catalogue as the store knows it, once it is ready.</summary>
    IReadOnlyList<StoreProduct> Products { get; }

    /// <summary>After it has reported ready, the store delivers every purchase that was never confirmed.</summary>
    void Initialize(IEnumerable<Products> catalogue, IStoreListener listener);

    void Purchase(string productId, StoreBasket basket);

    /// <summary>The game has taken charge of a delivered purchase, which will not be delivered again.</summary>
    void Confirm(StoreProduct purchase);

    /// <summary>Opens the store's own page of a running subscription, on which the player can end it.</summary>
    void Manage(string productId);
}

/// <summary>What the store reports.</summary>
public interface IStoreListener
{
    void OnStoreReady();

    void OnStoreUnavailable(string reason);

    void OnPurchaseDelivered(StoreProduct purchase);

    void OnPurchaseFailed(StoreProduct product, PurchaseFailure reason);

    /// <summary>A subscription has ended, or has been taken up again.</summary>
    void OnSubscriptionsChanged();
}

/// <summary>An entry of the store's catalogue: its product id, its <see cref="ProductKind"/> and its offer.</summary>
public sealed record Products(string id, int productType, int itemId);

/// <summary>A product with its price and, when it is being delivered or is a running subscription, its receipt.</summary>
public sealed record StoreProduct(string Id, ProductKind Kind, string PriceText, string IsoCurrencyCode, decimal Price)
{
    public bool IsAvailable { get; init; } = true;
    public string TransactionId { get; init; } = "";
    public string Receipt { get; init; } = "";
}

/// <summary>The values of an offer's <c>productType</c>.</summary>
public enum ProductKind
{
    Consumable,
    NonConsumable,
    Subscription,
}

/// <summary>Why nothing was bought.</summary>
public enum PurchaseFailure
{
    PurchasingUnavailable,
    UserCancelled,
    PaymentDeclined,
    DuplicateTransaction,
}

/// <summary>What a purchase is for, as the store tells the player.</summary>
public sealed record StoreBasket(PurchaseType Type, IReadOnlyList<GeneralItemData> Items);
