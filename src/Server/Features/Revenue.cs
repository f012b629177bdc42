using System.Security.Cryptography;
using System.Text;
using System.Text.Json;

namespace Veltrane.Server.Features;

/// <summary>
/// The revenue-threshold service. It adds up what a device has earned today, from adverts and from purchases apart,
/// and answers the band reached: 5 is the lowest, 1 the highest and 0 none. Both directions are enciphered.
/// </summary>
internal sealed class Revenue : IFeature
{
    private const int Adverts = 1;
    private const int Purchases = 2;
    private const int LargestAmount = 10_000;
    private const double Micros = 1_000_000;
    private const long MillisecondsPerDay = 86_400_000;

    /// <summary>The dollars that reach each band, from the highest.</summary>
    private static readonly double[] AdvertBands = [0.2, 0.12, 0.08, 0.05, 0.03],
        PurchaseBands = [50, 20, 10, 5, 0.9];

    public string Schema =>
        """
            CREATE TABLE IF NOT EXISTS revenue (
                device TEXT NOT NULL, kind INTEGER NOT NULL, day INTEGER NOT NULL, micros INTEGER NOT NULL,
                PRIMARY KEY (device, kind));
            """;

    public void Map(Router routes) =>
        routes.MapRaw("POST", "en/threshold/all", call => Cipher.Revenue.Encipher(Take(call)));

    private static Verdict Take(Call call)
    {
        if (
            Read(call)
            is not { DeviceId.Length: > 0, DataType: Adverts or Purchases, Val: >= 0 and <= LargestAmount } report
        )
            return new Verdict(Code: 1, "The report is malformed.");

        // The id opens a visitor's account, so only its hash is kept.
        var device = Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(report.DeviceId)));
        call.Database.Execute(
            """
            INSERT INTO revenue VALUES ($1, $2, $3, $4) ON CONFLICT DO UPDATE
            SET micros = excluded.micros + iif(day = excluded.day, micros, 0), day = excluded.day
            """,
            device,
            report.DataType,
            call.Now / MillisecondsPerDay,
            (long)Math.Round(report.Val * Micros)
        );
        var today =
            call.Database.Number("SELECT micros FROM revenue WHERE device = $1 AND kind = $2", device, report.DataType)
            / Micros;
        var bands = report.DataType == Adverts ? AdvertBands : PurchaseBands;
        var index = Array.FindIndex(bands, least => today >= least);
        return new Verdict(Code: 0, "ok", new Band(index + 1, index < 0 ? 0 : bands[index]));
    }

    private static Report? Read(Call call)
    {
        try
        {
            return JsonSerializer.Deserialize<Report>(
                Cipher.Revenue.Decipher(Encoding.UTF8.GetString(call.RawBody)),
                Reply.Json
            );
        }
        catch (Exception error) when (error is FormatException or CryptographicException or JsonException)
        {
            return null;
        }
    }

    private sealed record Report(int DataType, double Val, string? DeviceId);

    private sealed record Verdict(int Code, string Message, Band? Data = null);

    private sealed record Band(int Value, double ThresholdValue);
}
