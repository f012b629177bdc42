/*
 * Plays several devices against one GameServer to check friendships, gifts, invitations, operator
 * mail, news and outside accounts. Join creates a signed-in device with a stored player name, and
 * the constructor does so for Ann, Bob and Eve. Tests then act through Does, List and Send of
 * OtherDevice, mostly by way of the helpers Ask, Give and People. The server and the operator
 * commands use the same folder and the same clock, the now field, which tests move to reach
 * another day or season.
 */
using Newtonsoft.Json.Linq;
using Veltrane.Dev.Support;
using Veltrane.Game.Activities;
using Veltrane.Game.Social;
using Veltrane.Server;

namespace Veltrane.Tests.Server;

public sealed class SocialServerTests : IDisposable
{
    private const string FriendList = "st/user/friends",
        Requests = "st/add/friends",
        Gifts = "st/give/coin/friends",
        Invites = "st/invite/friends";

    private readonly TemporaryFolder folder = new();
    private readonly GameServer server;
    private readonly List<OtherDevice> devices = [];
    private readonly OtherDevice ann,
        bob,
        eve;
    private DateTime now = new(2027, 3, 3, 10, 0, 0, DateTimeKind.Utc);

    public SocialServerTests()
    {
        server = new(Options);
        (ann, bob, eve) = (Join("Ann"), Join("Bob"), Join("Eve"));
    }

    /// <summary>
    /// Each read builds new options on the same folder and clock, so OperatorCommands works on the
    /// data that the running server serves. Warnings are dropped.
    /// </summary>
    private ServerOptions Options => new(folder.Path) { UtcNow = () => now, OnWarning = _ => { } };

    [Fact]
    public void Only_the_two_concerned_can_answer_or_end_a_friendship_and_only_the_recipient_collects_a_gift_once()
    {
        Assert.False(ann.Does("POST", Requests, new { invitee_id = ann.UserId }));
        Assert.False(ann.Does("POST", Requests, new { invitee_id = 7 }));
        // Asking twice succeeds both times but must leave a single request, as the next line
        // checks.
        Assert.True(Ask(ann, bob) && Ask(ann, bob));
        var request = Assert.Single(People(bob, Requests));
        Assert.Equal(
            ("Ann", false, true),
            (request.friend_name, request.IsOwn(), People(ann, Requests).Single().IsOwn())
        );

        // One body serves both routes: PUT reads the status to accept the request, and DELETE uses
        // the same data_id to end the friendship.
        var answer = new { data_id = request.id, status = AcceptAddFriendReqData.Accept };
        Assert.False(Give(ann, bob.UserId));
        // Ann sent the request, so she cannot accept it herself, and Eve has no part in it. As
        // long as each call is refused, the chain goes on and tries all three.
        Assert.False(
            ann.Does("PUT", Requests, answer)
                || eve.Does("PUT", Requests, answer)
                || eve.Does("DELETE", FriendList, answer)
        );
        Assert.True(bob.Does("PUT", Requests, answer));

        // The second gift to the same friend on the same day is refused.
        Assert.Equal([true, false], [Give(ann, bob.UserId), Give(ann, bob.UserId)]);
        var gift = new { give_coin_id = People(bob, Gifts).Single().id };
        // The devices try in this order: Eve is refused, Bob collects, and Bob's second attempt is
        // refused.
        Assert.Equal([false, true, false], new[] { eve, bob, bob }.Select(device => device.Does("PUT", Gifts, gift)));

        Assert.True(bob.Does("DELETE", FriendList, answer));
        Assert.Empty(People(ann, FriendList));
    }

    [Fact]
    public void Five_gifts_a_day_hold_even_when_the_reported_midnight_moves()
    {
        // When both sides ask each other they become friends, with no separate answer needed.
        Assert.All([bob, eve, Join("Fay")], other => Assert.True(Ask(ann, other) && Ask(other, ann)));
        var friends = ann.List($"{FriendList}?zero_ts={Seconds(now.Date)}").friends;

        // The comparison also fixes the length: the unfiltered list has to hold six friends, Ann's
        // three real ones and three more, so that the sixth gift meets the limit of five.
        Assert.Equal([true, true, true, true, true, false], friends.Select(friend => Give(ann, friend.friend_id)));
        now = now.AddHours(2);
        // Noon is now reported as midnight. If the server believed it, the five gifts sent at ten
        // would fall on the day before and the count would drop.
        Assert.Equal(5, ann.List($"{FriendList}?zero_ts={Seconds(now)}").today_give_coin_num);
        // Exactly one gift from a robot must be waiting, and it comes from the fifth friend that
        // Ann gave to.
        Assert.Equal(friends[4].friend_id, ann.List(Gifts).friends.Single(gift => gift.is_robot == 1).friend_id);

        // At the next real midnight the count starts anew, so the friend refused before can now be
        // given to.
        now = now.Date.AddDays(1);
        Assert.True(Give(ann, friends[^1].friend_id));
    }

