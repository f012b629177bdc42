/*
 * Takes pictures of popups over the home screen. FreeCoins taps its way through one window from
 * the first offer to the used-up state, while Prompts and Withdrawal open their panels by name.
 * Open drops the popups after its picture, so the next panel starts over a bare home screen; Show
 * leaves the window up for the tap that follows.
 */
using Veltrane.Game.Home;

namespace Veltrane.Dev.Shots.Lobby;

/// <summary>The free coins, the gifts and invitations of the home queue, and the withdrawal.</summary>
internal static class PromptShots
{
    [Shot]
    private static void FreeCoins(Player player)
    {
        player.GoHome(level: 30);
        player.Tap("HOME_FREE_COINS");
        Show(player, "free-coins");
        player.Tap("TakeCoins");
        player.WaitToSee("(3/3)");
        Show(player, "free-coins-video");
        player.WatchVideo("WatchForCoins");
        player.WaitToSee("4m");
        Show(player, "free-coins-rest");
        // Writes the maximum into the count directly, so the used-up state can be pictured without
        // waiting out the rest and watching more videos.
        CoinGetRvDataEntity.Current.WatchRVToGetCoinCount = PlayerCoinGetRvRewardManager.WatchRvMaxCount;
        Show(player, "free-coins-done");
    }

    [Shot]
    private static void Prompts(Player player)
    {
        player.GoHome(level: 60);
        UiUserRecall.SetOfflineDay(20);
        UiUserRecall.IsOpen();
        Open(player, "prompt-recall", "pkUiUserRecall");
        Open(player, "prompt-email", nameof(UiCollectionEmail));
        Open(player, "prompt-community", nameof(UiConnectFb), UiConnectFb.Invitation);
        Open(player, "prompt-update-gift", nameof(LifeExchangePanel), 1);
    }

    [Shot]
    private static void Withdrawal(Player player)
    {
        player.GoHome(prepare: () => PlayerItemManager.ResetItemCount(commonRewardType.dollar, 3250));
        Open(player, "withdraw", nameof(pkUIWithdrawPanel));
        Open(player, "withdraw-address", nameof(pkUIWithdrawBindingPanel));
        Open(player, "withdraw-short", nameof(pkUIWithdrawFailPanel));
        Open(player, "withdraw-done", nameof(pkUIWithdrawSuccessPanel));
        // The panel opened next is the one already pictured as "withdraw"; only the stored address
        // makes this picture differ.
        PlayerDataEntity.Current.WithdrawalEmail = "shelly@lagoon.test";
        Open(player, "withdraw-bound", nameof(pkUIWithdrawPanel));
    }

    private static void Open(Player player, string name, string panel, params object[] param)
    {
        OpenPanelMangr.OpenUIWindow(panel, param);
        Show(player, name);
        player.DropPopups();
    }

    private static void Show(Player player, string name)
    {
        player.Wait(1.5f);
        player.Snap(name);
    }
}
