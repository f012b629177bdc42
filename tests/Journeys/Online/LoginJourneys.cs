/*
 * Checks the login: what a new account receives, how days are counted, how long the loading bar
 * stands, and how the game starts when its server is missing, failing or elsewhere. The game
 * normally talks to the server in player.Session, which the journeys stop, damage or replace
 * before StartUp or LoadSave runs. The results are read from the entities and managers that the
 * login fills.
 */
using Microsoft.Data.Sqlite;
using Veltrane.Desktop;
using Veltrane.Dev.Support;
using Veltrane.Engine.Web;
using Veltrane.Game.Battle;
using Veltrane.Game.Shop;
using Veltrane.Game.Social;
using Veltrane.Server;

namespace Veltrane.Tests.Journeys.Online;

public class LoginJourneys
{
    [Journey(Launches = 2)]
    public void A_new_player_gets_an_account_and_one_grant(Player player)
    {
        const int price = 120;
        player.StartUp();

        Assert.True(LoginManager.Instance.IsLogin && SaveDataManager.Instance.IsLoadAllOnlineData);
        Assert.Equal(player.Launch == 1, LoginManager.NewUser);
        Assert.Equal(100_010_001, UserDataEntity.Current.UserId);
        Assert.Equal("Player10001", UserManager.Instance.GetUserName());
        // Each launch ends by spending 120 coins, so launch 2 must start 120 below the first
        // balance. A second grant or a lost save would show here.
        Assert.Equal(ConstConfig.mData.initialCoins - (player.Launch - 1) * price, PlayerItemManager.GetCoinCout());
        Assert.Equal(1, PlayerItemManager.GetItemCount(commonRewardType.masterCard));
        Assert.Equal(1, PlayerItemManager.GetItemCount(commonRewardType.goBackItem));
        // Both launches are on one day, so the count of login days stays 1 while the count for
        // today rises to 2.
        Assert.Equal(
            (1, player.Launch),
            (PlayerDataEntity.Current.LoginCount, PlayerDataEntity.Current.ToDayLiginCount)
        );
        Assert.True(NetTimeTool.Instance.IsGetNetDone);
        Assert.Equal(0, (NetTimeTool.Instance.GetNetTime() - Clock.UtcNow).TotalSeconds, tolerance: 0.05);
        Assert.Empty(player.LoggedErrors);

        PlayerItemManager.SetChangeItemCount(commonRewardType.coin, -price);
    }

    [Journey(Launches = 2, MinutesBetweenLaunches = 25 * 60)]
    public void The_next_day_counts_as_a_second_login_day(Player player)
    {
        // Listening starts before StartUp, because the events of interest are sent during the
        // login.
        var journal = Journal.Listen();
        player.StartUp();

        var record = PlayerDataEntity.Current;
        // The launches are 25 hours apart, so the second is on a new day: login days go from 1 to
        // 2, today's count starts again at 1, and the finished days go from 0 to 1.
        Assert.Equal(
            (player.Launch, 1, player.Launch - 1),
            (record.LoginCount, record.ToDayLiginCount, record.LoginFinishCount)
        );
        Assert.Equal(player.Launch - 1, GameDataCenter.OfflineDay);
        Assert.Equal(player.Launch == 1, journal.Names(LocalAnalytics.Events).Contains("reg_visitor"));
        Assert.Equal(player.Launch == 2, journal.Names(LocalAttribution.Events).Contains("_2days_login"));
    }

    [Journey]
    public void The_bar_stands_at_99_percent_three_seconds_after_the_data(Player player)
    {
        player.LoadSave();
        player.WaitUntil(() => SaveDataManager.Instance.IsLoadAllOnlineData, seconds: 2);
        var arrival = Clock.RealTime;

        player.WaitUntil(() => GameMain.CurGameFsmState != EGameFsmState.Login);

        // Measured from the moment the data is in, not from the start. The tolerance allows for
        // the steps in which the game's time advances.
        Assert.Equal(3, Clock.RealTime - arrival, tolerance: 0.06);
        Assert.Contains("99%", player.Texts);
    }

