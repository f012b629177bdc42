using System.Text;
using System.Text.Json;

namespace Veltrane.Server.Accounts;

/// <summary>What other players, and the features, may know of a player.</summary>
internal static class Players
{
    public const int LongestName = 16;

    /// <summary>In milliseconds since 1970; null when there is no such player.</summary>
    public static long? Created(Database database, long userId) =>
        database.Number("SELECT created FROM users WHERE id = $1", userId);

    /// <summary>The name of their outside account, else the one chosen in their save, else none.</summary>
    public static string NameOf(Database database, long userId) =>
        OutsideAccounts.NameOfPlayer(database, userId) ?? Presentable(ChosenName(database, userId));

    /// <summary>One short line.</summary>
    public static string Presentable(string? name) =>
        string.Concat((name ?? "").Trim().EnumerateRunes().Where(rune => !Rune.IsControl(rune)).Take(LongestName));

    private static string? ChosenName(Database database, long userId)
    {
        const string sql = "SELECT value FROM saves WHERE user_id = $1 AND name = 'PlayerData'";
        if (database.Query(row => row.GetString(0), sql, userId) is not [var saved])
            return null;
        try
        {
            return JsonSerializer.Deserialize<SavedPlayer>(Convert.FromBase64String(saved))?.PlayerName;
        }
        catch (JsonException)
        {
            // One player's damaged save must not cost the others their list.
            return null;
        }
    }

    private sealed record SavedPlayer(string? PlayerName);
}
