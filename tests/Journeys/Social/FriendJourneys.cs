/*
 * Exercises friends, requests, gifts and invitations between the player and a second user on the
 * same server. The player acts through the window, while the second user mostly acts through
 * direct requests with Does and List, which also show what the server has recorded. Several
 * journeys cut the connection or swallow an answer, then check that the lists and the coins agree
 * with what the server did.
 */
using Veltrane.Game.Activities.Offers;
using Veltrane.Game.Shop;
using Veltrane.Game.Social;

namespace Veltrane.Tests.Journeys.Social;

public class FriendJourneys
{
    private static FriendController Service => FriendController.Instance;

    [Journey]
    public void Two_players_become_friends_and_exchange_gifts(Player player)
    {
        // Ten characters with the tags. All ten must be drawn below, since a name is shown as
        // typed and not as formatting.
        const string markup = "<b>Bob</b>";
        player.GoHome(coins: 1000);
        using var bob = player.OtherDevice().Join(markup);

        player.TapEach("HOME_FRIENDS", "FRIEND_ADD");
        // Not a number, so it is refused with a message and the field stays open for the real id.
        player.Fill("Field", "abc");
        player.Tap("FRIEND_SEND");
        player.WaitToSee(StrUtil.GetText("ID_WRONG"));
        player.Fill("Field", $"{bob.UserId}");
        player.TapEach("FRIEND_SEND", "FRIEND_TAB_REQUESTS");
        player.WaitToSee("Waiting");

        // Bob's list names the request by its own id, which the answer has to send back. Single
        // also fails if the request went out twice.
        var request = bob.List("st/add/friends").friends.Single(entry => entry.friend_id == Player.UserId);
        Assert.True(
            bob.Does("PUT", "st/add/friends", new { data_id = request.id, status = AcceptAddFriendReqData.Accept })
        );
        // Bob's gift is sent before the player refreshes, so one refresh brings both the new
        // friend and the gift.
        Assert.True(bob.Does("POST", "st/give/coin/friends", new { recipient_id = Player.UserId }));
        player.TapEach("Refresh", "FRIEND_TAB_FRIENDS");
        // Rows further down can't be tapped until the list has been scrolled to them.
        player.Scroll(Screen.Size / 2, -10);
        player.Tap(RowOf(bob).Child("FRIEND_SEND"));
        player.WaitToSee("1/5");
        Assert.Equal(markup.Length, World.FindAll<Label>().First(label => label.Text == markup).CharacterCount);
        Assert.Contains(
            bob.List("st/give/coin/friends").friends,
            gift => gift.friend_id == Player.UserId && gift.coin == Service.MyFriends.give_coin
        );

        player.Tap("FRIEND_TAB_GIFTS");
        player.Tap(RowOf(bob).Child("MAIL_COLLECT"));
        player.ClaimReward();
        player.WaitUntil(() => player.Coins == 1000 + Service.MyFriends.give_coin);

        player.Tap("FRIEND_TAB_FRIENDS");
        player.Scroll(Screen.Size / 2, -10);
        player.Tap(RowOf(bob).Child("Box/Remove"));
        player.Tap("QUIT_YES");
        player.WaitUntil(() => World.FindAll<MyFriendItem>().All(row => row.info.friend_id != bob.UserId));
        // Removal works both ways: Bob's list must lose the player as well.
        Assert.DoesNotContain(bob.List("st/user/friends").friends, friend => friend.friend_id == Player.UserId);

        static Node RowOf(OtherDevice other) =>
            World.FindAll<FriendRow>().Single(row => row.info.friend_id == other.UserId).Node;
    }

    [Journey]
    public void A_failed_request_brings_its_row_back_and_offline_nothing_opens(Player player)
    {
        player.GoHome(coins: 1000);
        player.Session.Server!.Dispose();

        // The second tap on each button finds its row only if the failed request has put it back.
        // The same goes for the accepted and the removed request below.
        player.TapEach("HOME_FRIENDS", "FRIEND_TAB_GIFTS", "MAIL_COLLECT", "MAIL_COLLECT");
        player.TapEach("FRIEND_TAB_REQUESTS", "FRIEND_ACCEPT", "Remove", "FRIEND_ACCEPT", "Close");
        Assert.Equal(1000, player.Coins);

        player.Host.IsOnline = false;
        // Offline, neither window opens; a notice appears in its place and can be closed.
        foreach (var button in (string[])["HOME_FRIENDS", "Mail"])
        {
            player.Tap(button);
            player.WaitFor<UnconnectInternetPanel>();
            player.Tap("Close");
        }
    }

