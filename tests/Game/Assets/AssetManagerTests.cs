/*
 * Checks how assets are loaded from bundles, shared by reference count, released and replaced by
 * downloads. Each test builds small bundles, serves them to the host and drives the loading by
 * stepping it. Load writes every answer to the shared answers list, whose order and content the
 * tests compare. Loads and releases name the same owner, the test itself.
 */
namespace Veltrane.Tests.Game.Assets;

public sealed class AssetManagerTests : WorldTest
{
    private readonly TestContent content = new TestContent()
        .With("levels/a/1.json", "{}")
        .With("levels/b/2.json", "{}");
    private readonly List<string> answers = [];

    [Isolated]
    public void Requests_are_answered_later_and_in_order_whatever_is_loaded_already()
    {
        content.Serve(Host);
        // Loads level 1 beforehand, so that the requests below mix a loaded asset with unloaded
        // ones.
        Load("1");
        Step(5);
        answers.Clear();

        Load("2");
        Load("missing");
        Load("1");
        Load("2");
        // Even an asset in memory is not answered inside the call, so callers can rely on the
        // callback coming later.
        Assert.Empty(answers);
        Step(5);

        Assert.Equal(["2 {}", "missing failed", "1 {}", "2 {}"], answers);
    }

    [Isolated]
    public void A_request_released_in_flight_is_not_answered_and_holds_up_no_other()
    {
        content.Serve(Host);
        Load("1");
        Load("2");
        // Nothing has been stepped yet, so the request is released before its answer.
        Release("1");
        Step(5);

        Assert.Equal(["2 {}"], answers);
        Assert.DoesNotContain(BundleManager.Instance.GetBundleRefList(), bundle => bundle.path == "stagedata/a");
    }

    [Isolated]
    public void A_bundle_outlasts_its_last_reference_by_three_seconds_and_a_failed_one_is_read_again()
    {
        content.Serve(Host);
        Load("1");
        Load("1");
        Step(5);
        // With the file gone, a later load succeeds only if the bundle is still in memory.
        File.Delete(content.BundleFileOf(AssetPaths.Level("1")));
        // Two loads took two references, and this gives one back. ReloadAfter releases the other.
        Release("1");
        Assert.Equal(1, AssetManager.GetAssetRefList()![^1].refCount);

        Assert.Equal("1 {}", ReloadAfter(2));
        Assert.Equal("1 failed", ReloadAfter(3.1f));
        // The file is back, so the load must try it again and not remember the failure.
        content.Build();
        Assert.Equal("1 {}", ReloadAfter(0));

        string ReloadAfter(float seconds)
        {
            Release("1");
            Run(seconds);
            answers.Clear();
            Load("1");
            Step(5);
            return answers.Single();
        }
    }

    [Isolated]
    public void A_downloaded_copy_is_preferred_and_stale_downloads_are_cleared()
    {
        using var update = new TestContent().With("levels/a/1.json", "{'v':2}").With("levels/b/2.json", "{'v':2}");
        update.Build();
        // Installs the new map but only level 1's bundle, as after an update that broke off
        // halfway. Level 2 must then come from the content that shipped.
        foreach (
            var file in new[]
            {
                update.BundleFileOf(AssetPaths.Level("1")),
                Path.Combine(update.Bundles, ABUtility.AssetBundleMapBundleName),
            }
        )
            Utility.CopyAssets(file, ABUtility.GetPersistentDataFilePath(Path.GetRelativePath(update.Bundles, file)));
        // This file belongs to no bundle in the map, so it and its folder should be cleared away.
        Utility.CopyAssets(
            update.BundleFileOf(AssetPaths.Level("2")),
            ABUtility.GetPersistentDataFilePath("old/stale.ab")
        );
        GameSetting.Instance.EnableAssetsUpdate = true;

        content.Serve(Host);
        Load("1");
        Load("2");
        Step(5);

        Assert.Equal(["1 {\"v\":2}", "2 {}"], answers);
        // The bundle of level 1 is already downloaded, which leaves that of level 2 to fetch.
        Assert.Equal(
            ["stagedata/b"],
            VersionManager.Instance.GetDownAssetBundleListByABPath(["stagedata/a", "stagedata/b", "form"])
        );
        Assert.False(Directory.Exists(ABUtility.GetPersistentDataFilePath("old")));
    }

    public override void Dispose()
    {
        content.Dispose();
        base.Dispose();
    }

    private void Load(string level) =>
        AssetManager.LoadAsync<TextAsset>(
            AssetPaths.Level(level),
            this,
            (success, entry) => answers.Add($"{level} {(success ? ((TextAsset)entry!.asset!).Text : "failed")}")
        );

    private void Release(string level) => AssetManager.UnloadAsync(AssetPaths.Level(level), this);
}
