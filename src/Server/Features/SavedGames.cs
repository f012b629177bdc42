using System.Buffers.Text;

namespace Veltrane.Server.Features;

/// <summary>The server's copy of each player's save: a Base64 text under the name of each entity.</summary>
internal sealed class SavedGames : IFeature
{
    private const int LongestName = 64;
    private const int LongestValue = 1024 * 1024;
    private const int MostEntities = 128;

    public string Schema =>
        """
            CREATE TABLE IF NOT EXISTS saves (
                user_id INTEGER NOT NULL, name TEXT NOT NULL, value TEXT NOT NULL, PRIMARY KEY (user_id, name));
            CREATE TABLE IF NOT EXISTS last_writers (user_id INTEGER PRIMARY KEY, session TEXT NOT NULL);
            """;

    public void Map(Router routes)
    {
        routes.Map("GET", "st/user/data", Read);
        routes.Map("POST", "st/user/data", Write);
    }

    /// <summary>Answers in the order asked, because the game initialises its entities in the order that they arrive.</summary>
    private static OrderedDictionary<string, string> Read(Call call)
    {
        OrderedDictionary<string, string> found = [];
        foreach (var name in call.Query("fields").Split('|', StringSplitOptions.RemoveEmptyEntries).Distinct())
        {
            var stored = call.Database.Query(
                row => row.GetString(0),
                "SELECT value FROM saves WHERE user_id = $1 AND name = $2",
                call.UserId,
                name
            );
            if (stored is [var value])
                found[name] = value;
        }
        return found;
    }

    private static object? Write(Call call)
    {
        TakeTurn(call);
        var upload = call.Body<Upload>().Data ?? throw new Refusal("data is missing.");
        // All of it is checked before any is stored: while one save is written, every other player waits.
        var sizes = call
            .Database.Query(
                row => (Name: row.GetString(0), Size: row.GetInt32(1)),
                "SELECT name, length(value) FROM saves WHERE user_id = $1",
                call.UserId
            )
            .ToDictionary(part => part.Name, part => part.Size);
        foreach (var (name, value) in upload)
        {
            if (
                name.Length is 0 or > LongestName
                || !name.All(letter => char.IsAsciiLetterOrDigit(letter) || letter == '_')
            )
                throw new Refusal("An entity's name is malformed.");
            if (value is not { Length: <= LongestValue } || !Base64.IsValid(value))
                throw new Refusal($"{name} is too long, or not Base64.");
            sizes[name] = value.Length;
        }
        if (sizes.Count > MostEntities)
            throw new Refusal("There are too many entities.");
        // A save is asked for in one reply, and was once sent in one body.
        if (sizes.Values.Sum() > Router.LargestBody)
            throw new Refusal("The save is too large.");
        foreach (var (name, value) in upload)
            call.Database.Execute("INSERT OR REPLACE INTO saves VALUES ($1, $2, $3)", call.UserId, name, value);
        VisitorKeys.Withdraw(call);
        return null;
    }

    /// <summary>A device that was left open must not mix its older progress into what another has stored since.</summary>
    private static void TakeTurn(Call call)
    {
        const string later = """
            SELECT 1 FROM last_writers JOIN sessions AS last ON last.hash = session JOIN sessions AS own ON own.hash = $2
            WHERE last_writers.user_id = $1 AND last.rowid > own.rowid
            """;
        var session = Sessions.IdOf(call);
        if (call.Database.Number(later, call.UserId, session) != null)
            throw new Refusal("Another device has played on since.", ReplyCode.ReLogin);
        call.Database.Execute("INSERT OR REPLACE INTO last_writers VALUES ($1, $2)", call.UserId, session);
    }

    private sealed record Upload(Dictionary<string, string?>? Data);
}
