using System.Globalization;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Veltrane.Game.Battle;

namespace Veltrane.Game.Shop;

/// <summary>What analytics, attribution and the server are told of a purchase. None of it holds a signature.</summary>
internal static class PurchaseReports
{
    private static readonly int[] DollarMilestones = [2, 5, 10, 15, 20, 30];

    public static string UserId => $"{SaveDataManager.Instance.GetData<UserDataEntity>()?.UserId ?? 0}";

    private static PlayerDataEntity Player => PlayerDataEntity.Current;

    public static float Dollars(BuyVerificationInfo entry) =>
        GameActivityItemInfoC.GetDataByID(entry.BuyItemId) is { ItemBuyInfo.Count: > 0 } offer
            ? GameActivityItemInfoC.GetItemBuyInfo(offer, entry.isoCurrencyCode).pay_num_usd
            : 0;

    public static string Describe(BuyVerificationInfo entry)
    {
        var fields = JObject.FromObject(entry);
        fields.Remove(nameof(entry.gpSig));
        return fields.ToString(Formatting.None);
    }

    public static void Track(ETGAEvent type, string property, BuyVerificationInfo entry) =>
        TGATrackManager.TGATrackEvent(type, new() { [property] = Describe(entry) });

    public static void TrackStep(string key) =>
        TGATrackManager.AddKeyEvent(key, "userid", UserId, "coincount", PlayerItemManager.GetCoinCout());

    /// <summary>Sends the attribution event that a column of an offer names.</summary>
    public static void Attribute(int offerId, string name, string column)
    {
        if (name == "")
            DebugEx.Log($"{offerId} -> {column} key Null!");
        else
            GameDotting.SetAfDotting(name);
    }

    /// <summary>The properties of "pay_success".</summary>
    public static Dictionary<string, object?> Payment(BuyVerificationInfo entry, int coins) =>
        new()
        {
            ["pay_coin"] = coins,
            ["pay_success_id"] = $"{entry.BuyItemId}",
            ["pay_level_id"] = GameDataCenter.GameStageLevelID,
            ["pay_currency"] = PlatformServices.Device.Region,
            ["Pay_type"] = entry.BuyItemId,
            ["Order"] = entry.transactionID,
            ["Recharge_Time"] = Player.payCount,
            ["Charge_Firstday"] = Player.payCount == 0 ? 1 : 2,
            ["pay_time"] = NetTimeTool.Instance.GetLocalNetTime(),
            ["GameMode"] =
                BattleCenter.CurBattling && GameDataCenter.CurGameMode is { } mode
                    ? $"{mode.GetGameModeType()}"
                    : "Non",
            ["pay_num"] = Dollars(entry),
        };

    /// <summary>Adds a credited purchase to the player's totals, and reports it everywhere.</summary>
    public static void ReportCredited(BuyVerificationInfo entry, Dictionary<string, object?> payment)
    {
        var dollars = Dollars(entry);
        var dollarText = dollars.ToString(CultureInfo.InvariantCulture);
        TGATrackManager.TGATrackEvent(ETGAEvent.pay_success, new(payment));
        FirebaseAnalyticsManager.FirebaseAnalyticsTrackEvent(
            nameof(FirebaseAnalyticsEvent.paysuccess),
            [.. payment.Select(pair => (pair.Key, pair.Value is int or float ? pair.Value : $"{pair.Value}"))]
        );
        AddToTotals(dollars);
        Track(ETGAEvent.Purchase_FinishAF, "Purchase_Finish", entry);
        RevenueReport.Purchases.Send(dollars);
        PlatformServices.Attribution.Track(
            "af_purchase",
            new Dictionary<string, object?>
            {
                ["af_currency"] = "USD",
                ["af_revenue"] = dollarText,
                ["af_quantity"] = "1",
            }
        );
        var report = new TGASaveReqData
        {
            pay_num = dollarText,
            Geo = PurchaseManager.Instance.IapCurrency,
            productItemId = entry.BuyItemId,
            productId = entry.productId,
            transactionID = entry.transactionID,
            channel = entry.channel,
            appVersion = entry.appVersion,
        };
        NetHttpManager.RequestNew<TGASaveResData>(ENetProType.st_user_tga, report, null, HttpRequestFormat.POST);
    }

    private static void AddToTotals(float dollars)
    {
        Player.PayNum += dollars;
        Player.PayrealNum += dollars;
        foreach (
            var milestone in DollarMilestones.Where(at => Player.PayrealNum >= at).Except(Player.PayValueDot).ToList()
        )
        {
            FirebaseAnalyticsManager.FirebaseAnalyticsTrackEvent($"{FirebaseAnalyticsEvent.payvalue}{milestone}");
            Player.PayValueDot = [.. Player.PayValueDot, milestone];
        }
    }
}
