/*
 * Pictures the slot machine in the middle of a league and on a first visit. League gives gems,
 * spins and points, then rigs one spin to show a winning line; FirstVisit follows the guides in
 * turn and ends with the rules, the offer and the reminder. Both keep the system from
 * OpenSlotMachine, since spinning and the reminder need it.
 */
using Veltrane.Game.Activities;
using Veltrane.Game.Activities.SlotMachine;

namespace Veltrane.Dev.Shots.Activities;

/// <summary>The slot machine.</summary>
internal static class SlotMachineShots
{
    /// <summary>
    /// Its value is 8, which is what Player.Rig receives; do not take the number from the name.
    /// </summary>
    private const int Seven = 8;

    [Shot]
    private static void League(Player player)
    {
        var slots = player.OpenSlotMachine(gems: 400, spinsMade: 10);
        slots.League.AddPoints(2_400);
        player.FetchBoard(ERankingType.SLOT);
        // Dispatched by hand after the board is fetched, so the listeners run once the league has
        // its rows.
        slots.RListArrived.Dispatch();
        player.SpinSlotMachine(slots);
        player.Wait(4);
        player.Snap("slot-machine");
        player.Tap("ButtonDouble");
        player.Tap(World.Find<LeagueStrip>()!.OwnRow);
        player.Wait(0.5f);
        player.Snap("slot-machine-bet");
        Player.Rig(SlotRankActivity_CoinC.Infos[2], Seven);
        player.Tap("ButtonSPIN");
        // Waits on the chips themselves and not on a fixed time, so the length of the spin does
        // not matter. Spin has to exist by the first check. The pictures follow 0.85 and 1.65
        // seconds after the chips settle.
        player.WaitUntil(() => slots.Spin!.Chips.IsSettled);
        player.Wait(0.85f);
        player.Snap("slot-machine-line");
        player.Wait(0.8f);
        player.Snap("slot-machine-prize");
    }

    [Shot]
    private static void FirstVisit(Player player)
    {
        player.LeaveGuides(EGuideID.SlotFirstEnterActivity, EGuideID.SlotFristGetIntegral, EGuideID.SlotDouble);
        var slots = player.OpenSlotMachine(gems: 20);
        player.WaitForGuide(EGuideID.SlotFirstEnterActivity);
        player.Snap("slot-machine-guide");
        player.FollowGuideStep();
        player.WaitForGuide(EGuideID.SlotFristGetIntegral);
        player.Snap("slot-machine-chips-guide");
        player.FollowGuide();
        // The guide to the bet is waited for only after a spin, so this step cannot be left out.
        player.SpinSlotMachine(slots);
        player.WaitForGuide(EGuideID.SlotDouble);
        player.Snap("slot-machine-bet-guide");
        player.FollowGuide();
        player.TapEach("ButtonDouble", "Help");
        player.Wait(0.5f);
        player.Snap("slot-machine-rules");
        player.TapEach("HowToPlayClose", "ARCADE_MORE");
        player.Wait(1);
        player.Snap("slot-machine-offer");
        player.DropPopups();
        OpenPanelMangr.OpenUIWindow(nameof(SlotMachineActivityOpenRemind), slots);
        player.Wait(1);
        player.Snap("slot-machine-reminder");
    }
}
