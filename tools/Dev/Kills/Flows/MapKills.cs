/*
 * Builds the flows for what levels and the map's boxes, panels and adverts pay. Flows about a
 * plain level win go through Win, which takes an extra setup action and an optional extra mark,
 * and plays one fixed deal to its last card. The others write their own Prepare, which edits the
 * save or opens a panel, and Steps, which collects. Marks reads the live save on each call, so
 * values taken before and after a step can be compared.
 */
using Veltrane.Game.Activities;
using Veltrane.Game.Activities.PiggyBank;
using Veltrane.Game.Map;

namespace Veltrane.Dev.Kills;

/// <summary>What the map and its levels pay.</summary>
internal static class MapKills
{
    private static MapDataEntity Map => MapDataEntity.Current;

    private static PlayerDataEntity Saved => PlayerDataEntity.Current;

    /// <summary>
    /// The bank is started with coins already in it, and its balance is added to the marks because
    /// a win can also pay into it.
    /// </summary>
    [Kills]
    private static PayingFlow LevelWin(Player player) =>
        Win(player, () => player.StartPiggyBank(coins: 1_000), () => StorageCoinSystem.Coins);

    [Kills]
    private static PayingFlow TokensForStreaks(Player player) =>
        Win(player, () => player.StartActivity<BaseGameActivitySystem>(EGameActivityId.TurntableRank));

    [Kills]
    private static PayingFlow TokensForLeftoverCards(Player player) =>
        Win(player, () => player.StartActivity<BaseGameActivitySystem>(EGameActivityId.Balloon));

    /// <summary>
    /// The extra mark is null while there is no collect card data, and otherwise counts the cached
    /// cards.
    /// </summary>
    [Kills]
    private static PayingFlow CollectCardsForLeftoverCards(Player player) =>
        Win(
            player,
            () => player.StartActivity<BaseGameActivitySystem>(EGameActivityId.CollectCard),
            () => ActivityEntity.Current.CollectCardActivityData?.cardCacheDatas.Count
        );

    [Kills]
    private static PayingFlow VideoAfterWin(Player player) =>
        new()
        {
            Prepare = () =>
            {
                player.StartLevel("8H", "7C 2D", level: 12);
                // Set after the level starts and before the merge that wins it, so the result
                // screen is reached with this value. Marks reads the same field to show what the
                // video changes.
                Saved.StageLevel = 4;
                player.Merge("8H");
                player.WaitForResult();
            },
            Steps = [() => player.WatchVideo("WatchBtn")],
            Marks = () => Saved.StageLevel,
        };

    /// <summary>
    /// Four stages count as won, so the level played is the fifth, and Marks asks for the stars of
    /// that same stage, (1, 5).
    /// </summary>
    [Kills]
    private static PayingFlow ChallengeStage(Player player) =>
        new()
        {
            Prepare = () =>
            {
                player.OpenTaskChallenge(won: 4);
                player.StartChallengeLevel(10005, "9C 10D JS", "8C 2D");
                player.Merge("9C 10D JS");
            },
            Steps =
            [
                () =>
                {
                    player.LeaveResult();
                    player.ClaimReward();
                },
            ],
            Marks = () => TaskChallengeChapterSystem.Instance.GetStarLevel(1, 5),
        };

    [Kills]
    private static PayingFlow LevelReward(Player player) =>
        new()
        {
            Prepare = () =>
            {
                var row = FirstRewardOfSeveralItems(player);
                // The player is put one level beyond the row and the row's entry is removed, so
                // its reward is reached but not yet taken. For a row at level 10, GivePast gets 11
                // and entry 10 goes. The removal has to come after GivePast and before the panel
                // is awaited.
                player.GivePast(row.level + 1);
                Saved.OpenLittleStageReward.Remove(row.level);
                player.WaitFor<LevelRewardPanel>();
            },
            Steps =
            [
                () =>
                {
                    player.Tap("MAP_COLLECT");
                    player.WaitUntilGone<LevelRewardPanel>();
                },
            ],
            Marks = () => Saved.OpenLittleStageReward.Count,
        };

