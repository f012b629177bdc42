/*
 * Pictures the star chest, the timed coins and a run of reward windows, by writing player data
 * directly and then opening or tapping what shows it. Data is written before the tap or event that
 * reads it, so those lines can't be moved below it. Between windows the shots tap a button or wait
 * until the panel is gone, which keeps one window from covering the next. SnapAfter's seconds
 * differ because some pictures fall in the middle of an animation.
 */
using Veltrane.Game.Home;
using Veltrane.Game.Shop;

namespace Veltrane.Dev.Shots.Lobby;

/// <summary>The star chest, the timed coins and the smaller reward windows.</summary>
internal static class CoinShots
{
    [Shot]
    private static void StarChest(Player player)
    {
        player.GoHome(level: 12);
        PlayerItemManager.SetChangeItemCount(commonRewardType.star, 9);
        player.Tap("STAR_CHEST");
        SnapAfter(player, 0.5f, "star-chest-short");
        // The first tap pictures a chest the player can't yet open. The top VIP level and 9 more
        // stars come before the second tap, which leads to the cards.
        GameVipMangr.vip.VipLevel = GameVipMangr.MaxVipLevel;
        PlayerItemManager.SetChangeItemCount(commonRewardType.star, 9);
        player.Tap("STAR_CHEST");
        SnapAfter(player, 8, "star-chest-cards");
    }

    [Shot]
    private static void TimedCoins(Player player)
    {
        player.GoHome(level: 12);
        OpenPanelMangr.OpenUIWindow("UICollectPropToCoin", new CollectPropToCoin.Find(2003));
        SnapAfter(player, 1, "map-prop");
        player.Tap("TIMED_COINS_COLLECT");
        PlayerDataEntity.Current.BoxGuideIsShow = true;
        // One short of what the row asks for, so the next collection fills the box: a collectNum
        // of 5 gives a count of 4.
        PlayerDataEntity.Current.BoxColloctCount = MapCollection.Row.collectNum - 1;
        player.Tap(nameof(UITimingCoin));
        SnapAfter(player, 2.5f, "timed-coins");
        // The button is looked up inside the panel itself, so a control of the same name elsewhere
        // can't be tapped instead.
        player.Tap(player.WaitFor<UICollectCoin>().UI["Collect"]);
        SnapAfter(player, 3.9f, "timed-coins-paid");
        // The box reward window comes up by itself after the coins are paid, so it is waited for
        // and not opened here.
        player.WaitFor<UIGetColloctBoxReward>();
        SnapAfter(player, 1.5f, "timed-coins-box");
        player.Tap(player.WaitFor<UIGetColloctBoxReward>().UI["Close"]);
        player.Tap("ClaimBtn");
        player.WaitUntilGone<UIGeneralAward>();
        OpenPanelMangr.OpenUIWindow(nameof(UIFirstBoxRewardGuide));
        SnapAfter(player, 0.7f, "timed-coins-guide");
    }

    [Shot]
    private static void LaterCollection(Player player)
    {
        player.GoHome(level: 140);
        GameVipMangr.vip.VipLevel = 3;
        (PlayerDataEntity.Current.CollectLastReward, PlayerDataEntity.Current.BoxColloctCount) = (false, 4);
        // The fields above were written directly, so the event is raised to have the timed coins
        // redrawn before the tap.
        EventListenerManager.Trigger(EGameEvet.UITimingRefresh);
        player.Tap(nameof(UITimingCoin));
        SnapAfter(player, 2.5f, "timed-coins-later");
    }

    [Shot]
    private static void Introduction(Player player)
    {
        player.GivePast(7);
        // Cleared while loading is still to come, so that the introduction appears once the player
        // is past it.
        PlayerDataEntity.Current.UiTimeCoinOpen = false;
        player.WaitFor<pkUILoadingPanel>();
        SnapAfter(player, 2.8f, "loading-fish");
        player.WaitFor<UICollectCoinOpen>(30);
        SnapAfter(player, 1.5f, "timed-coins-intro");
    }

    [Shot]
    private static void RewardWindows(Player player)
    {
        player.GoHome(level: 12);
        // Shared by the award, tip and box windows below, so changing it alters three pictures.
        List<GeneralItemData> rewards = [new(1008, 1000), new(1018, 1), new(1002, 3)];
        OpenPanelMangr.OpenUIGeneralExchangProps([new(1061, 70)], null, Item_position.bingoactivity);
        SnapAfter(player, 1.2f, "exchange");
        // Nothing is tapped here: the exchange window leaves by itself, and the next one waits for
        // that.
        player.WaitUntilGone<UIGeneralExchangProps>();
        List<GeneralItemData> leftovers = [new(1063, 25), new(1065, 3), new(1066, 3)];
        OpenPanelMangr.OpenUIGeneralExchangProps(leftovers, null, Item_position.bingoactivity);
        SnapAfter(player, 1.2f, "exchange-several");
        player.WaitUntilGone<UIGeneralExchangProps>();
        // The list is spread in twice and one item added, 3 + 3 + 1, which makes seven entries.
        OpenPanelMangr.OpenUIGeneralAwardWithOkbtn([.. rewards, .. rewards, new(1013, 1)], null);
        SnapAfter(player, 1, "reward-collect");
        player.Tap("REWARD_CLAIM");
        player.WaitUntilGone<GetRewardByRateNowPanel>();
        OpenPanelMangr.OpenUIWindow(nameof(GetRewardTipPanel), rewards);
        SnapAfter(player, 1, "reward-tip");
        player.Tap("Close");
        OpenPanelMangr.OpenUIWindow(nameof(UIFirstStoryGuide));
        SnapAfter(player, 1, "timed-coins-story");
        OpenPanelMangr.OpenUIWindow(
            nameof(CommonOpenBoxRewardPanel),
            new RewardShow(OwedRewards.Owe(rewards)) { EffBoxName = "EFF_UI_CommonOpenBox4" }
        );
        SnapAfter(player, 3, "reward-box");
    }

    private static void SnapAfter(Player player, float seconds, string name)
    {
        player.Wait(seconds);
        player.Snap(name);
    }
}
