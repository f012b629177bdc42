using System.Buffers.Text;
using System.Globalization;
using System.Security.Cryptography;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Veltrane.Server.Features;

/// <summary>Verifies the store's receipts, and keeps the game's reports of what it has credited.</summary>
internal sealed class Purchases : IFeature
{
    private const int Accepted = 0;
    private const int Rejected = 1;

    private static readonly JsonSerializerOptions CamelCase = JsonSerializerOptions.Web;

    public string Schema =>
        """
            CREATE TABLE IF NOT EXISTS purchases (
                order_id TEXT PRIMARY KEY, user_id INTEGER NOT NULL, product_id TEXT NOT NULL,
                verified_at INTEGER NOT NULL, cents INTEGER NOT NULL DEFAULT 0);
            """;

    /// <summary>The dearest purchase, in cents, from which each larger piggy bank suits a player.</summary>
    private static readonly int[] PiggyBankSteps = [499, 999, 1999];

    /// <summary>Sorts a player by the dearest thing that they have bought; null for one who has bought nothing.</summary>
    public static Segment? SegmentOf(Call call, long userId)
    {
        var dearest = call.Database.Number("SELECT MAX(cents) FROM purchases WHERE user_id = $1", userId);
        if (dearest is not > 0)
            return null;
        var step = PiggyBankSteps.Count(cents => dearest >= cents);
        return new($"{step + 1}", new(step));
    }

    public void Map(Router routes)
    {
        // What has been paid for counts on any device of the player, also on one that another has overtaken.
        routes.MapRaw("POST", "st/google/pay/inapp", Verify);
        routes.MapOpen("POST", "st/user/tga", KeepReport);
    }

    /// <summary>
    /// An order belongs to the first player who shows it, and is accepted as often as that player asks. Until it has been
    /// credited it moves along when its buyer changes accounts.
    /// </summary>
    private static Answer Verify(Call call)
    {
        var user = call.UserId;
        if (ReadSigned(Read<Receipt>(call.RawBody)) is not { OrderId.Length: > 0, ProductId.Length: > 0 } order)
            return Verdict(Rejected, "The store did not sign this receipt.");
        if (order.PackageName != SharedSettings.Get("appleID"))
            return Verdict(Rejected, "The receipt is for another game.");

        call.Database.Execute(
            "INSERT OR IGNORE INTO purchases (order_id, user_id, product_id, verified_at) VALUES ($1, $2, $3, $4)",
            order.OrderId,
            user,
            order.ProductId,
            call.Now
        );
        var buyer = call.Database.Number("SELECT user_id FROM purchases WHERE order_id = $1", order.OrderId);
        const string move = "UPDATE purchases SET user_id = $1 WHERE order_id = $2 AND cents = 0";
        return buyer == user || (Moves.Lead(call, buyer, user) && call.Database.Execute(move, user, order.OrderId) > 0)
            ? Verdict(Accepted, "ok")
            : Verdict(Rejected, "The receipt is another player's.");
    }

    /// <summary>The key that comes with the request is ignored: anyone could send their own.</summary>
    private static Order? ReadSigned(Receipt receipt)
    {
        if (receipt is not ({ } purchase, { } signed) || !Base64.IsValid(purchase) || !Base64.IsValid(signed))
            return null;
        using var key = RSA.Create();
        key.ImportSubjectPublicKeyInfo(Convert.FromBase64String(SharedSettings.Get("publicKey")), out _);
        var (data, signature) = (Convert.FromBase64String(purchase), Convert.FromBase64String(signed));
        return key.VerifyData(data, signature, HashAlgorithmName.SHA256, RSASignaturePadding.Pkcs1)
            ? Read<Order>(data)
            : null;
    }

    private static object KeepReport(Call call)
    {
        var report = Read<Report>(call.RawBody);
        if (
            !decimal.TryParse(report.Pay_num, CultureInfo.InvariantCulture, out var dollars)
            || dollars is < 0 or > 10_000
        )
            throw new Refusal("pay_num is not a price.");
        var known = call.Database.Execute(
            "UPDATE purchases SET cents = $1 WHERE order_id = $2 AND user_id = $3",
            (long)(dollars * 100),
            report.TransactionId,
            call.UserId
        );
        if (known == 0)
            throw new Refusal("No such purchase has been verified.");
        return new
        {
            PayNumUsd = call.Database.Number("SELECT SUM(cents) FROM purchases WHERE user_id = $1", call.UserId) / 100m,
        };
    }

    private static T Read<T>(byte[] json) =>
        JsonSerializer.Deserialize<T>(json, CamelCase) ?? throw new Refusal("The body is missing.");

    private static Answer Verdict(int code, string message) => Cipher.Game.Encipher(new { code, message });

    private sealed record Receipt(string? InappPurchaseData, string? InappDataSignature);

    private sealed record Order(string? OrderId, string? PackageName, string? ProductId);

    private sealed record Report(string? Pay_num, string? TransactionId);
}

/// <summary>A player's segment, whose level counts from 1.</summary>
internal sealed record Segment(string Level, SegmentSettings Settings);

/// <summary>What a segment changes in the game.</summary>
internal sealed record SegmentSettings([property: JsonPropertyName("piggyLevel")] int PiggyLevel);
