/*
 * Decides where the game's requests go and writes that into the shared game settings. An address
 * file in the profile takes precedence, and then no server is started here. Otherwise a server is
 * created in this process, and the caller must dispose the one returned. Trouble with files or
 * sockets does not stop the game but turns the host offline, either at once or later, when the
 * server's start turns out to have failed.
 */
using System.Net.Sockets;
using Veltrane.Engine.Hosting;
using Veltrane.Game.Core;
using Veltrane.Server;

namespace Veltrane.Desktop;

/// <summary>Gives the game its server: the one that the profile names, or else one started in this process.</summary>
public static class ServerLink
{
    /// <summary>A file in the profile that holds the address of a server that runs alone.</summary>
    public const string AddressFile = "server.txt";

    /// <returns>The server that was started, if one was.</returns>
    public static GameServer? Connect(Host host, bool isDevelopment = false)
    {
        try
        {
            var addressFile = Path.Combine(host.ProfileFolder, AddressFile);
            if (File.Exists(addressFile))
            {
                // Leaves exactly one slash at the end, whether the file has none or several,
                // because PointGameAt appends "cdn" directly.
                PointGameAt(File.ReadAllText(addressFile).Trim().TrimEnd('/') + "/");
                return null;
            }
            var server = new GameServer(
                new ServerOptions(host.ProfileFolder)
                {
                    IsDevelopment = isDevelopment,
                    UtcNow = () => host.UtcNow,
                    OnWarning = warning => host.WriteLog(LogLevel.Error, warning),
                    OnFault = fault => host.WriteLog(LogLevel.Error, $"The local server failed: {fault}"),
                }
            );
            PointGameAt(server.Address);
            // The start is not waited for, so the game already has the address while the server
            // may still fail. The catch below cannot see such a failure; this callback checks for
            // it.
            Background.Await(
                server.Started,
                () =>
                {
                    if (server.Started.Exception is { } failure)
                        PlayOffline(host, failure.GetBaseException());
                },
                isIncidental: true
            );
            return server;
        }
        catch (Exception error) when (error is SocketException or IOException or UnauthorizedAccessException)
        {
            PlayOffline(host, error);
            return null;
        }
    }

    private static void PointGameAt(string address)
    {
        GameSetting.Instance.UserServerAddress!.URL = address;
        GameSetting.Instance.CDNServerAddress!.URL = address + "cdn";
    }

    private static void PlayOffline(Host host, Exception reason)
    {
        Log.Warning($"Playing offline, as the local server cannot start: {reason.Message}");
        host.IsOnline = false;
    }
}
