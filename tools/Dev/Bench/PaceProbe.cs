using Veltrane.Game.Battle;

namespace Veltrane.Dev.Bench;

/// <summary>The wait from the last card of one level to the first move of the next, for a player who taps promptly.</summary>
internal static class PaceProbe
{
    /// <summary>A level that another follows directly on the map.</summary>
    private const int Level = 45;

    public static void Run(Player player)
    {
        player.StartLevel(field: "8H", pile: "7C 2D 2H 2S 2C KD", level: Level);
        player.Tap(Cards.Card("8H"));
        var (start, last) = (Clock.RealTime, Clock.RealTime);

        player.WaitFor<pkUIBattleResultPanel>();
        Lap("to_result_s");
        player.Tap("STAGE_QUIT_LEVEL_NEXT");
        Lap("to_next_button_s");
        player.WaitFor<LevelStartPanel>();
        Lap("to_start_panel_s");
        player.PressPlay();
        Lap("to_first_move_s");
        Figures.Print("between_levels_s", Clock.RealTime - start);

        void Lap(string name)
        {
            Figures.Print(name, Clock.RealTime - last);
            last = Clock.RealTime;
        }
    }
}
