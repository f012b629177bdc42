/*
 * Runs a real game server on a temporary folder and talks to it over HTTP, or over bare TCP where
 * a client has to misbehave. Send decrypts and parses a reply, and LogIn, CodeOf and SaveOf build
 * on it. Each HttpClient keeps its own session cookie and so plays the part of one device. The
 * server reads its time from the field now, so a test moves the clock by assigning to it. A test
 * that replaces the server must dispose of the old one first, since both use the same folder.
 */
using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using System.Security.Cryptography;
using System.Text;
using Newtonsoft.Json.Linq;
using Veltrane.Dev.Support;
using Veltrane.Game.Shop;
using Veltrane.Server;

namespace Veltrane.Tests.Server;

public sealed class GameServerTests : IDisposable
{
    private const string Saves = "st/user/data";
    /// <summary>
    /// No test stores a part called Absent, so the reply has to leave it out.
    /// </summary>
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
        await LogIn(ann, "ann");
        // This is already the second login, but at the same clock time it must still be reported
        // as a registration.
        var first = await LogIn(ann, "ann");
        // Bag is sent before Map, while the read asks for Map first, so the expected text shows
        // that the order of the question decides.
        await Send(ann, Saves, """{"data":{"Bag":"Yg==","Map":"bQ=="}}""");
        server.Dispose();
        (server, now) = (Start(), now.AddSeconds(5));

        var second = await LogIn(ann, "ann");

        Assert.Equal(("1800000000000", "1800000000000", true), TimesOf(first));
        // The creation time outlasts the restart, and the login time is five seconds, or 5000
        // milliseconds, later.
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

        // Without a session, or with one that no login has handed out, the code is -1. A login
        // that is itself turned down gives 201.
        Assert.Equal(-1, await CodeOf(bob, BothSaves));
        Assert.Equal(-1, await CodeOf(forger, Saves, """{"data":{"Map":"eA=="}}"""));
        Assert.Equal(201, await CodeOf(bob, "st/auth?platform=1&openid=ann&token=made-up"));
        Assert.Equal(201, await CodeOf(bob, "st/auth?platform=0&openid=null"));
        await LogIn(bob, "bob");
        Assert.Equal("", await SaveOf(bob));
        // The user_id in the body must have no effect: the upload belongs to the account of bob's
        // session, and ann's Map stays as it was.
        await Send(bob, Saves, """{"user_id":100010001,"data":{"Map":"eA=="}}""");
        Assert.Equal("Map=bQ==", await SaveOf(ann));

