/*
 * Plays the coin pusher and the roulette until their boards look busy, then pictures their
 * windows. A dropped coin or ball can start a slot machine, so the playing loops sit through a
 * running spin, told by the panel's isInSlot, before they drop the next one. Shots that need a
 * certain outcome force it by rigging or by raising an event. Visit does the round of opening,
 * picturing and closing that the window shots share.
 */
using Veltrane.Game.Activities;
using Veltrane.Game.Activities.CoinPusher;
using Veltrane.Game.Activities.Roulette;

namespace Veltrane.Dev.Shots;

/// <summary>The coin pusher and the roulette.</summary>
internal static class ArcadeShots
{
    [Shot]
    private static void CoinPusher(Player player)
    {
        var panel = player.OpenPusher(tokens: 140);
        player.Wait(3.5f);
        player.Snap("coin-pusher-opening");
        for (var drop = 0; drop < 70; drop++)
        {
            player.Wait(0.35f);
            player.SitThroughSpin(() => panel.isInSlot);
            // The sine spreads the coins between -1 and 1 in the same pattern on each run: drops
            // 0, 1, 2 and 3 land at about 0, 0.68, -1 and 0.79.
            player.DropCoin(MathF.Sin(drop * 2.4f));
        }
        player.Wait(0.1f);
        player.Snap("coin-pusher");

        player.SitThroughSpin(() => panel.isInSlot);
        // Rigged after any running spin has ended and before the coin sinks, so that it is the
        // spin from the bucket that gets the result.
        Player.Rig(PushCoinActivity_CoinC.Infos[1], 2);
        player.SinkCoinInBucket(panel);
        player.Wait(0.4f);
        player.Snap("coin-pusher-bucket");
        player.WaitFor<UIPushCoinSlotMachinePanel>();
        // The reels are pictured only when all have stopped; the wait after it is for what follows
        // on the panel.
        player.WaitUntil(() => World.FindAll<SlotRankActivityRollingController>().TrueForAll(reel => !reel.IsMove));
        player.Wait(0.6f);
        player.Snap("coin-pusher-spin");
        player.SitThroughSpin(() => panel.isInSlot);
        player.Wait(1.3f);
        player.Snap("coin-pusher-shower");
    }

    [Shot]
    private static void CoinPusherWindows(Player player)
    {
        // The guide has to be left on before the panel opens, as the loop below waits for it at
        // each of its three steps.
        player.LeaveGuides((EGuideID)121);
        var panel = player.OpenPusher();
        for (var step = 1; step <= 3; step++)
        {
            player.WaitForGuide((EGuideID)121);
            player.Wait(1);
            player.Snap($"coin-pusher-guide-{step}");
            player.FollowGuideStep();
        }
        Visit(player, panel.OnClickTip, "coin-pusher-rules", close: "Backdrop");
        Visit(player, panel.OnClickIap, "coin-pusher-offer");
        Visit(player, panel.OpenAds, "coin-pusher-video");
        // The visits have closed their own windows, so this closes the pusher itself and shows its
        // entrance.
        player.Tap("Close");
        player.Wait(1);
        player.Snap("coin-pusher-entrance");
    }

    [Shot]
    private static void Roulette(Player player)
    {
        var panel = player.OpenRoulette(balls: 60);
        player.Wait(3.5f);
        player.Snap("roulette-opening");
        player.DropBall();
        player.WaitFor<UIRouletteSlotMachinePanel>();
        player.Wait(1.3f);
        player.Snap("roulette-spin");
        player.SitThroughSpin(() => panel.isInSlot);
        for (var drop = 0; drop < 9; drop++)
        {
            player.Wait(0.3f);
            // Checked before each of the nine drops, since the ball before may have started
            // another spin.
            player.SitThroughSpin(() => panel.isInSlot);
            player.DropBall();
        }
        player.Wait(0.15f);
        player.Snap("roulette");
        // Raises the bonus event directly, with 5 as its value, instead of playing until it comes
        // up.
        EventListenerManager.Trigger(EGameEvet.RouletteAddSpawnBallTime, 5f);
        player.Wait(2);
        player.Snap("roulette-bonus");
    }

    [Shot]
    private static void RouletteWindows(Player player)
    {
        // No balls from the start, so that the last picture shows the empty roulette.
        var panel = player.OpenRoulette(balls: 0);
        Visit(player, panel.OnClickTip, "roulette-rules", close: "Backdrop");
        Visit(player, panel.OnClickIap, "roulette-offer");
        Visit(player, () => OpenPanelMangr.OpenUIWindow(nameof(UIRouletteADPanel)), "roulette-video");
        player.Snap("roulette-empty");
    }

    /// <summary>
    /// Leaves the panel as it found it, so visits can follow one another. The name in close must be
    /// that of a button in the opened window; the last wait lets the window go before the next
    /// step.
    /// </summary>
    private static void Visit(Player player, Action open, string picture, string close = "Close")
    {
        open();
        player.Wait(1);
        player.Snap(picture);
        player.Tap(close);
        player.Wait(1);
    }
}
