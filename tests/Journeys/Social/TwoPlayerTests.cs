/*
 * Two child games, ann and bob, become friends and swap gifts of 100 coins through one server,
 * while requests or replies are dropped on purpose. The test process sends orders that Play reads
 * line by line and Follow carries out; give answers with the number of gifts given today, collect
 * with the player's coins. Profiles outlive their process, so reopening a game tests what was
 * kept.
 */
using Veltrane.Game.Social;

namespace Veltrane.Tests.Journeys.Social;

/// <summary>Two whole games, each on a profile of its own, share one server.</summary>
public sealed class TwoPlayerTests : SharedServerTest
{
    private static FriendController Service => FriendController.Instance;

    [Fact]
    public void Every_gift_between_two_friends_is_paid_once()
    {
        using (var ann = Open("ann", Play))
        {
            using (var bob = Open("bob", Play))
            {
                ann.Ask($"befriend {bob.Ask("id")}");
                bob.Ask("accept");
                Assert.Equal(["1", "1100"], [ann.Ask("give"), bob.Ask("collect")]);
                Assert.Equal(["1", "1100"], [bob.Ask("give"), ann.Ask("collect")]);
            }

            // Ann's game stays open overnight. The server takes her gift, but its answer is lost.
            Now = Now.AddDays(1);
            // The orders run from left to right. Ann's count stays 0 because no reply came, and
            // the refresh then shows 1 because the server had taken the gift.
            Assert.Equal(["0", "0", "1"], [ann.Ask("sleep"), ann.Ask($"give {Fault.Unanswered}"), ann.Ask("refresh")]);
            // Without a reply Bob stays at 1100; the reopened game below collects the same gift
            // and reaches 1200.
            using (var bob = Open("bob", Play))
                Assert.Equal("1100", bob.Ask($"collect {Fault.Unanswered}"));
            using (var bob = Open("bob", Play))
            {
                // A gift that never reached the server leaves the count at 0, so giving again must
                // succeed and make it 1.
                Assert.Equal(["1200", "0", "1"], [bob.Ask("collect"), bob.Ask($"give {Fault.Lost}"), bob.Ask("give")]);
                Assert.Equal("1200", ann.Ask("collect"));
            }
        }

        for (var day = 0; day < 3; day++)
        {
            Now = Now.AddDays(1);
            using var bob = Open("bob", Play);
            Assert.Equal("1", bob.Ask("give"));
        }
        // Three days of gifts wait together: 1200 + 3 x 100 = 1500. The next opening must add
        // nothing.
        using (var ann = Open("ann", Play))
            Assert.Equal("1500", ann.Ask("collect"));
        using (var ann = Open("ann", Play))
            Assert.Equal("1500", ann.Ask("collect"));
    }

    /// <summary>The child's side.</summary>
    private static void Play()
    {
        using var player = new Player(new PlayerOptions(World.Host.ProfileFolder));
        using var link = new FaultyLink();
        player.LoadSave();
        // The save is loaded first because its level tells a fresh profile, which gets 1000 coins,
        // from a reopened one, which keeps its balance.
        player.GoHome(coins: MapDataEntity.Current.LevelID > 1 ? null : 1000);
        player.Tap("HOME_FRIENDS");
        while (Console.ReadLine()?.Split(' ') is [var order, .. var details])
        {
            Console.WriteLine(Follow(player, link, order, details.FirstOrDefault() ?? nameof(Fault.None)));
            link.Decide = _ => Fault.None;
        }
        player.Quit();
    }

    private static int Follow(Player player, FaultyLink link, string order, string detail)
    {
        if (order == "id")
            return Player.UserId;
        // Orders other than id and sleep refresh first; refresh itself has no case below and only
        // answers with the count.
        if (order == "sleep")
            player.PassTime(TimeSpan.FromDays(1));
        else
            player.Tap("Refresh");
        player.Wait(SaveDataManager.Instance.UpdateInterval);
        switch (order)
        {
            case "befriend":
                player.Tap("FRIEND_ADD");
                player.Fill("Field", detail);
                player.Tap("FRIEND_SEND");
                player.WaitUntilGone<AddFriendPanel>();
                break;
            case "accept":
                player.Tap("FRIEND_TAB_REQUESTS");
                player.Tap(RowsOfPlayers<MessageFriendItem>()[0].Child("FRIEND_ACCEPT"));
                break;
            case "give":
                player.Tap("FRIEND_TAB_FRIENDS");
                player.Scroll(Screen.Size / 2, -10);
                // Set only now, so that the refresh and the tab before it are not hit by the
                // fault.
                Spoil();
                player.Tap(RowsOfPlayers<MyFriendItem>()[0].Child("FRIEND_SEND"));
                break;
            case "collect":
                player.Tap("FRIEND_TAB_GIFTS");
                Spoil();
                while (RowsOfPlayers<CoinFriendItem>() is [var gift, ..])
                {
                    player.Tap(gift.Child("MAIL_COLLECT"));
                    // With a fault no reward is claimed and the row may stay, so going on could
                    // tap it without end.
                    if (detail != nameof(Fault.None))
                        break;
                    player.ClaimReward();
                }
                return player.Coins;
        }
        player.Wait(1);
        return Service.MyFriends.today_give_coin_num;

        void Spoil() => link.Decide = line => line.Contains("friends") ? Enum.Parse<Fault>(detail) : Fault.None;

        // Leaves out system and robot rows, so that index 0 is a real player's.
        static List<Node> RowsOfPlayers<T>()
            where T : FriendRow =>
            [.. from row in World.FindAll<T>() where row.info.is_system + row.info.is_robot == 0 select row.Node];
    }
}
