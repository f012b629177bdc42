/*
 * Checks the videos offered on the map: one more pick from a star box, a window of coins on the
 * way home, and double coins from the timed gift. Each journey brings the offer about by setting
 * progress or counters, watches the video and compares the gain. Each also makes sure that the
 * offer is not repeated once used, or that declining it leads to the better one.
 */
using Veltrane.Game.Home;
using Veltrane.Game.Map;

namespace Veltrane.Tests.Journeys.Adverts;

public sealed class MapAdvertJourneys
{
    [Journey]
    public void Each_star_box_gives_one_more_pick_for_a_video(Player player)
    {
        player.GoToStarBox(21, 3, 3, 3, 3, 3, 3, 3, 3, 3, 3);
        // The index of the last reward level of this box, handed on when the second box is opened
        // directly.
        var topLevel = CurrentStarBox.Row.RewardId.Count - 1;
        player.Tap(player.Map.StarBox!);
        player.Tap("Pick 5 cards");
        PickWithVideo();

        // The next box comes in the same window, from the pool.
        OpenPanelMangr.OpenUIWindow(nameof(MapStarBoxRewardPanel), CurrentStarBox.Row, topLevel);
        PickWithVideo();

        // Opens five cards, earns one pick by video and then tries two more. Six cards are open at
        // the end, so the seventh pick was refused, and no second video is on offer.
        void PickWithVideo()
        {
            player.PickStarBoxCards(0, 1, 2, 3, 4);
            player.WatchVideo("STAR_BOX_ONE_MORE");
            player.PickStarBoxCards(5, 6);
            Assert.Equal(6, World.FindAll<StarBoxRewardItem>().Count(card => card.GetIsOpen()));
            Assert.False(player.CanTap("STAR_BOX_ONE_MORE"));
            player.Tap("MAP_COLLECT");
            player.Tap("REWARD_CLAIM");
            player.WaitUntilGone<UIGeneralAward>();
            player.Wait(2);
            player.DropPopups();
        }
    }

    [Journey]
    public void The_coin_window_comes_on_the_way_home_and_doubles_after_it_was_declined(Player player)
    {
        player.GoHome();
        ComeHomeWithWindowDue();
        player.WaitFor<OrdinaryADPanel>();
        player.Tap("Close");
        player.WaitUntilGone<OrdinaryADPanel>();
        player.DropPopups();

        // The window was declined the first time, so the same way home now brings the richer one.
        ComeHomeWithWindowDue();
        player.WaitFor<AdvancementADPanel>();
        var coins = player.Coins;
        player.SkipVideo("START_RV_WATCH");
        player.WatchVideo("START_RV_WATCH");
        player.Tap("REWARD_CLAIM");
        player.WaitUntilGone<AdvancementADPanel>();
        player.DropPopups();

        // The skipped video gave nothing and left the window open; the watched one brings the
        // 2,000 coins and resets the window's counter.
        Assert.Equal((coins + 2000, 0), (player.Coins, AdDataEntity.Current.OpenMainAd));

        // Puts the level counter one short of the window's interval, so that the win that follows
        // makes it due.
        void ComeHomeWithWindowDue()
        {
            player.StartLevel("8H", "7C 2D");
            AdDataEntity.Current.OpenLevelCount = ConstConfig.mData.ad_window_cd - 1;
            player.WinWithStars("8H", 3);
            player.LeaveResult();
        }
    }

    [Journey]
    [Case(false)]
    [Case(true)]
    public void A_video_doubles_the_timed_coins_and_is_not_offered_twice(Player player, bool perk)
    {
        const int moreTimedCoinsPerk = 17;
        // Starting from zero coins, any coins at all show that the gift has arrived.
        player.GoHome(level: 12, coins: 0);
        if (perk)
            TalentController.Instance.AddTalent(moreTimedCoinsPerk);
        // Read after the perk is added, so the plain amount already includes it and the same
        // doubling holds in both cases.
        var plain = TimedCoinGift.Current.Total;
        player.Tap(nameof(UITimingCoin));
        player.WatchVideo("Watch");
        player.WaitToSee($"x{Kit.Grouped(2 * plain)}");
        // Closed without collecting: the doubled amount has to be kept, and the video must not be
        // offered on it again.
        player.Tap("Close");
        player.WaitUntilGone<UICollectCoin>();

        player.Tap(nameof(UITimingCoin));
        player.WaitUntil(() => player.CanTap("Collect"));
        Assert.False(player.CanTap("Watch"));
        player.Tap("Collect");
        player.WaitUntil(() => player.Coins > 0);
        Assert.Equal(2 * plain, player.Coins);
    }
}
