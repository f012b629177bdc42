/*
 * Plays content updates against a test CDN kept in the player's profile folder, over several
 * launches of one journey. The whole method runs again on each launch, so it branches on
 * player.Launch, and what an earlier launch installed is the state that the next one meets.
 * BeKnownThenUpdate uses up the first launch and returns null, on which the caller must leave.
 * Later launches publish a version, whole or damaged, let the game start and read the life limit
 * to see which tables are in force.
 */
using Veltrane.Game.Map;
using Veltrane.Game.Updates;

namespace Veltrane.Tests.Journeys.Updates;

public sealed class ContentUpdateJourneys
{
    private const string Tables = "form";
    private const float WidthOfNewArt = 123;

    [Journey(Launches = 3)]
    public void A_known_player_gets_a_changed_bundle_once(Player player)
    {
        var cdn = BeKnownThenUpdate(player);
        if (cdn == null)
            return;

        // Launch 2 publishes the change. Launch 3 deletes the published bundles instead, so the
        // checks below can pass only with what launch 2 has installed.
        if (player.Launch == 2)
            cdn.WithLifeLimit().With("art/icons", Widen).Publish();
        else
            Array.ForEach(Directory.GetFiles(cdn.PathOf(""), "*.ab"), File.Delete);
        player.StartUp();

        Assert.Equal(TestCdn.PublishedLifeLimit, ConstConfig.mData.lifeLimit);
        Assert.Equal(WidthOfNewArt, Sprite.Named("Icons/Heart").Size.X);
        // Comparing two booleans checks both ways: launch 3 must have nothing to download, and
        // launch 2 must have something.
        Assert.Equal(player.Launch == 3, VersionManager.Instance.DownLoadSize == "0.00B");
        if (player.Launch == 2)
        {
            SilentUpdateManager.Instance.Init();
            player.WaitUntil(() => SilentUpdateManager.Instance.IsComplete);
            // Assert.Single demands exactly one file in the cache, and its bytes must equal the
            // published tables.
            Assert.Equal(
                File.ReadAllBytes(cdn.FileOf(Tables)),
                File.ReadAllBytes(Assert.Single(Directory.GetFiles(ABUtility.GetTemporaryCacheDir())))
            );
        }

        static PackedAsset Widen(PackedAsset picture) =>
            picture with
            {
                Header = [WidthOfNewArt, .. picture.Header[1..]],
            };
    }

    [Journey(Launches = 2)]
    public void A_download_waits_out_a_lost_connection(Player player)
    {
        if (BeKnownThenUpdate(player)?.WithLifeLimit().Publish() is not { } cdn)
            return;

        var file = cdn.FileOf(Tables);
        // With the file renamed the download can't complete, so the connection is sure to drop in
        // the middle of it. The file returns before the connection does, so that the next attempt
        // finds it.
        File.Move(file, file + ".held");
        player.WaitUntil(() => player.Texts.Any(text => text.StartsWith("Updating Resources...")));
        player.Host.IsOnline = false;
        player.WaitUntil(() => player.Texts.Contains("Unable to connect"));
        File.Move(file + ".held", file);
        player.Host.IsOnline = true;
        player.StartUp();

        // Nobody has tapped Retry, so the message must have gone away on its own once the host was
        // online.
        Assert.False(player.IsActive<VersionUpdateMessageBox>());
        Assert.Equal(TestCdn.PublishedLifeLimit, ConstConfig.mData.lifeLimit);
    }

    [Journey(Launches = 4)]
    public void A_broken_off_or_corrupt_update_leaves_the_installed_version_whole(Player player)
    {
        if (BeKnownThenUpdate(player) is not { } cdn)
            return;
        // Launch 2 installs a good version, launch 3 breaks off a bad update, and launch 4 meets
        // the bad update again and has to start regardless.
        if (player.Launch == 2)
        {
            cdn.WithLifeLimit().Publish();
            player.StartUp();
            return;
        }

        cdn.WithLifeLimit(9).With("stagedata/chapter01", text => text + " ").Publish();
        var installed = File.ReadAllBytes(ABUtility.GetPersistentDataFilePath(ABUtility.AssetBundleMapBundleName));
        // The file is swapped after publishing, so the map still describes the real chapter.
        // Launch 3 gets one byte too many (3 % 2 = 1), and launch 4 gets the right length with the
        // wrong content (4 % 2 = 0).
        File.WriteAllBytes(
            cdn.FileOf("stagedata/chapter01"),
            new byte[cdn.Entry("stagedata/chapter01").length + player.Launch % 2]
        );
        var tables = new FileInfo(
            ABUtility.GetPersistentDataFilePath(cdn.Entry(Tables).GetAssetBundleFilePathWithMD5())
        );
        // Launch 3 stops as soon as the intact tables have arrived, which leaves the update half
        // done.
        if (player.Launch == 3)
            player.WaitUntil(() => File.Exists(tables.FullName));
        else
        {
            var fetched = tables.LastWriteTimeUtc;
            player.StartUp();
            // FileInfo keeps the time it read first, so without Refresh the comparison would hold
            // even after a second download.
            tables.Refresh();
            Assert.Equal(fetched, tables.LastWriteTimeUtc);
            // The limit of launch 2 still applies, not the 9 that came with the broken update.
            Assert.Equal(TestCdn.PublishedLifeLimit, ConstConfig.mData.lifeLimit);
        }
        Assert.Equal(
            installed,
            File.ReadAllBytes(ABUtility.GetPersistentDataFilePath(ABUtility.AssetBundleMapBundleName))
        );
    }