    [Fact]
    public void Gifts_go_on_after_the_clock_was_a_year_ahead()
    {
        Ask(ann, bob);
        Ask(bob, ann);
        // The clock goes to 2028 and back to 2027. On the way back the earlier gift is dated in
        // the future, and it must block neither a new gift nor the system's own.
        foreach (var years in (int[])[1, -1])
        {
            now = now.AddYears(years);
            Assert.True(Give(ann, bob.UserId));
            Assert.Single(bob.List(Gifts).friends, gift => gift.is_system == 1);
        }
    }

    [Fact]
    public void Each_newcomer_brings_one_reward_and_five_can_be_collected_a_day()
    {
        // The second POST, naming Bob, succeeds too but changes nothing: Ann was named first, and
        // Bob's list is checked to be empty below.
        foreach (var newcomer in Enumerable.Range(0, 6).Select(_ => Join("")))
            Assert.True(
                newcomer.Does("POST", Invites, new { inviter_id = ann.UserId })
                    && newcomer.Does("POST", Invites, new { inviter_id = bob.UserId })
            );
        Assert.False(ann.Does("POST", Invites, new { inviter_id = ann.UserId }));
        Assert.Empty(bob.List(Invites).friends);

        var ids = ann.List(Invites).friends.ConvertAll(invite => invite.id);
        Assert.False(Collect(eve, ids[0]));
        Assert.Equal([true, true, true, true, true, false], ids.Select(id => Collect(ann, id)));
        now = now.AddDays(2);
        // The first invitation was collected already and stays spent; the sixth, held back by the
        // daily five, can be collected now.
        Assert.Equal([false, true], [Collect(ann, ids[0]), Collect(ann, ids[^1])]);
        // Eve joined two days ago and can no longer name an inviter, whereas the six above did so
        // right after joining.
        Assert.False(eve.Does("POST", Invites, new { inviter_id = ann.UserId }));

        static bool Collect(OtherDevice device, int id) =>
            device.Does("PUT", "st/invite/reward", new { invite_id = id });
    }

    [Fact]
    public void What_the_operator_sends_reaches_its_addressee_once()
    {
        // Run returns 0 for success and 1 for a refused command, so a sum of 0 means that both
        // went through. The second prize list ends in a separator, which has to be accepted.
        Assert.Equal(0, Run("mail", $"{ann.UserId}", "1008,5", "Hers", "") + Run("mail", "all", "1002,1;", "Ours", ""));
        Assert.Equal(
            0,
            Run("feedback", $"{ann.UserId}", "1008,7") + Run("coupon", $"{ann.UserId}", "2") + Run("fan-event", "Party")
        );
        // An unknown addressee, an unreadable prize, an unknown coupon and an unknown command must
        // each return 1.
        string[][] wrong =
        [
            ["mail", "5", "1008,5", "a", "b"],
            ["mail", "all", "coins", "a", "b"],
            ["coupon", $"{ann.UserId}", "99"],
            ["dance"],
        ];
        Assert.All(wrong, command => Assert.Equal(1, Run(command)));

        var (hers, ours) = (new { id = Mail(ann)["Hers"] }, new { id = Mail(ann)["Ours"] });
        Assert.Equal(
            [false, true, false],
            new[] { bob, ann, ann }.Select(device => device.Does("PUT", "st/reward", hers))
        );
        Assert.True(ann.Does("PUT", "st/reward", ours));
        Assert.Equal(["MAIL_WELCOME_TITLE"], Mail(ann).Keys);
        // Mail to all is collected by each player separately: Ann has taken hers, and Bob still
        // has his. The letter to Ann never shows in his list.
        Assert.Equal(["MAIL_WELCOME_TITLE", "Ours"], Mail(bob).Keys);

        foreach (var gift in (string[])["st/user/feedback/reward", "st/user/coupon/discount"])
        {
            var id = (string?)ann.Send("GET", gift)["data"]!["id"];
            // The device reports the id that it has saved. Bob gets no state for Ann's gift, an
            // empty or different id leaves is_pull at 0, and the right id turns it to 1.
            Assert.Equal(
                [null, 0, 0, 1],
                new[] { (bob, id), (ann, ""), (ann, "9"), (ann, id) }.Select(asked =>
                    (int?)asked.Item1.Send("GET", $"{gift}?saved={asked.Item2}")["data"]?["is_pull"]
                )
            );
        }
        Assert.Equal("Party", (string?)bob.Send("GET", "st/facebook/activity")["data"]!["activity_name"]);

        // After eight days the operator's letter has run out, while the welcome letter stays.
        now = now.AddDays(8);
        Assert.Equal(["MAIL_WELCOME_TITLE"], Mail(bob).Keys);

        int Run(params string[] command) => OperatorCommands.Run(Options, command, TextWriter.Null);

        // The dictionary is keyed by name, so a letter delivered twice would make this throw.
        static Dictionary<string, int> Mail(OtherDevice device) =>
            device.Send("GET", "st/reward")["data"]!.ToDictionary(
                mail => (string)mail["name"]!,
                mail => (int)mail["id"]!
            );
    }

