/*
 * Checks sweeps and picks against card-sized boxes spawned by Card. A smaller z is nearer to the
 * viewer, so a box at z 1 lies behind a sweep that starts at 0.
 */
namespace Veltrane.Tests.Engine.Physics;

public sealed class QueriesTests : WorldTest
{
    private const int CardLayer = 26;
    private static readonly Vector3 CardSize = new(1, 2, 0.02f);

    /// <summary>
    /// At x 1.2 an unturned card spans 0.7 to 1.7 and misses the sweep's edge at 0.5; turned by 90
    /// degrees it spans 0.2 to 2.2 and overlaps.
    /// </summary>
    [Theory]
    [InlineData(0.5f, -1, 0, CardLayer, true)]
    [InlineData(0.5f, 0, 0, CardLayer, true)]
    [InlineData(0.5f, 1, 0, CardLayer, false)]
    [InlineData(1.2f, -1, 0, CardLayer, false)]
    [InlineData(1.2f, -1, 90, CardLayer, true)]
    [InlineData(0.5f, -1, 0, 27, false)]
    public void A_sweep_finds_overlapping_boxes_that_are_not_behind(float x, float z, float turn, int layer, bool found)
    {
        Card(x, z, turn).Node.Layer = layer;

        var hits = Queries.SweepTowardsViewer(Vector3.Zero, CardSize / 2, Quaternion.Identity, 1 << CardLayer);

        Assert.Equal(found, hits.Count == 1);
    }

    [Fact]
    public void A_pick_takes_the_nearest_enabled_box()
    {
        // Both cards cover x 0.2, only far covers -0.3, and only near covers 0.8.
        var (far, near) = (Card(0, 1), Card(0.4f, -1));
        Assert.Same(near, Queries.Pick(new(0.2f, 0)));
        Assert.Same(far, Queries.Pick(new(-0.3f, 0)));

        near.Enabled = false;

        Assert.Null(Queries.Pick(new(0.8f, 0)));
    }

    private static CollisionBox Card(float x, float z, float turn = 0) =>
        new Node { LocalPosition = new(x, 0, z), LocalAngles = new(0, 0, turn) }
            .Spawn()
            .Add(new CollisionBox { Size = CardSize });
}