    /// <summary>
    /// If the claim is lost, the server still has the gift and nothing is paid. If its answer is
    /// lost, the gift is gone from the server and its 100 coins are owed. In the last case the list
    /// that would settle this is lost too, so they come with the second launch.
    /// </summary>
    [Journey(Launches = 2)]
    [Case(Fault.Lost, Fault.None, 1000)]
    [Case(Fault.Unanswered, Fault.None, 1100)]
    [Case(Fault.Unanswered, Fault.Lost, 1100)]
    public void A_gift_that_the_server_has_struck_off_is_paid_once_even_if_its_answer_is_lost(
        Player player,
        Fault claim,
        Fault others,
        int coins
    )
    {
        using var link = new FaultyLink();
        player.GoHome(coins: player.Launch == 1 ? 1000 : null);
        if (player.Launch == 1)
        {
            player.TapEach("HOME_FRIENDS", "FRIEND_TAB_GIFTS");
            // Set after the window has loaded, so it affects the claim and what follows it but not
            // the first lists.
            link.Decide = line => line.StartsWith("PUT") ? claim : others;
            player.Tap("MAIL_COLLECT");
            player.Wait(3);
        }
        // The list that follows settles it at once, or else the next login's.
        Assert.Equal(player.Launch == 1 && others == Fault.Lost ? 1000 : coins, player.Coins);
    }

    [Journey]
    public void An_accepted_request_shows_as_a_friend_even_if_the_answer_is_lost(Player player)
    {
        using var link = new FaultyLink();
        player.GoHome();
        // Bob joins and sends his request before the faults begin, so the acceptance is the one
        // step that is disturbed.
        using var bob = player.OtherDevice().Join("Bob");
        Assert.True(bob.Does("POST", "st/add/friends", new { invitee_id = Player.UserId }));
        player.TapEach("HOME_FRIENDS", "Refresh", "FRIEND_TAB_REQUESTS");
        link.Decide = line => line.StartsWith("PUT") ? Fault.Unanswered : Fault.None;

        player.Tap(
            World
                .FindAll<MessageFriendItem>()
                .Single(row => row.info.friend_id == bob.UserId)
                .Node.Child("FRIEND_ACCEPT")
        );
        // The row must go although no answer came, and Bob must then stand among the friends, as
        // he does on the server.
        player.WaitUntil(() => Service.AddFriends.friends.All(entry => entry.friend_id != bob.UserId));

        Assert.Contains(Service.MyFriends.friends, friend => friend.friend_id == bob.UserId);
    }

    [Journey]
    public void A_new_player_with_an_invitation_appears_in_the_inviters_list(Player player)
    {
        // Ann has to log in first, because the invitation carries her user id.
        using var ann = player.OtherDevice();
        ann.LogIn("ann");
        // Written before the game starts, since the invitation has to be there when the new player
        // first logs in.
        File.WriteAllText(
            Path.Combine(player.Options.Profile, LocalAttribution.InvitationFile),
            $"Come!http://localhost/invite?af_sub1={ann.UserId}\n"
        );

        player.GoHome();
        player.TapEach("HOME_FRIENDS", "FRIEND_INVITE");

        Assert.Equal(Player.UserId, Assert.Single(ann.List("st/invite/friends").friends).friend_id);
        // The player's own invitation carries their own id, not that of the person who invited
        // them.
        Assert.EndsWith($"af_sub1={Player.UserId}", player.Host.Clipboard);
    }

    /// <summary>
    /// The limit lies at 10,000 coins: 9999 count as too few and lead to the shop, while 10,000
    /// lead on to an activity.
    /// </summary>
    [Journey]
    [Case(9999, true)]
    [Case(10_000, false)]
    public void The_first_close_of_the_profile_leads_to_what_the_player_lacks(Player player, int coins, bool opensShop)
    {
        // Leaves this one guide to be shown, as the detour depends on the first close of the
        // profile.
        player.LeaveGuides(EGuideID.UserInfo);
        player.GoHome(level: 36, coins);
        // With no master cards the player who has enough coins still lacks something, which is
        // what brings up the activity window.
        PlayerItemManager.ResetItemCount(commonRewardType.masterCard, 0);

        player.Map.OpenEnterBattleTip(checkStarBoxGuide: false);
        player.WaitForGuide(EGuideID.UserInfo);
        player.FollowGuide();
        player.Tap("Btn");
        player.WaitFor<UserInfoPanel>();
        player.Tap("Close");
        player.Wait(2);
        Assert.Equal((opensShop, !opensShop), (player.IsActive<ShopPanel>(), player.IsActive<BaseActivityPanel>()));
    }
}
