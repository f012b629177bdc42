/*
 * Checks how the local save and the server copy are kept in step, and what survives when the
 * server, the link or the disk fails. A second device logs in with the same device id, so it
 * shares the account: it plays the rival that stores other progress, or reads back what the server
 * holds. Most journeys change an entity, wait some seconds for the automatic save, and then look
 * at the server, the disk or the next launch. FaultyLink loses chosen requests, and
 * World.NoteFocus makes the game compare the copies again.
 */
using Microsoft.Data.Sqlite;
using Veltrane.Game.Guides;
using Veltrane.Game.Shop;
using Veltrane.Game.Social;

namespace Veltrane.Tests.Journeys.Online;

public class CloudSaveJourneys
{
    /// <summary>
    /// Launch 1 stores index 10 with 777 coins. In launch 2 the local save has 55 coins: at index 9
    /// it is behind, so the server's 777 win, and at index 10 the two are level and the local 55
    /// stay.
    /// </summary>
    [Journey(Launches = 2)]
    [Case(9, 777)]
    [Case(10, 55)]
    public void The_server_copy_is_taken_only_when_it_is_further(Player player, int localIndex, int expectedCoins)
    {
        var isFirst = player.Launch == 1;
        player.LoadSave();
        // The save is changed between LoadSave and StartUp, so the login already compares the
        // altered values.
        MapDataEntity.Current.MapItemIndex = isFirst ? 10 : localIndex;
        PlayerDataEntity.Current.IsGetNoviceReward = true;
        PlayerItemManager.ResetItemCount(commonRewardType.coin, isFirst ? 777 : 55);

        player.StartUp();

        Assert.Equal(
            (10, isFirst ? 777 : expectedCoins),
            (MapDataEntity.Current.MapItemIndex, PlayerItemManager.GetCoinCout())
        );
    }

    [Journey(Launches = 4)]
    [Case(null, 6, 5200)]
    [Case("LeftKeepBtn", 13, 2000)]
    [Case("RightKeepBtn", 6, 5200)]
    public void Between_two_devices_the_newer_copy_holds_and_the_player_chooses_when_both_have_gone_on(
        Player player,
        string? choice,
        int level,
        int coins
    )
    {
        // With a choice to make, launch 2 is played offline, so its 2000 coins never reach the
        // server before the other device stores its own progress, and both copies have moved on.
        // Without one, launch 2 uploads as usual, only the server copy is newer, and it is taken
        // unasked.
        player.Host.IsOnline = player.Launch != 2 || choice == null;
        if (player.Launch == 3)
        {
            player.LoadSave();
            using var other = player.OtherDevice();
            other.LogIn(PlatformServices.Device.UniqueId);
            other.StoreProgress(level: 6, coins: 5200);
            if (choice != null)
            {
                player.WaitFor<FBChooseGameDataPanel>();
                // The question has to wait for an answer, however long the start is held up.
                player.Wait(30);
                player.Tap(choice);
            }
        }
        if (player.Launch < 3)
            player.GoHome(coins: 1000 * player.Launch);
        else
            player.GoHome(level: 2);
        // Launches 3 and 4 ask for level 2, which is in neither copy, so the level found comes
        // from the copy that was kept. Launch 4 shows that the choice lasts.
        player.Wait(3);
        if (player.Launch > 2)
            Assert.Equal((level, coins), (MapDataEntity.Current.LevelID, player.Coins));
    }

    [Journey]
    [Case("LeftKeepBtn", 13)]
    [Case("RightKeepBtn", 6)]
    public void A_game_left_open_while_another_device_plays_asks_on_the_map_and_saves_on(
        Player player,
        string choice,
        int level
    )
    {
        player.GoHome(coins: 1000);
        player.OpenStartPanel(13);
        player.PressPlay();
        using var other = player.OtherDevice();
        other.LogIn(PlatformServices.Device.UniqueId);
        other.StoreProgress(level: 6, coins: 5200);
        // The coin change gives the game something to save while the server holds a newer copy.
        // The conflict must not interrupt the level, so the question may come only on the map.
        PlayerItemManager.SetChangeItemCount(commonRewardType.coin, 50);
        player.Wait(5);
        Assert.False(player.IsActive<FBChooseGameDataPanel>());

        player.GiveUp();
        player.LeaveResult();
        player.WaitFor<FBChooseGameDataPanel>();
        // Escape must not dismiss the question, nor may there be another way round it. Until it is
        // answered the server copy stays as the other device left it, at level 6.
        player.PressEscape();
        player.Wait(10);
        Assert.False(player.CanTap("Close") || player.Sees("later"));
        Assert.Equal(6, other.Stored<MapDataEntity>()!.LevelID);
        // Read before the tap, since the choice may replace the player's own coins.
        var coins = level == 6 ? 5200 : player.Coins;
        player.Tap(choice);
        player.WaitUntil(() => player.CanTap($"Level {level}"));
        Assert.Equal(coins, player.Coins);
        // One more change after the choice proves that uploads have resumed: the server must hold
        // the chosen level and the 7 extra coins.
        PlayerItemManager.SetChangeItemCount(commonRewardType.coin, 7);
        player.Wait(10);

        Assert.True(player.IsMapIdle);
        Assert.Equal(
            (level, coins + 7),
            (other.Stored<MapDataEntity>()!.LevelID, other.Stored<PlayerItemDataEntity>()!.GetItemCount(1008))
        );
    }