    [Fact]
    public void The_news_tells_of_a_seasonal_activity_only_in_its_season()
    {
        const int harvestFeast = 44;
        now = new DateTime(2027, 11, 18, 10, 0, 0, DateTimeKind.Utc);
        Assert.Contains(harvestFeast, News());
        // The shift is a whole multiple of ActivityRota.Days, so the date keeps its remainder by
        // that length and what differs is the time of year.
        now = now.AddDays(4 * ActivityRota.Days);
        Assert.DoesNotContain(harvestFeast, News());

        IEnumerable<int> News() => ann.Send("GET", "st/activity")["data"]!.Select(mail => (int)mail["activity_id"]!);
    }

    [Theory]
    [InlineData(LoginPlatformType.FaceBook, LoginPlatformType.Google)]
    [InlineData(LoginPlatformType.iOS, LoginPlatformType.FaceBook)]
    public void An_outside_account_opens_only_with_its_own_proof_and_its_name_shows_on_the_boards(
        LoginPlatformType platform,
        LoginPlatformType another
    )
    {
        // Both accounts carry the same name, so only the id and the proof can tell them apart.
        var (hers, thiefs) = (ann.CreateAccount(platform, "Marina"), eve.CreateAccount(platform, "Marina"));
        ann.StoreProgress(level: 2, coins: 0);
        // Neither the public id and name nor a valid token of another account opens this one.
        Assert.All(
            ["", hers.id, hers.name, thiefs.token],
            proof => Assert.Equal(201, eve.LogIn(hers.id, platform, proof))
        );
        // The right token is refused too when it is shown for another platform.
        Assert.Equal(201, eve.LogIn(hers.id, another, hers.token));
        Assert.All(
            ["", hers.id, hers.name],
            code => Assert.False(eve.Does("POST", "signin/proof", new { platform, code }))
        );

        ann.Send("PUT", "st/rankinglist/type", new { ranking_type = 1, num = 1 });
        // Ann joined under the name "Ann", and the board must show the account's name instead. Bob
        // is listed without having scored, since this kind of board has a place for him.
        var rows = bob.Send("GET", "st/rankinglist/type?ranking_type=1")["data"]!["rankinglist_list"]!;
        Assert.Equal(
            ["Marina", "Bob"],
            rows.Where(row => (int)row["is_robot"]! == 0).Select(row => (string?)row["name"])
        );

        // A code typed in lower case, with spaces for dashes, is still accepted and yields a token
        // that signs Bob's device in as Ann's player.
        var again = bob.Send(
            "POST",
            "signin/proof",
            new { platform, code = hers.code.ToLowerInvariant().Replace("-", " ") }
        );
        bob.LogIn(hers.id, platform, (string)again["data"]!["token"]!);
        Assert.Equal(ann.UserId, bob.UserId);
    }

