/*
 * Damages files that the game or its server reads: the key-value store, an asset bundle, a bundle
 * map, the server's database and the shipped tables. Each test makes or loads a sound version
 * once, then gives the reader a freshly damaged copy per trial, so harm does not add up. A reader
 * may refuse its input, but most tests also require a trace of the refusal or proof that work goes
 * on. The mutator's seed is fixed, and failures mostly name the trial or the input.
 */
using System.Reflection;
using Newtonsoft.Json;
using Veltrane.ContentBuild.Sounds;
using Veltrane.Dev.Support;
using Veltrane.Server;

namespace Veltrane.Tests.Damage;

public sealed class DamagedFileTests : WorldTest
{
    private const int Coin = (int)commonRewardType.coin;

    private readonly TemporaryFolder folder = new();
    private readonly Mutator mutator = new(seed: 1);

    /// <summary>
    /// The folder goes last, so it is still there while the base class closes down.
    /// </summary>
    public override void Dispose()
    {
        base.Dispose();
        folder.Dispose();
    }

    [Fact]
    public void A_damaged_database_is_read_or_kept_aside_and_saving_goes_on()
    {
        var sound = Path.Combine(folder.Path, Prefs.FileName);
        using (var store = new KeyValueStore(sound))
        {
            // Values run from 0 to 570 characters, so the file holds an empty entry as well as
            // long ones.
            for (var key = 0; key < 20; key++)
                store.Set($"key{key}", new string('x', 30 * key));
            store.Commit();
        }

        for (var trial = 0; trial < 300; trial++)
        {
            // A file of its own for each trial means that a copy set aside can only come from this
            // trial.
            var (file, damaged) = ($"{sound}{trial}", mutator.Bytes(File.ReadAllBytes(sound)));
            File.WriteAllBytes(file, damaged);
            using var store = new KeyValueStore(file);

            // Coming up empty is allowed only if the unreadable file was kept. Files of one byte
            // or none are exempt, as they hold nothing to rescue.
            if (store.Keys.Count == 0 && damaged.Length > 1)
                Assert.True(File.Exists($"{file}.damaged-1"), $"Trial {trial} lost the save in silence.");
            // Whatever was read, the store must still accept a value and commit it.
            store.Set("key1", "new");
            Assert.True(store.Commit(), $"Trial {trial}: {Host.Logged.LastOrDefault().Message}");
        }
    }

    [Fact]
    public void A_damaged_bundle_gives_each_asset_whole_or_says_that_it_cannot()
    {
        var file = Path.Combine(folder.Path, "bundle");
        var text = new string('t', 200);
        var sound = BundleFile.Pack([
            new("text", AssetKind.Text, [], System.Text.Encoding.UTF8.GetBytes(text)),
            new("sound", AssetKind.Sound, [1], SamplePacker.Pack(new short[100], channels: 1)),
        ]);

        for (var trial = 0; trial < 500; trial++)
        {
            File.WriteAllBytes(file, mutator.Bytes(sound));
            // Cleared so that the message sought below belongs to this trial.
            Host.Logged.Clear();

            var bundle = AssetBundle.LoadFromFile(file);
            // A null bundle or asset is an accepted answer; a text that differs from the packed
            // one is not.
            Assert.Contains(bundle?.LoadAsset<TextAsset>("text")?.Text, (string?[])[text, null]);
            if (bundle?.LoadAsset<Prefab>("sound") is { } template)
            {
                var samples = new short[100];
                template.Build().Require<LSoundClip>().mAudioClip!.Read(0, samples);
                // The packed samples are all zero, so any other value shows damage passed off as
                // sound.
                Assert.DoesNotContain(samples, sample => sample != 0);
            }

            Assert.Contains(Host.Logged, line => line.Message.Contains("unreadable"));
        }
    }

