/*
 * Walks one player through the map, the panels, the activities and a whole level, and times each
 * stretch on its own. The window becomes the player's stepper first, so that waits and taps in the
 * script run as drawn frames, but only those inside window.Time are recorded. Activities are
 * scheduled before the player goes home and ended before the level, which keeps their windows out
 * of its figures.
 */
namespace Veltrane.Dev.Bench;

/// <summary>Frame times in the window: on the map, in panels that open for the first time, and in the busiest level.</summary>
internal static class FrameProbe
{
    private const int Drags = 6;
    private const float SettlingTime = 3;
    private const int IdleFrames = 600;
    private const double MillisecondsPerStep = 1000.0 / Clock.StepsPerSecond;

    public static void Run(Player player)
    {
        using var window = new TimedWindow();
        player.Host.Stepper = window.RunFrame;
        player.LoadSave();
        // The range runs from 2 up to and including the level count, and on a tie the lowest level
        // wins.
        var level = Enumerable.Range(2, StageInfoC.GetMapLevelCount() - 1).MaxBy(ElementsOf);
        ActivityTour.ScheduleAll(player);
        player.GoHome(level);

        var map = window.Time(() => ScrollMap(player));
        var panels = window.Time(() => OpenPanels(player, level));
        var activities = window.Time(() => ActivityTour.OpenEach(player));
        ActivityTour.EndAll(player);
        player.TapLevel(level);
        var deal = window.Time(player.PressPlay);
        // Measured between the deal and the first move, while the full table lies still.
        var idleBytes = IdleAllocation(player);
        var play = window.Time(() => player.PlayLevel());
        var result = window.Time(() => player.WaitForResult());

        Figures.Print("level", level);
        Figures.Print("level_frame_ms", Figures.Percentile(play, 50));
        Figures.Print("map_frame_ms", Figures.Percentile(map, 50));
        Figures.Print("panel_frame_ms", Figures.Percentile(panels, 50));
        List<double> all = [.. map, .. panels, .. activities, .. deal, .. play, .. result];
        Figures.Print("frame_p99_ms", Figures.Percentile(all, 99));
        // This can be less than the longest frame in the list above, since the window leaves out
        // frames behind a loading screen or curtain.
        Figures.Print("worst_frame_ms", window.WorstMilliseconds);
        // A frame is late when it takes longer than one step of the world lasts, so 3 such frames
        // among 200 give 1.5.
        Figures.Print("late_frames_percent", 100.0 * all.Count(frame => frame > MillisecondsPerStep) / all.Count);
        Figures.Print("activity_frame_ms", Figures.Percentile(activities, 50));
        Figures.Print("idle_alloc_bytes", idleBytes);
        window.DescribeSlowest();
    }

    /// <summary>How much a level puts on the table: cards, effects and props.</summary>
    private static int ElementsOf(int level)
    {
        var file = Player.ReadLevel($"{level}");
        // A card with an effect counts twice: 30 cards, 5 of them with effects, and 4 props make
        // 39.
        return file.OpreationCardDatas.Sum(card => card.AdditionalEffectID == default ? 1 : 2)
            + file.ScenePropsData.Count;
    }

    private static void ScrollMap(Player player)
    {
        var (left, right) = (Screen.Size * new Vector2(0.3f, 0.5f), Screen.Size * new Vector2(0.7f, 0.5f));
        for (var i = 0; i < Drags; i++)
        {
            // The first three drags go right and the last three go back over the same distance.
            var (from, to) = i < Drags / 2 ? (left, right) : (right, left);
            player.Drag(from, to, seconds: 0.5f);
            player.Wait(0.5f);
        }
    }

    private static void OpenPanels(Player player, int level)
    {
        Action[] openers =
        [
            () => player.Tap("Gear"),
            () => player.Tap("STAR_CHEST"),
            player.PressEscape,
            () => player.TapLevel(level),
        ];
        // Each panel is closed and leftover popups are dropped before the next opener, which has
        // to find the map in front.
        foreach (var open in openers)
        {
            open();
            player.Wait(1);
            player.PressEscape();
            player.Wait(0.5f);
            player.DropPopups();
        }
    }

    private static double IdleAllocation(Player player)
    {
        // Waiting first keeps what the deal allocates out of the count. No timing is active here,
        // so the window's own records of frames do not add to it either.
        player.Wait(SettlingTime);
        var before = GC.GetTotalAllocatedBytes(precise: true);
        player.Step(IdleFrames);
        return (double)(GC.GetTotalAllocatedBytes(precise: true) - before) / IdleFrames;
    }
}
