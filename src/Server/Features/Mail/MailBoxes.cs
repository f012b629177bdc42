using System.Globalization;
using System.Text.Json.Serialization;

namespace Veltrane.Server.Features;

/// <summary>
/// News and reward mail: a welcome, the activities that have lately opened, and whatever the operator sends. The
/// server's own mails hold text keys, which the game shows in the player's language.
/// </summary>
internal sealed class MailBoxes : IFeature
{
    private const int WelcomeId = 0;
    private const string WelcomeGift = "1008,500;1002,2";
    private const long WelcomeLasts = 30 * TimeSpan.SecondsPerDay;
    private const int MostRotaNews = 3;

    /// <summary>The id of a run's news is its first day since 1970 times this, plus its activity.</summary>
    private const int NewsIdsPerDay = 100;

    public string Schema =>
        """
            CREATE TABLE IF NOT EXISTS mails (
                id INTEGER PRIMARY KEY AUTOINCREMENT, user_id INTEGER, reward TEXT, title TEXT NOT NULL, text TEXT NOT NULL,
                starts INTEGER NOT NULL, ends INTEGER NOT NULL);
            CREATE TABLE IF NOT EXISTS mail_claims (user_id INTEGER NOT NULL, mail_id INTEGER NOT NULL, UNIQUE (user_id, mail_id));
            """;

    /// <param name="userId">Null for every player.</param>
    /// <param name="reward">Null for news.</param>
    public static void Send(
        Database database,
        long? userId,
        string? reward,
        string title,
        string text,
        Period period
    ) =>
        database.Execute(
            "INSERT INTO mails VALUES (NULL, $1, $2, $3, $4, $5, $6)",
            userId,
            reward,
            title,
            text,
            period.Starts,
            period.Ends
        );

    /// <summary>Keeps what one player has collected from coming to another, who is the same person.</summary>
    public static void CopyClaims(Database database, long from, long to) =>
        database.Execute(
            "INSERT OR IGNORE INTO mail_claims SELECT $2, mail_id FROM mail_claims WHERE user_id = $1",
            from,
            to
        );

    public void Map(Router routes)
    {
        routes.Map(
            "GET",
            "st/activity",
            call => Sent(call).Where(mail => mail.Reward == null).Concat(RotaNews(call)).ToList()
        );
        routes.Map("GET", "st/reward", Unclaimed);
        routes.Map("PUT", "st/reward", Claim);
    }

    private static List<Mail> Unclaimed(Call call)
    {
        const string sql = "SELECT mail_id FROM mail_claims WHERE user_id = $1";
        var claimed = call.Database.Query(row => row.GetInt64(0), sql, call.UserId);
        var joined = Joined(call);
        var welcome = new Mail(WelcomeId, "MAIL_WELCOME_TITLE", "MAIL_WELCOME_TEXT", joined, joined + WelcomeLasts)
        {
            UserId = call.UserId.ToString(CultureInfo.InvariantCulture),
            Reward = WelcomeGift,
        };
        return
        [
            .. Sent(call)
                .Prepend(welcome)
                .Where(mail => mail.Reward != null && mail.EndTs > call.Seconds && !claimed.Contains(mail.Id)),
        ];
    }

    /// <summary>The game credits the items; the claim only keeps the mail from coming back.</summary>
    private static object? Claim(Call call)
    {
        var id = call.Body<Claimed>().Id;
        if (!Unclaimed(call).Exists(mail => mail.Id == id))
            throw new Refusal("No such mail is waiting.");
        call.Database.Execute("INSERT INTO mail_claims VALUES ($1, $2)", call.UserId, id);
        return null;
    }

    private static List<Mail> Sent(Call call) =>
        call.Database.Query(
            row => new Mail(row.GetInt64(0), row.GetString(1), row.GetString(2), row.GetInt64(3), row.GetInt64(4))
            {
                UserId = row.IsDBNull(5) ? null : row.GetString(5),
                Reward = row.IsDBNull(6) ? null : row.GetString(6),
            },
            "SELECT id, title, text, starts, ends, user_id, reward FROM mails WHERE (user_id IS NULL OR user_id = $1) AND ends > $2",
            call.UserId,
            call.Seconds
        );

    /// <summary>None is dated before the welcome, which so stays at the top of the box.</summary>
    private static IEnumerable<Mail> RotaNews(Call call) =>
        Rota.Running(call.Now)
            .OrderByDescending(entry => entry.Run.Opens)
            .Take(MostRotaNews)
            .Select(entry => new Mail(
                entry.Run.Opens / TimeSpan.MillisecondsPerDay * NewsIdsPerDay + entry.Activity,
                "ACTIVITY_PLAIN_NAME",
                "ACTIVITY_PLAIN_PITCH",
                Math.Max(entry.Run.Opens / TimeSpan.MillisecondsPerSecond, Joined(call) + 1),
                entry.Run.Closes / TimeSpan.MillisecondsPerSecond
            )
            {
                ActivityId = entry.Activity,
            });

    private static long Joined(Call call) =>
        Math.Min(
            Players.Created(call.Database, call.UserId).GetValueOrDefault() / TimeSpan.MillisecondsPerSecond,
            call.Seconds
        );

    private sealed record Claimed(long Id);

    private sealed record Mail(long Id, string Name, string Introduction, long StartTs, long EndTs)
    {
        /// <summary>A mail for everyone says so with an explicit null.</summary>
        [JsonIgnore(Condition = JsonIgnoreCondition.Never)]
        public string? UserId { get; init; }

        public string? Reward { get; init; }

        public int ActivityId { get; init; }
    }
}

/// <summary>How long something that the operator sends lasts, in seconds since 1970.</summary>
internal readonly record struct Period(long Starts, long Ends);
