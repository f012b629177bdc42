/*
 * Pictures the harbour town on the board, in its vault and through its reminders. Harbour and
 * Vault enter with dice and a cell already given and move by RollTo; WaitForHarbour comes between
 * events, so that the next roll or tap meets the board again. Reminders starts the activity
 * without entering it and opens its windows by name.
 */
using Veltrane.Game.Activities;
using Veltrane.Game.Activities.SocialDice;

namespace Veltrane.Dev.Shots.Activities;

/// <summary>The harbour town, with its gift box, slot machine and vault.</summary>
internal static class SocialDiceShots
{
    [Shot]
    private static void Harbour(Player player)
    {
        // The callback writes to the activity's record, here rank 3 and 46 fragments, so that the
        // progress bar is part-filled from the first picture.
        var town = player.EnterSocialDice(
            dice: 165,
            cell: 1,
            record => (record.curProgressBarRank, record.curGetFragment) = (3, 46)
        );
        player.Wait(1);
        player.Snap("social-dice");
        player.RollTo(4);
        player.Wait(4);
        player.Snap("social-dice-gift");
        player.WaitForHarbour();
        // Rigged before the roll that brings up the slot machine, because its result has to be
        // fixed by then.
        Player.Rig(SocialDiceActivity_CoinC.Infos[1], 2);
        player.RollTo(7);
        player.Wait(5.5f);
        player.Snap("social-dice-slot-machine");
        player.Tap("REWARD_CLAIM");
        player.WaitForHarbour();
        player.TapEach("Boxjindu", "Help");
        player.Wait(0.5f);
        player.Snap("social-dice-help");
        player.TapEach("HowToPlayClose", "Close");

        // Passes exactly the time the activity has left, so the tap on the entrance finds it at
        // its end.
        player.PassTime(town.GetCountDownTime());
        player.TapEntrance(EGameActivityId.SocialDice);
        player.Wait(3);
        player.Snap("social-dice-end");
    }

    [Shot]
    private static void Reminders(Player player)
    {
        var town = player.StartActivity<SocialDiceActivitySystem>(EGameActivityId.SocialDice, tokens: 40);
        OpenPanelMangr.OpenUIWindow(nameof(SocialDiceActivityTripleGuide), town);
        player.Wait(1);
        player.Snap("social-dice-day-reminder");
        player.DropPopups();
        OpenPanelMangr.OpenUIWindow(nameof(SocialDiceActivityWithin24Hours), town);
        player.Wait(1);
        player.Snap("social-dice-last-day");
        player.TapEach("ACTIVITY_GO", "REWARD_CLAIM");
        // Taken after the last picture: the script finishes only once the buttons have really led
        // to the harbour.
        player.WaitForHarbour();
    }

    [Shot]
    private static void Vault(Player player)
    {
        player.EnterSocialDice(dice: 60, cell: 9);
        player.RollTo(11);
        player.Wait(6.5f);
        player.Snap("social-dice-vault");
        // The vault is raided with the key sure to be found; the waits then put the key at 1.4
        // seconds and the wheel at 11.9.
        player.RaidVault(findsKey: true);
        player.Wait(1.4f);
        player.Snap("social-dice-vault-key");
        player.Wait(10.5f);
        player.Snap("social-dice-vault-wheel");
    }
}
