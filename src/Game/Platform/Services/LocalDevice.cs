using System.Security.Cryptography;
using System.Text;

namespace Veltrane.Game.Platform;

/// <summary>The desktop in the part of a phone. Each profile is a device of its own, so that two can meet on a server.</summary>
public sealed class LocalDevice : IDevice
{
    private const string IdSecret = "DeviceId";
    private const string DefaultRegion = "US";
    private const int IdLength = 32;

    /// <summary>The program carries no culture data, so it knows the main regions of its own languages only.</summary>
    private static readonly Dictionary<string, string> RegionNames = new()
    {
        ["US"] = "United States",
        ["GB"] = "United Kingdom",
        ["DE"] = "Germany",
        ["FR"] = "France",
        ["RU"] = "Russia",
        ["IT"] = "Italy",
        ["PT"] = "Portugal",
        ["BR"] = "Brazil",
        ["ES"] = "Spain",
        ["MX"] = "Mexico",
        ["CN"] = "China",
        ["KR"] = "Korea",
        ["JP"] = "Japan",
    };

    public string UniqueId
    {
        get
        {
            if (Secrets.Get(IdSecret) is { Length: > 0 } known)
                return known;
            var id = RandomNumberGenerator.GetHexString(IdLength, lowercase: true);
            Secrets.Set(IdSecret, id);
            return id;
        }
    }

    public string Region =>
        World.Host.Locale.Split('-', '_') is [_, .., { Length: 2 } region] ? region.ToUpperInvariant() : DefaultRegion;

    public string RegionEnglishName => RegionNames.GetValueOrDefault(Region, Region);

    /// <summary>A lasting id for one purpose that does not give away the device's, which opens the account.</summary>
    public static string AliasFor(string purpose) =>
        Convert.ToHexStringLower(
            SHA256.HashData(Encoding.UTF8.GetBytes($"{purpose}:{PlatformServices.Device.UniqueId}"))
        )[..IdLength];

    public void RequestAdvertisingId(Action<string, bool, string> done) =>
        World.Post(() => done(AliasFor("advertising"), false, ""));

    public void Share(string text) => World.Host.Clipboard = text;
}
