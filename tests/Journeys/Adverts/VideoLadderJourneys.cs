/*
 * Plays the ladder of reward videos from the home window and from the shop row, and checks what a
 * step pays and when the ladder rests. A step is a watched video and a pick among cards, followed
 * by another video or by collecting. Both entrances work on the saved record in
 * MotivationalVideoData.Current, whose ViewNum is read here to follow progress and written to
 * start near the end. The daily cap is counted apart from it, through AdDataEntity.
 */
using Veltrane.Game.Shop;

namespace Veltrane.Tests.Journeys.Adverts;

public sealed class VideoLadderJourneys
{
    private static MotivationalVideoData Saved => MotivationalVideoData.Current;

    [Journey]
    public void Five_videos_each_open_a_pick_that_pays_from_its_own_row_and_then_the_ladder_rests(Player player)
    {
        player.OpenVideoLadder(() =>
        {
            // The two ranges do not overlap, so the amount paid tells which row was used. The
            // checks below expect 600 to 1000 in hundreds from the first and exactly 5000 from the
            // second, which leaves out the lower bounds.
            RVCoinC.GetDataByID(1)!.CoinReward = new() { Min = 500, Max = 1000 };
            RVCoinC.GetDataByID(2)!.CoinReward = new() { Min = 4900, Max = 5000 };
            // One entry per row takes chance out of the kind of reward. InitData has to follow the
            // assignment to see the new values.
            foreach (var row in RVRewardC.GetDataList())
            {
                (row.itemId, row.RewardPro) = (1008, [new() { Id = row.id < 5 ? 1 : 2, Pro = 1 }]);
                row.InitData();
            }
        });
        // A skipped video must not count as a step.
        player.SkipVideo("ButtonAD");
        Assert.Equal(0, Saved.ViewNum);
        player.WatchVideo("ButtonAD");

        // The first video is already watched, so four more rounds make five.
        for (var step = 1; step < 5; step++)
        {
            var before = player.Coins;
            player.Tap("VideoCard1");
            // A second pick must pay nothing: two payments would come to at least 1200, above the
            // accepted amounts.
            player.Tap("VideoCard0");
            // Odd steps leave before the card has turned.
            player.Wait(step % 2 == 0 ? 3 : 0);
            player.WatchVideo("VIDEO_LADDER_AGAIN");
            Assert.Contains(player.Coins - before, (int[])[600, 700, 800, 900, 1000]);
        }

        var coins = player.Coins;
        player.Tap("VideoCard2");
        player.Wait(1);
        Assert.False(player.CanTap("VIDEO_LADDER_AGAIN"));
        player.Tap("MAP_COLLECT");
        player.WaitUntil(() => player.IsMapIdle);
        Assert.Equal((coins + 5000, 0), (player.Coins, Saved.ViewNum));
        // The rest is half an hour, less the moments that passed since it began.
        Assert.InRange((Saved.OpenTime - NetTimeTool.Instance.GetLocalNetTime()).TotalMinutes, 29, 30);
    }

    [Journey]
    public void The_last_step_pays_a_wild_card_and_at_the_daily_cap_the_ladder_says_so(Player player)
    {
        player.OpenVideoLadder();
        var wildCards = PlayerItemManager.GetItemCount(commonRewardType.masterCard);
        // With four steps done, the next video is the fifth.
        Saved.ViewNum = 4;
        player.WatchVideo("ButtonAD");
        player.Tap("REWARD_CLAIM");
        player.WaitUntil(() => player.IsMapIdle);
        Assert.Equal(wildCards + 1, PlayerItemManager.GetItemCount(commonRewardType.masterCard));

        AdDataEntity.Current.AddViewNum(GameAdType.motivationa_Video, 99);
        player.Tap("HOME_VIDEO");
        player.Tap("Tomorrow");
        player.WaitToSee("No ads. Come back tomorrow.");
        Assert.False(player.CanTap("ButtonAD"));
    }

    [Journey]
    public void Midnight_starts_the_open_ladder_over(Player player)
    {
        player.GoHome();
        player.Wait(SaveDataManager.Instance.UpdateInterval);
        // A nearly finished ladder no longer shows "Up to", so its return proves the reset,
        // without the window being reopened.
        Saved.ViewNum = 4;
        player.Tap("HOME_VIDEO");
        player.Wait(1);
        Assert.False(player.Sees("Up to"));

        player.Host.SkipTime(TimeSpan.FromDays(1));

        player.WaitToSee("Up to");
    }

    [Journey]
    public void A_step_is_paid_though_a_late_purchase_has_closed_the_shop_behind_the_video(Player player)
    {
        player.GoHome();
        player.OpenShop();
        var coins = player.Coins;
        player.Tap("adBtn");
        player.WaitFor<AdvertCard>();
        // The purchase event closes the shop while the card pick is still open, and the pick must
        // still pay.
        EventListenerManager.Trigger(EGameEvet.BuyFinish);
        player.WaitUntilGone<ShopPanel>();

        player.Tap("VideoCard0");
        player.Tap("MAP_COLLECT");
        player.WaitUntil(() => player.IsMapIdle);
        Assert.InRange(player.Coins - coins, 200, 2000);
    }

    [Journey]
    public void The_shop_row_runs_the_ladder_then_shows_its_rest_and_goes_at_the_daily_cap(Player player)
    {
        player.GoHome();
        player.OpenShop();
        var coins = player.Coins;
        player.WatchVideo("adBtn");
        for (var step = 1; step < 5; step++)
        {
            player.Tap("VideoCard0");
            player.WatchVideo("VIDEO_LADDER_AGAIN");
        }
        player.ClaimReward();
        // Four picks pay coins. The fifth reward is claimed by itself and adds none.
        Assert.InRange(player.Coins - coins, 4 * 200, 4 * 2000);

        player.WaitToSee("29:");
        Assert.False(player.CanTap("adBtn"));
        Assert.True(player.Sees("0/5"));

        // The window knows no rest, and its steps are not lost on the shop.
        player.Tap("Close");
        player.TapEach("HOME_VIDEO");
        player.WatchVideo("ButtonAD");
        player.TapEach("VideoCard0", "MAP_COLLECT", "Close");
        player.OpenShop();
        player.WaitToSee("1/5");

        player.Host.SkipTime(TimeSpan.FromMinutes(30));
        player.WaitUntil(() => player.CanTap("adBtn"));

        AdDataEntity.Current.AddViewNum(GameAdType.motivationa_Video, 99);
        player.Tap("Close");
        player.WaitUntilGone<ShopPanel>();
        player.OpenShop();
        // Gives the row time to appear, so that its absence means something.
        player.Wait(2);
        Assert.False(player.IsActive<VideoItem>());
    }
}
