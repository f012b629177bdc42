using System.Security.Cryptography;
using System.Text;
using System.Text.Json;

namespace Veltrane.Server.Protocol;

/// <summary>AES-CBC under Base64, with a key and vector from the settings file that the game is built with too.</summary>
internal sealed class Cipher(byte[] key, byte[] vector)
{
    public static Cipher Game { get; } = FromSettings("server");

    public string Encipher(string text)
    {
        using var aes = Aes.Create();
        aes.Key = key;
        return Convert.ToBase64String(aes.EncryptCbc(Encoding.UTF8.GetBytes(text), vector));
    }

    private static Cipher FromSettings(string channel)
    {
        using var file = typeof(Cipher).Assembly.GetManifestResourceStream("SdkSetting")!;
        using var settings = JsonDocument.Parse(file);
        return new Cipher(Bytes("KEY"), Bytes("IV"));

        byte[] Bytes(string part) =>
            Encoding.UTF8.GetBytes(
                settings.RootElement.GetProperty("Values").GetProperty($"{channel}_{part}").GetString()!
            );
    }
}
