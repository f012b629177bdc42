/*
 * Covers the seven-day sign-in gifts, plus the bonus gift and the plain reward panel. Week holds
 * the two values that most journeys turn on: SignInCount, the gifts taken so far, and IsDue,
 * whether one is waiting. The journeys set these or the login count while arriving, let days pass
 * between launches or in the open game, and then claim or close the panel. Several claim twice in
 * a row to show that a gift pays once.
 */
using Veltrane.Game.Map;
using Veltrane.Game.Progression.SignIn;
using Veltrane.Game.Shop;
using Veltrane.Game.Social;

namespace Veltrane.Tests.Journeys.Progression;

public class SignInJourneys
{
    private static DailySignInDataEntity Week => DailySignInMangr.signInData;

    /// <summary>
    /// The launches lie a full day apart, so each falls on a new day.
    /// </summary>
    [Journey(Launches = 3, MinutesBetweenLaunches = 24 * 60)]
    public void Each_new_day_offers_the_next_gift_once_and_closing_starts_the_week_over(Player player)
    {
        Player.AllowProgressionPopups();
        player.Arrive(
            13,
            () =>
            {
                PlayerDataEntity.Current.LocalLoginCount += 2;
                DailySiginInC.Infos[1].Reward[0].count = 1_500;
            }
        );
        if (player.Launch == 3)
        {
            // Every third day a guest is first asked to connect an account.
            player.WaitFor<FBRewardPanel>();
            player.Tap("Close");
        }

        var panel = player.WaitFor<DailySignInPanel>();
        if (player.Launch == 3)
        {
            Assert.Equal(2, Week.SignInCount);
            player.Tap("Close");
            // Closing without claiming sets the count from 2 back to 0.
            Assert.Equal(0, Week.SignInCount);
            return;
        }

        var (coins, undos) = (player.Coins, PlayerItemManager.GetItemCount(commonRewardType.goBackItem));
        player.Tap("REWARD_CLAIM");
        // A second claim and a close follow the tap at once. Neither may pay again or start the
        // week over, so the count still equals the launch number.
        panel.OnSignInClick();
        panel.OnCloseClick();
        player.ClaimReward();
        player.WaitUntilGone<DailySignInPanel>();

        Assert.Equal(player.Launch, Week.SignInCount);
        Assert.Equal(
            player.Launch == 1 ? (coins + 2_000, undos) : (coins, undos + 2),
            (player.Coins, PlayerItemManager.GetItemCount(commonRewardType.goBackItem))
        );
    }

    [Journey(Launches = 2, MinutesBetweenLaunches = 24 * 60)]
    public void The_day_after_the_first_gift_brings_the_second_however_few_logins_came_before(Player player)
    {
        Player.AllowProgressionPopups();
        // Only the first launch forces the gift to be due. The second changes nothing, so there
        // the game itself must have found the new day.
        player.Arrive(19, () => Week.IsDue |= player.Launch == 1);

        player.WaitFor<DailySignInPanel>();
        player.Tap("REWARD_CLAIM");
        player.ClaimReward();
        Assert.Equal(player.Launch, Week.SignInCount);
    }

    [Journey(Launches = 2)]
    public void A_gift_left_unanswered_is_still_due_at_the_next_start(Player player)
    {
        Player.AllowProgressionPopups();
        player.Arrive(13, () => PlayerDataEntity.Current.LocalLoginCount += 2);

        // Neither launch answers the panel; the second must therefore show it again.
        player.WaitFor<DailySignInPanel>();
    }

    /// <summary>The second launch is later on the day that began in the first.</summary>
    [Journey(Launches = 2, MinutesBetweenLaunches = 24 * 60)]
    public void A_day_that_begins_in_the_open_game_brings_its_gift_once(Player player)
    {
        Player.AllowProgressionPopups();
        player.GoHome(13, prepare: () => PlayerDataEntity.Current.LocalLoginCount += 2);
        if (player.Launch == 2)
        {
            Assert.False(Week.IsDue);
            return;
        }
        // Clears the gift that arriving may have made due, so the panel seen later can only come
        // from the day that begins in the open game.
        Week.IsDue = false;

        player.PassTime(TimeSpan.FromHours(14));
        player.WinNextLevel();
        player.LeaveResult();

        player.WaitFor<DailySignInPanel>();
        player.Tap("REWARD_CLAIM");
        player.ClaimReward();
    }

