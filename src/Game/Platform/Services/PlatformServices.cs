/*
 * Holds one replaceable instance of each outside service for the game to reach it by. The local
 * versions are created by the static initialisers, and a setter affects later reads only. A
 * replacement therefore has to be in place before callers start a service or keep a reference to
 * it.
 */
namespace Veltrane.Game.Platform;

/// <summary>The outside services in use. Each starts as a local stand-in, so nothing leaves the machine.</summary>
public static class PlatformServices
{
    public static IDevice Device { get; set; } = new LocalDevice();

    public static IAnalytics Analytics { get; set; } = new LocalAnalytics();

    public static IAttribution Attribution { get; set; } = new LocalAttribution();

    public static IAdverts Adverts { get; set; } = new LocalAdverts();

    public static IAppBackend Backend { get; set; } = new LocalAppBackend();

    public static IStore Store { get; set; } = new LocalStore();

    public static INotifications Notifications { get; set; } = new LocalNotifications();

    public static ISignIn SocialSignIn { get; set; } = new LocalSignIn(LoginPlatformType.FaceBook);

    public static ISignIn GamesSignIn { get; set; } = new LocalSignIn(LoginPlatformType.Google);

    /// <summary>
    /// SignInOf returns this as a plain ISignIn, so code that needs the verifying interface has to
    /// read the property itself.
    /// </summary>
    public static IVerifyingSignIn PhoneSignIn { get; set; } = new LocalSignIn(LoginPlatformType.iOS);

    /// <summary>Null for a visitor.</summary>
    public static ISignIn? SignInOf(LoginPlatformType platform) =>
        platform switch
        {
            LoginPlatformType.FaceBook => SocialSignIn,
            LoginPlatformType.Google => GamesSignIn,
            LoginPlatformType.iOS => PhoneSignIn,
            _ => null,
        };
}
