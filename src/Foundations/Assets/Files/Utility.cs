/*
 * Stateless helpers, mostly for checking files and naming them by their hash. The hash methods all
 * end in ToHash, so their results are lowercase and can be compared as text.
 */
using System.Security.Cryptography;
using System.Text;

namespace Veltrane.Game.Assets;

/// <summary>Hashes as lowercase text, small file operations and the naming of bundle files.</summary>
public static class Utility
{
    public static string ToHash(byte[] data) => Convert.ToHexStringLower(data);

    public static string ComputeMD5Hash(string path)
    {
        using var file = File.OpenRead(path);
        return GetMD5Hash(file);
    }

    /// <summary>
    /// Hashes from the stream's current position to its end.
    /// </summary>
    public static string GetMD5Hash(Stream input) => ToHash(MD5.HashData(input));

    public static string GetMD5Hash(byte[] input) => ToHash(MD5.HashData(input));

    public static string GetMD5Hash(string input) => GetMD5Hash(Encoding.UTF8.GetBytes(input));

    /// <summary>
    /// Takes lowercase digits only, unlike VerifyMd5Hash, which ignores case.
    /// </summary>
    public static bool IsMD5Hash(string? text) => text is { Length: 32 } && text.All(char.IsAsciiHexDigitLower);

    /// <summary>
    /// Both arguments are finished hashes; nothing is hashed here.
    /// </summary>
    public static bool VerifyMd5Hash(string input, string hash) =>
        input.Equals(hash, StringComparison.OrdinalIgnoreCase);

    public static string GetCRC32Hash(Stream input)
    {
        using var crc32 = new CRC32();
        // Eight digits, most significant first, because CRC32 writes its digest in that order.
        return ToHash(crc32.ComputeHash(input));
    }

    public static string GetCRC32HashByPath(string path)
    {
        using var file = File.OpenRead(path);
        return GetCRC32Hash(file);
    }

    public static void CopyAssets(string srcFilePath, string dstFilePath)
    {
        // The full path is taken first so that a bare file name has a folder too.
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(dstFilePath))!);
        File.Copy(srcFilePath, dstFilePath, overwrite: true);
    }

    /// <summary>
    /// Reads no further than it needs, and gives null for an empty file.
    /// </summary>
    public static string? ReadLine(string path) => File.ReadLines(path).FirstOrDefault();

    public static void WriteAllText(string path, string contents) => File.WriteAllText(path, contents);

    public static long UnixTimeNow() => (long)(Clock.UtcNow - DateTime.UnixEpoch).TotalSeconds;

    public static string GetHierarchyPath(Node node) => node.Path;

    /// <summary>"ui/common" becomes "ui/common_hash.ab", and "ui/atlas.hd" becomes "ui/atlas_hash.hd.ab".</summary>
    public static string InsertHashToAssetBundlePath(string assetBundlePath, string hash)
    {
        // The hash goes before the dot of a variant, or at the end if there is none.
        var at = GetVariant(assetBundlePath).Length > 0 ? assetBundlePath.LastIndexOf('.') : assetBundlePath.Length;
        return assetBundlePath.Insert(at, "_" + hash) + ABUtility.ABExtension;
    }

    /// <summary>
    /// The last dot of the whole path counts, folders included, so paths should hold one only
    /// before a variant.
    /// </summary>
    public static string GetVariant(string assetBundlePath) =>
        assetBundlePath.LastIndexOf('.') is >= 0 and var dot ? assetBundlePath[(dot + 1)..] : "";
}
