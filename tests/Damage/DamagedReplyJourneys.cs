using Newtonsoft.Json;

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

            Assert.Equal((12, 43_210), (MapDataEntity.Current.LevelID, player.Coins));
        }
        Assert.All(replies.Keys, route => Assert.Contains(server.Requests, request => request.Contains(route)));
    }

    private string Answer(string request, Mutator mutator)
    {
        var data = replies.FirstOrDefault(reply => request.Split('\n')[0].Contains(reply.Key)).Value ?? "{}";
        var sound = $$"""{"code":200,"msg":"","data":{{data}}}""";
        return mutator.OneOf([0, 1, 1, 1, 1, 2]) switch
        {
            0 => AESEncryption.AESEncryptString(sound),
            1 => AESEncryption.AESEncryptString(mutator.Json(sound)),
            _ => mutator.Text(AESEncryption.AESEncryptString(sound)),
        };
    }
}
