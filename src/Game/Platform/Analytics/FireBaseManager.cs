/*
 * Runs the push and remote configuration side of the backend along two separate paths. OnStart
 * checks the dependencies and, if they are usable, registers this object as the listener for
 * tokens, messages and links. Init sets up remote configuration, and does not wait for that check.
 */
namespace Veltrane.Game.Platform;

/// <summary>Starts remote configuration and push messaging, and keeps the push token for the login to upload.</summary>
public sealed class FireBaseManager : HolmarSingleton<FireBaseManager>
{
    public const string Tag = nameof(FireBaseManager);

    /// <summary>
    /// The one status that lets start-up go on. With another, the error is logged, IsInit stays
    /// false and nothing listens, so no token arrives through this path.
    /// </summary>
    private const int Usable = 0;

    public static bool IsInit { get; private set; }

    /// <summary>Empty until the service has issued one. Never log it.</summary>
    public static string FirebaseToken { get; private set; } = "";

    public static void SetSubscribed(string topic, bool isSubscribed) =>
        PlatformServices.Backend.SetSubscribed(topic, isSubscribed);

    public static void SubscribeAsync(string topic) => SetSubscribed(topic, true);

    public void Init()
    {
        DebugEx.Log($"{Tag} Init...");
        // Set before InitConfig, so that values which arrive at once are still reported.
        FireBaseConfigManager.Instance.OnFreshValues = count =>
            TGATrackManager.TGATrackEvent(ETGAEvent.firebase_remoteconfig, new() { ["configNum"] = count });
        if (GameSetting.Instance.IsEnableRemoteConfig)
            FireBaseConfigManager.Instance.InitConfig();
    }

    public void OnTokenReceived(object? sender, string token)
    {
        DebugEx.Log($"{Tag} Received Registration Token");
        FirebaseToken = token;
        // The token can come before or after the login. After it, the upload must be started here;
        // before it, the stored token waits for the login.
        if (LoginManager.Instance.IsLogin)
            LoginManager.Instance.Registrationtoken();
        PlatformServices.Attribution.SetUninstallToken(token);
    }

    public void OnMessageReceived(object? sender, string from) =>
        DebugEx.Log($"{Tag} Received a new message from: {from}");

    public void OnDynamicLink(object? sender, string link) => DebugEx.Log($"{Tag}Received dynamic link {link}");

    protected override void OnStart()
    {
        DebugEx.Log($"{Tag} Start...");
        PlatformServices.Backend.CheckDependencies(DependenciesChecked);
    }

    private void DependenciesChecked(int status)
    {
        DebugEx.Log($"{Tag}{status}...");
        if (status != Usable)
        {
            DebugEx.LogError("Could not resolve all Firebase dependencies: {0}", status);
            return;
        }
        // Set before Listen, so a callback raised during that call already finds IsInit true.
        IsInit = true;
        PlatformServices.Backend.Listen(this);
    }
}

/// <summary>The push topics that features subscribe to, and that the first login of a day clears.</summary>
public static class PushTopics
{
    public const string DailyBonus = "daily_bouns";
    public const string CoinsRecovered = "coins_recovered";
    public const string OpenActivity = "open_activity";
}
