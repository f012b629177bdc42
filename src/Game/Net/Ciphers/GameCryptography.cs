using System.Security.Cryptography;
using System.Text;

namespace Veltrane.Game.Net;

/// <summary>AES-ECB under Base64, for a key of 16, 24 or 32 bytes. It obscures a text; equal blocks still show.</summary>
public static class GameCryptography
{
    public static string ConductEncryption(string input, string key)
    {
        using var aes = AESEncryption.WithKey(key);
        return Convert.ToBase64String(aes.EncryptEcb(Encoding.UTF8.GetBytes(input), PaddingMode.PKCS7));
    }

    public static string ConductDecrypt(string _valueDense, string key)
    {
        using var aes = AESEncryption.WithKey(key);
        return Encoding.UTF8.GetString(aes.DecryptEcb(Convert.FromBase64String(_valueDense), PaddingMode.PKCS7));
    }
}