    /// <summary>
    /// The first step uses up the five picks, at indexes 0 to 4. The sixth, index 5, comes after
    /// the video, and the rewards are collected after that. The 21 given to GoToStarBox is the key
    /// that Marks looks for in OpenStarBox, so the two must stay the same.
    /// </summary>
    [Kills]
    private static PayingFlow StarBox(Player player) =>
        new()
        {
            Prepare = () =>
            {
                player.GoToStarBox(21, [.. Enumerable.Repeat(3, 10)]);
                player.Tap(player.Map.StarBox!);
                player.Tap("Pick 5 cards");
            },
            Steps =
            [
                () => player.PickStarBoxCards(0, 1, 2, 3, 4),
                () =>
                {
                    player.WatchVideo("STAR_BOX_ONE_MORE");
                    player.PickStarBoxCards(5);
                    player.TapEach("MAP_COLLECT", "REWARD_CLAIM");
                },
            ],
            Marks = () => Map.OpenStarBox.Contains(21),
        };

    [Kills]
    private static PayingFlow Shells(Player player) =>
        new()
        {
            Prepare = () =>
            {
                player.LoadSave();
                var level = RewardSettingC.GetDataList().First(row => row.type == 1).levelId;
                // The stars are written in the prepare callback, which GoHome is given along with
                // the level, so that the map can show the box of this level as open.
                player.GoHome(level, prepare: () => Map.LeverStarCount[level] = 2);
                // Single demands exactly one open box on the map and throws when there are none or
                // several, so the setup must not open another.
                player.Tap(World.FindAll<MapLevelBox>().Single(stop => stop.State == BoxStateType.StateOpen));
            },
            Steps =
            [
                () =>
                {
                    var game = player.WaitFor<StageRewardPanel>();
                    // TakeWhile is lazy: it checks OpenGameOver again before handing over each
                    // shell, so tapping stops as soon as a tap ends the game. Turning the sequence
                    // into a list first would make that check too early.
                    foreach (var shell in game.Shells.TakeWhile(_ => !game.OpenGameOver))
                        player.Tap(shell);
                    player.Tap("MAP_COLLECT");
                    player.WaitUntilGone<StageRewardPanel>();
                },
            ],
            Marks = () => Saved.StageRewardCount,
        };

    [Kills]
    private static PayingFlow AdvertCoins(Player player) =>
        new()
        {
            Prepare = () =>
            {
                player.GoHome();
                // The counter is raised to the configured ad_window_cd before the panel opens, and
                // Marks then follows the same counter through the payout.
                AdDataEntity.Current.OpenLevelCount = ConstConfig.mData.ad_window_cd;
                OpenPanelMangr.OpenUIWindow(nameof(OrdinaryADPanel));
            },
            Steps =
            [
                () =>
                {
                    player.WatchVideo("START_RV_WATCH");
                    player.ClaimReward();
                },
            ],
            Marks = () => AdDataEntity.Current.OpenLevelCount,
        };

    /// <summary>
    /// The setup action runs before StartLevel, so an activity is already going when the level
    /// opens, and Map.LevelID is read after it. From the 7C the cards 8H, 9S, 10D and JC merge
    /// upwards; the draw then turns up the 2D, on which the 3S fits as the last card. The 4D and 5D
    /// stay undrawn as leftover cards. Without an extra mark, the second value is null.
    /// </summary>
    private static PayingFlow Win(Player player, Action prepare, Func<object?>? marks = null) =>
        new()
        {
            Prepare = () =>
            {
                prepare();
                player.StartLevel("8H 9S 10D JC 3S", "7C 2D 4D 5D", level: Map.LevelID);
                player.Merge("8H 9S 10D JC");
                player.Draw();
                // The merge itself pays at once, and wins the level as the card lands.
                player.TapNow(new CardName("3S").Find()!);
                player.Wait(0.1f);
            },
            // All that follows, from the leftover cards to the result screen, only shows what the player has by then.
            Steps = [() => player.WaitUntil(() => GameMain.CurGameFsmState == EGameFsmState.GameWin)],
            Marks = () => (Map.LeverStarCount.Count, marks?.Invoke()),
        };

    /// <summary>
    /// The save is loaded before the table is read, and the caller relies on that when it edits
    /// Saved afterwards. First throws if no row gives more than one item.
    /// </summary>
    private static FLittleStageData FirstRewardOfSeveralItems(Player player)
    {
        player.LoadSave();
        return LittleStageC.GetDataList().First(row => row.Reward.Count > 1);
    }
}
