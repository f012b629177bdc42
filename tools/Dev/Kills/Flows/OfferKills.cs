using Veltrane.Game.Activities.Offers;
using Veltrane.Game.Home;
using Veltrane.Game.Shop;

namespace Veltrane.Dev.Kills.Flows;

/// <summary>The gifts of offers and prompts.</summary>
internal static class OfferKills
{
    private const int BonusChest = 552;

    private static PlayerDataEntity Record => PlayerDataEntity.Current;

    [Kills]
    private static PayingFlow OfferGift(Player player) =>
        new()
        {
            Prepare = () =>
            {
                player.GoHome(level: 20);
                GameActivityController
                    .GetBuyItems(BonusChest)[..^1]
                    .ForEach(paid => PlayerBuyMangr.AddFinishActivityBuyId(paid.itemID));
                player.OpenOffer(BonusChest);
            },
            Steps = [() => Claim(player, "GrayBtn2")],
            Marks = () => GameActivityController.GetCloseActivityInfo(BonusChest)?.closeType,
        };

    /// <summary>The day is spent when its pop-up opens, so that is part of the step.</summary>
    [Kills]
    private static PayingFlow FiveDayReward(Player player) =>
        new()
        {
            Prepare = () =>
            {
                player.GoHome(level: 20);
                TalentController.Instance.AddTalent(19);
                TalentDataEntity.Current.TalentInfos[(int)ETalentType.ETalent8].DayRewards[0].time =
                    GameActivityController.NowTime;
            },
            Steps =
            [
                () =>
                {
                    TalentController.Instance.CheckGetReward(ETalentType.ETalent8);
                    EventListenerManager.Trigger(EGameEvet.GameToHome, false);
                    WindowsTaskManager.Instance.OpenNextWindow();
                    Claim(player, "REWARD_CLAIM");
                },
            ],
            Marks = () => TalentDataEntity.Current.TalentInfos[(int)ETalentType.ETalent8].DayRewards.Count,
        };

    [Kills]
    private static PayingFlow EmailPrompt(Player player) =>
        new()
        {
            Prepare = () =>
            {
                player.GoHome(level: 20);
                Record.UiCollectionEmail = false;
                OpenPanelMangr.OpenUIWindow(nameof(UiCollectionEmail));
            },
            Steps = [() => Claim(player, "EMAIL_SEND")],
            Marks = () => Record.UiCollectionEmail,
        };

    [Kills]
    private static PayingFlow DailyFreeCoins(Player player) =>
        new()
        {
            Prepare = () => player.GoHome(level: 20),
            Steps = [() => player.TapEach("HOME_FREE_COINS", "TakeCoins"), () => player.WatchVideo("WatchForCoins")],
            Marks = () =>
                (CoinGetRvDataEntity.Current.FreeCoinGetCount, CoinGetRvDataEntity.Current.WatchRVToGetCoinCount),
        };

    [Kills]
    private static PayingFlow RecallGift(Player player) =>
        GiftOfLogin(player, () => Player.StayAway(days: 7), UiUserRecall.IsOpen);

    [Kills]
    private static PayingFlow UpdateGift(Player player) =>
        GiftOfLogin(player, () => Record.LastVersion1 = "0.0.1", () => PlayerBuyMangr.isUdapteRewsrdByQueue);

    /// <summary>It begins at the login that makes the gift due, well before its pop-up.</summary>
    private static PayingFlow GiftOfLogin(Player player, Action past, Func<bool> isDue) =>
        new()
        {
            Prepare = () =>
            {
                player.GivePast(level: 20);
                past();
                player.WaitUntil(isDue);
            },
            Steps = [() => Claim(player, "REWARD_CLAIM")],
            Marks = () => isDue(),
        };

    private static void Claim(Player player, string button)
    {
        player.Tap(button);
        player.ClaimReward();
    }
}
