/*
 * Drives the log console and the mailing of logs through a running game, and the console's paging
 * through its bare model and control. The console test makes its corner gesture with Gesture, then
 * filters and exports. The mail tests share the player's profile folder: one finds the unsent mail
 * in the outbox there, the other writes server and password files into it before sending.
 * ReceiveMail then plays the server on a loopback port and returns the lines it heard for the
 * assertions.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;
using MimeKit;
using Veltrane.Desktop;
using Veltrane.Game.Debugging;

namespace Veltrane.Tests.Journeys.Debugging;

public class LogConsoleJourneys
{
    private static readonly Vector2 Corner = new(2, 2);

    [Journey(Dev = true)]
    public void Five_clicks_and_a_hold_bring_the_console_which_filters_and_exports(Player player)
    {
        player.GoHome();
        Log.Info("all is well");
        Log.Warning("an Error of some kind");

        // Both gestures end in the same hold, so the number of taps alone decides: four leave Log
        // out of reach, five bring it.
        Gesture(player, clicks: 4);
        Assert.False(player.CanTap("Log"));
        Gesture(player, clicks: 5);
        player.TapEach("Log", "Filter");
        Assert.Equal(
            0,
            World.FindAll<ScrollView>().Single(view => view.Node.Path.Contains(nameof(LogConsole))).VerticalPosition,
            0.01
        );
        // The entry says "Error" and the filter "ERROR", so the match has to ignore case.
        player.Type("ERROR");
        player.Tap("an Error of some kind");
        player.Step();

        Assert.False(player.Sees("all is well"));
        Assert.True(player.Sees($"an Error of some kind\n   at {GetType().FullName}.Five_clicks"));
        player.Tap("Export");
        // The filter is still set, yet the file must also hold the line it hides.
        var exported = File.ReadAllLines(Path.Combine(player.Options.Profile, "log.txt"));
        Assert.Contains("all is well", exported);
        Assert.Contains("an Error of some kind", exported);

        // On a busy machine few steps fit into the hold.
        player.Wait(1);
        for (var click = 0; click < 5; click++)
            player.TapAt(Corner);
        // The same 3.2 seconds as in Gesture, but passed in one jump of the host's time between
        // two steps, so the outcome cannot hang on how many steps fell into the hold.
        player.Host.Input.Press(Corner);
        player.Step();
        player.Host.SkipTime(TimeSpan.FromSeconds(3.2));
        player.Step();
        player.Host.Input.Release(Corner);
        player.Step();
        Assert.False(player.CanTap("Log"));
    }

    [Fact]
    public void Only_a_reader_on_the_last_page_is_taken_along_to_a_new_one()
    {
        // Two entries to a page, so a to e fill the pages ab, cd and e. One NextPage from ab would
        // reach only cd; seeing e shows that the reader was carried along while the entries came
        // in.
        var model = new LogConsoleModel(pageLength: 2);
        var control = new LogConsoleControl(model);

        Add("a", "b", "c", "d", "e");
        control.NextPage();
        Assert.Equal("e", Page());
        control.PrePage();
        // The pages are now ab, cd, ef and g. The reader has stepped back to cd, which is not the
        // last page, and so must stay there.
        Add("f", "g");
        Assert.Equal("cd", Page());
        control.EnterFilterString("F");
        Assert.Equal("f", Page());
        control.EnterFilterString("");
        control.PrePage();
        Assert.Equal("ab", Page());

        void Add(params string[] texts) => Array.ForEach(texts, text => model.AddLogInfo(new(text, "", LogLevel.Info)));
        string Page() => string.Concat(model.DisplayLogInfoList.Select(entry => entry.Content));
    }

    [Journey(Dev = true)]
    public void Without_a_server_a_mail_goes_to_the_outbox_unless_an_address_is_mistyped(Player player)
    {
        player.GoHome();
        var outbox = Path.Combine(player.Options.Profile, MailPost.OutboxFolder);

        // This half has to come first: it checks that a mistyped address creates no outbox folder,
        // and the next mail creates one.
        LogEmailSender.SendEmail("not an address");
        player.WaitUntil(() => player.LoggedErrors.Any(error => error.StartsWith("[Log message]")));
        Assert.False(Directory.Exists(outbox));

        DebugOptions.Current.SendLogEmailAdress = "ann@example.org";
        DebugOptions.Current.SendLogEmail();
        Assert.Contains(player.Host.Logged, line => line.Message.Contains($"not sent but left at {outbox}"));
        // Single also shows that the failed attempt left no file behind.
        using var mail = MimeMessage.Load(Assert.Single(Directory.GetFiles(outbox)));
        Assert.Equal([.. LogSetting.Instance.MailToAccountList, "ann@example.org"], mail.To.Select(to => $"{to}"));
        Assert.Equal(
            $"{LoginManager.Instance.UserId}_log.txt",
            Assert.Single(mail.Attachments).ContentDisposition!.FileName
        );
    }

    [Journey(Dev = true)]
    public void With_a_server_the_mail_is_sent_under_the_local_password(Player player)
    {
        // Port 0 lets the system pick a free port, which LocalEndpoint then reports.
        using var listener = new TcpListener(IPAddress.Loopback, 0);
        listener.Start();
        player.GoHome();
        Assert.Equal("", LogSetting.MailSMTPClient);
        var folder = Directory.CreateDirectory(Path.Combine(player.Options.Profile, Secrets.FolderName)).FullName;
        // The endpoint ends in a newline and the password does not; reading the setting must cope
        // with the line break.
        File.WriteAllText(Path.Combine(folder, "MailSMTPClient"), $"{listener.LocalEndpoint}\n");
        File.WriteAllText(Path.Combine(folder, "MailSenderPassword"), "sesame");

        DebugOptions.Current.SendLogEmail();
        // This blocks the test's thread until the mail is through, so the sending has to go on
        // elsewhere.
        var heard = ReceiveMail(listener);

        // AUTH PLAIN carries an empty authorisation identity, the account and the password, parted
        // by NUL characters and encoded as Base64.
        var login = Encoding.UTF8.GetBytes($"\0{LogSetting.Instance.MailSenderAccount}\0sesame");
        Assert.Contains($"AUTH PLAIN {Convert.ToBase64String(login)}", heard);
        Assert.Contains("Subject: solitaire Log Mail", heard);
        Assert.DoesNotContain(player.Host.Logged, line => line.Message.Contains("sesame"));
    }

    /// <summary>
    /// The pause keeps taps of an earlier gesture from counting with these, and a drag from the
    /// corner to itself is a hold without movement.
    /// </summary>
    private static void Gesture(Player player, int clicks)
    {
        player.Wait(1);
        for (var click = 0; click < clicks; click++)
            player.TapAt(Corner);
        player.Drag(Corner, Corner, seconds: 3.2f);
    }

    private static List<string> ReceiveMail(TcpListener listener)
    {
        // Accepting would wait for ever if no mail came; the poll turns that into a failure after
        // 30 seconds.
        Assert.True(listener.Server.Poll(TimeSpan.FromSeconds(30), SelectMode.SelectRead));
        using var client = listener.AcceptTcpClient();
        using var reader = new StreamReader(client.GetStream());
        using var writer = new StreamWriter(client.GetStream()) { AutoFlush = true, NewLine = "\r\n" };
        List<string> heard = [];
        writer.WriteLine("220 ready");
        while (reader.ReadLine() is { } line and not "QUIT")
        {
            // Tested before the line is added, so DATA itself still gets its 354. The message
            // lines after it get no reply, and the closing "." gets 250.
            var isInMessage = heard.Contains("DATA") && line != ".";
            heard.Add(line);
            if (isInMessage)
                continue;
            writer.WriteLine(
                line.Split(' ')[0] switch
                {
                    "EHLO" => "250-hello\r\n250 AUTH PLAIN",
                    "AUTH" => "235 welcome",
                    "DATA" => "354 go on",
                    _ => "250 ok",
                }
            );
        }
        return heard;
    }
}
