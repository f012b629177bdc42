/*
 * Exercises the object pool, picture loading and audio on a small set of content built for the
 * test. The template methods below describe the nodes that the pool can create, and the content
 * holds the sounds and one picture. Start must run first in a test, since it spawns the managers
 * and serves the content. Requests are answered through callbacks, so the tests step the world
 * before they look at a result.
 */
namespace Veltrane.Tests.Game.Core;

public sealed class PoolTests : WorldTest
{
    private readonly TestContent content = new TestContent(typeof(PoolTests))
        .With("sounds/test.txt", "sound ping\n bubble step=0.2 A4\nmusic calm lively loop=1\n pad A3")
        .With(
            "art/Test/dot.svg",
            "<svg xmlns='http://www.w3.org/2000/svg' width='3' height='2'><rect width='3' height='2'/></svg>"
        );

    private static PoolManager Pool => PoolManager.Instance;

    /// <summary>
    /// Both are UI templates, but a Panel may exist only once while a Cell, marked by its UiType,
    /// may be handed out repeatedly.
    /// </summary>
    [Template("Panel", PrefabType.UI)]
    [Template("Cell", PrefabType.UI, UiType = UiType.Cell)]
    private static Node Plain() => new();

    /// <summary>
    /// The number in the requested name arrives as the rank, so Card2 is tagged "rank 2".
    /// </summary>
    [Template("Card{0}", PrefabType.Item, To = 2)]
    private static Node Card(int rank) => new() { Tag = $"rank {rank}" };

    /// <summary>
    /// The particles live 0.7 seconds, which puts their end between the checks after 0.6 and 1.2
    /// seconds.
    /// </summary>
    [Template("Sparks", PrefabType.Effect)]
    private static Node Sparks() =>
        new Node().With(
            new ParticleEmitter
            {
                Burst = 3,
                Duration = 0.1f,
                Life = (0.7f, 0.7f),
            }
        );

    [Isolated]
    public void An_instance_is_reused_reset_and_destroyed_only_once_it_has_aged()
    {
        Start();
        var card = Get("Card2", PrefabType.Item)!;
        Assert.Equal("rank 2", card.Tag);
        card.LocalScale = Vector3.Zero;
        Pool.RetrunPrefab(card);
        // Returning the card twice must store it once. Otherwise both of the next requests would
        // receive the same node.
        Pool.RetrunPrefab(card);

        Assert.Same(card, Get("Card2", PrefabType.Item));
        Assert.Equal(Vector3.One, card.LocalScale);
        Assert.NotSame(card, Get("Card2", PrefabType.Item));

        Config.Instance.PrefabLifeTimer = 8;
        Pool.RetrunPrefab(card);
        // The elements are evaluated in order: at 5 seconds the returned card is younger than the
        // limit of 8 and stays, at 10 it is destroyed.
        Assert.Equal([true, false], new[] { SurvivesTrimming(), SurvivesTrimming() });

        bool SurvivesTrimming()
        {
            Run(5);
            Pool.TyrDestoryPrefab();
            Step();
            return card.IsAlive();
        }
    }

    [Isolated]
    public void A_panel_exists_once_but_a_failed_load_does_not_use_up_that_once()
    {
        Start();
        // Without its bundle the load fails. Build writes the file again, so the next request can
        // succeed and only the one after it is refused.
        File.Delete(content.BundleFileOf(AssetPaths.Template(PrefabType.UI, "Panel")));
        Assert.Null(Get("Panel", PrefabType.UI));
        content.Build();

        Assert.NotNull(Get("Panel", PrefabType.UI));
        Assert.Null(Get("Panel", PrefabType.UI));
        Assert.NotSame(Get("Cell", PrefabType.UI)!, Assert.IsType<Node>(Get("Cell", PrefabType.UI)));
    }

    [Isolated]
    public void A_warmed_up_effect_comes_at_once_and_returns_when_its_particles_end()
    {
        Start();
        var warm = false;
        Pool.PretreatmentPrefab("Sparks", PrefabType.Effect, 1, () => warm = true);
        Step(5);
        Assert.True(warm);

        Node? sparks = null;
        Pool.GetPrefab("Sparks", new Node().Spawn(), PrefabType.Effect, node => sparks = node);
        Run(0.6f);
        Assert.True(sparks!.ActiveInTree);
        Run(0.6f);
        Assert.False(sparks.ActiveInTree);
    }

    [Isolated]
    public void A_picture_is_shown_when_it_arrives_and_released_when_its_image_has_gone()
    {
        Start();
        Image[] images = [.. Enumerable.Range(0, 3).Select(_ => new Node().Spawn().Add<Image>())];
        TolvikTools.SetSprite(images[0], "Test", "dot");
        TolvikTools.SetSprite(images[1], "Test", "missing");
        TolvikTools.SetSprite(images[2], "Test", "dot");
        // This image goes before its picture arrives, so it must not hold a reference. Only the
        // first image counts, which gives 1.
        images[2].Node.DestroyNow();
        Step(5);

        Assert.Equal(new Vector2(3, 2), images[0].Sprite!.Size);
        Assert.False(images[1].Enabled);
        Assert.Equal(1, AssetManager.GetAssetRefList()!.Single(entry => entry.asset is Sprite).refCount);
    }

    [Isolated]
    public void Effects_end_by_themselves_and_only_the_current_track_plays()
    {
        Start();
        AudioManager.PlayBGAudio("calm");
        AudioManager.PlayBGAudio("lively");
        AudioManager.PlaySound("ping");
        AudioManager.PlaySound("ping"); // in the same step, so it is one sound
        Step(8);
        Assert.Equal(["lively", "ping"], Playing());

        Run(1);
        AudioManager.PlayBGAudio("calm");
        Assert.Equal(["calm"], Playing());
        // Three music requests and two effects have left two players, so a request does not always
        // add one.
        Assert.Equal(2, World.FindAll<LSoundClip>().Count);

        AudioManager._inst!.StopBGAudio();
        Assert.Empty(Playing());

        // Sorting the names keeps the comparison independent of the order in which the scene is
        // searched.
        static IEnumerable<string> Playing() =>
            World.FindAll<AudioSource>().Where(source => source.IsPlaying).Select(source => source.Clip!.Name).Order();
    }

    public override void Dispose()
    {
        content.Dispose();
        base.Dispose();
    }

    private void Start()
    {
        new Node().With(new Config(), new AudioManager()).Spawn();
        content.Serve(Host);
    }

    /// <summary>The instance, or null when the request was refused.</summary>
    private Node? Get(string name, PrefabType type)
    {
        // Success and refusal add to the same list, so Single also proves that a request is
        // answered exactly once within the five steps.
        List<Node?> answers = [];
        Pool.GetPrefab(name, new Node().Spawn(), type, answers.Add, () => answers.Add(null));
        Step(5);
        return Assert.Single(answers);
    }
}
