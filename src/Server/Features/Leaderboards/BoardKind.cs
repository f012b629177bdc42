namespace Veltrane.Server.Features;

/// <summary>One of the game's kinds of leaderboard.</summary>
/// <param name="Id">The request's "ranking_type".</param>
/// <param name="Activity">The calendar id of the activity whose runs it follows.</param>
/// <param name="DailyPar">What steady play scores in a day. It sets the robots' pace.</param>
/// <param name="Unit">Every score of the game is a multiple of it.</param>
/// <param name="Entry">The points from which a league admits a player: the "Threshold" in the activity's settings.</param>
/// <param name="MostAtOnce">The largest increment. Most games send all that the server has missed in one.</param>
internal sealed record BoardKind(
    int Id,
    int Activity,
    int DailyPar,
    int Unit = 1,
    int Entry = 0,
    int MostAtOnce = 10_000_000
)
{
    private static readonly BoardKind[] All =
    [
        new(1, Activity: 7, DailyPar: 28, MostAtOnce: 3), // stars
        new(2, Activity: 11, DailyPar: 1800, Unit: 10, Entry: 150), // slot machine
        new(3, Activity: 19, DailyPar: 2200, Unit: 10, Entry: 200), // roll dice
        new(4, Activity: 26, DailyPar: 600, Unit: 5, MostAtOnce: 1000), // gems
        new(5, Activity: 28, DailyPar: 1000, Unit: 10, Entry: 100), // rank wheel
        new(6, Activity: 30, DailyPar: 1600), // open card
        new(7, Activity: 34, DailyPar: 3600), // bingo
        new(8, Activity: 32, DailyPar: 19000, Unit: 10), // coin pusher
        new(9, Activity: 35, DailyPar: 750, Unit: 10), // Linlink
        new(10, Activity: 37, DailyPar: 19000, Unit: 10), // roulette
        new(11, Activity: 39, DailyPar: 2000), // balloons
    ];

    public bool IsLeague => Entry > 0;

    public static BoardKind? Of(int activity) => Array.Find(All, kind => kind.Activity == activity);

    public static bool HasLeagues(int id) => Array.Exists(All, kind => kind.Id == id && kind.IsLeague);

    public static BoardKind Find(int id, bool isLeague) =>
        Array.Find(All, kind => kind.Id == id && kind.IsLeague == isLeague)
        ?? throw new Refusal("ranking_type is unknown on this route.");
}
