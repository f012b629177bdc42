/*
 * Answers fixed pages that need nothing from the request or the database, and one plain-text route
 * that tells callers their own address. Map holds each page's path and wording, and MapPage wraps
 * them in the one HTML layout when a request comes.
 */
namespace Veltrane.Server.Features;

/// <summary>The IP echo, and the few pages that the game's links open in a browser.</summary>
internal sealed class Pages : IFeature
{
    public void Map(Router routes)
    {
        // GameServer listens on IPv4 loopback only, so a caller normally reads 127.0.0.1.
        routes.MapRaw("GET", "ip", call => Answer.Text($"{call.Http.Connection.RemoteIpAddress}\n"));
        // This promise rests on GameServer binding to loopback; were it to listen elsewhere, the
        // text would no longer hold.
        MapPage(
            routes,
            "privacy",
            "Privacy policy",
            "Your progress, your settings and a short log of play are kept in your profile folder, and a copy of your progress "
                + "with the game server on this computer. Nothing is sent anywhere else. Delete the folders to erase all of it."
        );
        MapPage(
            routes,
            "terms",
            "Terms of service",
            "The game is for your enjoyment and comes as it is. Its shop charges no money, and its coins, gems and cash "
                + "have no value outside it."
        );
        MapPage(
            routes,
            "about",
            "Thank you for playing",
            "The game is not listed in a store, so there is nowhere to leave a rating."
        );
        // Opening the page grants and records nothing here, as its handler ignores the call.
        MapPage(
            routes,
            "fans",
            "The fan page",
            "Thank you for dropping by. Your first visit of each day brings a gift in the game."
        );
        MapPage(
            routes,
            "invite",
            "You are invited",
            "Before you first start the game, put two files into its profile folder: server.txt with the address of this server, "
                + "and invite.txt with the address of this page. Your friend then gets a reward."
        );
    }

    /// <summary>
    /// Title and text enter the HTML unescaped, so a literal &amp; or &lt; must be written as an
    /// entity. A single brace in the template starts an interpolation, which the inline style
    /// avoids.
    /// </summary>
    private static void MapPage(Router routes, string path, string title, string text) =>
        routes.MapRaw(
            "GET",
            path,
            _ =>
                Answer.Text(
                    $"""
                    <!doctype html><html lang="en"><title>{title}</title>
                    <body style="font: 18px/1.5 sans-serif; max-width: 36em; margin: 4em auto; background: #fff6df; color: #5b3a1e">
                    <p>Veltrane Solitaire</p><h1>{title}</h1><p>{text}</p></body></html>
                    """,
                    "text/html"
                )
        );
}