    [Journey]
    public void A_comparison_that_fails_is_made_up_for_and_so_is_a_purchase_made_meanwhile(Player player)
    {
        using var link = new FaultyLink();
        player.GoHome(coins: 1000);
        using var other = player.OtherDevice();
        other.LogIn(PlatformServices.Device.UniqueId);
        other.StoreProgress(level: 6, coins: 5200);
        // Only the download of the user data is lost; other requests still get through.
        link.Decide = line => line.StartsWith("GET /st/user/data") ? Fault.Lost : Fault.None;
        World.NoteFocus();
        player.Wait(3);
        PurchaseManager.Instance.OnPurchaseDelivered(Player.Store.Sell("coins_5000"));
        player.Wait(15);
        // Without a comparison the game neither asks nor pays out the purchase, which would
        // otherwise go to a copy that may be replaced.
        Assert.Equal((1000, true), (player.Coins, player.IsMapIdle));

        link.Decide = _ => Fault.None;
        player.WaitFor<FBChooseGameDataPanel>(seconds: 15);
        player.Tap("RightKeepBtn");
        player.ClaimReward();
        // The server copy's 5200 and the 5000 bought meanwhile. The purchase is added after the
        // choice, so taking the other copy does not lose it.
        Assert.Equal(10_200, player.Coins);
    }

    [Journey]
    [Case(EGuideID.TimingCoinEntrance)]
    [Case(EGuideID.HeartPrice)]
    public void What_a_guide_points_at_waits_until_the_copies_are_compared(Player player, EGuideID guide)
    {
        player.LeaveGuides(guide);
        player.GoHome(level: 20, coins: 1000);
        if (guide == EGuideID.HeartPrice)
            player.OpenStartPanel(20);
        // The guide has to be showing before the focus starts the comparison, as the question must
        // come up over it.
        player.WaitForGuide(guide);
        using var other = player.OtherDevice();
        other.LogIn(PlatformServices.Device.UniqueId);
        other.StoreProgress(level: 6, coins: 5200);
        World.NoteFocus();
        player.WaitFor<FBChooseGameDataPanel>(seconds: 2);

        player.Tap("LeftKeepBtn");
        // The start panel closes for the question, and with it goes what the guide has to say.
        if (guide == EGuideID.HeartPrice)
            player.WaitUntil(() => player.IsMapIdle);
        else
            player.WaitForGuide(guide);
    }

    [Journey(Launches = 3)]
    public void What_is_damaged_before_a_start_without_the_server_comes_back_with_it(Player player)
    {
        player.Host.IsOnline = player.Launch != 2;
        if (player.Launch == 1)
            player.GoHome(level: 46, coins: 1000);
        if (player.Launch == 2)
        {
            // Three entries are spoilt in three ways before StartUp reads them, and offline there
            // is no copy to restore them from.
            Prefs.SetString(nameof(GameInterface.MapData), "?!");
            Prefs.SetString(nameof(GameInterface.PlayerItemData), "");
            Prefs.Remove(nameof(GameInterface.PlayerData));
        }
        player.StartUp();
        player.Wait(3);
        if (player.Launch == 2)
            PurchaseManager.Instance.OnPurchaseDelivered(Player.Store.Sell("coins_5000"));
        else
            Assert.Equal(46, MapDataEntity.Current.LevelID);
        player.Wait(3);

        using var check = player.OtherDevice();
        check.LogIn(PlatformServices.Device.UniqueId);
        // After the offline launch the server must still have level 46: what the game made up for
        // the damaged entries may not overwrite it.
        Assert.Equal(46, check.Stored<MapDataEntity>()!.LevelID);
        if (player.Launch == 3)
            Assert.Equal(6000, player.Coins);
    }

    [Journey]
    public void What_a_lost_upload_held_goes_with_the_next_one(Player player)
    {
        using var link = new FaultyLink();
        player.GoHome(coins: 1000);
        player.Wait(3);
        link.Decide = _ => Fault.Lost;
        PlayerItemManager.SetChangeItemCount(commonRewardType.coin, 50);
        player.Wait(3);
        link.Decide = _ => Fault.None;
        // Marks a different entity as changed. The upload it causes has to carry the lost coins
        // too, or the server would still show 1000.
        VipDataEntity.Current.SetChange();
        player.Wait(3);

        using var check = player.OtherDevice();
        check.LogIn(PlatformServices.Device.UniqueId);
        Assert.Equal(1050, check.Stored<PlayerItemDataEntity>()!.GetItemCount(1008));
    }

