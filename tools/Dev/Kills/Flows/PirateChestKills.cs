/*
 * Builds two flows for the pirate chests: one from winning a level that feeds the chest, and one
 * from opening the activity at its final stage. In both, the wait for the award window goes
 * through PayingFlow.LeadUp and the claim stays outside it, so that the way to the award is kept
 * apart from taking it. Marks reads the saved activity data and is null if there is none.
 */
using Veltrane.Game.Activities;
using Veltrane.Game.Activities.PirateChest;
using Veltrane.Game.Battle;

namespace Veltrane.Dev.Kills;

/// <summary>What the pirate's chests pay.</summary>
internal static class PirateChestKills
{
    [Kills]
    private static PayingFlow MusketsThenChest(Player player) =>
        new()
        {
            Prepare = () =>
            {
                player.OpenPirateChest(held: 9, counted: 9);
                // A card takes muskets only where the level leaves its face open.
                Player.DealAdventureSketch(
                    "8H 9S",
                    "7C 2D",
                    level => level.OpreationCardDatas.ForEach(card => card.CardID = ECardType.Empty)
                );
                // The sketch has to be dealt before the level starts, since it decides the cards
                // that the merge and the tap below rely on: 8H goes on the 7C, and 9S then ends
                // the level.
                player.StartPirateLevel();
                player.Merge("8H");
                player.TapNow(new CardName("9S").Find()!);
                player.Wait(0.1f);
            },
            Steps =
            [
                () => player.WaitForResult(),
                () =>
                {
                    PayingFlow.LeadUp(() =>
                    {
                        player.LeaveResult();
                        player.WaitFor<UIGeneralAward>();
                    });
                    player.ClaimReward();
                },
            ],
            Marks = () => ActivityEntity.Current.PirateTreasureChestActivityData?.TreasureChestStage,
        };

    [Kills]
    private static PayingFlow LastChest(Player player) =>
        new()
        {
            Prepare = () =>
            {
                var record = player
                    .StartActivity<PirateTreasureChestActivitySystem>(EGameActivityId.PirateTreasure, tokens: 85)
                    .Record!;
                // The stage is set straight to the last one and the record marked as changed
                // before the entrance is tapped in the step, so the activity opens on its final
                // chest with 85 tokens to spend.
                record.TreasureChestStage = PirateTreasureChestActivitySystem.FinalStage;
                record.SetChange();
            },
            Steps =
            [
                () =>
                {
                    PayingFlow.LeadUp(() =>
                    {
                        player.TapEntrance(EGameActivityId.PirateTreasure);
                        player.WaitFor<UIGeneralAward>();
                    });
                    player.ClaimReward();
                },
            ],
            Marks = () => ActivityEntity.Current.PirateTreasureChestActivityData?.State,
        };
}
