/*
 * Builds flows that bring the home screen to the brink of a payout and then take it. Each method
 * marked Kills just returns a PayingFlow made of delegates, so the game is untouched until those
 * are invoked. Prepare arranges the save and opens the right screen, Steps holds the taps that
 * collect, and Marks, where given, reads the saved values that go with the payout. The two
 * timed-coin flows share their opening and their collecting tap through the helpers at the end.
 */
using Veltrane.Game.Home;
using Veltrane.Game.Map;

namespace Veltrane.Dev.Kills;

/// <summary>What the home screen pays.</summary>
internal static class HomeKills
{
    private static PlayerDataEntity Saved => PlayerDataEntity.Current;

    /// <summary>
    /// The star count comes from PlayerStarManager.Required, so the setup follows the game's own
    /// threshold instead of a copied number.
    /// </summary>
    [Kills]
    private static PayingFlow StarChest(Player player) =>
        new()
        {
            Prepare = () =>
            {
                player.GoHome(level: 12);
                PlayerItemManager.SetChangeItemCount(commonRewardType.star, PlayerStarManager.Required);
            },
            Steps = [() => player.TapEach("STAR_CHEST", "REWARD_CLAIM")],
            Marks = () => StarBoxDataEntity.Current.BoxLevel,
        };

    /// <summary>
    /// The video is watched while preparing, so the step begins with the collection itself still to
    /// be made.
    /// </summary>
    [Kills]
    private static PayingFlow TimedCoinsWithVideoAndMilestone(Player player) =>
        new()
        {
            Prepare = () =>
            {
                OpenTimedCoins(player, collected: () => 2);
                player.WatchVideo("Watch");
            },
            Steps =
            [
                () =>
                {
                    Collect(player);
                    player.ClaimReward();
                    player.WaitFor<GetRewardSlotRankPanel>();
                },
            ],
            Marks = () => (Saved.BoxColloctCount, Saved.GetCoinDouble, TimingCoinSystem.IsDue),
        };

    /// <summary>
    /// Starts one short of the row's collectNum: if the row asks for 5, the count is set to 4 and
    /// the next collection reaches the box.
    /// </summary>
    [Kills]
    private static PayingFlow TimedCoinsAndLastBox(Player player) =>
        new()
        {
            Prepare = () => OpenTimedCoins(player, collected: () => MapCollection.Row.collectNum - 1),
            Steps =
            [
                () =>
                {
                    Collect(player);
                    player.WaitFor<UIGetColloctBoxReward>();
                },
                () => player.TapEach("TIMED_COINS_OPEN", "REWARD_CLAIM"),
            ],
            Marks = () => (Saved.BoxColloctCount, TimingCoinSystem.IsDue),
        };

    [Kills]
    private static PayingFlow Rating(Player player) =>
        new()
        {
            Prepare = () =>
            {
                player.GoHome();
                OpenPanelMangr.OpenUIRateNowPanel();
            },
            Steps = [() => player.TapEach("RATE_BUTTON", "REWARD_CLAIM")],
        };

    [Kills]
    private static PayingFlow MapProp(Player player) =>
        new()
        {
            Prepare = () =>
            {
                player.LoadSave();
                // The list of collected props is emptied after the level is set, so the first
                // row's prop is still to be collected when its panel is awaited.
                player.GivePast(CollectPropsLevelC.GetDataList()[0].level + 1);
                Saved.TimeCoinCollectProps = [];
                player.WaitFor<CollectPropToCoin>();
            },
            Steps = [() => player.Tap("TIMED_COINS_COLLECT")],
            Marks = () => Saved.TimeCoinCollectProps.Count,
        };

    /// <summary>
    /// The count is passed as a function because it must be worked out after GoHome; a plain number
    /// would make the caller read MapCollection.Row too early. Both fields are set before the tap,
    /// so the panel opens on them.
    /// </summary>
    private static void OpenTimedCoins(Player player, Func<int> collected)
    {
        player.GoHome(level: 12);
        (Saved.BoxColloctCount, Saved.BoxGuideIsShow) = (collected(), true);
        player.Tap(nameof(UITimingCoin));
    }

    private static void Collect(Player player) => player.Tap(player.WaitFor<UICollectCoin>().UI["Collect"]);
}
