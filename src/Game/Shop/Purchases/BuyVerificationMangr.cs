using System.Globalization;

namespace Veltrane.Game.Shop;

/// <summary>
/// Sends the filed purchases to the server, one at a time, and credits those that it accepts. A purchase stays in the
/// saved list until there is a verdict, so it outlasts a lost connection and the end of the process.
/// </summary>
public sealed class BuyVerificationMangr : HolmarSingleton<BuyVerificationMangr>
{
    private const int FramesBetweenChecks = 15;
    private const float RetrySeconds = 5;
    private const int Accepted = 0;

    /// <summary>Answers that say nothing about the receipt: offline, session lost, server fault.</summary>
    private static readonly ENetCodeType[] NoVerdict =
    [
        ENetCodeType.NoNetwork,
        ENetCodeType.ReLogin,
        ENetCodeType.InternalError,
    ];

    private float nextTry;

    /// <summary>The entry in flight.</summary>
    public BuyVerificationInfo? info { get; private set; }
    public bool IsOpenVerification { get; set; }

    private static PlayerDataEntity Player => PlayerDataEntity.Current;

    private static bool CanReachServer =>
        LoginManager.Instance.IsLogin && HttpNetController.CurHttpNetState != EHttpNetState.NoNetwork;

    /// <summary>Not while the player chooses between two saves: one of them is about to go.</summary>
    private static bool CanCredit => SaveDataManager.Instance.IsUpdateChange;

    public void Init() => IsOpenVerification = true;

    public void StartVerification(BuyVerificationInfo entry)
    {
        info = entry;
        var dollars = PurchaseReports.Dollars(entry);
        DebugEx.Log(PurchaseReports.Describe(entry));
        DebugEx.Log("BuyVerificationMangr pay_num_usd => {0}", dollars);
        PurchaseReports.TrackStep("start_pay_inapp");
        entry.channel = "GooglePay";

        var (url, startTime) = (SDKManager.Locate(SDKManager.google_pay_inapp_test), Clock.RealTime);
        DebugEx.Log("支付验证 startTime{0} .. url: {1} ", startTime, url);
        NetHttpManager.RequestNew<GooglePayResData>(
            ENetProType.google_pay_inapp,
            new GooglePay_ReqData
            {
                inappPurchaseData = TolvikTools.Base64Coding(entry.gpJson),
                inappDataSignature = entry.gpSig,
                clientId = SDKManager.clientId,
                clientSecret = SDKManager.clientSecret,
                refreshToken = SDKManager.refreshToken,
                publicKey = SDKManager.publicKey,
                pay_num_usd = dollars.ToString(CultureInfo.InvariantCulture),
            },
            reply => TakeReply(reply, url, startTime),
            HttpRequestFormat.POST,
            url
        );
    }

    /// <summary>Credits and closes the entry within one step, so that a save holds both or neither.</summary>
    public void InAppBillingSuccess()
    {
        PurchaseReports.TrackStep("start_pay_add_reward");
        if (info is not { } entry)
            return;
        ClearInfo();
        entry.appVersion = GameSetting.Instance.GetBundleVersion();
        Player.SetTodayPayCount();
        DebugEx.Log("BuyVerificationMangr => InAppBillingSuccess");
        if (GameActivityItemInfoC.GetDataByID(entry.BuyItemId) is not { } offer)
            return;
        Player.VerificationSuccessInfo = [.. Player.VerificationSuccessInfo, entry];
        new PurchaseCredit(entry, offer).Run();
    }

    public void InAppBillingFailure()
    {
        DebugEx.Log("BuyVerificationMangr => InAppBillingFailure");
        if (info is not { } entry)
            return;
        PurchaseReports.Track(ETGAEvent.PurchaseFailAF, "Purchase_fail", entry);
        Player.VerificationFailureInfo = [.. Player.VerificationFailureInfo, entry];
        ClearInfo();
        EventListenerManager.Trigger(EGameEvet.PurchaseProcessingResult, entry.productId);
    }

    public void ClearInfo()
    {
        if (info != null && Player.VerificationInfos.Remove(info))
            Player.SetChange();
        info = null;
    }

    protected override void OnFixedStep()
    {
        if (
            Clock.Frame % FramesBetweenChecks != 0
            || info != null
            || Clock.RealTime < nextTry
            || !CanReachServer
            || !CanCredit
        )
            return;
        if (SaveDataManager.Instance.GetData<PlayerDataEntity>()?.VerificationInfos is [var first, ..])
            StartVerification(first);
    }

    /// <summary>The server vouches for the signed data only, and does so again for a receipt that it has seen.</summary>
    private static bool IsWorthItsOffer(BuyVerificationInfo entry) =>
        !Player.VerificationSuccessInfo.Exists(credited => credited.gpJson == entry.gpJson)
        && (
            GameActivityItemInfoC.GetDataByID(entry.BuyItemId) is not { } offer
            || offer.androidIAP == PurchaseData.Decode(entry.gpJson)?.productId
        );

    private void TakeReply(GooglePayResData? reply, string url, float startTime)
    {
        if (info == null || !Player.VerificationInfos.Contains(info))
        {
            // Another account's save has taken the place of the one that held the entry.
            info = null;
        }
        else if (reply == null || NoVerdict.Contains((ENetCodeType)reply.code) || !CanCredit)
        {
            DebugEx.LogError($"谷歌支付验证 收到回调 数据为空 继续加入下次验证{url}");
            (info, nextTry) = (null, Clock.RealTime + RetrySeconds);
        }
        else if (reply.code == Accepted && IsWorthItsOffer(info))
        {
            DebugEx.Log("google_pay_inapp reauestTime{0}", Clock.RealTime - startTime);
            InAppBillingSuccess();
        }
        else
        {
            InAppBillingFailure();
            DebugEx.LogError("谷歌支付验证失败 code：{0} message：{1}", reply.code, reply.message);
        }
    }
}
