/*
 * Stores a change of player on a device as a link from the old id to the new one. LeadingTo
 * follows the links backwards and Lead follows them forwards, both over any number of steps.
 */
namespace Veltrane.Server.Accounts;

/// <summary>From which player to which the devices have gone over, when their owners changed accounts.</summary>
internal static class Moves
{
    public const string Schema =
        "CREATE TABLE IF NOT EXISTS moves (old_id INTEGER NOT NULL, new_id INTEGER NOT NULL, UNIQUE (old_id, new_id));";

    public static void Note(Call call, long oldId, long newId)
    {
        if (oldId != newId)
            call.Database.Execute("INSERT OR IGNORE INTO moves VALUES ($1, $2)", oldId, newId);
    }

    /// <summary>Whom a player's devices have played as before.</summary>
    public static HashSet<long> LeadingTo(Call call, long userId) =>
        [
            .. call.Database.Query(
                row => row.GetInt64(0),
                """
                WITH RECURSIVE earlier(id) AS (SELECT $1 UNION SELECT old_id FROM moves JOIN earlier ON new_id = id)
                SELECT id FROM earlier WHERE id != $1
                """,
                userId
            ),
        ];

    /// <summary>
    /// With moves from 1 to 2 and from 2 to 3, Lead gives true for 1 and 3 but false for 3 and 1.
    /// Equal ids count as leading. UNION drops ids already found, which ends the recursion when
    /// moves form a circle.
    /// </summary>
    public static bool Lead(Call call, long? from, long to) =>
        call.Database.Number(
            """
            WITH RECURSIVE later(id) AS (SELECT $1 UNION SELECT new_id FROM moves JOIN later ON old_id = id)
            SELECT 1 FROM later WHERE id = $2
            """,
            from,
            to
        ) != null;
}
