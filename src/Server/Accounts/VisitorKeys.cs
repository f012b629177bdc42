namespace Veltrane.Server.Accounts;

/// <summary>
/// A new outside account takes over the visitor who makes it, and so all that belongs to their id: friends, gifts, mail,
/// scores and purchases. The device's own key opens the player as well until the game has stored its progress for the
/// account, because until then it can still go back. A later visit without the account is by somebody new.
/// </summary>
internal static class VisitorKeys
{
    public const string Schema =
        "CREATE TABLE IF NOT EXISTS new_accounts (user_id INTEGER PRIMARY KEY, session TEXT NOT NULL);";

    public static bool Opens(Call call, long userId) =>
        call.Database.Number($"SELECT 1 FROM logins WHERE user_id = $1 AND platform = '{Logins.Visitor}'", userId)
        != null;

    /// <summary>Gives the visitor's player to an outside account alone, once it is stored in this session.</summary>
    public static void KeepUntilStored(Call call, long userId, string session) =>
        call.Database.Execute("INSERT OR REPLACE INTO new_accounts VALUES ($1, $2)", userId, session);

    /// <summary>The game has stored its progress.</summary>
    public static void Withdraw(Call call)
    {
        if (call.Database.Execute("DELETE FROM new_accounts WHERE session = $1", Sessions.IdOf(call)) > 0)
            call.Database.Execute(
                $"DELETE FROM logins WHERE user_id = $1 AND platform = '{Logins.Visitor}'",
                call.UserId
            );
    }
}
