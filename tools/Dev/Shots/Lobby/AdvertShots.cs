/*
 * Drives a player through the video ladder, the shop's video row and a level, picturing the screen
 * along the way. The shots don't share anything: they set up their own state through the player
 * and the game's current entities. SnapAfter lets the given seconds pass before the picture, so
 * windows have time to settle.
 */
using Veltrane.Game.Shop;

namespace Veltrane.Dev.Shots.Lobby;

/// <summary>The adverts, the video ladder and the offers of a video in and after a level.</summary>
public static class AdvertShots
{
    [Shot]
    public static void Ladder(Player player)
    {
        player.OpenVideoLadder();
        for (var step = 1; step <= 4; step++)
        {
            // Taken before the third tap, when two videos have been collected. The fourth advert
            // gets no picture, so the loop yields advert-1 to advert-3.
            if (step == 3)
                SnapAfter(player, 1, "video-ladder");
            player.Tap("ButtonAD");
            if (step <= 3)
                SnapAfter(player, 2, $"advert-{step}");
            player.SitThroughAdvert();
            if (step == 1)
                SnapAfter(player, 3, "video-pick");
            player.Tap("VideoCard1");
            if (step == 1)
                SnapAfter(player, 2.5f, "video-picked");
            player.Tap("MAP_COLLECT");
        }
        SnapAfter(player, 1, "video-ladder-last");
        // Adds to the view count directly, so the open ladder must be refreshed by hand before the
        // picture.
        AdDataEntity.Current.AddViewNum(GameAdType.motivationa_Video, 99);
        player.WaitFor<UIMotivationalVideo>().RefreshUI();
        SnapAfter(player, 1, "video-ladder-spent");
    }

    [Shot]
    public static void ShopRow(Player player)
    {
        player.GoHome();
        // Set before the shop opens, so the row is built from this count.
        MotivationalVideoData.Current.ViewNum = 4;
        player.OpenShop();
        SnapAfter(player, 2, "video-shop");
        player.WatchVideo("adBtn");
        player.ClaimReward();
        SnapAfter(player, 2, "video-shop-resting");
    }

    [Shot]
    public static void Level(Player player)
    {
        player.StartLevel("8H 9S", "7C");
        PlayerItemManager.ResetItemCount(commonRewardType.addCardItem, 0);
        // The change is the negated balance: holding 500 gives -500, leaving no coins.
        PlayerItemManager.SetChangeItemCount(commonRewardType.coin, -player.Coins);
        SnapAfter(player, 2, "video-helpers");
        player.SkipVideo("CardsForAdvert");
        SnapAfter(player, 0.6f, "video-skipped");
        player.Wait(3);
        PlayerDataEntity.Current.StageLevel = 4;
        player.WinWithStars("8H 9S", 3);
        player.WaitForResult();
        SnapAfter(player, 1, "video-result");
    }

    private static void SnapAfter(Player player, float seconds, string name)
    {
        player.Wait(seconds);
        player.Snap(name);
    }
}
