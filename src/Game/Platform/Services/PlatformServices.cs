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
}
