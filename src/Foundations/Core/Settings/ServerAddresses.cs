namespace Veltrane.Game.Core;

/// <summary>Where the game server and the bundle downloads of one location are found.</summary>
public sealed class ServerAddresses
{
    public string ServerName = "";
    public ServerLocation ServerLocation;
    public Addresses UserServerAddress = new();
    public Addresses CDNServerAddress = new();
}

/// <summary>A base address.</summary>
public sealed class Addresses
{
    public string URL = "";
}

/// <summary>The servers that a build can talk to.</summary>
public enum ServerLocation
{
    Local = 0,
    Test = 1,
    Release = 2,
    DeveloperA = 4,
    DeveloperB = 5,
    DeveloperC = 6,
    DeveloperD = 7,
}
