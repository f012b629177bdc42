/*
 * Sends calls to a scripted server, whose head and body the tests set beforehand, and checks what
 * comes back. Every outcome, failures included, reaches the callback as a reply. Fetch carries the
 * shared rule: nothing arrives during Send, and exactly one reply arrives in the step that
 * follows.
 */
using Veltrane.Engine.Web;

namespace Veltrane.Tests.Engine.Web;

public class HttpTests : WorldTest
{
    private readonly ScriptedServer server = new();

    [Fact]
    public void A_reply_comes_in_the_next_step_and_its_cookie_goes_out_until_cleared()
    {
        (server.Head, server.Body) = ("206 Partial Content\r\nSet-Cookie: seat=7; Path=/", "tail");
        var call = new HttpCall(server.Address + "a/b") { RangeStart = 12 };

        var reply = Fetch(call);
        server.Head = "404 Not Found";
        var missing = Fetch(new HttpCall(server.Address));
        Http.ClearCookies();
        Fetch(new HttpCall(server.Address));

        // ReceivedBytes counts the 4 bytes of this reply and leaves out the 12 skipped by the
        // range.
        Assert.Equal((206, "tail", 4), (reply.Status, reply.Text, call.ReceivedBytes));
        Assert.Equal((true, false, "tail"), (missing.IsHttpError, missing.IsNetworkError, missing.Text));
        Assert.Contains("Range: bytes=12-", server.Requests.First());
        // The first call earns the cookie, the second sends it back, and the third comes after the
        // clearing.
        Assert.Equal([false, true, false], server.Requests.Select(request => request.Contains("Cookie: seat=7")));
    }

    [Theory]
    [InlineData("offline")]
    [InlineData("refused")]
    [InlineData("silent")]
    [InlineData("file")]
    public void A_failure_is_a_reply_too(string trouble)
    {
        Host.IsOnline = trouble != "offline";
        // A null body makes the server stay silent, so that case ends only through its timeout of
        // 100 ms.
        server.Body = trouble == "silent" ? null : "";
        if (trouble == "refused")
            server.Dispose();
        var address = trouble == "file" ? "file:///etc/hostname" : server.Address;

        var reply = Fetch(
            new HttpCall(address) { Timeout = trouble == "silent" ? TimeSpan.FromMilliseconds(100) : null }
        );

        Assert.True(reply.IsNetworkError);
        Assert.NotNull(reply.Error);
    }

    /// <summary>
    /// Past the limit a success turns into a reply that is too long and has status 0, while an
    /// error keeps its status and is merely cut short.
    /// </summary>
    [Theory]
    [InlineData("200 OK", true, 0)]
    [InlineData("404 Not Found", false, 404)]
    public void A_reply_without_end_is_broken_off(string head, bool isTooLong, int status)
    {
        (server.Head, server.Body) = (head, new string('x', 1 << 20));

        var reply = Fetch(new HttpCall(server.Address) { MostBytes = 1000 });

        Assert.Equal((isTooLong, status), (reply.IsTooLong, reply.Status));
        // The body may exceed MostBytes, but it must stay far below the 1,048,576 characters on
        // offer.
        Assert.InRange(reply.Body.Length, 0, 1 << 16);
    }

    public override void Dispose()
    {
        // In the refused case the test has disposed the server already, so a second Dispose must
        // be harmless.
        server.Dispose();
        base.Dispose();
    }

    private HttpReply Fetch(HttpCall call)
    {
        List<HttpReply> replies = [];
        Http.Send(call, replies.Add);
        Assert.Empty(replies);
        Step();
        return Assert.Single(replies);
    }
}
