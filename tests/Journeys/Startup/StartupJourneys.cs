/*
 * Starts the game under awkward conditions: no network, a squarer screen, a damaged data table and
 * a save locked by another connection. The last two set up their trouble before the game can get
 * past its start, then check what the player is told and how the game reacts.
 */
using System.Text;
using Microsoft.Data.Sqlite;
using Veltrane.Game.Home;

namespace Veltrane.Tests.Journeys.Startup;

public sealed class StartupJourneys
{
    [Journey(Offline = true)]
    public void The_shipped_content_starts_behind_the_loading_panel_and_reaches_the_lobby(Player player)
    {
        player.WaitFor<pkUILoadingPanel>();
        // Escape during loading must not open the quit dialog, which is checked once the lobby is
        // reached.
        player.PressEscape();
        player.WaitUntil(() => GameMain.CurGameFsmState == EGameFsmState.LobbyFinish, seconds: 3);

        Assert.False(player.IsActive<UIQuitGame>());
        Assert.Equal(4.4f, CameraManager.Instance.BattleCamera.Size);
    }

    [Journey(Width = 1024, Height = 768)]
    public void A_squarer_screen_sees_more_of_the_board(Player player)
    {
        player.StartUp();

        Assert.Equal(5.8f, CameraManager.Instance.BattleCamera.Size);
    }

    [Journey]
    public void A_garbled_table_is_named_to_the_player_and_the_log(Player player)
    {
        var table = ShippedAssets.Load<TextAsset>("Assets/Update/Form/functionOpen.txt")!.Text;
        // Where the second line begins, counted in characters but used on bytes, so it holds only
        // while the first line is plain ASCII.
        var firstId = table.IndexOf('\n') + 1;
        UseDamagedCopyOfContent(
            player,
            Encoding.UTF8.GetBytes(table),
            (bundle, at) => bundle[at + firstId] = (byte)'?'
        );

        player.WaitToSee("functionOpen");
        Assert.Contains(player.LoggedErrors, line => line.Contains("functionOpen"));
        Assert.Equal(EGameFsmState.Login, GameMain.CurGameFsmState);

        player.Tap("Quit");
        Assert.True(player.Host.QuitRequested);
    }

    [Journey(Launches = 2)]
    public void A_start_waits_for_another_program_that_holds_the_save(Player player)
    {
        if (player.Launch == 2)
        {
            // Without pooling, leaving this block really closes the connection and frees the lock,
            // so that the start can go on below.
            using var rival = new SqliteConnection(
                $"Data Source={Path.Combine(player.Host.ProfileFolder, Prefs.FileName)};Pooling=False"
            );
            rival.Open();
            using var hold = rival.CreateCommand();
            hold.CommandText = "PRAGMA locking_mode = EXCLUSIVE; BEGIN EXCLUSIVE";
            hold.ExecuteNonQuery();
            player.WaitToSee("another program");
        }
        // Launch 2 sets no coins, so its 4321 must come from the save.
        player.GoHome(coins: player.Launch == 1 ? 4321 : null);
        Assert.Equal(4321, player.Coins);
    }

    private static void UseDamagedCopyOfContent(Player player, byte[] sought, Action<byte[], int> damage)
    {
        var copy = Path.Combine(player.Host.ProfileFolder, "content");
        foreach (var file in Directory.GetFiles(ContentFolder.Bundles, "*", SearchOption.AllDirectories))
        {
            var bytes = File.ReadAllBytes(file);
            // IndexOf gives -1 when the table is not in this bundle, which is then copied
            // unchanged, because the copy has to be complete.
            if (bytes.AsSpan().IndexOf(sought) is >= 0 and var at)
                damage(bytes, at);
            var target = new FileInfo(Path.Combine(copy, Path.GetRelativePath(ContentFolder.Bundles, file)));
            target.Directory!.Create();
            File.WriteAllBytes(target.FullName, bytes);
        }
        // Switched last, since the loop still works out its paths from the old folder.
        ContentFolder.Bundles = copy;
    }
}
