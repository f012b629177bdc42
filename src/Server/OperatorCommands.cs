/*
 * Carries out one operator command against the server's database file and reports the outcome as
 * an exit code. Run opens the file, makes sure of the tables and calls CarryOut in one
 * transaction. CarryOut picks the case by the first word and the number of words, checks the
 * arguments with Player, Number and Items, and hands them to the feature concerned. A Refusal in
 * there rolls the transaction back, and Run turns it into a warning and exit code 1.
 */
using System.Globalization;
using System.Text.RegularExpressions;
using Veltrane.Server.Features;

namespace Veltrane.Server;

/// <summary>What whoever runs the server can send to its players. It works on the database, whether or not it is being served.</summary>
public static partial class OperatorCommands
{
    public const string Usage = """
          players                              lists the players' ids and names
          mail PLAYER|all ITEMS TITLE TEXT     a mail with a reward; ITEMS is like "1008,500;1002,2"
          news TITLE TEXT                      a mail for everyone, without one
          feedback PLAYER ITEMS                thanks a player for feedback, at their next start
          fan-reward PLAYER COINS              the same for a fan of the game's page
          fan-event TEXT                       announces an event on that page
          coupon PLAYER KIND                   a shop coupon, by its row in the coupon table
        """;

    /// <summary>
    /// In seconds, like the clock reading it is added to: 7 × 86,400 = 604,800.
    /// </summary>
    private const long Lasts = 7 * TimeSpan.SecondsPerDay;
    private const int CoinItem = 1008;

    /// <returns>The exit code: 0 when the command was carried out.</returns>
    public static int Run(ServerOptions options, string[] command, TextWriter output)
    {
        var path = Path.Combine(options.DataFolder, GameServer.DatabaseFile);
        try
        {
            // Opening would create a missing file, so its absence has to be refused first.
            using var database = File.Exists(path)
                ? Database.Open(path, options.OnWarning)
                : throw new Refusal($"No server has run in {options.DataFolder}.");
            // Open may just have replaced a damaged file with an empty one, and the commands need
            // their tables.
            Router.Install(database);
            var now = new DateTimeOffset(options.UtcNow(), TimeSpan.Zero).ToUnixTimeSeconds();
            // Transact returns after the commit, so a command that was rolled back prints nothing
            // here.
            output.WriteLine(database.Transact(() => CarryOut(database, command, new Period(now, now + Lasts))));
            return 0;
        }
        catch (Refusal refusal)
        {
            options.OnWarning(refusal.Message);
            return 1;
        }
    }

    private static string CarryOut(Database database, string[] command, Period week)
    {
        switch (command)
        {
            case ["players"]:
                var ids = database.Query(row => row.GetInt64(0), "SELECT id FROM users ORDER BY id");
                return string.Join('\n', ids.Select(id => $"{id} {Players.NameOf(database, id)}"));
            case ["mail", var player, var items, var title, var text]:
                MailBoxes.Send(database, player == "all" ? null : Player(player), Items(items), title, text, week);
                break;
            case ["news", var title, var text]:
                MailBoxes.Send(database, userId: null, reward: null, title, text, week);
                break;
            case ["feedback", var player, var items]:
                LiveService.SendReward(database, Player(player), Items(items), isForFan: false);
                break;
            case ["fan-reward", var player, var coins]:
                // Number reduces the coins to a plain integer and Items checks its range: 500
                // gives "1008,500", while 0, -5 and 1000000 are refused.
                LiveService.SendReward(database, Player(player), Items($"{CoinItem},{Number(coins)}"), isForFan: true);
                break;
            case ["fan-event", var text]:
                LiveService.Announce(database, text, week);
                break;
            case ["coupon", var player, var kind]:
                Coupons.Send(database, Player(player), Number(kind));
                break;
            default:
                throw new Refusal($"The commands are:\n{Usage}");
        }
        return "Sent.";

        // Evaluated among the arguments of a send, so an unknown player is refused before the send
        // begins.
        long Player(string id) =>
            Players.Created(database, Number(id)) != null ? Number(id) : throw new Refusal($"There is no player {id}.");
    }

    private static int Number(string text) =>
        int.TryParse(text, CultureInfo.InvariantCulture, out var number)
            ? number
            : throw new Refusal($"\"{text}\" is not a number.");

    private static string Items(string text) =>
        ItemList().IsMatch(text)
            ? text
            : throw new Refusal($"\"{text}\" is not one to five pairs of an item and a count below a million.");

    /// <summary>
    /// One pair, then up to four more, and an optional closing semicolon. A count starts with 1 to
    /// 9, so 0 and 05 fail. Unlike $, \z does not let a final line break through.
    /// </summary>
    [GeneratedRegex(@"^[0-9]{1,6},[1-9][0-9]{0,5}(;[0-9]{1,6},[1-9][0-9]{0,5}){0,4};?\z")]
    private static partial Regex ItemList();
}
