/*
 * Each method here only describes a way of paying; nothing is played until the delegates of the
 * returned PayingFlow are called. Prepare stops at the screen where the payment begins, each entry
 * of Steps makes one payment, and Marks reads a value from the save that item counts alone would
 * not show.
 */
using Veltrane.Game.Shop;

namespace Veltrane.Dev.Kills;

/// <summary>What the shop, the VIP window and the video ladder pay.</summary>
internal static class ShopKills
{
    [Kills]
    private static PayingFlow CoinPack(Player player) =>
        new()
        {
            Prepare = () =>
            {
                player.GoHome();
                player.OpenShop();
            },
            Steps = [() => player.TapEach("$1.99", "STORE_PAY", "REWARD_CLAIM")],
            Marks = () => PlayerDataEntity.Current.payCount,
        };

    [Kills]
    private static PayingFlow VipGiftAndOffer(Player player) =>
        new()
        {
            Prepare = () =>
            {
                // The 1 passed to MakeVip is the same 1 that both checks in Marks ask about, so
                // change them together.
                player.GoHome(prepare: () => Player.MakeVip(1));
                player.Tap("HOME_VIP");
            },
            Steps =
            [
                () =>
                {
                    player.Tap(
                        player.WaitFor<GameVipPanel>().Node.FindDeep("VipItem (1)")!.GetInChildren<GrayBtn>()!.btn
                    );
                    player.ClaimReward();
                },
                () => player.TapEach("$0.99", "STORE_PAY", "REWARD_CLAIM"),
            ],
            Marks = () => (GameVipMangr.Instance.CheckGetRewardId(1), GameVipMangr.Instance.CheckGetBuyId(1)),
        };

    [Kills]
    private static PayingFlow VideoLadder(Player player) =>
        new()
        {
            Prepare = () =>
            {
                player.OpenVideoLadder();
                // Marks reads this same field, so the flow starts from a known 3 whatever opening
                // the ladder has left there.
                MotivationalVideoData.Current.ViewNum = 3;
            },
            Steps =
            [
                () =>
                {
                    player.WatchVideo("ButtonAD");
                    player.Tap("VideoCard1");
                },
                () =>
                {
                    player.WatchVideo("VIDEO_LADDER_AGAIN");
                    player.ClaimReward();
                },
            ],
            Marks = () => MotivationalVideoData.Current.ViewNum,
        };
}
