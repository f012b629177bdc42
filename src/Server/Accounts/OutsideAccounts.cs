/*
 * Keeps the outside accounts and lets a login show that it holds one. Create makes an account with
 * a random code and goes on to Open, which later sign-ins reach directly with that code; Open
 * stores the hash of a new proof and returns the proof as Token. The game's login presents the
 * token to Proves and then ties the account to its player with Bind. Proves and Open both use the
 * rowid of a proof as its age.
 */
using System.Security.Cryptography;

namespace Veltrane.Server.Accounts;

/// <summary>
/// Stands in for the three sign-in providers. An account is opened by the code that its maker was shown; each sign-in
/// gets a proof, which the game's login then presents. Only the hashes of both are kept.
/// </summary>
internal sealed class OutsideAccounts : IFeature
{
    private const int Providers = 3;
    private const int Faces = 260;
    private const int ProofsKept = 100;
    /// <summary>
    /// Twelve characters out of the 32 in CodeLetters give 2 to the power of 60 possible codes.
    /// </summary>
    private const int CodeLength = 12;
    private const int CodeGroup = 4;

    /// <summary>Without the characters that are easily misread.</summary>
    private const string CodeLetters = "ABCDEFGHJKLMNPQRSTUVWXYZ23456789";

    /// <summary>
    /// The proofs table has no integer key of its own, so SQLite's implicit rowid is free to order
    /// the proofs by latest use.
    /// </summary>
    public string Schema =>
        """
            CREATE TABLE IF NOT EXISTS outside_accounts (
                id TEXT PRIMARY KEY, platform TEXT NOT NULL, name TEXT NOT NULL, face INTEGER NOT NULL,
                code_hash TEXT NOT NULL UNIQUE, user_id INTEGER);
            CREATE TABLE IF NOT EXISTS proofs (hash TEXT NOT NULL UNIQUE, account_id TEXT NOT NULL);
            """;

    /// <summary>A proof that is used counts as the latest, so that none goes while its device still plays.</summary>
    public static bool Proves(Call call, string platform, string accountId, string proof) =>
        call.Database.Execute(
            """
            UPDATE proofs SET rowid = (SELECT max(rowid) + 1 FROM proofs)
            WHERE hash = $1 AND account_id = (SELECT id FROM outside_accounts WHERE id = $2 AND platform = $3)
            """,
            Sessions.Hash(proof),
            accountId,
            platform
        ) > 0;

    /// <summary>A player has one account at most.</summary>
    public static void Bind(Call call, string accountId, long userId) =>
        call.Database.Execute(
            "UPDATE outside_accounts SET user_id = iif(id = $1, $2, NULL) WHERE id = $1 OR user_id = $2",
            accountId,
            userId
        );

    /// <summary>
    /// An empty name becomes null, so that Players.NameOf falls back to the name in the save.
    /// </summary>
    public static string? NameOfPlayer(Database database, long userId) =>
        database
            .Query(row => row.GetString(0), "SELECT name FROM outside_accounts WHERE user_id = $1", userId)
            .FirstOrDefault(name => name != "");

    public void Map(Router routes)
    {
        routes.MapOpen("POST", "signin/account", Create);
        routes.MapOpen("POST", "signin/proof", call => Open(call, call.Body<Form>()));
    }

    private static Account Create(Call call)
    {
        var form = call.Body<Form>();
        if (form.Platform is < 1 or > Providers)
            throw new Refusal("platform is unknown.");
        var code = RandomNumberGenerator.GetString(CodeLetters, CodeLength);
        call.Database.Execute(
            "INSERT INTO outside_accounts VALUES ($1, $2, $3, $4, $5, NULL)",
            RandomNumberGenerator.GetHexString(20, lowercase: true),
            $"{form.Platform}",
            Players.Presentable(form.Name),
            RandomNumberGenerator.GetInt32(Faces) + 1,
            Sessions.Hash(code)
        );
        // The row holds only the code's hash, so the plain code travels on in the form for the
        // reply to show it.
        return Open(call, form with { Code = code });
    }

    private static Account Open(Call call, Form form)
    {
        // Undoes how a player may type the code: abcd-efgh jk23 becomes ABCDEFGHJK23, which
        // matches the stored hash, and grouped below writes it as ABCD-EFGH-JK23.
        var code = string.Concat((form.Code ?? "").Where(char.IsAsciiLetterOrDigit)).ToUpperInvariant();
        var proof = RandomNumberGenerator.GetHexString(64);
        var grouped = string.Join('-', code.Chunk(CodeGroup).Select(group => new string(group)));
        var found = call.Database.Query(
            row => new Account(row.GetString(0), row.GetString(1), row.GetInt32(2), grouped, proof),
            "SELECT id, name, face FROM outside_accounts WHERE code_hash = $1 AND platform = $2",
            Sessions.Hash(code),
            $"{form.Platform}"
        );
        // The code's hash is unique, so the query gives one row or none; a right code with the
        // wrong platform also gives none.
        if (found is not [var account])
            throw new Refusal("No account has this code.");
        call.Database.Execute("INSERT INTO proofs VALUES ($1, $2)", Sessions.Hash(proof), account.Id);
        // SQLite takes LIMIT -1 as no limit, so the offset passes over the account's 100 latest
        // proofs and the rest are deleted: with 101, the one issued or used longest ago.
        call.Database.Execute(
            "DELETE FROM proofs WHERE rowid IN (SELECT rowid FROM proofs WHERE account_id = $1 ORDER BY rowid DESC LIMIT -1 OFFSET $2)",
            account.Id,
            ProofsKept
        );
        return account;
    }

    private sealed record Form(int Platform, string? Name, string? Code);

    private sealed record Account(string Id, string Name, int Face, string Code, string Token);
}