    /// <summary>Three days away start the week over.</summary>
    [Journey]
    [Case(1, 6)]
    [Case(3, 1)]
    public void A_window_left_open_overnight_pays_the_gift_that_it_shows_and_leaves_the_new_days_due(
        Player player,
        int nights,
        int day
    )
    {
        Player.AllowProgressionPopups();
        player.Arrive(
            13,
            () => (PlayerDataEntity.Current.LocalLoginCount, Week.SignInCount, Week.IsDue) = (1, 5, true)
        );
        var panel = player.WaitFor<DailySignInPanel>();

        player.PassTime(TimeSpan.FromDays(nights));
        Assert.True(panel.Node.FindDeep($"Day{day}")!.FindDeep("Today")!.Active);
        player.Tap("REWARD_CLAIM");
        player.ClaimReward();

        // The claim answers only the gift on show, so the new day's own gift must still be
        // waiting.
        Assert.Equal((day, true), (Week.SignInCount, Week.IsDue));
    }

    [Journey]
    [Case(false)]
    [Case(true)]
    public void The_first_win_of_a_certain_level_offers_the_days_gift_unless_it_was_answered(
        Player player,
        bool isClaimed
    )
    {
        player.GoHome(18);
        // A gift claimed by hand beforehand counts as the day's answer, and the win must not make
        // another one due.
        if (isClaimed)
        {
            OpenPanelMangr.OpenUIWindow(nameof(DailySignInPanel));
            player.Tap("REWARD_CLAIM");
            player.ClaimReward();
        }

        player.WinNextLevel();

        Assert.Equal(!isClaimed, Week.IsDue);
    }

    [Journey]
    public void A_vip_gets_coins_even_on_a_day_without_any(Player player)
    {
        player.GoHome(prepare: () => Player.MakeVip(5));
        // The next gift is the second, which in the first journey pays undo items and no coins, so
        // any coins here come from the vip bonus.
        Week.SignInCount = 1;
        var bonus = (int)GameVipMangr.Instance.GetVipBenifit(EBenifitType.EBenifit4)!.value;
        var coins = player.Coins;

        OpenPanelMangr.OpenUIWindow(nameof(DailySignInPanel));
        player.Tap("REWARD_CLAIM");
        player.ClaimReward();

        // The bonus is checked to be above zero, since with zero the coins would match even if
        // nothing were paid.
        Assert.Equal((true, coins + bonus), (bonus > 0, player.Coins));
    }

    [Journey]
    public void The_bonus_gift_of_the_levels_band_and_a_listed_reward_each_pay_once(Player player)
    {
        player.GoHome(31);
        // Level 31 lies on the border of both bands. The lower limit is exclusive and the upper
        // one inclusive, so it belongs to the band from 20 to 31 and pays 700, not 9.
        BonusGiftRewardC.SetRows(new() { [1] = Band(31, 40, coins: 9), [2] = Band(20, 31, coins: 700) });
        var coins = player.Coins;

        UIManager.Instance.AddUI(nameof(BonusGiftRewardPanel), panel => panel.Require<BonusGiftRewardPanel>().Init());
        var gift = player.WaitFor<BonusGiftRewardPanel>();
        player.Tap("REWARD_CLAIM");
        // Confirms once more after the tap. The total must be 700 + 50 = 750, with the gift paid
        // once.
        gift.OnBtnOK();
        player.WaitUntilGone<BonusGiftRewardPanel>();
        OpenPanelMangr.OpenUIWindow(
            nameof(CommonRewardPanel),
            new ParamInfo { Reward = [new(commonRewardType.coin, 50)] }
        );
        player.Tap("REWARD_CLAIM");
        player.ClaimReward();

        Assert.Equal(coins + 750, player.Coins);

        static FBonusGiftRewardData Band(int above, int upTo, int coins) =>
            new()
            {
                LevelIds = [new() { levelid = above }, new() { levelid = upTo }],
                Rewards = [new() { itemId = (int)commonRewardType.coin, count = coins }],
            };
    }
}
