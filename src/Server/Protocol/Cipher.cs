using System.Security.Cryptography;
using System.Text;
using System.Text.Json;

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

    /// <summary>Words an answer of the game's protocol.</summary>
    public Answer Encipher(object reply)
    {
        using var aes = Aes.Create();
        aes.Key = key;
        var text = JsonSerializer.SerializeToUtf8Bytes(reply, Reply.Json);
        return Answer.Text(Convert.ToBase64String(aes.EncryptCbc(text, vector)));
    }

    private static Cipher FromSettings(string channel)
    {
        return new Cipher(Bytes("KEY"), Bytes("IV"));

        byte[] Bytes(string part) => Encoding.UTF8.GetBytes(SharedSettings.Get($"{channel}_{part}"));
    }
}
