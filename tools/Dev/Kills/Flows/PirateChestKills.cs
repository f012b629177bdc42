using Veltrane.Game.Activities;
using Veltrane.Game.Activities.PirateChest;

namespace Veltrane.Dev.Kills;

/// <summary>What the pirate's chests pay.</summary>
internal static class PirateChestKills
{
    [Kills]
    private static PayingFlow LastChest(Player player) =>
        new()
        {
            Prepare = () =>
            {
                var record = player
                    .StartActivity<PirateTreasureChestActivitySystem>(EGameActivityId.PirateTreasure, tokens: 85)
                    .Record!;
                record.TreasureChestStage = PirateTreasureChestActivitySystem.FinalStage;
                record.SetChange();
            },
            Steps =
            [
                () =>
                {
                    player.TapEntrance(EGameActivityId.PirateTreasure);
                    player.ClaimReward();
                },
            ],
            Marks = () => ActivityEntity.Current.PirateTreasureChestActivityData?.State,
        };
}
