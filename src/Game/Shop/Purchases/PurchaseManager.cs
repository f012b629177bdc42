using System.Globalization;
using Veltrane.Game.Activities;
using Veltrane.Game.Activities.Offers;

namespace Veltrane.Game.Shop;

/// <summary>
/// The game's only door to the store. It starts purchases and files each delivered one for
/// <see cref="BuyVerificationMangr"/>, which credits it once the server has accepted its receipt.
/// </summary>
public sealed partial class PurchaseManager : HolmarSingleton<PurchaseManager>, IStoreListener
{
    /// <summary>What a caller is told when nothing was bought.</summary>
    public const int NotBought = -1;
    private const int PayTypesPerOfferLevel = 1000;

    private Action<int>? mBuyCallBack;

    /// <summary>What the purchase under way brings in coins, on the terms that its dialog shows.</summary>
    private int shownCoins;

    /// <summary>The limited-time offer in which the player is buying. It can run out while its panel is open.</summary>
    private OpenActivityInfo? openOffer;

    /// <summary>The store product of the purchase under way, or of the last one.</summary>
    public string productId { get; private set; } = "";

    /// <summary>The store has been asked, and has not answered yet.</summary>
    public bool IsBuying { get; private set; }
    public int Pay_type { get; private set; }
    public int BuyItemId { get; private set; }

    /// <summary>The id of the limited-time offer in which the player is buying; 0 outside one.</summary>
    public int ActivityId => openOffer?.activityId ?? 0;
    public string purchaseSource { get; private set; } = "";

    private static IStore Store => PlatformServices.Store;

    /// <summary>Logs what the store sells, and which of it the player owns.</summary>
    public static void DebugLogInfo()
    {
        foreach (var product in Store.Products)
            DebugEx.Log(
                $"{product.Id} {product.Kind} {product.PriceText} {product.IsoCurrencyCode} {product.TransactionId}"
            );
    }

    /// <summary>Called by a panel that sells something, when it opens.</summary>
    public void Init(PurchaseType type, OpenActivityInfo? openOffer)
    {
        Init();
        this.openOffer = type == PurchaseType.ACTIVITY ? openOffer : null;
        if (this.openOffer is { } offer && GameFestivalActivityC.GetDataByID(offer.activityId) is { } window)
            SetPay_type(window.payType + offer.activityLevel * PayTypesPerOfferLevel);
    }

    /// <summary>Records why the shop was entered.</summary>
    public void SetPay_type(int type)
    {
        TGATrackManager.TGATrackEvent(ETGAEvent.Shop_show, new() { ["Shop_show_type"] = type });
        Pay_type = type;
    }

    /// <param name="buyCallBack">Gets the offer's id when the store delivers it, and otherwise <see cref="NotBought"/>.</param>
    public void Buy(int ItemInfoId, Action<int>? buyCallBack, string source)
    {
        GameDotting.SetAfDotting("shop_click");
        FirebaseAnalyticsManager.FirebaseAnalyticsTrackEvent(FirebaseAnalyticsEvent.shop_click);
        // A second press must not take the place of the purchase under way.
        if (IsBuying || GameActivityItemInfoC.GetDataByID(ItemInfoId) is not { androidIAP: not "" } offer)
        {
            buyCallBack?.Invoke(NotBought);
            return;
        }
        PurchaseReports.Attribute(offer.id, offer.aFItemClick, nameof(offer.aFItemClick));
        (purchaseSource, BuyItemId) = (source, ItemInfoId);
        OnPurchaseClicked(offer.androidIAP, buyCallBack);
    }

    public void OnPurchaseDelivered(StoreProduct purchase)
    {
        DebugEx.Log($"Harnsey.Purchase 购买成功回调: {purchase.Id} {purchase.TransactionId}");
        var receipt = StoreReceipt.Decode(purchase.Receipt);
        var asked = GameActivityItemInfoC
            .GetDataList()
            .Find(row => row.id == BuyItemId && row.androidIAP == purchase.Id);
        var offer = asked ?? GameActivityItemInfoC.GetItemInfoForIapId(purchase.Id);
        var isAwaited = IsBuying && purchase.Id == productId;
        var answer = isAwaited ? EndPurchase() : null;
        if (!IsBuying)
            productId = purchase.Id;

        if (receipt == null)
        {
            DebugEx.Log("Harnsey.Purchase  没有拿到收据。。");
            answer?.Invoke(NotBought);
        }
        else if (offer == null || IsFiled(purchase.TransactionId))
        {
            ConfirmOnceSaved(purchase);
            answer?.Invoke(NotBought);
        }
        else
        {
            var entry = NewEntry(purchase, receipt, offer, asked != null);
            if (isAwaited)
                entry.Coins = shownCoins;
            Accept(purchase, entry, offer);
            // Whatever the buyer marks in its callback is saved together with the purchase.
            Guard.Run(answer, offer.id);
            ConfirmOnceSaved(purchase);
        }

        // The first levels sell coins before there has been a home screen to start the verification.
        if (isAwaited)
            BuyVerificationMangr.Instance.Init();
    }

