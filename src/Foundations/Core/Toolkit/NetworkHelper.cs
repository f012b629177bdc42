namespace Veltrane.Game.Core;

/// <summary>The test made before anything goes to the network.</summary>
public static class NetworkHelper
{
    /// <summary>Whether the device has a connection; it says nothing about the server.</summary>
    public static bool checkNetwork() => World.Host.IsOnline;
}
