/*
 * Fills the board with coins before the window takes over the stepping, so the filling is not
 * drawn, and then times short batches of steps until enough frames are gathered. Feed runs before
 * each batch to sit out a spin and replace coins that have left.
 */
using Veltrane.Game.Activities.CoinPusher;

namespace Veltrane.Dev.Bench;

/// <summary>Frame times in the window while the coin pusher is played with a crowded board.</summary>
internal static class PusherProbe
{
    private const int Crowd = 150;
    private const int Frames = 1500;
    private const int StepsBetweenDrops = 5;

    public static void Run(Player player)
    {
        using var window = new TimedWindow();
        var panel = player.OpenPusher(tokens: 5000);
        Player.Rig(PushCoinActivity_CoinC.Infos[1], 0);
        var (coins, frames) = (panel.Game!.Coins, new List<double>());
        while (coins.Count < Crowd)
            Feed();

        player.Host.Stepper = window.RunFrame;
        while (frames.Count < Frames)
        {
            Feed();
            // Checked again after Feed, since one drop may not restore the crowd or may set off a
            // spin. Such rounds add no frames.
            if (coins.Count >= Crowd && !panel.isInSlot)
                frames.AddRange(window.Time(() => player.Step(StepsBetweenDrops)));
        }
        Figures.Print("pusher_frame_ms", Figures.Percentile(frames, 50));
        Figures.Print("pusher_p99_ms", Figures.Percentile(frames, 99));

        void Feed()
        {
            player.SitThroughSpin(() => panel.isInSlot);
            if (coins.Count >= Crowd)
                return;
            player.DropCoin(Rng.Range(-1f, 1f));
            player.Step(StepsBetweenDrops);
        }
    }
}
