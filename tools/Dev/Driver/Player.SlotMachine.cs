using Veltrane.Game.Activities;
using Veltrane.Game.Activities.SlotMachine;

namespace Veltrane.Dev.Driver;

// The slot machine.
public sealed partial class Player
{
    /// <param name="gems">The balance after the daily gift has been taken.</param>
    /// <param name="spinsMade">From three on, no spin is scripted.</param>
    public SlotMachineRankActivitySystem OpenSlotMachine(int gems, int spinsMade = 0)
    {
        var slots = EnterActivity<SlotMachineRankActivitySystem>(EGameActivityId.SlotMachine);
        TakeDailyTokens();
        PlayerItemManager.SetChangeItemCount(slots.TokenId, gems, overWrite: true, playSound: false);
        PlayerDataEntity.Current.PlaySlotCount = spinsMade;
        return slots;
    }

    /// <summary>Spins once, and waits until the machine is free again.</summary>
    /// <returns>The symbols on the pay line.</returns>
    public int?[] SpinSlotMachine(SlotMachineRankActivitySystem slots)
    {
        Tap("ButtonSPIN");
        WaitUntil(() => !slots.IsMove);
        var reels = World.FindAll<SlotRankActivityRollingController>();
        return [.. reels.OrderBy(reel => reel.Index).Select(reel => reel.OnPayLine)];
    }
}
