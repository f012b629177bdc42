using System.Security.Cryptography;
using System.Text;

namespace Veltrane.Server.Protocol;

/// <summary>AES-CBC under Base64, with a key and vector from the settings file that the game is built with too.</summary>
internal sealed class Cipher(byte[] key, byte[] vector)
{
    public static Cipher Game { get; } = FromSettings("server");

    public static Cipher Revenue { get; } = FromSettings("revenue");

    /// <summary>A damaged text throws a <see cref="FormatException"/> or a <see cref="CryptographicException"/>.</summary>
    public string Decipher(string text)
    {
        using var aes = Aes.Create();
        aes.Key = key;
        return Encoding.UTF8.GetString(aes.DecryptCbc(Convert.FromBase64String(text), vector));
    }

    public string Encipher(string text)
    {
        using var aes = Aes.Create();
        aes.Key = key;
        return Convert.ToBase64String(aes.EncryptCbc(Encoding.UTF8.GetBytes(text), vector));
    }

    private static Cipher FromSettings(string channel)
    {
        return new Cipher(Bytes("KEY"), Bytes("IV"));

        byte[] Bytes(string part) => Encoding.UTF8.GetBytes(SharedSettings.Get($"{channel}_{part}"));
    }
}
