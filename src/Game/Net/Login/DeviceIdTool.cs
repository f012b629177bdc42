using System.Net.NetworkInformation;
using System.Net.Sockets;

namespace Veltrane.Game.Net;

/// <summary>The ids by which the device and its accounts are known. A visitor's id opens their account, so it is never logged.</summary>
public static class DeviceIdTool
{
    /// <summary>The saved id goes into reports and mails, so it is an alias.</summary>
    public static void CreateUID() => DeviceDataEntity.Current.DeviceId = LocalDevice.AliasFor("device");

    public static string GetOpenId(LoginPlatformType platform) =>
        platform switch
        {
            LoginPlatformType.FaceBook => SaveDataManager.Instance.GetData<UserDataEntity>()?.FBUserId ?? "",
            LoginPlatformType.Google => PlatformServices.GamesSignIn.Account?.id ?? "",
            _ => PlatformServices.Device.UniqueId,
        };

    /// <summary>Asks for the advertising id and saves a good one.</summary>
    public static void getAdvertisingId(Action? done = null) =>
        PlatformServices.Device.RequestAdvertisingId(
            (id, isTracking, error) =>
            {
                DebugEx.Log($"advertisingId {id} {isTracking} {error}");
                if (id.Length > 0 && error.Length == 0)
                    DeviceDataEntity.Current.AdId = id;
                done?.Invoke();
            }
        );

    /// <summary>The last address of a family that the system lists; null where the system lacks the family.</summary>
    public static string? GetIP(ADDRESSFAM family)
    {
        if (family == ADDRESSFAM.IPv6 && !Socket.OSSupportsIPv6)
            return null;
        var wanted = family == ADDRESSFAM.IPv6 ? AddressFamily.InterNetworkV6 : AddressFamily.InterNetwork;
        return NetworkInterface
                .GetAllNetworkInterfaces()
                .SelectMany(adapter => adapter.GetIPProperties().UnicastAddresses)
                .LastOrDefault(entry => entry.Address.AddressFamily == wanted)
                ?.Address.ToString()
            ?? "";
    }
}

/// <summary>The families of internet addresses.</summary>
public enum ADDRESSFAM
{
    IPv4,
    IPv6,
}
