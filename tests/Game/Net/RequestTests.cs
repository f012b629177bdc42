/*
 * Sends the game's requests to a scripted server and checks what goes out, what comes back and
 * what the player's data looks like afterwards. Connect points the game at the server and loads
 * the save, so it comes before the first request. Answer sets an encrypted reply, while setting
 * the server's Body directly allows a broken one. Replies arrive only as the host steps, which is
 * why each test steps before it checks.
 */
namespace Veltrane.Tests.Game.Net;

public class RequestTests : SavedGameTest
{
    private readonly ScriptedServer server = new();

    private static LoginManager Login => LoginManager.Instance;

    /// <summary>
    /// Values are put in unescaped and null becomes the word null. A value with a colon loses its
    /// whole pair, and if that was the last one, the separator before it stays.
    /// </summary>
    [Theory]
    [InlineData("{}", "u")]
    [InlineData("""{"a":1,"b":"x y&z","c":null}""", "u?a=1&b=x y&z&c=null")]
    [InlineData("""{"a":1,"b":"x:y","c":3}""", "u?a=1&c=3")]
    [InlineData("""{"a":1,"b":2,"c":"x:y"}""", "u?a=1&b=2&")]
    public void A_record_becomes_a_query_as_it_stands(string json, string url) =>
        Assert.Equal(url, WWWDownload.GetGetParameterFromJsonString("u", json));

    [Isolated]
    public void Requests_wait_for_the_login_and_every_bad_reply_calls_back_with_nothing()
    {
        Connect();
        // Before the login there is neither a callback nor a request.
        Assert.Empty(Post());
        Assert.Empty(server.Requests);

        Login.IsLogin = true;
        // The member unknown to the record must not spoil the reply.
        Answer("""{"code":200,"unknown":1}""");
        Assert.Equal([200], Post());
        Assert.Matches("(?s)^POST /st/user/data .*x-www-form-urlencoded.*\n\n{\"data\":{}}$", server.Requests.Last());
        // The replies are empty, not encrypted, not decipherable, or correctly encrypted but a
        // list instead of a record. Each must call back once with null, so the caller is not left
        // waiting.
        foreach (var body in new[] { "", "<html>", "AAAA", AESEncryption.AESEncryptString("[1]") })
        {
            server.Body = body;
            Assert.Equal([null], Post());
        }

        (Login.IsLogin, HttpNetController.CurHttpNetState) = (false, EHttpNetState.NoNetwork);
        // Without a network the caller hears -200 within the call, without a step and without a
        // login.
        Assert.Equal([-200], Post(steps: 0));
    }

    [Isolated]
    public void The_revenue_channel_is_enciphered_both_ways()
    {
        Connect();
        Login.IsLogin = true;
        server.Body = AESEncryption.Revenue_Encrypt("""{"code":0,"data":{"value":3}}""");
        RevenueResData? reply = null;

        NetHttpManager.RequestRevenue<RevenueResData>(
            ENetProType.non,
            new Revenue_ReqData { val = 2 },
            answer => reply = answer,
            HttpRequestFormat.POST,
            SDKManager.g_ad_imp_revenue
        );
        Host.Step();

        // The data member has no fixed type, so the whole number comes back as a long.
        Assert.Equal(3L, reply!.data!["value"]);
        Assert.StartsWith(
            """{"app_id":14,"data_type":0,"val":2.0""",
            AESEncryption.Revenue_Decipher(server.Requests.Single().Split("\n\n")[1])
        );
    }

    /// <summary>
    /// The numbers are the reply code, the requests sent within a second and the calls of the
    /// callback. Code 201 is asked again, four times in all, while -1 and 405 hand over after one
    /// request. Code 200 without data does neither.
    /// </summary>
    [Isolated]
    [Case(201, 4, 0)]
    [Case(-1, 1, 1)]
    [Case(200, 1, 0)]
    [Case(405, 1, 1)]
    public void A_login_without_an_account_leaves_the_player_logged_out(int code, int requests, int handOvers)
    {
        Connect();
        Answer($"{{\"code\":{code}}}");
        var handedOver = 0;
        // Starting as logged in shows that a failed login clears the flag.
        Login.IsLogin = true;

        Login.VisitorLogin(() => handedOver++);
        Host.Run(1);

        Assert.Equal((false, requests, handOvers), (Login.IsLogin, server.Requests.Count, handedOver));
    }

    [Isolated]
    [Case("", 0)]
    [Case("hush", 1)]
    public void A_saved_outside_account_logs_in_only_with_its_token(string token, int platform)
    {
        Connect();
        var user = UserDataEntity.Current;
        (user.LoginPlatformType, user.IsFBAccount, user.FBUserId, user.FBToken) = (
            LoginPlatformType.FaceBook,
            true,
            "77",
            token
        );

        Login.VisitorLogin(null);
        Host.Step();

        // Without a token the login falls back to the device's id on platform 0, and the outside
        // account is dropped from the save.
        var openId = platform == 1 ? "77" : PlatformServices.Device.UniqueId;
        Assert.StartsWith($"GET /st/auth?platform={platform}&openid={openId}&", server.Requests.Single());
        Assert.Equal(platform == 1, user.IsFBAccount);
        // Connect switches the log on, so this check covers lines that were really written.
        Assert.DoesNotContain("hush", LoggedText);
    }

    [Isolated]
    public void A_malformed_reward_costs_only_itself_and_another_players_mail_is_skipped()
    {
        Connect();
        (Login.IsLogin, UserDataEntity.Current.UserId) = (true, 5);
        // In the first mail only "1002,2" can be read, and the end time 9 becomes 9000. The second
        // belongs to player 6 and is skipped. The third names no player and is kept, with an end
        // time of 0.
        Answer(
            """
            {"code":200,"data":[{"id":1,"user_id":"5","reward":"1008,many;7;1002,2","end_ts":9},{"id":2,"user_id":"6"},{"id":3,"reward":"1008,5"}]}
            """
        );
        Login.GetMailBoxRewardRequest();
        Host.Step();
        Answer("""{"code":200,"data":{"user_id":5,"reward":"x,1;1008,50","activity":"1"}}""");
        Login.GetFeedbackRewardRequest();
        Host.Step();

        var player = PlayerDataEntity.Current;
        Assert.Equal(
            ["1 1002:2 9000", "3 1008:5 0"],
            player.MailBoxRewardInfos.Select(mail => $"{mail.id} {mail.GeneralItemDatas.Single()} {mail.endTime}")
        );
        Assert.Equal("1008:50", $"{player.FeedLoginRewards.Single()}");

        // The server still gives the feedback reply, whose data is an object and not a list, and
        // the earlier mails are gone afterwards.
        Login.GetMailBoxRewardRequest();
        Host.Step();
        Assert.Empty(player.MailBoxRewardInfos);
    }

    /// <summary>
    /// Returns one entry per callback: null stands for a callback without a record, and an empty
    /// list means that none came.
    /// </summary>
    private static List<int?> Post(int steps = 2)
    {
        List<int?> codes = [];
        NetHttpManager.RequestNew<HttpResDataBase>(
            ENetProType.st_user_data,
            new SaveData_ReqData(),
            reply => codes.Add(reply?.code),
            HttpRequestFormat.POST
        );
        Host.Step(steps);
        return codes;
    }

    private void Connect()
    {
        GameSetting.Instance.EnableLog = true;
        // The address must be set before Load, so that requests made while loading also go to the
        // scripted server.
        GameSetting.Instance.UserServerAddress!.URL = server.Address;
        Load();
    }

    private void Answer(string json) => server.Body = AESEncryption.AESEncryptString(json);
}
