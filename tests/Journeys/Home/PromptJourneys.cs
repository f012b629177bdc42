/*
 * Plays the windows that greet, reward or pay out a player on the home screen, from arrival to the
 * final balance. The state that makes a window due is mostly written to the save by a callback
 * handed to the arrival call, so it is in place when the game decides what to open. The journeys
 * then press the real buttons and compare balances, which makes a gift paid twice as visible as
 * one not paid. A journey with several launches runs its body once per launch and branches on
 * player.Launch.
 */
using Veltrane.Game.Home;

namespace Veltrane.Tests.Journeys.Home;

public class PromptJourneys
{
    private static PlayerDataEntity Record => PlayerDataEntity.Current;

    /// <summary>
    /// Two days away earn nothing, 6 days earn 2000 and 40 days 8000. The second launch expects the
    /// same total as the first, so the gift must be saved and not given again.
    /// </summary>
    [Journey(Launches = 2)]
    [Case(2, 0)]
    [Case(6, 2000)]
    [Case(40, 8000)]
    public void Days_away_bring_the_recall_gift_once(Player player, int days, int coins)
    {
        // Only the first launch follows an absence; the second passes 0 days.
        player.Arrive(level: 20, () => Player.StayAway(player.Launch == 1 ? days : 0));
        if (player.Launch == 1 && coins > 0)
        {
            player.Tap("REWARD_CLAIM");
            player.ClaimReward();
        }
        player.Wait(5);

        Assert.False(player.IsActive<UiUserRecall>() || UiUserRecall.IsOpen());
        Assert.Equal(ConstConfig.mData.initialCoins + coins, player.Coins);
    }

    [Journey]
    public void An_update_brings_its_gift_once_however_often_claim_is_pressed(Player player)
    {
        // An old version number in the save makes this arrival look like the first one after an
        // update.
        player.Arrive(level: 20, () => Record.LastVersion1 = "0.0.1");
        var panel = player.WaitFor<LifeExchangePanel>();
        player.Tap("REWARD_CLAIM");
        // Calling the handler directly delivers a second claim even if the button no longer takes
        // taps. The balance may still rise by 2000 only.
        panel.OnClaimClick();
        player.ClaimReward();
        player.Wait(3);

        Assert.True(player.IsMapIdle);
        Assert.Equal(ConstConfig.mData.initialCoins + 2000, player.Coins);
    }

    /// <summary>
    /// The two levels lie on either side of the limit: 49 opens nothing and leaves the balance
    /// alone, 50 brings 10,000 coins in all.
    /// </summary>
    [Journey]
    [Case(49)]
    [Case(50)]
    public void From_level_50_a_paying_player_is_invited_and_asked_for_an_address_once(Player player, int level)
    {
        player.Arrive(
            level,
            () =>
            {
                // Clearing both marks and recording a payment meets the other conditions, so the
                // level alone separates the cases.
                Record.UiConnectFbWeb = Record.UiCollectionEmail = false;
                Record.AddPayCount();
            }
        );
        if (level == 50)
        {
            player.Tap("Join");
            // One request is enough for an arrival.
            player.Wait(3);
            Assert.True(player.IsMapIdle);
            // The idle map shows that the second window does not follow by itself. A new arrival
            // has to be noted before the next window is requested.
            WindowsTaskManager.Instance.NoteArrival();
            WindowsTaskManager.Instance.OpenNextWindow();
            player.Tap("Field");
            player.Type("no address");
            player.Tap("EMAIL_SEND");
            player.ClaimReward();
        }
        player.Wait(5);

        Assert.True(player.IsMapIdle);
        Assert.False(UiConnectFb.IsOpen() || UiCollectionEmail.IsOpen());
        Assert.Equal(ConstConfig.mData.initialCoins + (level == 50 ? 10_000 : 0), player.Coins);
    }

    [Theory]
    [InlineData(" shelly.t@lagoon.test ", true, true)]
    [InlineData("shelly@lagoon.islands", true, false)]
    [InlineData("shelly@lagoon", false, false)]
    [InlineData("", false, false)]
    [InlineData("aaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaa@!", false, false)]
    public void Addresses_are_told_from_other_texts(string text, bool forPrompt, bool forPayout) =>
        Assert.Equal(
            (forPrompt, forPayout),
            (UiCollectionEmail.CheckEmail(text), pkUIWithdrawBindingPanel.IsEmail(text))
        );

    /// <summary>
    /// With 8 hours between launches the second finds the free coins taken, while the third finds
    /// them again well before 24 hours have passed.
    /// </summary>
    [Journey(Launches = 3, MinutesBetweenLaunches = 8 * 60)]
    public void The_free_coins_come_once_a_day_and_then_by_video_with_a_rest_between(Player player)
    {
        player.GoHome(level: 20, coins: 0, prepare: () => ConstConfig.mData.freeCoinsRvGetTimesLimit = 2);
        Assert.Equal(player.Launch != 2, player.CanTap("HOME_FREE_COINS"));
        if (player.Launch != 1)
            return;

        player.TapEach("HOME_FREE_COINS", "TakeCoins");
        player.SkipVideo("WatchForCoins");
        // The skipped video paid nothing: 300 is the free gift alone. The two watched videos add
        // 800 together, which gives the 1100 at the end.
        Assert.Equal(300, player.Coins);
        player.WatchVideo("(2/2)");
        player.Step();
        Assert.False(player.CanTap("WatchForCoins"), "Coins are still on their way");
        player.WaitToSee("4m58s");
        Assert.False(player.CanTap("WatchForCoins"));
        // The rest goes on while the game is minimised and stands still.
        player.Host.SkipTime(TimeSpan.FromMinutes(5));
        player.WatchVideo("(1/2)");
        player.WaitToSee("(0/2)");
        Assert.Equal(1100, player.Coins);
    }

    [Journey]
    public void A_withdrawal_needs_an_address_and_a_balance_and_never_takes_anything(Player player)
    {
        // The balance is counted in hundredths, so 6000 is shown as $60.00.
        player.GoHome(prepare: () => PlayerItemManager.ResetItemCount(commonRewardType.dollar, 6000));
        pkUIBtnMoney.ClickMoneyBtn();
        var panel = player.WaitFor<pkUIWithdrawPanel>();
        player.TapEach("Withdraw", "Field");
        player.Type("shelly");
        player.Tap("OK");
        player.WaitToSee("That is not an e-mail address");
        player.Tap("Field");
        player.Type("shelly@lagoon.test");
        player.TapEach("OK", "Payout2", "Withdraw");
        player.WaitFor<pkUIWithdrawFailPanel>();

        player.TapEach("Close", "Payout0", "Withdraw");
        // The panel moves to position 1 after the withdrawal of Payout0. Waiting for that makes
        // the next press act on the new position, where it is refused without touching the
        // balance.
        player.WaitUntil(() => panel.position == 1);
        player.Tap("Withdraw");
        player.Wait(4);

        Assert.True(player.Sees("This cannot be paid out.") && player.Sees("$60.00"));
        Assert.Equal((1, 6000), (panel.position, PlayerItemManager.GetItemCount(commonRewardType.dollar)));
    }
}
