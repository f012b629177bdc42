/*
 * Checks the general reward window and the rating prompt: when a reward enters the balance, when
 * the counters show it, and when the close callback runs. Requests made together are queued and
 * shown one after another. Balances are therefore read at chosen moments between opening and
 * claiming, since the final total alone would not reveal an early or late credit.
 */
using Veltrane.Game.Home;

namespace Veltrane.Tests.Journeys.Home;

public sealed class RewardWindowJourneys
{
    private static int Gems => PlayerItemManager.GetItemCount(commonRewardType.baoshi);

    [Journey]
    public void Two_windows_asked_for_at_once_come_in_turn_and_each_pays_and_calls_back_once(Player player)
    {
        player.GoHome(level: 5);
        var (coins, closed) = (player.Coins, new List<string>());
        OpenPanelMangr.OpenUIGeneralAward([Coins(1000), Gem(5), Coins(20)], () => closed.Add("first"));
        OpenPanelMangr.OpenUIGeneralAward(
            [Gem(2), Coins(300)],
            () => closed.Add("second"),
            addDataAfterAnimation: true
        );

        player.WaitToSee("1,000");
        // The first window pays when it opens: 1000 + 20 coins and 5 gems. Nothing of the second
        // is in yet.
        Assert.Equal((coins + 1020, 5), (player.Coins, Gems));
        player.Tap("Claim");
        player.WaitToSee("300");
        player.Wait(3);
        Assert.Equal(["first"], closed);
        // With addDataAfterAnimation the 300 coins are in once the second window shows, but its 2
        // gems wait for the claim.
        Assert.Equal((coins + 1320, 5), (player.Coins, Gems));

        Claim(player);
        player.Wait(1);
        Assert.Equal(["first", "second"], closed);
        Assert.Equal((coins + 1320, 7), (player.Coins, Gems));
        player.WaitToSee(Kit.Grouped(coins + 1320));
    }

    [Journey]
    public void Long_lists_are_seen_and_paid_in_full_show_only_lists_not_at_all_and_a_lone_free_booster_unseen(
        Player player
    )
    {
        player.GoHome(level: 5);
        OpenPanelMangr.OpenUIGeneralAward([.. Enumerable.Range(0, 12).Select(_ => Gem(1))]);
        // Twelve equal entries must stay twelve cells and not be merged into one.
        Assert.Equal(12, player.WaitFor<UIGeneralAward>().Node.GetAllInChildren<UIGeneralItemInfo>().Count);
        Claim(player);
        OpenPanelMangr.OpenUIGeneralAward([Gem(9)], isOnlyShow: true);
        Claim(player);
        Assert.Equal(12, Gems);

        var closed = false;
        OpenPanelMangr.OpenUIGeneralAward([new(commonRewardType.freeBooster, 1)], () => closed = true);
        // Checked without any wait, because for a lone free booster the callback runs inside the
        // call.
        Assert.True(closed);
    }

    [Journey]
    public void No_counter_shows_credited_coins_before_they_land(Player player)
    {
        player.GoHome(level: 5, coins: 500);
        OpenPanelMangr.CreditAndShow([Coins(2000)]);
        player.WaitFor<UIGeneralAward>();
        player.Wait(1.5f);
        // The 2000 coins are already credited, yet both counters must still read 500.
        Assert.Equal(2, player.Texts.Count(text => text == "500"));

        OpenPanelMangr.OpenUIGeneralAward([Coins(300)]);
        player.Tap("Claim");
        player.WaitToSee("300");
        player.Wait(3);
        // Both counters have caught up with the first window but leave out the 300 of the one now
        // open until it is claimed.
        Assert.Equal(2, player.Texts.Count(text => text == "2,500"));
        Claim(player);
        player.WaitToSee("2,800");
    }

    [Journey]
    public void Rating_pays_once_however_often_it_is_pressed(Player player)
    {
        player.GoHome(level: 5);
        var coins = player.Coins;
        // Entries are split by semicolons, each an item id and a count. These two yield the 100
        // coins and the single gem expected below.
        ConstConfig.mData.rate_reward = "1008,100;1030,1";
        OpenPanelMangr.OpenUIWindow(nameof(RateNowPanel));
        var prompt = player.WaitFor<RateNowPanel>();
        player.Tap("Rate now");
        prompt.RateNow();
        Claim(player);
        player.Wait(2);

        Assert.Equal((coins + 100, 1), (player.Coins, Gems));
        Assert.Single(player.Host.OpenedLinks);
        Assert.True(player.IsMapIdle);
    }

    private static GeneralItemData Coins(int count) => new(commonRewardType.coin, count);

    private static GeneralItemData Gem(int count) => new(commonRewardType.baoshi, count);

    /// <summary>
    /// Suits only the last window in the queue. If another one follows, the wait for UIGeneralAward
    /// to go could meet that one, so those places tap Claim alone.
    /// </summary>
    private static void Claim(Player player)
    {
        player.Tap("Claim");
        player.WaitUntilGone<UIGeneralAward>();
    }
}
