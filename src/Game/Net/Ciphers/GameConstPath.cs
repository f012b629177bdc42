/*
 * Builds folder paths and the download address anew on each read; the folder paths end in a slash,
 * so a file name can be appended directly.
 */
namespace Veltrane.Game.Net;

/// <summary>Where enciphered configuration files are kept and fetched from.</summary>
public static class GameConstPath
{
    public static string InServerFilePath => $"{AppContext.BaseDirectory}ConfigFiles/InServerFileEncryption/";

    public static string OutServerFilePath => $"{AppContext.BaseDirectory}ConfigFiles/OutServerFileEncryption/";

    public static string PersistentDataPath => $"{World.Host.ProfileFolder}/";

    /// <summary>
    /// Whatever is not iOS counts as Android.
    /// </summary>
    public static string GetPlatformName => PlatformUtils.IsIniOS ? "iOS" : "Android";

    public static string UrlHead => SDKManager.Locate("download/");
}
