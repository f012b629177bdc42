/*
 * Sets the pirate chest to a chosen stage and pictures its deck, help and level, then a volley
 * whose moments are picked out by waits alone.
 */
namespace Veltrane.Dev.Shots.Activities;

/// <summary>The pirate's deck and his levels.</summary>
internal static class PirateChestShots
{
    [Shot]
    private static void Deck(Player player)
    {
        // The record is kept because the next step switches on buff 3 and stamps it with the
        // present time, before the first picture.
        var record = player.OpenPirateChest(stage: 3, held: 12, counted: 12).Record!;
        (record.BuffInEffect[3], record.buffOpenTime) = (true, NetTimeTool.Instance.GetLocalUTCTimeStamp());
        player.Wait(2);
        player.Snap("pirate-chest");
        player.Tap("Help");
        player.Wait(1);
        player.Snap("pirate-chest-help");
        player.Tap("HowToPlayClose");
        player.StartPirateLevel();
        player.Snap("pirate-chest-level");
    }

    [Shot]
    private static void Volley(Player player)
    {
        player.OpenPirateChest(stage: 5, held: 35, counted: 24);
        // The waits add up to 1.1, 2.0 and 4.3 seconds, so changing one moves the pictures after
        // it too.
        player.Wait(1.1f);
        player.Snap("pirate-chest-muskets");
        player.Wait(0.9f);
        player.Snap("pirate-chest-hit");
        player.Wait(2.3f);
        player.Snap("pirate-chest-open");
    }
}
