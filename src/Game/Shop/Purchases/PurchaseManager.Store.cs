namespace Veltrane.Game.Shop;

// Starting the store: its catalogue, the player's price region and the running subscriptions.
public sealed partial class PurchaseManager
{
    private bool isStarting;

    /// <summary>The two-letter region that chooses every offer's price.</summary>
    public string IapCurrency { get; private set; } = "";
    public List<Products> GameProducts { get; private set; } = [];
    public bool isInited { get; private set; }

    /// <summary>The region that a price names ("US$0.99"), else the one of its currency.</summary>
    public static string RegionOf(StoreProduct? product) =>
        product?.PriceText is [>= 'A' and <= 'Z', >= 'A' and <= 'Z', ..]
            ? product.PriceText[..2]
            : IsoCurrencyCodeConfigC.RegionOf(product?.IsoCurrencyCode);

    public static bool checkIfProductIsAvailableForSubscriptionManager(string receipt) =>
        StoreReceipt.Decode(receipt)?.Purchase is { productId: not null, purchaseTime: not null };

    public void Init()
    {
        if (isInited || isStarting)
            return;
        isStarting = true;
        StartRoutine(InitPurchase());
    }

    public bool CheckGameProduct(string id) => GameProducts.Exists(product => product.id == id);

    public void OnStoreReady()
    {
        (isInited, isStarting) = (true, false);
        var onSale = Store.Products.Where(product => product.IsAvailable).ToList();
        IapCurrency = RegionOf(onSale.LastOrDefault());
        OnSubscriptionsChanged();
        // The login has asked already, but before it could know of a subscription.
        TalentController.Instance.CheckGetReward(ETalentType.ETalent3);
    }

    public void OnSubscriptionsChanged()
    {
        var running = Store.Products.Where(product => product is { IsAvailable: true, Kind: ProductKind.Subscription });
        TalentController.Instance.IsSubscribed = running.Where(GrantPerks).ToList().Count > 0;
        if (!TalentController.Instance.IsSubscribed)
            TalentController.Instance.ClearSubscriptionTalent();
    }

    /// <summary>Opens the store's page of the subscription that an offer sells.</summary>
    public void ManageSubscription(int offerId) => Store.Manage(GameActivityItemInfoC.GetDataByID(offerId)!.androidIAP);

    public void OnStoreUnavailable(string reason)
    {
        isStarting = false;
        DebugEx.Log($"Harnsey.Purchase 初始化失败 Reason：{reason}");
    }

    private static void StartSubscription(StoreProduct purchase, BuyVerificationInfo entry, FActivityItemInfo offer)
    {
        if (!GrantPerks(purchase))
            return;
        TalentController.Instance.IsSubscribed = true;
        if (SubscriptionConfigC.GetDataByID(offer.subscriptionId) != null)
            TGATrackManager.TGATrackEvent(ETGAEvent.pay_success, PurchaseReports.Payment(entry, coins: 0));
    }

    private static bool GrantPerks(StoreProduct subscription)
    {
        if (!checkIfProductIsAvailableForSubscriptionManager(subscription.Receipt))
            return false;
        var purchase = StoreReceipt.Decode(subscription.Receipt)!.Purchase!;
        if (GameActivityItemInfoC.GetItemInfoForIapId(purchase.productId!) is not { } offer)
        {
            DebugEx.Log($"没有查找到订阅数据 ProductId {purchase.productId}");
            return false;
        }
        var boughtAt = NetTimeTool.ConvertToLocalDateTime(purchase.purchaseTime!.Value);
        TalentController.Instance.AddSubscriptionTalent(offer.subscriptionId, boughtAt, isendtime: false);
        return true;
    }

    private IEnumerable<Wait> InitPurchase()
    {
        // The store's first answers go into the save, and until now the server's copy could still replace that.
        yield return Wait.Until(() => SaveDataManager.Instance.IsUpdateChange);
        GameProducts =
        [
            .. GameActivityItemInfoC
                .GetDataList()
                .Where(offer => offer.androidIAP != "")
                .Select(offer => new Products(offer.androidIAP, offer.productType, offer.id)),
        ];
        DebugEx.Log($"Harnsey.Purchase 开始 初始化商品 Count: {GameProducts.Count}");
        Store.Initialize(GameProducts, this);
    }
}