    [Journey(Launches = 2)]
    public void Settings_persist_and_never_reach_the_server(Player player)
    {
        // Chosen before the login that creates the account, as in earlier offline play.
        player.LoadSave();
        if (player.Launch == 1)
        {
            SetDataEntity.Current.SaveBGMSoundState(false);
            SetDataEntity.Current.SaveLanguage(SystemLanguage.German);
        }
        player.StartUp();
        player.Wait(3);

        GetData_ResData? copy = null;
        SaveDataManager.Instance.GetJsonDataFromServer(
            [GameInterface.SetData, GameInterface.PlayerData],
            reply => copy = reply
        );
        player.WaitUntil(() => copy != null);

        // Both entities were requested, but the server knows just the player data, so the settings
        // found in launch 2 come from the local save.
        Assert.Equal([nameof(GameInterface.PlayerData)], copy!.data!.Keys);
        Assert.Equal((false, SystemLanguage.German), (SetDataEntity.Current.BgmState, SetDataEntity.TextLanguage));
    }

    [Journey(Launches = 2)]
    public void With_the_server_stopped_in_mid_play_the_game_saves_locally(Player player)
    {
        player.StartUp();
        // Launch 2 has to begin with the 40 coins that launch 1 saved after its server stopped, so
        // the server's older balance must not win.
        var coins = ConstConfig.mData.initialCoins + 40 * (player.Launch - 1);
        Assert.Equal(coins, PlayerItemManager.GetCoinCout());

        player.Session.Server!.Dispose();
        PlayerItemManager.SetChangeItemCount(commonRewardType.coin, 40);
        player.Wait(3);

        Assert.Equal(coins + 40, CoinsOnDisk(player));
    }

    [Journey(Launches = 2)]
    public void A_damaged_value_costs_only_its_own_entity(Player player)
    {
        if (player.Launch == 2)
            Prefs.SetString(nameof(GameInterface.DailySignInData), "?!");
        player.StartUp();
        if (player.Launch == 1)
            PlayerItemManager.ResetItemCount(commonRewardType.coin, 4321);

        Assert.Equal(4321, PlayerItemManager.GetCoinCout());
        // No error in launch 1 and exactly one that names the damaged entity in launch 2, while
        // the coins beside it stay intact.
        Assert.Equal(
            player.Launch - 1,
            player.LoggedErrors.Count(error => error.Contains(nameof(GameInterface.DailySignInData)))
        );
    }

    [Journey]
    public void A_refused_write_is_logged_leaves_the_last_save_and_is_tried_again(Player player)
    {
        player.StartUp();
        player.Wait(3);
        var saved = CoinsOnDisk(player);

        // The open transaction holds SQLite's write lock, so the game's save is refused. Leaving
        // the block rolls it back and releases the lock; without pooling the connection really
        // closes.
        using (var rival = new SqliteConnection($"Data Source={SaveFile(player)};Pooling=False"))
        {
            rival.Open();
            using var writeLock = rival.BeginTransaction();
            PlayerItemManager.SetChangeItemCount(commonRewardType.coin, 40);
            player.WaitUntil(() => player.LoggedErrors.Any(error => error.Contains("Could not save")), seconds: 3);
        }
        Assert.Equal(saved, CoinsOnDisk(player));

        // No further change is made here, so the 40 coins can only arrive by a repeated attempt.
        player.Wait(3);
        Assert.Equal(saved + 40, CoinsOnDisk(player));
    }

    [Journey(Dev = true)]
    public void Neither_log_shows_what_opens_the_account(Player player)
    {
        player.StartUp();
        player.Wait(3);
        TGATrackManager.Flush();

        var logs =
            string.Concat(player.Host.Logged.Select(line => line.Message))
            + File.ReadAllText(Path.Combine(player.Host.ProfileFolder, ServiceJournal.FileName));
        // These two finds show that the logs were really filled; otherwise the search for secrets
        // below would pass on empty text.
        Assert.Contains("st_user_registrationtoken finish!", logs);
        Assert.Contains("IP：127.0.0.1 ", logs);
        Assert.All(
            [FireBaseManager.FirebaseToken, PlatformServices.Device.UniqueId, SDKManager.appsflyerDevKey],
            secret => Assert.DoesNotContain(secret, logs)
        );
    }

    private static string SaveFile(Player player) => Path.Combine(player.Host.ProfileFolder, Prefs.FileName);

    /// <summary>
    /// Reads the save file through a store of its own, so it sees what was written and not what the
    /// game holds in memory. A missing entry fails the test.
    /// </summary>
    private static int CoinsOnDisk(Player player)
    {
        using var disk = new KeyValueStore(SaveFile(player));
        var items = TolvikTools.DeserializeBase64JsonToObject<PlayerItemDataEntity>(
            disk.Get(nameof(GameInterface.PlayerItemData))!
        );
        return items!.GetItemCount((int)commonRewardType.coin);
    }
}