    [Fact]
    public void A_damaged_bundle_map_can_be_used_or_is_refused()
    {
        var file = Path.Combine(folder.Path, "map");
        // The second bundle depends on the first, so damage can also break the link between them.
        var sound = JsonConvert.SerializeObject(
            new AssetBundleMap
            {
                assetBundleBuilds =
                [
                    new()
                    {
                        ABPath = "art/sea",
                        assetNames = ["crab", "pearl"],
                        MD5 = new string('a', 32),
                        length = 9,
                    },
                    new()
                    {
                        ABPath = "form.hd",
                        assetNames = ["rows"],
                        DP = ["art/sea"],
                        MD5 = "0",
                        length = 1,
                    },
                ],
            }
        );
        for (var trial = 0; trial < 1000; trial++)
        {
            var damaged = mutator.Json(sound);
            byte[] json = System.Text.Encoding.UTF8.GetBytes(damaged);
            File.WriteAllBytes(
                file,
                BundleFile.Pack([new(ABUtility.AssetBundleMapFileName, AssetKind.Text, [], json)])
            );
            // New objects for each trial, so that no entries remain from an earlier map.
            var (map, downloader) = (new AssetBundleMapProvider(), new Node().Spawn().GetOrAdd<Downloader>());

            // A refused map returns false and skips the downloader. Both results are ignored, as
            // only an exception fails the trial.
            var fault = Record.Exception(() =>
                map.Init(file) && downloader.AddBundles(map.GetAllAssetBundleItems(), folder.Path)
            );

            Assert.True(fault == null, $"{damaged}: {fault}");
        }
    }

    [Fact]
    public async Task A_damaged_server_database_is_set_aside_or_still_serves()
    {
        var path = Path.Combine(folder.Path, GameServer.DatabaseFile);
        // Device and server are both disposed before the file is read, so the bytes are those of a
        // finished run.
        using (var server = new GameServer(new ServerOptions(folder.Path)))
        using (var device = new OtherDevice(server.Address).Join("Marina"))
            device.StoreProgress(level: 5, coins: 50);
        var sound = await File.ReadAllBytesAsync(path);

        for (var trial = 0; trial < 100; trial++)
        {
            await File.WriteAllBytesAsync(path, mutator.Bytes(sound));
            using var server = new GameServer(new ServerOptions(folder.Path));
            await server.Started;

            // Ann is not in the sound database, and her coins equal the trial number, so a match
            // proves that this run stored them.
            using var device = new OtherDevice(server.Address).Join("Ann");
            device.StoreProgress(level: 5, coins: trial);

            Assert.True(device.Stored<PlayerItemDataEntity>()?.ItemDataInfo[Coin] == trial, $"Trial {trial}");
        }
    }

    [Isolated]
    public void A_damaged_table_loads_or_is_refused_by_name()
    {
        // The registries are loaded before the tables, and a failure there stops the test at once.
        Assert.True(ContentLoader.LoadRegistries(Host) && ContentLoader.LoadTables(Host));
        foreach (var (form, load) in Loaders())
        {
            var sound = ShippedAssets.Load<TextAsset>(AssetPaths.Table(form))!.Text;
            for (var trial = 0; trial < 40; trial++)
            {
                Host.Logged.Clear();
                // Loading damaged text is allowed; refusing it is allowed only with the table's
                // path in the log.
                if (!load(form, mutator.Table(sound)))
                    Assert.Contains(Host.Logged, line => line.Message.Contains(AssetPaths.Table(form)));
            }
            // Tables load through static methods, so the sound text is put back, which also shows
            // that a refusal does not block later loads.
            Assert.True(load(form, sound));
        }
    }

    private static IEnumerable<(string Form, Func<string, string, bool> Load)> Loaders()
    {
        const BindingFlags hidden = BindingFlags.NonPublic | BindingFlags.Static;
        // Finds types whose direct base is a closed Table<,>, then reads the hidden static form
        // and Load from that base. Types without a form or a shipped file are left out.
        var loaders = (
            from type in GameTypes.All
            let table = type.BaseType
            where table is { IsConstructedGenericType: true, ContainsGenericParameters: false }
            where table.GetGenericTypeDefinition() == typeof(Table<,>)
            let form = (string?)table.GetField("form", hidden)!.GetValue(null)
            where form != null && ShippedAssets.Exists(AssetPaths.Table(form))
            select (form, table.GetMethod("Load", hidden)!.CreateDelegate<Func<string, string, bool>>())
        ).ToList();
        // An empty result would let the test pass without loading a single table.
        Assert.NotEmpty(loaders);
        return loaders;
    }
}
