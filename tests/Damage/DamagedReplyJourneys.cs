/*
 * Sends the game damaged server replies and checks that it neither fails nor loses progress. The
 * first journey answers logins from the replies table by way of Answer; the second records real
 * lists of friends and mail and damages those. Both prepare what they need on the real server or
 * device before they switch the game's address to a scripted server.
 */
using Newtonsoft.Json;
using Veltrane.Game.Social;

namespace Veltrane.Tests.Damage;

public sealed class DamagedReplyJourneys
{
    private const string Mail = """
        [{"id":1,"activity_id":2,"user_id":"5","name":"a","introduction":"b","reward":"1008,5","start_ts":1,"end_ts":9}]
        """;

    /// <summary>The data of a sound reply, by a part of its request's first line.</summary>
    private readonly Dictionary<string, string> replies = new()
    {
        ["st/auth"] = """
            {"user_id":5,"create_time":"1804068000000","login_time":"1804068000000","rfm_country":"US","rfm":"1",
             "isRegister":false,"rfm_config":RFM}
            """.Replace("RFM", JsonConvert.SerializeObject(new RfmConfig())),
        ["feedback"] = """{"id":1,"user_id":5,"reward":"1008,50","activity":"1","is_pull":0}""",
        ["facebook"] = """{"activity_name":"a","start_ts":1,"end_ts":9}""",
        ["coupon"] = """{"id":"1","user_id":5,"coupon_discount":1,"is_pull":0}""",
        ["st/activity"] = Mail,
        ["st/reward"] = Mail,
    };

    [Journey]
    public void No_reply_to_a_login_or_to_what_follows_it_raises_an_exception_or_costs_progress(Player player)
    {
        player.GoHome(level: 12, coins: 43_210);
        // The stored progress is the device's own, so even an undamaged reply gives no reason to
        // change level or coins.
        replies["user/data"] = JsonConvert.SerializeObject(
            SaveDataManager.UploadOf([MapDataEntity.Current, PlayerItemDataEntity.Current]).data
        );
        var mutator = new Mutator(seed: 1);
        using var server = new ScriptedServer { BodyFor = request => Answer(request, mutator) };
        GameSetting.Instance.UserServerAddress!.URL = server.Address;

        for (var trial = 0; trial < 300; trial++)
        {
            LoginManager.Instance.LoginToServerPost(PlayerLogin_ReqData.For(LoginPlatformType.Visitors));
            player.Step(4);

            // Compared after every trial with nothing put back, so a loss shows in the trial that
            // caused it.
            Assert.Equal((12, 43_210), (MapDataEntity.Current.LevelID, player.Coins));
        }
        // Every route must have been requested at least once, or its reply would never have been
        // tested.
        Assert.All(replies.Keys, route => Assert.Contains(server.Requests, request => request.Contains(route)));
    }

    [Journey]
    public void No_damaged_list_of_friends_or_mail_raises_an_exception_as_it_arrives_or_is_shown(Player player)
    {
        player.GoHome(level: 24);
        using var popular = player.OtherDevice().Join("Marina");
        foreach (var name in (string[])["Ann", "Bo"])
        {
            using var other = player.OtherDevice().Join(name);
            // Each friend both invites Marina and asks to add her, so that her lists have entries
            // to damage.
            other.Send("POST", "st/invite/friends", new { inviter_id = popular.UserId });
            other.Send("POST", "st/add/friends", new { invitee_id = popular.UserId });
        }
        string[] routes =
        [
            "st/invite/friends",
            "st/user/friends",
            "st/give/coin/friends",
            "st/add/friends",
            "st/reward",
        ];
        // Taken as Marina, whose lists are the filled ones; the player only receives the copies.
        var lists = routes.ToDictionary(route => route, route => popular.Send("GET", route).ToString());
        var mutator = new Mutator(seed: 1);
        // Matches the route in the request's first line. Here every list is damaged, and only
        // requests without a list get a sound reply.
        using var server = new ScriptedServer
        {
            BodyFor = request =>
                AESEncryption.AESEncryptString(
                    lists.FirstOrDefault(list => request.Split('\n')[0].Contains(list.Key)).Value is { } sound
                        ? mutator.Json(sound)
                        : """{"code":200}"""
                ),
        };
        GameSetting.Instance.UserServerAddress!.URL = server.Address;

        // Even trials open the friends and go through the three tabs; odd trials open the mail.
        foreach (var trial in Enumerable.Range(0, 60))
        {
            FriendController.Instance.GetFriendRequest();
            player.Step(4);
            player.Tap(trial % 2 == 0 ? "HOME_FRIENDS" : "Mail");
            player.Wait(1);
            if (trial % 2 == 0)
                player.TapEach("FRIEND_TAB_FRIENDS", "FRIEND_TAB_GIFTS", "FRIEND_TAB_REQUESTS");
            player.DropPopups();
        }
    }

    private string Answer(string request, Mutator mutator)
    {
        // The first key found in the request's first line supplies the data; other requests get an
        // empty object.
        var data = replies.FirstOrDefault(reply => request.Split('\n')[0].Contains(reply.Key)).Value ?? "{}";
        var sound = $$"""{"code":200,"msg":"","data":{{data}}}""";
        // One reply in six is sound and four have damaged JSON inside good encryption. The last
        // has its encrypted text damaged, so it can already fail at decryption.
        return mutator.OneOf([0, 1, 1, 1, 1, 2]) switch
        {
            0 => AESEncryption.AESEncryptString(sound),
            1 => AESEncryption.AESEncryptString(mutator.Json(sound)),
            _ => mutator.Text(AESEncryption.AESEncryptString(sound)),
        };
    }
}
