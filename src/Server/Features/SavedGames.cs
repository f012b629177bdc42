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
            """;

    public void Map(Router routes)
    {
        routes.MapOpen("GET", "st/user/data", Read);
        routes.Map("POST", "st/user/data", Write);
    }

    /// <summary>Answers in the order asked, because the game initialises its entities in the order that they arrive.</summary>
    private static OrderedDictionary<string, string> Read(Call call)
    {
        Sessions.NoteRead(call);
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
        Sessions.NoteStored(call);
        VisitorKeys.Withdraw(call);
        return null;
    }

    private sealed record Upload(Dictionary<string, string?>? Data);
}
