/*
 * Checks what the map pays out: the shell game at a stop, the extra for VIPs and videos, and the
 * reward tied to a level. Tables are rewritten so that the prizes are known beforehand, and the
 * balance is read just before the payment and compared after it. The shell journeys share
 * StandOnAStopWithThreeRewards, which must run as a prepare step so that the map is built with the
 * stop in place.
 */
using Veltrane.Game.Battle;
using Veltrane.Game.Map;
using Veltrane.Game.Shop;

namespace Veltrane.Tests.Journeys.Map;

public sealed class MapRewardJourneys
{
    private const int Coin = 1008;
    private const int Undo = 1002;

    /// <summary>
    /// The shells alone pay 400 coins. The second setting triples that to 1200 and the third adds
    /// half for 600.
    /// </summary>
    [Journey]
    [Case("", 400)]
    [Case("1;2", 1200)]
    [Case("0;50", 600)]
    public void Three_shells_pay_the_fourth_is_empty_and_the_marker_walks_on(Player player, string video, int paid)
    {
        player.GoHome(level: 6, prepare: StandOnAStopWithThreeRewards);
        var (coins, undos) = (player.Coins, PlayerItemManager.GetItemCount(Undo));

        player.Tap(World.FindAll<MapLevelBox>().Single(stop => stop.State == BoxStateType.StateOpen));
        var game = player.WaitFor<StageRewardPanel>();
        // Five taps open only four shells: three prizes, then an empty one that ends the game,
        // after which the fifth tap does nothing.
        foreach (var shell in game.Shells.Take(5))
            player.Tap(shell);
        Assert.Equal(
            [true, true, true, false],
            game.Shells.Where(shell => shell.IsOpen).Select(shell => shell.Won != null)
        );
        Assert.Equal(3, game.Infos.Count(shell => shell.IsEmpty));

        player.WaitUntil(() => player.CanTap("Collect"));
        if (video != "")
        {
            ConstConfig.mData.stage_shell_rv = video;
            player.WatchVideo("Coins +100%");
            player.WaitToSee($"X {Kit.Grouped(paid)}");
        }
        player.Tap("Collect");
        player.WaitFor<LevelStartPanel>();

        // The three prizes are one of coins and two of a single undo each, hence undos + 2.
        Assert.Equal((coins + paid, undos + 2), (player.Coins, PlayerItemManager.GetItemCount(Undo)));
        Assert.Equal(7, MapLevelController.Instance.showInfo!.levelId);
        // This 7 is the stop's place on the map, right after six levels, and not the level 7 of
        // the line above.
        Assert.Equal([7], MapDataEntity.Current.OpenStageReward);
    }

    [Journey]
    public void A_vip_is_shown_and_paid_more_coins_from_the_shells(Player player)
    {
        player.GoHome(level: 6, prepare: StandOnAStopWithThreeRewards);
        GameVipMangr.vip.VipLevel = GameVipMangr.MaxVipLevel;
        // The expected sum comes from the game's own VIP calculation, so the check below that it
        // exceeds 400 is needed; without it, a bonus of nothing would pass.
        var (coins, paid) = (player.Coins, GameVipMangr.Instance.GetBenifitReward(400, EBenifitType.EBenifit3));
        player.Tap("pkUIBtnNextLevel");
        foreach (var shell in player.WaitFor<StageRewardPanel>().Shells.Take(4))
            player.Tap(shell);

        player.WaitToSee($"X {Kit.Grouped(paid)}");
        player.Tap("Collect");
        player.WaitFor<LevelStartPanel>();

        Assert.True(paid > 400);
        Assert.Equal(coins + paid, player.Coins);
    }

    /// <summary>
    /// The first launch sees the reward and leaves it, the second is offered it again and collects,
    /// and the third must not be offered it.
    /// </summary>
    [Journey(Launches = 3, Offline = true)]
    public void A_level_reward_is_offered_until_it_is_paid_and_is_paid_once(Player player)
    {
        player.GivePast(5);
        LittleStageC.SetRows(
            new()
            {
                [4] = new() { level = 4, Reward = [new(Coin, 500), new(Undo, 1)] },
            }
        );
        // Done on the first launch only. Clearing the list again later would make a paid reward
        // look unpaid.
        if (player.Launch == 1)
            PlayerDataEntity.Current.OpenLittleStageReward = [];
        player.WaitUntil(() => MapPanel.IsMapLoadFinish);
        Assert.Equal(player.Launch < 3, player.TryWaitUntil(player.IsActive<LevelRewardPanel>, seconds: 3));
        if (player.Launch != 2)
            return;

        var coins = player.Coins;
        player.Tap("Collect");
        // The button must go dead at once, so that a second tap cannot pay twice; the pause below
        // gives a late second payment time to show up.
        Assert.False(player.CanTap("Collect"));
        player.WaitUntilGone<LevelRewardPanel>();
        player.Wait(2);
        Assert.Equal(coins + 500, player.Coins);
    }

    /// <summary>
    /// Two stars mark level 6 as won, which leaves the marker on the stop behind it. Each table
    /// then holds a single candidate, so nothing is left to chance: always three prizes, coins from
    /// RewardPro1 and undos from RewardPro.
    /// </summary>
    private static void StandOnAStopWithThreeRewards()
    {
        MapDataEntity.Current.LeverStarCount[6] = 2;
        RewardSettingC.SetRows(
            new()
            {
                [6] = new() { levelId = 6, type = 1 },
            }
        );
        var row = StageRewardC.GetDataByID(1)!;
        row.RewardPro1 =
        [
            new()
            {
                itemId = Coin,
                count = 4,
                pro = 5,
            },
        ];
        row.RewardPro =
        [
            new()
            {
                itemId = Undo,
                count = 1,
                pro = 1,
            },
        ];
        row.NumPro = [new() { count = 3, pro = 100 }];
    }
}
