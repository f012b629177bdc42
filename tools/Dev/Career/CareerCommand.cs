namespace Veltrane.Dev.Career;

/// <summary>Plays from a fresh profile without ever buying, and prints how the purse fares on the way.</summary>
internal static class CareerCommand
{
    private const int DefaultGoal = 100;
    private const int LevelsPerLine = 10;

    public static int Run(Arguments arguments)
    {
        var goal = arguments.Number("level", DefaultGoal);
        using var profile = new TemporaryFolder();
        var options = new PlayerOptions(profile.Path) { Seed = arguments.Number("seed", 1) };
        return Player.Perform(
            options,
            "career",
            player =>
            {
                var career = new CareerPlayer(player);
                for (var level = 0; level < goal; )
                {
                    level = Math.Min(level + LevelsPerLine, goal);
                    career.PlayUpTo(level);
                    Console.WriteLine(
                        $"level {level, 3}   attempts {career.Attempts, 4}   coins {player.Coins, 7}   lives {player.Lives, 2}"
                            + $"   played {Clock.RealTime / 3600, 4:0.0} h   waited {career.Waited.TotalHours, 4:0.0} h"
                    );
                }
            }
        );
    }
}
