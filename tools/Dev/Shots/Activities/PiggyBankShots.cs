/*
 * Drives a Player through the piggy bank activity and takes named pictures at chosen moments. Each
 * method marked [Shot] is a script of its own: it brings the activity into the wanted state, moves
 * on by taps and waits, and snaps. Windows that are not reached by tapping are shown through Open,
 * by panel name. Some state is written straight to StorageCoinMangr.entity, so those writes have
 * to come before the window that is to show them.
 */
using Veltrane.Game.Activities;
using Veltrane.Game.Activities.PiggyBank;
using Veltrane.Game.Home;

namespace Veltrane.Dev.Shots.Activities;

/// <summary>The piggy bank, and on it the windows that all activities share.</summary>
internal static class PiggyBankShots
{
    private const EGameActivityId Id = EGameActivityId.StorageCoin;

    [Shot]
    private static void Bank(Player player)
    {
        var bank = player.StartPiggyBank(coins: 19_450);
        player.Wait(1);
        player.Snap("piggy-bank-entrance");
        player.TapEntrance(Id);
        player.Wait(1);
        player.Snap("piggy-bank");
        player.Tap("Help");
        player.Wait(1);
        player.Snap("piggy-bank-help");
        player.DropPopups();

        // Capacity is read from the running activity instead of being written as a number, so the
        // two windows below open on a bank that is exactly full.
        StorageCoinMangr.entity.StorageCoinCount = bank.Capacity;
        Open(player, "StorageCoinMaxedOutPanel");
        player.Snap("piggy-bank-maxed-out");
        Open(player, "StorageCoinLastChancePanel");
        player.Snap("piggy-bank-last-chance");

        // Without the entrance's countdown, nothing undoes a binding to an activity that is not running.
        pkUIHomePanel.ActivityEntrance(Id)!.Require<UIStorageCoinBtn>().StopRoutines();
        // The coin count set above still stands, so the panel opens on a full bank that is tied to
        // another activity's id.
        StorageCoinMangr.entity.StorageBingingActivityId = (int)EGameActivityId.PushCoin;
        Open(player, nameof(StorageCoinActivityPanel));
        player.Snap("piggy-bank-full");
    }

    [Shot]
    private static void Bought(Player player)
    {
        player.StartPiggyBank(coins: 21_500);
        player.TapEntrance(Id);
        player.Buy("$2.99");
        // The timings run from the moment this panel is found: the waits add up to 1.2, 1.7 and
        // 3.4 seconds for the three pictures.
        player.WaitFor<BrokenPiggyPanel>();
        player.Wait(1.2f);
        player.Snap("piggy-bank-cracking");
        player.Wait(0.5f);
        player.Snap("piggy-bank-bursting");
        player.Wait(1.7f);
        player.Snap("piggy-bank-broken");
    }

    [Shot]
    private static void FirstMeeting(Player player)
    {
        // These are the guides the script meets further down, so they have to be named before
        // StartUp sets the game going.
        player.LeaveGuides(EGuideID.StorageCoinBtn, EGuideID.StorageCoin, EGuideID.StorageCoinOngoing);
        player.Schedule(Id);
        player.GivePast(18);
        player.StartUp();
        player.WaitFor<StorageCoinGuidePanel>();
        player.Wait(2.5f);
        player.Snap("piggy-bank-guide");
        player.Tap("PiggyEntrance");
        player.WaitForGuide(EGuideID.StorageCoinOngoing);
        player.Snap("piggy-bank-empty");
        player.FollowGuide();
        player.Tap("Close");
        player.DropPopups();

        // Set between the empty bank pictured above and the deal, so that the guide in the level
        // meets a bank that is partly filled.
        StorageCoinMangr.entity.StorageCoinCount = 12_000;
        player.DealSketch(16, field: "8H 9S", pile: "7C 2D 2S");
        player.OpenStartPanel(16);
        player.PressPlay();
        player.Merge("8H 9S");
        player.WaitForGuide(EGuideID.StorageCoin);
        player.Snap("piggy-bank-level-guide");
        player.FollowGuide();
        player.Wait(0.62f);
        player.Snap("piggy-bank-level");
    }

    [Shot]
    private static void SharedWindows(Player player)
    {
        var bank = player.StartPiggyBank(coins: 5_000);
        Open(player, nameof(ActivityOpenRemind), bank);
        player.Snap("activity-reminder");
        Open(player, nameof(ResetActivityTip));
        player.Snap("activity-reset");
        player.DropPopups();

        bank.MarkEntered();
        player.PassTime(bank.GetCountDownTime());
        player.Snap("activity-result-entrance");
        player.TapEntrance(Id);
        player.Wait(1);
        player.Snap("activity-over");
    }

    /// <summary>
    /// Shows one panel by name and leaves it up for the caller to picture. Popups are dropped first
    /// to keep the last window out of the next picture, and the wait gives the new one time to
    /// settle.
    /// </summary>
    private static void Open(Player player, string panel, params object?[] param)
    {
        player.DropPopups();
        OpenPanelMangr.OpenUIWindow(panel, param);
        player.Wait(1.6f);
    }
}