    [Journey(Launches = 2)]
    [Case("corrupt map", "Unable to connect")]
    [Case("no version", "Unable to connect")]
    [Case("escaping name", "Unable to connect")]
    [Case("no checksum", "Version file failed to load")]
    public void A_bad_version_is_refused_and_can_be_retried(Player player, string fault, string message)
    {
        if (BeKnownThenUpdate(player)?.WithLifeLimit() is not { } cdn)
            return;
        // Faults in an entry must be set before Publish to get into the map, whereas the faults
        // further down damage files that are already published.
        if (fault == "escaping name")
            cdn.Entry(Tables).ABPath = "../form.hd";
        if (fault == "no checksum")
            cdn.Entry(Tables).MD5 = "";
        cdn.Publish();
        if (fault == "corrupt map")
            File.AppendAllText(cdn.PathOf(ABUtility.AssetBundleMapBundleName), "x");
        if (fault == "no version")
            File.Delete(cdn.PathOf(ABUtility.AssetBundleMapMD5FileName));

        player.WaitUntil(() => player.Texts.Contains(message));
        // A refused version must not leave its map behind as the installed one.
        Assert.False(File.Exists(ABUtility.GetPersistentDataFilePath(ABUtility.AssetBundleMapBundleName)));
        // A sound version replaces the bad one before the retry, so the same launch can still
        // succeed.
        new TestCdn(player.Host.ProfileFolder).WithLifeLimit().Publish();
        if (fault == "no version")
        {
            // Coming back from a pause has to retry as well, so this case does without the button.
            World.SetPaused(true);
            World.SetPaused(false);
        }
        else
            player.Tap("Retry");
        player.StartUp();

        Assert.False(player.IsActive<VersionUpdateMessageBox>());
        Assert.Equal(TestCdn.PublishedLifeLimit, ConstConfig.mData.lifeLimit);
    }

    [Journey]
    public void A_missing_chapter_is_downloaded_at_its_button(Player player)
    {
        // This journey has a single launch and so doesn't go through BeKnownThenUpdate, which
        // turns updates on for the others.
        GameSetting.Instance.EnableAssetsUpdate = true;
        new TestCdn(player.Host.ProfileFolder).With("stagedata/chapter02", text => text + " ").Publish();
        player.LoadSave();
        // The map info is needed before the home screen opens, because the starting level is
        // worked out from it.
        MapLevelController.Instance.InitMapInfo();
        var firstOfSecond = MapLevelController.Instance.GetMapInfo(2)[0].levelId;
        player.GoHome(firstOfSecond + 1);
        Assert.True(VersionManager.Instance.IsNewUser);
        // The download button is looked for at the end of chapter 1, so the map must step back if
        // it opened on chapter 2.
        if (MapLevelController.Instance.showInfo!.chapter == 2)
            GameMap.OnPreviousChapter();
        player.Wait(4);
        player.DropPopups();

        player.ScrollMapTo(World.Find<BtnNextChapter>()!.Node);
        player.Tap("Download");
        // The connection is cut before the download is accepted, so the first attempt must fail.
        // It then has to resume without another tap.
        player.Host.IsOnline = false;
        player.Tap("DOWNLOAD_ACCEPT");
        player.WaitUntil(() => player.Texts.Contains("Please check your internet and try again."));
        player.Wait(1);
        player.Host.IsOnline = true;
        player.WaitUntil(() => player.Texts.Contains("Update 1 of 1"));

        player.WaitUntil(() => MapLevelController.Instance.showInfo!.chapter == 2 && player.IsMapIdle);
        Assert.True(MapLevelController.Instance.IsChapterPresent(2));
    }

    /// <summary>The first launch only lets the server get to know the player; later ones have updates on.</summary>
    private static TestCdn? BeKnownThenUpdate(Player player)
    {
        if (player.Launch == 1)
        {
            player.StartUp();
            return null;
        }
        GameSetting.Instance.EnableAssetsUpdate = true;
        return new TestCdn(player.Host.ProfileFolder);
    }
}