    public void OnPurchaseFailed(StoreProduct product, PurchaseFailure reason)
    {
        EndPurchase()?.Invoke(NotBought);
        DebugEx.Log($"Harnsey.Purchase 购买失败回调: {reason}");
        TGATrackManager.TGATrackEvent(
            ETGAEvent.Purchasefailed,
            new()
            {
                ["Purchasefailed_cause"] = reason.ToString(),
                ["Purchasefailed_receipt"] = StoreReceipt.Decode(product.Receipt)?.Json ?? "",
            }
        );
        OpenPanelMangr.OpenUIWindow(nameof(UIPurchaseFail));
    }

    /// <summary>
    /// Files the purchases of a copy of the save that is given up, but for those that this one has too. The server accepts
    /// a receipt as often as its buyer shows it.
    /// </summary>
    internal static void TakeOver(List<BuyVerificationInfo> purchases)
    {
        foreach (var entry in purchases.Where(entry => !IsFiled(entry.transactionID)))
            Guard.Run(() => File(entry, GameActivityItemInfoC.GetDataByID(entry.BuyItemId)));
    }

    private static bool IsFiled(string? transactionId)
    {
        var player = PlayerDataEntity.Current;
        return player
            .VerificationInfos.Concat(player.VerificationSuccessInfo)
            .Any(entry => entry.transactionID == transactionId);
    }

    /// <summary>Has the purchase verified, and marks what it changes at once.</summary>
    private static void File(BuyVerificationInfo entry, FActivityItemInfo? offer)
    {
        var player = PlayerDataEntity.Current;
        player.VerificationInfos = [.. player.VerificationInfos, entry];
        if (offer == null)
            return;
        GameVipMangr.Instance.OnOfferDelivered(offer.id);
        PurchaseRule.Of(offer)?.OnDelivered(entry);
        ActivityEntity.Current.OpenRecords<IPurchaseRecord>().ForEach(record => record.OnPurchase(entry));
    }

    /// <summary>Until it is confirmed the store answers for a purchase, so the save must have it first.</summary>
    private static void ConfirmOnceSaved(StoreProduct purchase)
    {
        SaveDataManager.Instance.SaveAllData();
        if (Prefs.Commit())
            Store.Confirm(purchase);
    }

    private static void Accept(StoreProduct purchase, BuyVerificationInfo entry, FActivityItemInfo offer)
    {
        if (offer.productType == (int)ProductKind.Subscription)
            StartSubscription(purchase, entry, offer);
        File(entry, offer);

        EventListenerManager.Trigger(EGameEvet.BuyFinish);
        EventListenerManager.Trigger(EGameEvet.PurchaseProcessingResult, purchase.Id);
        PlayerDataEntity.Current.SetCloudMessage();
        PurchaseReports.Track(ETGAEvent.PurchaseFinish, "Purchase_finish", entry);
    }

    private void OnPurchaseClicked(string id, Action<int>? buyCallBack)
    {
        if (!CanPurchase(id))
        {
            buyCallBack?.Invoke(NotBought);
            return;
        }
        DebugEx.Log($"Harnsey.Purchase 发起购买 id: {id}");
        pkUIWaittingPanel.OpenWaittingPanel();
        var offer = GameActivityItemInfoC.GetDataByID(BuyItemId)!;
        (IsBuying, mBuyCallBack) = (true, buyCallBack);
        shownCoins = PurchaseCredit.CoinsNow(new BuyVerificationInfo(), offer, openOffer);
        Store.Purchase(id, PurchaseCredit.Preview(offer, openOffer));
    }

    private bool CanPurchase(string id)
    {
        if (!CheckGameProduct(id))
            return false;
        productId = id;
        TGATrackManager.TGATrackEvent(ETGAEvent.shop_click, new() { ["Shop_click_type"] = id });
        if (!isInited)
        {
            Init();
            return false;
        }
        var product = Store.Products.FirstOrDefault(product => product.Id == id);
        if (product is not { IsAvailable: true })
            DebugEx.Log($"Harnsey.Purchase {(product == null ? "没有查找到对应商品" : "商品不可购买")} id: {id}");
        return product is { IsAvailable: true };
    }

    /// <returns>The callback that waits for the outcome.</returns>
    private Action<int>? EndPurchase()
    {
        if (IsBuying)
            pkUIWaittingPanel.CloseWaittingPanel();
        var waiting = mBuyCallBack;
        (IsBuying, mBuyCallBack) = (false, null);
        return waiting;
    }

    private BuyVerificationInfo NewEntry(
        StoreProduct purchase,
        StoreReceipt receipt,
        FActivityItemInfo offer,
        bool wasAskedFor
    )
    {
        if (receipt.Signature == "")
            DebugEx.Log("Harnsey.Purchase :没有获取google签名信息！");
        var entry = new BuyVerificationInfo
        {
            ActivityId = wasAskedFor ? ActivityId : GameFestivalActivityC.SellerOf(offer.id),
            BuyItemId = offer.id,
            productId = purchase.Id,
            gpJson = receipt.Json,
            gpSig = receipt.Signature,
            localizedPrice = purchase.Price.ToString(CultureInfo.InvariantCulture),
            isoCurrencyCode = purchase.IsoCurrencyCode,
            EnglishName = PlatformServices.Device.RegionEnglishName,
            transactionID = purchase.TransactionId,
            OpenType = purchaseSource,
        };
        entry.Coins = PurchaseCredit.CoinsNow(entry, offer, wasAskedFor ? openOffer : null);
        return entry;
    }
}
