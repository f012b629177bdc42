/*
 * Builds and sends the reports that accompany a purchase. Payment and Describe turn a
 * BuyVerificationInfo into event data, while TrackStep and Attribute report single steps.
 * ReportCredited takes a finished payment dictionary and tells analytics, the revenue service,
 * attribution and the server, adding the amount to the player's totals on the way. The revenue
 * service's reply arrives later in TakeRevenueTier, which works against the tier saved in
 * UserDataEntity. Call ReportCredited once for each credited purchase, since a second call would
 * count the money twice.
 */
using System.Globalization;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Veltrane.Game.Platform.Purchases;

/// <summary>What analytics, attribution and the server are told of a purchase. None of it holds a signature.</summary>
internal static class PurchaseReports
{
    /// <summary>
    /// The same data_type that RevenueReport.Purchases sends; adverts go under 1.
    /// </summary>
    private const int PurchaseRevenue = 2;
    private static readonly int[] DollarMilestones = [2, 5, 10, 15, 20, 30];

    /// <summary>
    /// Gives "0" when there is no user data yet, so callers need no null check.
    /// </summary>
    public static string UserId => $"{SaveDataManager.Instance.GetData<UserDataEntity>()?.UserId ?? 0}";

    private static PlayerDataEntity Player => PlayerDataEntity.Current;

    /// <summary>
    /// The price in dollars comes from the offer's entry for the currency that was paid in. An
    /// unknown offer, or one without prices, gives 0.
    /// </summary>
    public static float Dollars(BuyVerificationInfo entry) =>
        GameActivityItemInfoC.GetDataByID(entry.BuyItemId) is { ItemBuyInfo.Count: > 0 } offer
            ? GameActivityItemInfoC.GetItemBuyInfo(offer, entry.isoCurrencyCode).pay_num_usd
            : 0;

    public static string Describe(BuyVerificationInfo entry)
    {
        // The signature is removed from a JSON copy, so the entry itself keeps it. This relies on
        // the field being serialised under its own name.
        var fields = JObject.FromObject(entry);
        fields.Remove(nameof(entry.gpSig));
        return fields.ToString(Formatting.None);
    }

    public static void Track(ETGAEvent type, string property, BuyVerificationInfo entry) =>
        TGATrackManager.TGATrackEvent(type, new() { [property] = Describe(entry) });

    /// <summary>
    /// AddKeyEvent reads its arguments as name, value, name, value, so anything added here must
    /// come in pairs.
    /// </summary>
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
                BattleCenter.CurBattling && GameDataCenter.CurGameMode is { } mode ? $"{mode.GetGameModeType()}" : "Non",
            ["pay_num"] = Dollars(entry),
        };

    /// <summary>Adds a credited purchase to the player's totals, and reports it everywhere.</summary>
    public static void ReportCredited(BuyVerificationInfo entry, Dictionary<string, object?> payment)
    {
        var dollars = Dollars(entry);
        // The invariant culture keeps the decimal point, so 4.99 does not become "4,99" on a
        // device set to another language.
        var dollarText = dollars.ToString(CultureInfo.InvariantCulture);
        // Sends a copy, because TGATrackEvent writes the common properties into the dictionary it
        // is given. Without the copy they would also reach Firebase below and stay in the caller's
        // dictionary.
        TGATrackManager.TGATrackEvent(ETGAEvent.pay_success, new(payment));
        // Whole numbers and floats go as they are and everything else as text, so pay_coin stays a
        // number while pay_time becomes a string.
        FirebaseAnalyticsManager.FirebaseAnalyticsTrackEvent(
            nameof(FirebaseAnalyticsEvent.paysuccess),
            [.. payment.Select(pair => (pair.Key, pair.Value is int or float ? pair.Value : $"{pair.Value}"))]
        );
        // The place of this call shows in the reports, as the common property Pay_user is read
        // from PayNum. With 10 paid before and 5 now, pay_success carries 10 and the purchase
        // event below carries 15.
        AddToTotals(dollars);
        Track(ETGAEvent.Purchase_FinishAF, "Purchase_Finish", entry);
        RequestRevenue(dollars);
        PlatformServices.Attribution.Track(
            "af_purchase",
            new Dictionary<string, string>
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

    /// <summary>Sends an event for each revenue tier that the player has newly reached; 1 is the highest.</summary>
    internal static void TakeRevenueTier(RevenueResData? reply)
    {
        // A missing reply, an error code, or a value that is absent, not a whole number or below 1
        // leaves the saved tier alone and sends no event.
        if (reply == null)
            DebugEx.LogError($"IAP 上报展示价值 收到回调 数据为空{SDKManager.g_ad_imp_revenue}");
        else if (reply.code != 0)
            DebugEx.LogError("IAP 上报展示价值失败 code：{0} message：{1}", reply.code, reply.message);
        else if (int.TryParse($"{reply.data?.GetValueOrDefault("value")}", out var top) && top >= 1)
        {
            DebugEx.Log("IAP 上报展示价值成功 top：{0} | threshold：{1}", top, reply.data!.GetValueOrDefault("threshold_value"));
            // Runs from the tier in the reply up to, but not including, the saved one. With 6
            // saved, a reply of 4 sends taichi_4 and taichi_5 and saves 4; the same reply again
            // sends nothing.
            for (var tier = top; tier < UserDataEntity.Current.TaichiId; tier++)
            {
                DotManager.Instance.DotTrackEvent($"taichi_{tier}");
                DebugEx.Log($"IAP 上报展示价值打点: taichi_{tier}");
            }
            UserDataEntity.Current.TaichiId = top;
        }
    }

    private static void AddToTotals(float dollars)
    {
        Player.PayNum += dollars;
        Player.PayrealNum += dollars;
        // Picks the milestones that the new total has reached and PayValueDot does not list yet.
        // If the total goes from 4 to 11 with 2 already listed, payvalue5 and payvalue10 are sent
        // and the list becomes 2, 5, 10.
        foreach (var milestone in DollarMilestones.Where(at => Player.PayrealNum >= at).Except(Player.PayValueDot).ToList())
        {
            FirebaseAnalyticsManager.FirebaseAnalyticsTrackEvent($"{FirebaseAnalyticsEvent.payvalue}{milestone}");
            // Recorded right after its event, which is what stops the next purchase from sending
            // this milestone again.
            Player.PayValueDot = [.. Player.PayValueDot, milestone];
        }
    }

    /// <summary>
    /// Sends this purchase's amount alone, not the player's total; the reply is handled by
    /// TakeRevenueTier.
    /// </summary>
    private static void RequestRevenue(float dollars) =>
        NetHttpManager.RequestRevenue<RevenueResData>(
            ENetProType.g_ad_imp_revenue,
            new Revenue_ReqData
            {
                data_type = PurchaseRevenue,
                val = dollars,
                device_id = DeviceDataEntity.Current.DeviceId,
            },
            TakeRevenueTier,
            HttpRequestFormat.POST,
            SDKManager.g_ad_imp_revenue
        );
}
