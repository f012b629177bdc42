/*
 * Checks that reward windows pay the right sum once and call back once, and that fish layers on
 * the home screen keep to their own fish. The first journey opens four windows one after another
 * on a single balance, so each expected total builds on the last.
 */
using Veltrane.Game.Home;

namespace Veltrane.Tests.Journeys.Coins;

public sealed class RewardFlightJourneys
{
    private const int Coin = 1008,
        BingoBall = 1061;

    [Journey]
    public void Each_window_pays_once_and_calls_back_once(Player player)
    {
        player.GoHome(level: 12, coins: 0);
        var closed = 0;
        Action count = () => closed++;
        (int, int, int) State() => (player.Coins, PlayerItemManager.GetItemCount(BingoBall), closed);

        // Coins appear twice, to show that both entries are paid: 100 + 200 = 300.
        List<GeneralItemData> gift = [new(Coin, 100), new(BingoBall, 7), new(Coin, 200)];
        OpenPanelMangr.OpenUIWindow(
            nameof(GetRewardByRateNowPanel),
            new RewardShow(OwedRewards.Owe(gift), count) { addDataAfterAnimation = true }
        );
        player.Tap("Claim");
        // The coins are in the balance at once, but the balls and the callback wait until the
        // window has closed and the flight is over.
        Assert.Equal((300, 0, 0), State());
        player.WaitUntilGone<GetRewardByRateNowPanel>();
        player.Wait(2);
        Assert.Equal((300, 7, 1), State());

        // At a rate of 10, the seven balls become 70 coins, so the balance goes from 300 to 370
        // and the balls from seven to none.
        ItemInfoC.GetDataByID(BingoBall)!.exchangeRate = 10;
        OpenPanelMangr.OpenUIGeneralExchangProps([new(BingoBall, 7)], count, Item_position.bingoactivity);
        player.WaitToSee("70");
        player.WaitUntilGone<UIGeneralExchangProps>();
        Assert.Equal((370, 0, 2), State());

        List<GeneralItemData> contents = [new(Coin, 30)];
        OpenPanelMangr.OpenUIWindow(
            nameof(CommonOpenBoxRewardPanel),
            new RewardShow(OwedRewards.Owe(contents), count) { EffBoxName = "EFF_UI_CommonOpenBox2" }
        );
        player.WaitToSee("x30");
        player.Tap("Claim");
        player.WaitUntilGone<CommonOpenBoxRewardPanel>();
        Assert.Equal((400, 0, 3), State());

        // The same list is paid a second time, from 400 to 430, so the box window must not have
        // used it up.
        OpenPanelMangr.OpenUIWindow(nameof(GetRewardTipPanel), contents);
        player.Tap("Claim");
        player.WaitFor<UIGeneralAward>();
        Assert.Equal(430, player.Coins);
    }

    [Journey]
    public void A_fish_layer_removes_its_own_fish_and_no_others(Player player)
    {
        player.GoHome(level: 12);
        FishLayer[] layers = [new() { AddFishTime = 100 }, new FishUILayer { AddFishTime = 1 }];
        pkUIHomePanel.Instance.Node.AddChildren(layers.Select(layer => Kit.Layer("Water").With(layer)));
        player.Wait(4);
        Assert.Single(layers[0].Fishs);
        player.Wait(16);
        // After 20 seconds the slow layer's only fish has swum off and its next is not yet due,
        // while the fast layer must still have its own.
        Assert.Empty(layers[0].Fishs);
        Assert.InRange(layers[1].Fishs.Count, 5, 13);
    }
}