        await Send(ann, "st/auth/logout");
        Assert.Equal(-1, await CodeOf(ann, BothSaves));
    }

    [Fact]
    public async Task A_device_stores_and_collects_only_from_the_latest_progress_on()
    {
        using HttpClient desk = new(),
            sofa = new();
        const string map = """{"data":{"Map":"bQ=="}}""";
        await LogIn(desk, "ann");
        await LogIn(sofa, "ann");

        (HttpClient Device, string Path, string? Body, int Code)[] steps =
        [
            (desk, Saves, map, 200),
            // Though the sofa has logged in later, it has not seen what the desk has stored.
            (sofa, Saves, map, -1),
            (sofa, "st/reward", null, -1),
            (sofa, $"{Saves}?fields=Map", null, 200),
            (sofa, "st/reward", null, 200),
            (sofa, Saves, map, 200),
            (desk, Saves, map, -1),
        ];
        // The path is compared along with the code so that a failure shows which request it was.
        foreach (var (device, path, body, code) in steps)
            Assert.Equal((path, code), (path, await CodeOf(device, path, body)));
        await LogIn(desk, "ann");
        Assert.Equal(200, await CodeOf(desk, Saves, map));
    }

    [Fact]
    public async Task A_malformed_or_oversized_upload_changes_nothing()
    {
        using var ann = new HttpClient();
        await LogIn(ann, "ann");
        await Send(ann, Saves, """{"data":{"Map":"bQ=="}}""");
        // Each ending follows a valid Map entry. If entries were stored one by one as they were
        // read, Map would end up as "eA==" and the last check would fail.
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

    [Fact]
    public async Task A_receipt_is_accepted_only_with_the_stores_signature_and_for_its_buyer_wherever_they_move()
    {
        const string order = """{"orderId":"1","packageName":"com.veltrane.solitaire","productId":"coins_2000"}""";
        using var store = RSA.Create();
        // The store signs with the key from the settings, while the forger's key is freshly made.
        store.ImportPkcs8PrivateKey(Convert.FromBase64String(SdkSetting.Get("localStoreSigningKey")), out _);
        using var forger = RSA.Create();
        using HttpClient ann = new(),
            bob = new(),
            stranger = new();
        await LogIn(ann, "ann");
        await LogIn(bob, "bob");
        const string report = """{"pay_num":"0.99","transactionID":"1"}""";

        Assert.Equal(-1, await Verify(stranger, order, order, store));
        // The request carries the forger's own public key, which fits the signature, so the server
        // must not rely on the key it is sent.
        Assert.Equal(1, await Verify(ann, order, order, forger));
        // The signature is genuine but belongs to another text, as the product was changed after
        // signing.
        Assert.Equal(1, await Verify(ann, order.Replace("2000", "400000"), order, store));
        // A payment can't be reported until its receipt has been accepted. The same report goes
        // through further down.
        Assert.Equal(201, await CodeOf(ann, "st/user/tga", report));
        Assert.Equal(0, await Verify(ann, order, order, store));
        // Sending a receipt again is harmless for its buyer, but bob gets 1 for the same one.
        Assert.Equal(0, await Verify(ann, order, order, store));
        Assert.Equal(1, await Verify(bob, order, order, store));
        const string buyer = "anns other account";
        // The client still holds ann's session when it logs in under the other name, and the
        // receipt is then accepted there too.
        Assert.Null((await LogIn(ann, buyer))["rfm"]);
        Assert.Equal(0, await Verify(ann, order, order, store));
        Assert.Equal(0.99m, (decimal)(await Send(ann, "st/user/tga", report))["data"]!["pay_num_usd"]!);
        Assert.Equal(("1", 0), SegmentOf(await LogIn(ann, buyer)));
        // The same transaction is reported with 9.99 instead of 0.99, and the segment goes from
        // "1" to "3" and the piggyLevel from 0 to 2.
        await Send(ann, "st/user/tga", report.Replace("0.99", "9.99"));
        Assert.Equal(("3", 2), SegmentOf(await LogIn(ann, buyer)));
        await LogIn(ann, "ann");
        // Once the receipt has been accepted for the other account, the first one gets 1 for it.
        Assert.Equal(1, await Verify(ann, order, order, store));

        static (string?, int) SegmentOf(JToken login) =>
            ((string?)login["rfm"], (int)login["rfm_config"]!["piggyLevel"]!);

        // The two texts differ only where a change after signing is being tried out.
        Task<int> Verify(HttpClient client, string sent, string signed, RSA key)
        {
            var signature = key.SignData(
                Encoding.UTF8.GetBytes(signed),
                HashAlgorithmName.SHA256,
                RSASignaturePadding.Pkcs1
            );
            var request = new GooglePay_ReqData
            {
                inappPurchaseData = TolvikTools.Base64Coding(sent),
                inappDataSignature = Convert.ToBase64String(signature),
                publicKey = Convert.ToBase64String(key.ExportSubjectPublicKeyInfo()),
            };
            return CodeOf(client, "st/google/pay/inapp", JObject.FromObject(request).ToString());
        }
    }

    [Fact]
    public async Task A_coupon_comes_after_a_day_and_then_weekly_until_the_game_has_saved_it()
    {
        using var ann = new HttpClient();
        await LogIn(ann, "ann");
        // Index 0 holds the empty ID, meaning that nothing is saved yet. Each new coupon adds its
        // ID, so index 1 is the first coupon and index 2 the second.
        List<string> ids = [""],
            fetched = [];
        foreach (
            var (daysLater, saved) in ((int, int)[])[(0, 0), (1, 0), (0, 0), (0, 1), (6, 0), (1, 1), (-400, 2), (0, 2)]
        )
        {
            now = now.AddDays(daysLater);
            var coupon = (await Send(ann, $"st/user/coupon/discount?saved={ids[saved]}"))["data"];
            // Without a coupon both values are null and the entry reads "/".
            fetched.Add($"{coupon?["coupon_discount"]}/{coupon?["is_pull"]}");
            if ((string?)coupon?["id"] is { } id && !ids.Contains(id))
                ids.Add(id);
        }

        // Day 0 brings nothing, and day 1 brings coupon 1, which is repeated until its ID is sent
        // as saved and then shows as pulled. On day 7 there is nothing yet, and on day 8 coupon 2
        // follows. After the clock has gone back 400 days, coupon 2 can still be marked as pulled
        // and the next request brings coupon 3.
        Assert.Equal(["/", "1/0", "1/0", "1/1", "/", "2/0", "2/1", "3/0"], fetched);
    }

    [Theory]
    [InlineData("Host", "localhost:1", HttpStatusCode.OK)]
    [InlineData("Host", "127.0.0.1.example.org", HttpStatusCode.Forbidden)]
    [InlineData("Origin", "http://example.org", HttpStatusCode.Forbidden)]
    [InlineData("Origin", "null", HttpStatusCode.Forbidden)]
    public async Task A_web_page_is_refused(string header, string value, HttpStatusCode expected)
    {
        using var browser = new HttpClient { DefaultRequestHeaders = { { header, value } } };

        // The status itself is under test, so the request bypasses Send, which would try to
        // decrypt the body.
        Assert.Equal(expected, (await browser.GetAsync(server.Address + "ip")).StatusCode);
    }

    [Fact]
    public async Task A_save_stays_small_enough_for_one_reply_however_often_a_part_is_asked_for()
    {
        using var ann = new HttpClient();
        await LogIn(ann, "ann");
        var megabyte = new string('A', 1 << 20);
        // Four parts of 1 MiB of text fit into a save, and the fifth is refused.
        foreach (var (part, expected) in ((string, int)[])[("A", 200), ("B", 200), ("C", 200), ("D", 200), ("E", 201)])
            Assert.Equal(expected, await CodeOf(ann, Saves, $$$"""{"data":{"{{{part}}}":"{{{megabyte}}}"}}"""));

        var before = GC.GetTotalAllocatedBytes();
        // The same part is asked for 1300 times and must be answered once. Building it each time
        // would take well over 1 GiB.
        var reply = await Send(ann, $"{Saves}?fields={string.Join('|', Enumerable.Repeat("A", 1300))}");

        Assert.Equal(megabyte, (string?)reply["data"]!["A"]);
        // The server runs in this process, so the count covers its work as well as the client's.
        // It counts what was allocated, so a garbage collection does not lower it.
        Assert.InRange(GC.GetTotalAllocatedBytes() - before, 0, 100 << 20);
    }

    [Fact]
    public async Task Silent_connections_soon_make_room_for_a_player()
    {
        var silent = Enumerable.Range(0, 40).Select(_ => new TcpClient()).ToList();
        foreach (var client in silent)
            await client.ConnectAsync(IPAddress.Loopback, new Uri(server.Address).Port);

        // The clients send nothing, and a copy ends only when the server closes the connection.
        // All 40 must be dropped within a minute.
        await Task.WhenAll(silent.Select(client => client.GetStream().CopyToAsync(Stream.Null)))
            .WaitAsync(TimeSpan.FromMinutes(1));

        using var ann = new HttpClient();
        Assert.NotNull((await LogIn(ann, "ann"))["user_id"]);
        silent.ForEach(client => client.Dispose());
    }

    [Fact]
    public async Task Players_who_never_read_their_save_soon_make_room_for_another()
    {
        string cookie;
        using (var ann = new HttpClient())
        {
            using var login = await ann.GetAsync(server.Address + "st/auth?platform=0&openid=ann");
            // The cookie is taken from the header by hand because the bare TCP requests below have
            // to carry it themselves.
            cookie = login.Headers.GetValues("Set-Cookie").Single();
            foreach (var part in (string[])["A", "B", "C", "D"])
                await Send(ann, Saves, $$$"""{"data":{"{{{part}}}":"{{{new string('A', 1 << 20)}}}"}}""");
        }
        var request = $"GET /{Saves}?fields=A|B|C|D HTTP/1.1\r\nHost: localhost\r\nCookie: {cookie}\r\n\r\n";
        // Each of the 50 clients asks for about 4 MiB and never reads it. The small receive buffer
        // keeps the system from taking in much of the reply, so the server is left waiting on its
        // writes.
        var deaf = Enumerable.Range(0, 50).Select(_ => new TcpClient { ReceiveBufferSize = 4096 }).ToList();
        foreach (var client in deaf)
        {
            await client.ConnectAsync(IPAddress.Loopback, new Uri(server.Address).Port);
            // The server may already have closed this connection, which is no failure here.
            await Record.ExceptionAsync(async () =>
                await client.GetStream().WriteAsync(Encoding.ASCII.GetBytes(request))
            );
        }

        using var bob = new HttpClient();
        var waited = Stopwatch.StartNew();
        // Logins may fail while the connections are taken up, so bob tries again every 200 ms, and
        // the test fails once 40 seconds have passed.
        while (await Record.ExceptionAsync(() => LogIn(bob, "bob")) != null)
        {
            Assert.InRange(waited.Elapsed.TotalSeconds, 0, 40);
            await Task.Delay(200);
        }

        deaf.ForEach(client => client.Dispose());
    }

    [Fact]
    public async Task Stalled_uploads_are_cut_off_and_the_server_goes_on()
    {
        server.Dispose();
        // A patience of one second keeps the test short.
        server = new(new ServerOptions(folder.Path) { Patience = TimeSpan.FromSeconds(1) });
        await server.Started;

        await Task.WhenAll(Enumerable.Range(0, 40).Select(_ => Stall())).WaitAsync(TimeSpan.FromMinutes(1));

        using var ann = new HttpClient();
        Assert.NotNull((await LogIn(ann, "ann"))["user_id"]);

        async Task Stall()
        {
            using var client = new TcpClient();
            await client.ConnectAsync(IPAddress.Loopback, new Uri(server.Address).Port);
            // So much of the body that no rule on the least rate would end the wait.
            var start =
                $"POST /{Saves} HTTP/1.1\r\nHost: localhost\r\nContent-Length: 999999\r\n\r\n{new string(' ', 60_000)}";
            // The server may end the connection cleanly or with an error, and both count as cut
            // off. Only a connection left open fails the test, through the time limit on all 40.
            await Record.ExceptionAsync(async () =>
            {
                await client.GetStream().WriteAsync(Encoding.ASCII.GetBytes(start));
                await client.GetStream().CopyToAsync(Stream.Null);
            });
        }
    }

    [Theory]
    [InlineData(0, 16)]
    [InlineData(18, 1)]
    [InlineData(4096, 4096)]
    public async Task A_damaged_database_is_set_aside(int from, int length)
    {
        using var ann = new HttpClient();
        await LogIn(ann, "ann");
        // The server has to let go of the file before it is read and damaged.
        server.Dispose();
        var path = Path.Combine(folder.Path, GameServer.DatabaseFile);
        var damaged = await File.ReadAllBytesAsync(path);
        Array.Fill(damaged, (byte)0xEE, from, length);
        await File.WriteAllBytesAsync(path, damaged);

        server = Start();

        // Ann counts as new because the server has started over with an empty database, while the
        // damaged bytes are kept unchanged beside it.
        Assert.True((bool)(await LogIn(ann, "ann"))["isRegister"]!);
        Assert.Equal(damaged, await File.ReadAllBytesAsync(path + ".damaged-1"));
    }

    public void Dispose()
    {
        // The server goes first because its database lies in the folder that is deleted next.
        server.Dispose();
        folder.Dispose();
    }

    /// <summary>
    /// The lambda reads the field on each call, so a change to now reaches a server that is already
    /// running.
    /// </summary>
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
        // Only a null body makes a GET. The HTTP status is not checked, but a reply that can't be
        // decrypted and parsed throws, as does a failed connection.
        using var reply = await (body == null ? client.GetAsync(url) : client.PostAsync(url, new StringContent(body)));
        return JObject.Parse(AESEncryption.AESDecryptString(await reply.Content.ReadAsStringAsync()));
    }
}
