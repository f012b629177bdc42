/*
 * Checks that saves stay whole when the game is killed and that they recover when the save file is
 * locked. In the first journey the parent starts PlayForEver as a child process again and again
 * over one profile folder, and compares the first win count that a child prints with the last one
 * printed before it. In the second a foreign connection blocks the file under a running game, and
 * the file is read back afterwards.
 */
using Microsoft.Data.Sqlite;
using Veltrane.Dev.Support;

namespace Veltrane.Tests.Journeys.Online;

public class ProcessJourneys
{
    /// <summary>Fewer than the save loop's own test takes, because each of these starts the whole game and its server.</summary>
    private const int Kills = 8;
    private const int CoinsPerWin = 10;

    [Fact]
    public void The_whole_game_killed_while_it_saves_starts_again_on_one_whole_pass()
    {
        using var profile = new TemporaryFolder();
        // The fixed seed gives every run the same series of values from 0 to 249.
        var chance = new Random(1);
        var lastSeen = 0;
        for (var kill = 0; kill < Kills; kill++)
        {
            var wins = KilledProcess.Run(PlayForEver, profile.Path, chance.Next(250)).ConvertAll(int.Parse);

            // A level is won every second, and the report follows the pass that saved it.
            Assert.InRange(wins[0], lastSeen, lastSeen + 3);
            // A child killed before its second report leaves one number, which then serves as both
            // first and last.
            lastSeen = wins[^1];
        }
        Assert.True(lastSeen > 0, "Nothing was saved between the kills.");
    }

    [Journey]
    public void The_player_is_told_for_as_long_as_saves_fail_and_nothing_is_lost(Player player)
    {
        player.GoHome(coins: 0);
        SaveDataManager.Instance.SaveAllData();
        var file = Path.Combine(player.Options.Profile, Prefs.FileName);
        using (var other = new SqliteConnection($"Data Source={file};Pooling=False"))
        {
            other.Open();
            // The open transaction holds SQLite's write lock, so saves fail until the block ends.
            // Disposing it rolls back and frees the file.
            using var holdsTheFile = other.BeginTransaction();
            PlayerItemManager.SetChangeItemCount(commonRewardType.coin, 700);
            player.WaitFor<SaveWarning>();
            Assert.True(player.CanTap("HOME_SHOP"));
        }

        player.WaitUntilGone<SaveWarning>();

        using var saved = new KeyValueStore(file);
        var balances = TolvikTools.DeserializeBase64JsonToObject<PlayerItemDataEntity>(
            saved.Get(nameof(GameInterface.PlayerItemData))!
        );
        Assert.Equal(700, balances!.GetItemCount((int)commonRewardType.coin));
    }

    /// <summary>The child's side: logs in, checks the save that it finds, reports its wins, and plays on.</summary>
    private static void PlayForEver()
    {
        var player = new Player(new PlayerOptions(World.Host.ProfileFolder));
        player.LoadSave();
        player.WaitUntil(() => SaveDataManager.Instance.IsLoadAllOnlineData);
        var map = MapDataEntity.Current;
        var wins = map.LeverWinCount.GetValueOrDefault(1);
        // Coins and wins must come from the same pass: with 3 wins the balance has to be the
        // initial coins plus 30.
        Assert.Equal(ConstConfig.mData.initialCoins + CoinsPerWin * wins, PlayerItemManager.GetCoinCout());
        player.StartUp();
        Console.WriteLine(wins);
        while (true)
        {
            PlayerItemManager.SetChangeItemCount(commonRewardType.coin, CoinsPerWin);
            map.LeverWinCount = new() { [1] = ++wins };
            player.Wait(1);
            // A map still marked as changed has not been saved, so its win goes unreported. The
            // next child may therefore start ahead of the last number seen.
            if (!map.IsChange)
                Console.WriteLine(wins);
        }
    }
}
