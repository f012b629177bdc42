using System.Reflection;
using Veltrane.Dev.Support;
using Veltrane.Game.Flow;

namespace Veltrane.Tests.Damage;

public sealed class DamagedFileTests : WorldTest
{
    private readonly TemporaryFolder folder = new();
    private readonly Mutator mutator = new(seed: 1);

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
            for (var key = 0; key < 20; key++)
                store.Set($"key{key}", new string('x', 30 * key));
            store.Commit();
        }

        for (var trial = 0; trial < 300; trial++)
        {
            var (file, damaged) = ($"{sound}{trial}", mutator.Bytes(File.ReadAllBytes(sound)));
            File.WriteAllBytes(file, damaged);
            using var store = new KeyValueStore(file);

            if (store.Keys.Count == 0 && damaged.Length > 1)
                Assert.True(File.Exists($"{file}.damaged-1"), $"Trial {trial} lost the save in silence.");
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
            new("sound", AssetKind.Sound, [1], new byte[200]),
        ]);

        for (var trial = 0; trial < 500; trial++)
        {
            File.WriteAllBytes(file, mutator.Bytes(sound));
            Host.Logged.Clear();

            var bundle = AssetBundle.LoadFromFile(file);
            Assert.Contains(bundle?.LoadAsset<TextAsset>("text")?.Text, (string?[])[text, null]);
            if (bundle?.LoadAsset<Prefab>("sound") is { } template)
            {
                var samples = new short[100];
                template.Build().Require<LSoundClip>().mAudioClip!.Read(0, samples);
                Assert.DoesNotContain(samples, sample => sample != 0);
            }

            Assert.Contains(Host.Logged, line => line.Message.Contains("unreadable"));
        }
    }

    [Isolated]
    public void A_damaged_table_loads_or_is_refused_by_name()
    {
        Assert.True(ContentLoader.LoadRegistries(Host) && ContentLoader.LoadTables(Host));
        foreach (var (form, load) in Loaders())
        {
            var sound = ShippedAssets.Load<TextAsset>(AssetPaths.Table(form))!.Text;
            for (var trial = 0; trial < 40; trial++)
            {
                Host.Logged.Clear();
                if (!load(form, mutator.Table(sound)))
                    Assert.Contains(Host.Logged, line => line.Message.Contains(AssetPaths.Table(form)));
            }
            Assert.True(load(form, sound));
        }
    }

    private static IEnumerable<(string Form, Func<string, string, bool> Load)> Loaders()
    {
        const BindingFlags hidden = BindingFlags.NonPublic | BindingFlags.Static;
        var loaders = (
            from type in typeof(FormManager).Assembly.GetTypes()
            let table = type.BaseType
            where table is { IsConstructedGenericType: true, ContainsGenericParameters: false }
            where table.GetGenericTypeDefinition() == typeof(Table<,>)
            let form = (string?)table.GetField("form", hidden)!.GetValue(null)
            where form != null && ShippedAssets.Exists(AssetPaths.Table(form))
            select (form, table.GetMethod("Load", hidden)!.CreateDelegate<Func<string, string, bool>>())
        ).ToList();
        Assert.NotEmpty(loaders);
        return loaders;
    }
}
