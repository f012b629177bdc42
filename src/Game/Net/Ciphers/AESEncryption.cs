/*
 * Turns strings into Base64 text of their AES-CBC cipher and back, with one key and IV pair for
 * the server and another for revenue. The string methods pick the pair and go through Encipher or
 * Decipher, which convert the text and call the byte methods. Those take any key and IV and get
 * their cipher from WithKey.
 */
using System.Security.Cryptography;
using System.Text;

namespace Veltrane.Game.Net;

/// <summary>
/// The ciphers of the game server's replies and of the revenue channel: AES-CBC under Base64. Deciphering a damaged text
/// throws a <see cref="FormatException"/> or a <see cref="CryptographicException"/>.
/// </summary>
public static class AESEncryption
{
    /// <summary>
    /// Read from SDKManager at each use, so a changed key applies from the next call.
    /// </summary>
    private static string _Key => SDKManager.server_KEY;

    private static string _IV => SDKManager.server_IV;

    public static string AESEncryptString(string inputStr) => Encipher(inputStr, _IV, _Key);

    /// <summary>
    /// Null or empty input gives an empty string, whereas Revenue_Decipher throws on empty text.
    /// </summary>
    public static string AESDecryptString(string? inputStr) =>
        string.IsNullOrEmpty(inputStr) ? "" : Decipher(inputStr, _IV, _Key);

    public static string Revenue_Encrypt(string content) =>
        Encipher(content, SDKManager.revenue_IV, SDKManager.revenue_KEY);

    public static string Revenue_Decipher(string content) =>
        content.Length == 0
            ? throw new CryptographicException("The text has no final block.")
            : Decipher(content, SDKManager.revenue_IV, SDKManager.revenue_KEY);

    /// <summary>
    /// The IV must be 16 bytes. Default padding fills up to whole blocks, so 16 bytes of input
    /// become 32.
    /// </summary>
    public static byte[] AESEncrypt(byte[] inputdata, byte[] iv, string strKey)
    {
        using var aes = WithKey(strKey);
        return aes.EncryptCbc(inputdata, iv);
    }

    public static byte[] AESDecrypt(byte[] inputdata, byte[] iv, string strKey)
    {
        using var aes = WithKey(strKey);
        return aes.DecryptCbc(inputdata, iv);
    }

    /// <summary>
    /// The key's UTF-8 form must be 16, 24 or 32 bytes long, or the assignment throws. The caller
    /// disposes of the result.
    /// </summary>
    internal static Aes WithKey(string key)
    {
        var aes = Aes.Create();
        aes.Key = Encoding.UTF8.GetBytes(key);
        return aes;
    }

    private static string Encipher(string text, string iv, string key) =>
        Convert.ToBase64String(AESEncrypt(Encoding.UTF8.GetBytes(text), Encoding.UTF8.GetBytes(iv), key));

    /// <summary>
    /// Undoes Encipher in reverse order: Base64 to bytes, bytes deciphered, then read as UTF-8.
    /// </summary>
    private static string Decipher(string text, string iv, string key) =>
        Encoding.UTF8.GetString(AESDecrypt(Convert.FromBase64String(text), Encoding.UTF8.GetBytes(iv), key));
}
