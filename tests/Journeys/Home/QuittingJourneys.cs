/*
 * Runs each journey over several launches that share one save. The first launch earns or spends
 * something and ends while a window, a result or a deal is still pending; the later ones check
 * what the save hands over. Code after the first-launch branch therefore depends on what that
 * branch left behind.
 */
using Veltrane.Game.Home;
using Veltrane.Game.Map;

namespace Veltrane.Tests.Journeys.Home;

/// <summary>The game is closed between earning something and being handed it.</summary>
public sealed class QuittingJourneys
{
    private static int Gems => PlayerItemManager.GetItemCount(commonRewardType.baoshi);

    private static int Hurricanes => PlayerItemManager.GetItemCount(commonRewardType.Hurricane);

    [Journey(Launches = 3)]
    public void Rewards_that_wait_for_their_windows_are_credited_once(Player player)
    {
        // Null leaves the balance alone, so the 7 coins expected later can come only from the
        // save.
        player.GoHome(level: 12, coins: player.Launch == 1 ? 0 : null);
        if (player.Launch > 1)
        {
            // 1011 is 1 + 10 + 1000; the show-only 100 and the forfeited 10,000 must not appear.
            // The third launch repeats the check to catch a second credit.
            Assert.Equal((7, 1011), (player.Coins, Gems));
            return;
        }
        OpenPanelMangr.OpenUIGeneralAward([Coins(7), Gem(1)], addDataAfterAnimation: true);
        OpenPanelMangr.OpenUIGeneralAward([Gem(10)]);
        OpenPanelMangr.OpenUIGeneralAward([Gem(100)], isOnlyShow: true);
        OpenPanelMangr.CreditAndShow([Gem(1000)]);
        OwedRewards.Owe(Gem(10_000)).Forfeit();
        player.WaitFor<UIGeneralAward>();
        // Only the first window is open. Its coins are in but its gem is not, the 10 gems wait for
        // their own window, and CreditAndShow has added its 1000 without waiting for one.
        Assert.Equal((7, 1000), (player.Coins, Gems));
    }

    [Journey(Launches = 2)]
    public void A_map_prop_is_offered_after_the_restart(Player player)
    {
        player.LoadSave();
        var prop = CollectPropsLevelC.GetDataList()[0];
        if (player.Launch == 1)
        {
            player.StartLevel("8H", "7C 2D", level: prop.level);
            player.WinWithStars("8H", 1);
            player.WaitForResult();
            // Ending at the result leaves the prop earned but not handed over.
            return;
        }
        player.GivePast(prop.level);
        player.WaitFor<CollectPropToCoin>();
        player.Tap("Collect");
        Assert.Equal(1, PlayerItemManager.GetItemCount(prop.itemId));
    }

    [Journey(Launches = 2)]
    public void A_level_that_is_left_during_the_deal_gives_back_what_it_took(Player player)
    {
        const int lives = 5,
            coins = 1000,
            boosters = 2;
        if (player.Launch == 1)
        {
            player.OpenStartPanel(12);
            PlayerItemManager.ResetItemCount(commonRewardType.coin, coins);
            PlayerItemManager.ResetItemCount(commonRewardType.Hurricane, boosters);
            player.Tap("Booster1");
            player.LeaveStartPanel();
            // By the time the cards are dealt a life and a booster are gone. Quitting here must
            // return both at the next start.
            player.WaitUntil(() => GameMain.CurGameFsmState == EGameFsmState.DealCard);
            Assert.Equal((lives - 1, boosters - 1), (player.Lives, Hurricanes));
            return;
        }
        player.GoHome(12);
        Assert.Equal((lives, coins, boosters), (player.Lives, player.Coins, Hurricanes));
    }

    [Journey(Launches = 4)]
    public void A_perks_day_reward_stays_due_until_its_window_has_paid_it(Player player)
    {
        if (player.Launch == 1)
        {
            player.GoHome(level: 5);
            PlayerItemManager.SetChangeItemCount(commonRewardType.freeBooster, 1);
            return;
        }
        // Each later launch lets another day pass. The second leaves the reward unclaimed, the
        // third claims it, and the fourth must find nothing waiting and the count still at 1.
        player.Host.SkipTime(TimeSpan.FromDays(1));
        player.WaitUntil(() => OpenPanelMangr.IsOpenMainPanel);
        Assert.Equal(player.Launch < 4, WindowsTaskManager.Instance.IsWaiting(QueueID.TalentReward));
        if (player.Launch == 3)
            player.Tap("Claim");
        Assert.Equal(player.Launch < 3 ? 0 : 1, PlayerItemManager.GetItemCount(commonRewardType.Hurricane));
    }

    private static GeneralItemData Coins(int count) => new(commonRewardType.coin, count);

    private static GeneralItemData Gem(int count) => new(commonRewardType.baoshi, count);
}