    [Fact]
    public void A_new_account_takes_the_visitor_over_who_makes_it_with_all_that_waits_for_them()
    {
        // Ann is the first to Join in the constructor, so her device signed in as device1.
        var (device, visitor) = ("device1", ann.UserId);
        Assert.True(Ask(ann, bob) && Ask(bob, ann) && Give(bob, visitor));
        Assert.True(Join("Newcomer").Does("POST", Invites, new { inviter_id = visitor }));
        // The welcome letter has id 0. It is collected here so that its return, under the account
        // or on the device, would show below.
        Assert.True(ann.Does("PUT", "st/reward", new { id = 0 }));

        // Until the progress is stored, the device can go back.
        var account = ann.CreateAccount(LoginPlatformType.FaceBook, "Marina");
        ann.LogIn(device);
        Assert.Equal(visitor, ann.UserId);
        Assert.True((bool)LogIn(ann, account)["isRegister"]!);
        ann.StoreProgress(level: 2, coins: 0);

        Assert.False((bool)LogIn(ann, account)["isRegister"]!);
        // Once progress is stored, the account has the visitor's own user id, and with it the gift
        // from Bob and the invitation reward.
        Assert.Equal((visitor, 1, 1), (ann.UserId, People(ann, Gifts).Count, People(ann, Invites).Count));
        Assert.Empty(ann.Send("GET", "st/reward")["data"]!);

        ann.LogIn(device);
        // The device now gets a new visitor, but not the benefits of a newcomer: no inviter can be
        // named and no welcome letter comes, so they cannot be earned again on the same device.
        Assert.NotEqual(visitor, ann.UserId);
        Assert.False(ann.Does("POST", Invites, new { inviter_id = bob.UserId }));
        Assert.Empty(People(ann, FriendList));
        Assert.Empty(ann.Send("GET", "st/reward")["data"]!);

        // What was never completed stays with the visitor, and goes to whoever connects it next.
        var left = eve.CreateAccount(LoginPlatformType.Google, "Eve");
        bob.LogIn(left.id, LoginPlatformType.Google, left.token);
        Assert.NotEqual(eve.UserId, bob.UserId);

        static JToken LogIn(OtherDevice device, OutsideAccount account) =>
            device.Send("GET", $"st/auth?platform=1&openid={account.id}&token={account.token}")["data"]!;
    }

    [Fact]
    public void A_device_stays_signed_in_however_often_others_sign_in()
    {
        var account = ann.CreateAccount(LoginPlatformType.Google, "Marina");
        ann.StoreProgress(level: 2, coins: 0);
        // Each round obtains a fresh token with the same code. None of them may end Ann's session
        // or void the token that she got first.
        for (var times = 0; times < 20; times++)
        {
            using var other = new OtherDevice(server.Address);
            var proof = other.Send("POST", "signin/proof", new { platform = 2, account.code });
            Assert.Equal(200, other.LogIn(account.id, LoginPlatformType.Google, (string)proof["data"]!["token"]!));
        }

        Assert.NotNull(ann.Stored<MapDataEntity>());
        Assert.Equal(200, ann.LogIn(account.id, LoginPlatformType.Google, account.token));
    }

    public void Dispose()
    {
        // Devices close before the server they talk to, and the folder is removed once the server
        // has let go of it.
        devices.ForEach(device => device.Dispose());
        server.Dispose();
        folder.Dispose();
    }

    /// <summary>
    /// DateTimeOffset takes the offset from the time's Kind. The now field is UTC, and Date and the
    /// Add methods keep that.
    /// </summary>
    private static long Seconds(DateTime time) => new DateTimeOffset(time).ToUnixTimeSeconds();

    /// <summary>
    /// Leaves out the entries of robots and of the system, so that tests can count those that come
    /// from real players.
    /// </summary>
    private static List<FriendInfo> People(OtherDevice device, string path) =>
        device.List(path).friends.FindAll(entry => entry.is_robot + entry.is_system == 0);

    private static bool Ask(OtherDevice asker, OtherDevice asked) =>
        asker.Does("POST", Requests, new { invitee_id = asked.UserId });

    private static bool Give(OtherDevice sender, int friend) =>
        sender.Does("POST", Gifts, new { recipient_id = friend });

    private OtherDevice Join(string name)
    {
        var device = new OtherDevice(server.Address);
        devices.Add(device);
        // The id comes from the list's length after adding, so devices are numbered from device1
        // in the order of joining.
        device.LogIn($"device{devices.Count}");
        device.Send(
            "POST",
            "st/user/data",
            new { data = new { PlayerData = TolvikTools.SerializationObjectToBase64Json(new { PlayerName = name }) } }
        );
        return device;
    }
}
