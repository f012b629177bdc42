/*
 * Drives the home screen through the mailbox, its news, feedback rewards and local reminders,
 * checking among other things that a reward is not paid twice. A journey with two launches runs
 * its body once per launch and branches on player.Launch, so that the second can check what the
 * first left in the save. Server trouble is staged by disposing the session's server or by a link
 * that withholds replies.
 */
using Veltrane.Game.Activities;
using Veltrane.Game.Social;

namespace Veltrane.Tests.Journeys.Social;

public class MailJourneys
{
    [Journey(Launches = 2)]
    [Case(true)]
    [Case(false)]
    public void A_mail_pays_once_whether_or_not_the_server_hears_of_it(Player player, bool isHeard)
    {
        player.GoHome(
            coins: player.Launch == 1 ? 1000 : null,
            prepare: () =>
            {
                // Only the first launch starts from 1000 coins and none of this item, so the 1500
                // and 2 asserted below are the mail's 500 and 2. The second launch keeps its
                // balance, and a second payment would show there.
                if (player.Launch == 1)
                    PlayerItemManager.ResetItemCount(commonRewardType.goBackItem, 0);
            }
        );
        player.Tap("Mail");
        player.WaitFor<UIMailBoxPanel>();
        if (player.Launch == 1)
        {
            if (!isHeard)
                player.Session.Server!.Dispose();
            var mail = player.WaitFor<MailBoxRewardItem>();
            player.Tap("MAIL_COLLECT");
            // A second press on the same mail, straight after the tap, must add nothing.
            mail.CollectBtn();
            player.ClaimReward();
        }
        player.Wait(4);

        Assert.Equal((1500, 2), (player.Coins, PlayerItemManager.GetItemCount(commonRewardType.goBackItem)));
        Assert.Equal((true, false), (player.IsActive<MailBoxNewItem>(), player.IsActive<MailBoxRewardItem>()));
    }

    [Journey]
    public void The_news_of_every_activity_can_be_shown_oldest_first_until_it_ends(Player player)
    {
        player.GoHome(level: 5);
        var now = NetTimeTool.Instance.GetUTCTimeStamp();
        var ids = ActivityRotaC.Infos.Keys.ToList();
        PlayerDataEntity.Current.MailBoxRewardInfos.Clear();
        // Start times are negated ids, so the highest id is the oldest: ids 1, 2, 3 start at -1,
        // -2, -3 and must be listed 3, 2, 1.
        PlayerDataEntity.Current.MailBoxNewInfos = ids.ConvertAll(id => new MailBoxNewInfo
        {
            activity_id = id,
            startTime = -id,
            endTime = now + 8000,
        });

        player.TapEach("Gear", "SETTING_MAIL");
        Assert.Equal(ids.OrderDescending(), World.FindAll<MailBoxNewItem>().Select(item => (int)-item.StartTime));

        player.WaitToSee(StrUtil.GetText("MAIL_EMPTY"));
        Assert.InRange(NetTimeTool.Instance.GetUTCTimeStamp() - now, 9000, 10_100);
        Assert.Empty(PlayerDataEntity.Current.MailBoxNewInfos);
    }

    [Journey]
    [Case("feedback", "1008,1500;1002,2", "REWARD_CLAIM")]
    [Case("fan-reward", "1500", "Close")]
    public void A_reward_for_feedback_is_paid_once(Player player, string command, string reward, string button)
    {
        player.GoHome(coins: 1000);
        player.GetFeedbackReward(command, reward);
        player.Tap(button);
        player.ClaimReward();
        player.WaitUntil(() => player.IsMapIdle);
        // Asking again after the claim must not pay again: 1000 + 1500 stays 2500.
        LoginManager.Instance.GetFeedbackRewardRequest();
        player.Wait(2);

        Assert.Equal((2500, false), (player.Coins, PlayerDataEntity.Current.IsFeedLoginOpen));
    }

    [Journey(Launches = 2)]
    [Case(true)]
    [Case(false)]
    public void A_reward_for_feedback_whose_reply_was_lost_comes_with_the_next_login_or_day_and_only_then(
        Player player,
        bool isLeftOpen
    )
    {
        using var link = new FaultyLink();
        player.GoHome();
        if (player.Launch == 1)
        {
            player.Operate("feedback", $"{Player.UserId}", "1008,1500");
            link.Decide = line => line.Contains("feedback") ? Fault.Unanswered : Fault.None;
            LoginManager.Instance.GetFeedbackRewardRequest();
            player.Wait(1);
            link.Decide = _ => Fault.None;
            if (isLeftOpen)
                player.PassTime(TimeSpan.FromDays(1));
        }
        // A game left open for a day must have the flag set in launch 1 and not in launch 2; one
        // that was closed at once must have it the other way round.
        Assert.Equal(isLeftOpen == (player.Launch == 1), PlayerDataEntity.Current.IsFeedLoginOpen);
        // Cleared so that a set flag in launch 2 can only come from that launch's own login.
        PlayerDataEntity.Current.IsFeedLoginOpen = false;
    }

    [Journey(Launches = 2)]
    public void Reminders_are_scheduled_in_the_background_and_cancelled_on_return(Player player)
    {
        var isFirstDay = player.Launch == 1;
        player.Host.SkipTime(TimeSpan.FromDays(isFirstDay ? 0 : 1));
        player.GoHome();
        var journal = Journal.Listen();
        int[] comeBacks = [10004, 10005, 10007, 10006];

        // On the second day 10001 comes first, but only the first time the game is minimised.
        Assert.Equal(isFirstDay ? comeBacks : [10001, .. comeBacks], Minimise());
        Assert.Equal(comeBacks, Minimise());

        // 23.2 hours is 23:12, so the coins due an hour later fall at 00:12, and reminder 10003
        // must lead the list.
        player.Host.SkipTime(Clock.LocalNow.Date.AddHours(23.2) - Clock.LocalNow);
        PlayerDataEntity.Current.NextGetTimingCoinTime = Clock.LocalNow.AddHours(1);
        Assert.Equal([10003, .. comeBacks], Minimise());
        LoginManager.Instance.IsLogin = false;
        Assert.Empty(Minimise());

        int[] Minimise()
        {
            journal.Clear();
            World.SetPaused(true);
            World.SetPaused(false);
            Assert.Equal("cancel all", journal.Names(LocalNotifications.Service)[^1]);
            return [.. journal.Where(entry => entry.Name == "schedule").Select(entry => (int)entry.Values["id"]!)];
        }
    }
}
