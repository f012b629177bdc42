using Veltrane.Game.Activities;
using Veltrane.Game.Activities.PiggyBank;

namespace Veltrane.Dev.Driver;

// The piggy bank.
public sealed partial class Player
{
    /// <summary>Starts the game on the map, with a piggy bank that holds this much.</summary>
    public StorageCoinSystem StartPiggyBank(int coins, TimeSpan? timeLeft = null, Action? prepare = null)
    {
        var bank = StartActivity<StorageCoinSystem>(EGameActivityId.StorageCoin, timeLeft: timeLeft, prepare: prepare);
        StorageCoinMangr.entity.StorageCoinCount = coins;
        bank.UpdateRed();
        return bank;
    }
}
