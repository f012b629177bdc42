using Veltrane.Game.Map;
using Veltrane.Game.Progression.Pass;

namespace Veltrane.Game.Shop;

/// <summary>When offers were bought, how long the standing ones stay open, and the notices of a new version.</summary>
public static class PlayerBuyMangr
{
    /// <summary>The gift for having updated is due.</summary>
    public static bool isUdapteRewsrdByQueue
    {
        get => PlayerDataEntity.Current.IsUpdateGiftDue;
        set => PlayerDataEntity.Current.IsUpdateGiftDue = value;
    }

    /// <summary>The notice of a newer version is due.</summary>
    public static bool isUdapteByQueue { get; set; }

    public static PlayerBuyDataEntity buyData => PlayerBuyDataEntity.Current;

    private static DateTime Now => NetTimeTool.Instance.GetNetTime();

    public static bool IsFinishFirstPurchasePack() => buyData.FinishFirstPurchasePackCount > 0;

    public static bool IsFinishFirstRecharge() => buyData.FinishFirstRechargeCount > 0;

    public static DateTime GetActivityOpenTime(EActivityType type) =>
        type switch
        {
            EActivityType.kBuyCoin => buyData.mLastOpenBuyCoinTimer,
            EActivityType.kFirstRecharge => buyData.FinishFirstRechargeOpenTime,
            EActivityType.kFirstPurchasePack => buyData.FirstPurchasePackOpenTime,
            _ => Now,
        };

    public static DateTime GetActivityEndTime(EActivityType type) =>
        GetActivityOpenTime(type).AddHours(PromotionInfoC.GetDataByID((int)type)?.time ?? 0);

    public static bool IsActivityEndTime(EActivityType type) => Now > GetActivityEndTime(type);

    public static bool GetActivityFinish(EActivityType type) =>
        type switch
        {
            EActivityType.kBuyCoin => false,
            EActivityType.kFirstRecharge => IsFinishFirstRecharge(),
            EActivityType.kFirstPurchasePack => IsFinishFirstPurchasePack(),
            _ => true,
        };

    public static string GetActivityEndTimeStr(EActivityType type) =>
        CountdownLabel.Precise(GetActivityEndTime(type) - Now);

    /// <summary>Whether enough levels have been finished to offer coins again; the count then starts over.</summary>
    public static bool CheckLevelCount()
    {
        if (buyData.ToDayLevelCont < ConstConfig.mData.checkFinishLevelCount)
            return false;
        buyData.ToDayLevelCont = 0;
        return true;
    }

    public static void AddOpenLevelCount()
    {
        if (MapLevelController.mapData.LevelID > ConstConfig.mData.activityOpenLevel)
            buyData.ToDayLevelCont++;
    }

    public static bool ToHomeCheckOpenPass() =>
        FunctionOpenManager.Instance.GetIsOpenFunction(FunctionOpenID.Pass)
        && !PassCheckMangr.IsFinishPassCheckBuy
        && UIManager.IsExitAsset(nameof(PassCheckPanel));

    /// <summary>At login: notes that a newer version exists, or that this one has just been installed over an older.</summary>
    public static void CheckVectorUpdate()
    {
        var (player, version) = (PlayerDataEntity.Current, GameSetting.Instance.GetBundleVersion());
        if (TolvikTools.CheckVersionUpdate(version, ConstConfig.mData.remoteAndroidVersion))
            isUdapteByQueue = true;
        else if (TolvikTools.CheckVersionUpdate(player.LastVersion1, version))
            isUdapteRewsrdByQueue = true;
        player.LastVersion1 = version;
    }

    /// <summary>Whether an offer is paid for and waits for the server's verdict.</summary>
    public static bool IsAwaited(int offerId) =>
        PlayerDataEntity.Current.VerificationInfos.Exists(purchase => purchase.BuyItemId == offerId);

    /// <summary>Whether a purchase of this kind may be under way, or is paid for and waits for the server's verdict.</summary>
    public static bool IsAwaited(PurchaseType type) =>
        PurchaseManager.Instance.IsBuying
        || PlayerDataEntity.Current.VerificationInfos.Exists(purchase =>
            GameActivityItemInfoC.GetDataByID(purchase.BuyItemId)?.purchaseType == (int)type
        );

    public static void AddFinishActivityBuyId(int offerId)
    {
        buyData.FinishActivityBuyIds[offerId] = Now;
        buyData.SetChange();
    }
}
