/*
 * Pictures the social windows, using further simulated devices where a second person is needed.
 * Friends and SignIn let those devices act first and then have the player's game fetch or meet the
 * result; Mail and Feedback have news and rewards delivered through the player's helpers. Within a
 * script the state carries over from picture to picture, and the waits before each Snap give
 * requests and animations time to finish.
 */
using Veltrane.Game.Social;

namespace Veltrane.Dev.Shots;

/// <summary>Friends, mail, the profile and outside accounts.</summary>
internal static class SocialShots
{
    [Shot]
    private static void Friends(Player player)
    {
        player.GoHome(level: 24);
        player.Tap("HOME_FRIENDS");
        player.Wait(1.5f);
        player.Snap("friends-none-invited");

        // An ordinary name, a long one of the widest letter and an empty one show how the rows
        // cope with extremes.
        foreach (var name in (string[])["Marina", "WWWWWWWWWWWWWWWW", ""])
        {
            // Each device is disposed at the end of its turn, after its two requests have been
            // sent.
            using var other = player.OtherDevice().Join(name);
            // The two calls give the player two different things per device: here the newcomer
            // names the player as its inviter, and below it asks the player to be friends. Three
            // devices thus fill both the invitations and the requests tab.
            other.Send("POST", "st/invite/friends", new { inviter_id = Player.UserId });
            other.Send("POST", "st/add/friends", new { invitee_id = Player.UserId });
        }
        // The requests came from elsewhere while the window was open, so it is refreshed before
        // there is anything to collect.
        player.TapEach("Refresh", "MAIL_COLLECT");
        player.ClaimReward();
        player.Wait(3);
        player.Snap("friends-invites");
        player.TapEach("FRIEND_TAB_REQUESTS", "FRIEND_ACCEPT");
        player.Wait(1.5f);
        player.Snap("friends-requests");
        player.Tap("FRIEND_TAB_GIFTS");
        player.Wait(1.5f);
        player.Snap("friends-gifts");
        player.TapEach("FRIEND_TAB_FRIENDS", "FRIEND_SEND");
        player.Wait(1);
        player.Snap("friends");
        player.Tap("Remove");
        player.Wait(1.5f);
        player.Snap("friends-remove");
        player.TapEach("QUIT_NO", "FRIEND_ADD");
        player.Wait(1.5f);
        player.Snap("friends-add");
    }

    [Shot]
    private static void Mail(Player player)
    {
        player.GoHome(level: 40);
        player.Wait(2);
        // The sentence is repeated three times to make a body long enough to need unfolding and
        // scrolling.
        player.Operate(
            "news",
            "High tide",
            string.Concat(
                Enumerable.Repeat("The lagoon was closed for an hour last night while the crabs repaired the pier. ", 3)
            )
        );
        player.Tap("Mail");
        player.Wait(1.5f);
        player.Snap("mail");
        player.Tap("MAIL_TAB_NEWS");
        player.Scroll(Screen.Size / 2, -20);
        player.Wait(1);
        // Unfolds the last item that has an active arrow; Last throws when there is none, which
        // ends the script.
        player.Tap(World.FindAll<MailBoxNewItem>().Last(item => item.Node.Child("arrow").Active).Node.Child("arrow"));
        player.Scroll(Screen.Size / 2, -20);
        player.Wait(1.5f);
        player.Snap("mail-news");
        player.TapEach("Close", "Gear", "SETTING_MAIL");
        player.Wait(1.5f);
        player.Snap("mail-in-settings");
        // Clears the news as well, since collecting the mail alone would not empty the box.
        PlayerDataEntity.Current.MailBoxNewInfos.Clear();
        player.Tap("MAIL_COLLECT");
        player.ClaimReward();
        player.Wait(3);
        player.Snap("mail-empty");
    }

    [Shot]
    private static void Feedback(Player player)
    {
        player.GoHome(level: 12);
        player.GetFeedbackReward("feedback", "1008,1500;1009,3");
        player.Wait(1.5f);
        player.Snap("feedback-reward");
        player.DropPopups();
        player.GetFeedbackReward("fan-reward", "1500");
        player.Wait(1.5f);
        player.Snap("feedback-fan-reward");
    }

    [Shot]
    private static void SignIn(Player player)
    {
        player.GoHome(level: 36, coins: 12_400);
        player.Tap("ACCOUNT_SOCIAL");
        player.Wait(1.5f);
        player.Snap("sign-in-offer");
        player.Tap("LOGIN");
        player.Wait(1.5f);
        player.Snap("sign-in-account");
        player.Tap("Close");
        player.CreateAccount(LoginPlatformType.FaceBook, "Marina");
        player.Wait(1.5f);
        player.Snap("sign-in-code");
        player.Tap("Continue");
        player.ClaimReward();
        player.DropPopups();
        player.Wait(2);
        player.Snap("sign-in-home");
        player.Tap("Btn");
        player.Wait(1.5f);
        player.Snap("profile");
        player.DropPopups();
        // Logging out makes the sign-in offer available again for the next picture.
        player.TapEach("Gear", "LOGIN");
        player.Wait(1.5f);
        player.Snap("sign-in-logout");
        player.Tap("QUIT_YES");
        player.Wait(3);
        player.Tap("ACCOUNT_SOCIAL");
        player.Wait(1.5f);
        player.Snap("sign-in-again");
        player.Tap("Close");

        using var other = player.OtherDevice();
        var account = other.CreateAccount(LoginPlatformType.Google, "Finn");
        // The stored progress, level 6 with 5,200 coins, differs from this game's level 36, so
        // signing in to the account has to ask which of the two to keep.
        other.StoreProgress(level: 6, coins: 5200);
        player.SignIn(LoginPlatformType.Google, account.code);
        player.WaitFor<FBChooseGameDataPanel>();
        player.Wait(1.5f);
        player.Snap("sign-in-choice");
        player.Tap("RightKeepBtn");
        player.Wait(3);
        player.Snap("sign-in-stored-kept");
        // Opened directly, as no sign-in in this script fails.
        OpenPanelMangr.OpenFBLoginFailurePanel(null);
        player.Wait(1.5f);
        player.Snap("sign-in-failure");
    }
}
