/*
 * Hands the player's id and the app's settings to the attribution service, and passes what the
 * service calls back with to the rest of the game. Conversion data goes to AFPlayerDataEntity, an
 * invite link to FriendController and the outcome of a receipt check to BuyVerificationMangr. The
 * object gives itself to the service as the receiver, both in Init and when it asks for an invite
 * link. Failures other than those of a receipt check are only logged.
 */
using Veltrane.Game.Shop;
using Veltrane.Game.Social;

namespace Veltrane.Game.Platform;

/// <summary>Starts the attribution service and receives its answers.</summary>
public sealed class AppsFlyerTrackerCallbacks : HolmarSingleton<AppsFlyerTrackerCallbacks>
{
    private static IAttribution Service => PlatformServices.Attribution;

    public void Init()
    {
        // The id is set before Start, so that the service already knows the player when it begins
        // to work.
        SetDistinctId(PlatformServices.Analytics.DistinctId);
        Service.Start(
            new(
                SDKManager.appsflyerDevKey,
                SDKManager.appleID,
                SDKManager.inviteTemplateID,
                GameSetting.Instance.IsEnableLog
            ),
            this
        );
    }

    /// <summary>Lets attribution and analytics know the player by one id.</summary>
    public void SetDistinctId(string distinctID) =>
        Service.SetCustomer(distinctID, new Dictionary<string, object?> { ["ta_distinct_id"] = distinctID });

    /// <summary>
    /// The link comes back later through onInviteLinkGenerated; the player's id travels in it as
    /// af_sub1.
    /// </summary>
    public void generateUserInviteLink(string user_id) =>
        Service.GenerateInviteLink(new Dictionary<string, string> { ["af_sub1"] = user_id }, this);

    public void onConversionDataSuccess(string conversionData)
    {
        Note(conversionData);
        AFPlayerDataEntity.Current.SetConversionData(conversionData);
    }

    public void didReceiveConversionData(string conversionData) => onConversionDataSuccess(conversionData);

    public void onConversionDataFail(string error) => Note(error);

    public void didReceiveConversionDataWithError(string error) => Note(error);

    public void onAppOpenAttribution(string attribution) => Note(attribution);

    public void onAppOpenAttributionFailure(string error) => Note(error);

    public void onInviteLinkGenerated(string link)
    {
        Note(link);
        // Friends are sent this whole text, not the bare link, so code that reads InviteUrl must
        // expect the words in front of it.
        FriendController.Instance.InviteUrl = $"Free,Classic Card Game,{GameSetting.Instance.GameName}!{link}";
    }

    public void onInviteLinkGeneratedFailure(string error) => Note(error);

    public void onOpenStoreLinkGenerated(string link)
    {
        Note(link);
        if (Uri.TryCreate(link, UriKind.Absolute, out var address) && address.Scheme is "http" or "https")
            World.Host.OpenLink(link);
        else
            Log.Warning($"Not opening the store link \"{link}\": it is not a web address.");
    }

    public void didFinishValidateReceipt(string result) => onInAppBillingSuccess();

    public void didFinishValidateReceiptWithError(string error) => onInAppBillingFailure(error);

    public void onInAppBillingSuccess()
    {
        Note("");
        BuyVerificationMangr.Instance.InAppBillingSuccess();
    }

    public void onInAppBillingFailure(string error)
    {
        Note(error);
        BuyVerificationMangr.Instance.InAppBillingFailure();
    }

    protected override void OnStart() => DebugEx.Log("AppsFlyerTrackerCallbacks on Start");

    /// <summary>
    /// The compiler fills in the calling method's name, so callers pass the argument alone. A
    /// callback that forwards to another is logged under the other's name.
    /// </summary>
    private static void Note(
        string argument,
        [System.Runtime.CompilerServices.CallerMemberName] string callback = ""
    ) => DebugEx.Log($"AppsFlyerTrackerCallbacks {callback} {argument}");
}
