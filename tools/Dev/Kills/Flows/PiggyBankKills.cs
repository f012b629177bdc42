/*
 * Starts a piggy bank holding 21,500 coins, buys it open and claims the reward in one step, with
 * marks on both the balance and the saved state, which is null without bank data.
 */
using Veltrane.Game.Activities;
using Veltrane.Game.Activities.PiggyBank;

namespace Veltrane.Dev.Kills;

/// <summary>What the piggy bank pays.</summary>
internal static class PiggyBankKills
{
    [Kills]
    private static PayingFlow PiggyBank(Player player) =>
        new()
        {
            Prepare = () =>
            {
                player.StartPiggyBank(coins: 21_500);
                player.TapEntrance(EGameActivityId.StorageCoin);
            },
            Steps = [() => player.TapEach("$2.99", "STORE_PAY", "REWARD_CLAIM")],
            Marks = () => (StorageCoinSystem.Coins, ActivityEntity.Current.StorageCoinData?.State),
        };
}
