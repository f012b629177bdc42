using System.Globalization;

namespace Veltrane.Game.Platform;

// Each setting is the entry of its own name in SdkSetting.json. Keys, secrets and tokens must never be logged.
public sealed partial class SDKManager
{
    public const string google_pay_inapp_test = "st/google/pay/inapp";

    public static string appsflyerDevKey => SdkSetting.Get();

    /// <summary>The store's package id of the game.</summary>
    public static string appleID => SdkSetting.Get();

    public static string inviteTemplateID => SdkSetting.Get();

    public static string mopubRVID => SdkSetting.Get();

    public static string mopubInterID => SdkSetting.Get();

    public static string mopubInterTestID => SdkSetting.Get();

    public static string mopubRVTestID => SdkSetting.Get();

    public static string InterstitialAdUnitId => SdkSetting.Get();

    public static string RewardedAdUnitId => SdkSetting.Get();

    public static string MaxSdkKey => SdkSetting.Get();

    public static string privacyURL => Locate(SdkSetting.Get());

    public static string termsURL => Locate(SdkSetting.Get());

    public static string storePageURL => Locate(SdkSetting.Get());

    public static string fanPageURL => Locate(SdkSetting.Get());

    public static string communityURL => Locate(SdkSetting.Get());

    public static string ipEchoURL => Locate(SdkSetting.Get());

    public static string feedbackEmail => SdkSetting.Get();

    /// <summary>The address of the revenue-threshold service.</summary>
    public static string g_ad_imp_revenue => Locate(SdkSetting.Get());

    public static int revenue_AppID => int.Parse(SdkSetting.Get(), CultureInfo.InvariantCulture);

    public static string revenue_KEY => SdkSetting.Get();

    public static string revenue_IV => SdkSetting.Get();

    public static string server_KEY => SdkSetting.Get();

    public static string server_IV => SdkSetting.Get();

    public static string clientId => SdkSetting.Get();

    public static string clientSecret => SdkSetting.Get();

    public static string refreshToken => SdkSetting.Get();

    public static string publicKey => SdkSetting.Get();

    /// <summary>An address without a scheme is a path on the game server.</summary>
    public static string Locate(string address) =>
        address == "" || address.Contains("://") ? address : GameSetting.Instance.UserServerAddress?.URL + address;
}