    [Journey]
    [Case("offline")]
    [Case("stopped")]
    [Case("broken")]
    [Case("full")]
    public void Without_a_server_the_game_starts_at_once_on_local_data(Player player, string trouble)
    {
        // "full" keeps its server running but unable to store a session; the other three cases
        // stop it first.
        if (trouble == "full")
            RefuseLogins(player);
        else
            player.Session.Server!.Dispose();
        player.Host.IsOnline = trouble != "offline";
        if (trouble == "broken")
        {
            // A database that cannot be opened at all; a damaged one would be set aside.
            var database = Path.Combine(player.Host.ProfileFolder, GameServer.DatabaseFile);
            File.Delete(database);
            Directory.CreateDirectory(database);
            // A directory now has the database's name, so the new server cannot open it and its
            // start has to throw.
            Assert.ThrowsAny<Exception>(ServerLink.Connect(player.Host)!.Started.Wait);
        }
        player.LoadSave();

        player.WaitUntil(() => GameMain.CurGameFsmState != EGameFsmState.Login, seconds: 1);

        Assert.True(SaveDataManager.Instance.IsLocal);
        // "broken" was set online above yet ends offline, because the failed start of its server
        // takes the host offline. "stopped" and "full" stay online and still have to fall back on
        // local data.
        Assert.Equal(trouble is "stopped" or "full", player.Host.IsOnline);
        Assert.Equal(ConstConfig.mData.initialCoins, PlayerItemManager.GetCoinCout());
        Assert.NotEqual(-1, UserDataEntity.Current.UserId);
    }

    [Journey]
    public void A_login_that_the_server_has_forgotten_is_renewed_unseen(Player player)
    {
        player.GoHome();
        player.OpenShop();
        // Without its cookies the game is a stranger to the server. The first time a focus leads
        // to the new login, and the open shop must survive it; the second time the request for the
        // mail does.
        Http.ClearCookies();
        World.NoteFocus();
        player.Wait(3);
        Assert.True(player.IsActive<ShopPanel>());

        player.DropPopups();
        Http.ClearCookies();
        player.Tap("Mail");
        player.WaitFor<UIMailBoxPanel>();
    }

    [Journey]
    public void A_profile_that_names_a_server_logs_in_there(Player player)
    {
        using var folder = new TemporaryFolder();
        // The server's clock is fixed in 2030, so the date read at the end can come only from this
        // server.
        using var alone = new GameServer(
            new ServerOptions(folder.Path) { UtcNow = () => new DateTime(2030, 1, 1, 12, 0, 0) }
        );
        // The address is written without its final slash and with a line break, as a hand-edited
        // file might have it.
        File.WriteAllText(
            Path.Combine(player.Host.ProfileFolder, ServerLink.AddressFile),
            alone.Address.TrimEnd('/') + "\n"
        );

        Assert.Null(ServerLink.Connect(player.Host));
        player.StartUp();

        Assert.Equal(new DateTime(2030, 1, 1), NetTimeTool.Instance.GetNetTime().Date);
    }

    /// <summary>As on a full disk, the server runs and can write nothing.</summary>
    private static void RefuseLogins(Player player)
    {
        // The table for the trigger exists only once the server has started. The trigger then
        // aborts each insert into sessions, so a login fails while the server still answers.
        player.Session.Server!.Started.Wait();
        var database = Path.Combine(player.Host.ProfileFolder, GameServer.DatabaseFile);
        using var file = new SqliteConnection($"Data Source={database};Pooling=False");
        file.Open();
        using var command = file.CreateCommand();
        command.CommandText = "CREATE TRIGGER full BEFORE INSERT ON sessions BEGIN SELECT RAISE(ABORT, 'full'); END";
        command.ExecuteNonQuery();
    }
}
