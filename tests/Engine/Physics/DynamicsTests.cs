/*
 * Checks the physics of small coins, balls and triggers, with two aims: plausible motion and exact
 * repeatability. Scenes are built from a fixed floor with its top at y 0 and bodies put at given
 * places, then run for simulated time. Repeatability is tested by comparing final positions
 * without tolerance, once within a process after restarting the world and once between processes
 * through a file.
 */
namespace Veltrane.Tests.Engine.Physics;

public sealed class DynamicsTests : WorldTest
{
    private const float Radius = 0.019f;
    private const float Thickness = 0.0066f;

    [Fact]
    public void A_stack_stands_until_a_kinematic_bar_pushes_it_over_the_edge_and_does_so_alike_every_time()
    {
        var first = PushStack();
        // Starts the world afresh, so that the second run doesn't meet the bodies of the first.
        World.Start(Host);

        Assert.Equal(first, PushStack());
    }

    [Isolated(Launches = 2)]
    public void A_heap_of_coins_settles_alike_in_another_process()
    {
        Floor();
        var coins = new List<Node>();
        // The loop's increment runs the world for 0.1 s per coin, so coins drop one after another
        // around a circle of radius 0.03 and don't start inside each other.
        for (var i = 0; i < 40; i++, Run(0.1f))
            coins.Add(Coin(new Vector3(0.03f * MathF.Sin(i), 0.15f, 0.03f * MathF.Cos(i))));
        var places = string.Join('\n', coins.Select(coin => coin.Position));

        var first = Path.Combine(Host.ProfileFolder, "first");
        // The first launch writes its result and so compares it with itself; only the second
        // launch, finding the file, makes the real comparison.
        if (!File.Exists(first))
            File.WriteAllText(first, places);
        Assert.Equal(File.ReadAllText(first), places);
    }

    [Theory]
    [InlineData(0, 0, 0.003f)]
    [InlineData(0.5f, 0.08f, 0.14f)]
    public void A_ball_from_half_a_unit_up_bounces_as_it_is_set_to(float bounce, float least, float most)
    {
        Floor();
        var ball = Put(new Vector3(0, 0.5f, 0), new RigidBody(BodyShape.Sphere(Radius)) { Bounce = bounce });
        // The first impact must be over by now, or the height of the falling ball would be taken
        // for the bounce. At bounce 0.5 a quarter of the 0.481 drop comes back, about 0.12.
        Run(0.35f);

        var highest = 0f;
        for (var step = 0; step < 30; step++, Step())
            highest = Math.Max(highest, ball.Position.Y - Radius);

        Assert.InRange(highest, least - 0.001f, most);
    }

    [Fact]
    public void A_frozen_body_waits_and_goes_on_with_the_speed_that_a_force_gave_it()
    {
        Dynamics.Gravity = Vector3.Zero;
        var body = Coin(Vector3.Zero).Require<RigidBody>();
        // Pushing along x at a point one unit out along z also turns the body about +y, hard
        // enough to reach MaxSpin.
        body.AddForceAt(new Vector3(60, 0, 0), new Vector3(0, 0, 1));

        // While disabled the body stays in place but keeps its speed: 0.1 s after enabling it has
        // moved 0.1.
        body.Enabled = false;
        Run(1);
        Assert.Equal(Vector3.Zero, body.Node.Position);

        body.Enabled = true;
        Assert.Equal(body.MaxSpin, body.Spin.Y, 0.01f);
        Run(0.1f);
        Assert.Equal(0.1f, body.Node.Position.X, 0.005f);
    }

    [Fact]
    public void A_thin_trigger_notices_a_fast_body_once_and_a_body_in_front_of_it_blocks_a_ray()
    {
        var counter = new Counter();
        // The gate is only 0.001 thick, so a falling coin can be above it in one step and below it
        // in the next; the entry must still be noticed, and once only.
        var gate = Put(Vector3.Zero, new Trigger(new Vector3(0.1f, 0.001f, 0.1f)), counter);
        var coin = Coin(new Vector3(0, 1, 0));
        var down = new Ray(new Vector3(0, 2, 0), -Vector3.UnitY);
        Assert.Equal(coin, Dynamics.Raycast(down)?.Node);

        Run(1);

        Assert.Equal(1, counter.Count);
        Assert.Equal(gate, Dynamics.Raycast(down)?.Node);
        // The gate reaches 0.05 to the side, so a ray at 0.06 misses it, and the coin has fallen
        // out of the way.
        Assert.Null(Dynamics.Raycast(down with { Origin = new Vector3(0.06f, 2, 0) }));
    }

    private static Node Put(Vector3 at, params Component[] parts) =>
        new Node { LocalPosition = at }
            .With(parts)
            .Spawn();

    private static Node Coin(Vector3 at) =>
        Put(at, new RigidBody(BodyShape.Cylinder(Radius, Thickness)) { Steadiness = 4 });

    private static void Floor() =>
        Put(new Vector3(0, -0.05f, 0), new RigidBody(BodyShape.Box(new Vector3(0.2f, 0.1f, 0.2f)), BodyKind.Fixed));

    private Vector3[] PushStack()
    {
        Floor();
        var bar = Put(new Vector3(-0.05f, 0, 0), new RigidBody(BodyShape.Box(new Vector3(0.02f)), BodyKind.Kinematic));
        // Coin centres sit half a thickness above their undersides, so the stack starts in
        // contact; the top one is at 4.5 thicknesses, or 0.0297.
        var stack = Enumerable.Range(0, 5).Select(i => Coin(new Vector3(0, Thickness * (i + 0.5f), 0))).ToList();
        Run(2);
        Assert.Equal(Thickness * 4.5f, stack[^1].Position.Y, 0.002f);

        // The floor ends at x 0.1, so moving to 0.13 carries the coins past its edge. The extra
        // 0.5 s lets the last ones fall below the floor's top.
        bar.MoveXTo(0.13f, 2).Eased(Ease.Linear);
        Run(2.5f);
        Assert.All(stack, coin => Assert.True(coin.Position.Y < -0.01f));
        return [.. stack.Select(coin => coin.Position)];
    }

    private sealed class Counter : Component, ITriggerHandler
    {
        public int Count { get; private set; }

        public void OnTriggerEnter(RigidBody body) => Count++;
    }
}
