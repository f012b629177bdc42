using Newtonsoft.Json.Linq;
using Veltrane.Dev.Support;
using Veltrane.Server;

namespace Veltrane.Tests.Server;

public sealed class GameServerTests : IDisposable
{
    private const string Saves = "st/user/data";
    private const string BothSaves = Saves + "?fields=Map|Absent|Bag";

    private readonly TemporaryFolder folder = new();
    private GameServer server;
    private DateTime now = DateTime.UnixEpoch.AddMilliseconds(1_800_000_000_000);

    public GameServerTests() => server = Start();

    [Fact]
    public async Task An_account_and_its_save_outlast_the_server_and_are_read_in_the_order_asked()
    {
        using var ann = new HttpClient();
        Assert.Equal(0, (int?)(await Send(ann, "st/check/auth?OpenID=ann"))["data"]!["UserState"]);
        var first = await LogIn(ann, "ann");
        await Send(ann, Saves, """{"data":{"Bag":"Yg==","Map":"bQ=="}}""");
        server.Dispose();
        (server, now) = (Start(), now.AddSeconds(5));

        var second = await LogIn(ann, "ann");

        Assert.Equal(("1800000000000", "1800000000000", true), TimesOf(first));
        Assert.Equal(("1800000000000", "1800000005000", false), TimesOf(second));
        Assert.Equal(first["user_id"], second["user_id"]);
        Assert.Equal(1, (int?)(await Send(ann, "st/check/auth?OpenID=ann"))["data"]!["UserState"]);
        Assert.Equal("Map=bQ== Bag=Yg==", await SaveOf(ann));

        static (string?, string?, bool) TimesOf(JToken login) =>
            ((string?)login["create_time"], (string?)login["login_time"], (bool)login["isRegister"]!);
    }

    [Fact]
    public async Task Only_its_own_login_reaches_a_save()
    {
        using HttpClient ann = new(),
            bob = new(),
            forger = new() { DefaultRequestHeaders = { { "Cookie", "session=100010001" } } };
        await LogIn(ann, "ann");
        await Send(ann, Saves, """{"data":{"Map":"bQ=="}}""");

        Assert.Equal(-1, await CodeOf(bob, BothSaves));
        Assert.Equal(-1, await CodeOf(forger, Saves, """{"data":{"Map":"eA=="}}"""));
        Assert.Equal(201, await CodeOf(bob, "st/auth?platform=1&openid=ann&token=made-up"));
        Assert.Equal(201, await CodeOf(bob, "st/auth?platform=0&openid=null"));
        await LogIn(bob, "bob");
        Assert.Equal("", await SaveOf(bob));
        await Send(bob, Saves, """{"user_id":100010001,"data":{"Map":"eA=="}}""");
        Assert.Equal("Map=bQ==", await SaveOf(ann));

        await Send(ann, "st/auth/logout");
        Assert.Equal(-1, await CodeOf(ann, BothSaves));
    }

    [Fact]
    public async Task A_malformed_or_oversized_upload_changes_nothing()
    {
        using var ann = new HttpClient();
        await LogIn(ann, "ann");
        await Send(ann, Saves, """{"data":{"Map":"bQ=="}}""");
        string[] afterAGoodEntry =
        [
            "\"Bag\":\"not Base64!\"",
            "\"Bag\":null",
            "\"Bag\":7",
            "\"a';--\":\"eA==\"",
            "\"Bag",
            $"\"Bag\":\"{new string('A', 2 << 20)}\"",
            $"\"Bag\":\"{new string('A', 5 << 20)}\"",
            string.Join(',', Enumerable.Range(0, 200).Select(number => $"\"E{number}\":\"eA==\"")),
        ];

        foreach (
            var body in afterAGoodEntry
                .Select(rest => "{\"data\":{\"Map\":\"eA==\"," + rest + "}}")
                .Concat(["", "null", "{}", "[]"])
        )
            Assert.Equal(201, await CodeOf(ann, Saves, body));

        Assert.Equal("Map=bQ==", await SaveOf(ann));
    }

    public void Dispose()
    {
        server.Dispose();
        folder.Dispose();
    }

    private GameServer Start() => new(new ServerOptions(folder.Path) { UtcNow = () => now });

    private async Task<JToken> LogIn(HttpClient client, string name) =>
        (await Send(client, $"st/auth?platform=0&openid={name}"))["data"]!;

    private async Task<int> CodeOf(HttpClient client, string path, string? body = null) =>
        (int)(await Send(client, path, body))["code"]!;

    private async Task<string> SaveOf(HttpClient client) =>
        string.Join(
            ' ',
            ((JObject)(await Send(client, BothSaves))["data"]!)
                .Properties()
                .Select(entry => $"{entry.Name}={entry.Value}")
        );

    private async Task<JObject> Send(HttpClient client, string path, string? body = null)
    {
        var url = server.Address + path;
        using var reply = await (body == null ? client.GetAsync(url) : client.PostAsync(url, new StringContent(body)));
        return JObject.Parse(AESEncryption.AESDecryptString(await reply.Content.ReadAsStringAsync()));
    }
}
