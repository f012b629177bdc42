/*
 * Checks the life of nodes and components: the order of their callbacks, what switching off ends,
 * and how places and sizes are worked out again. Probe components write into a shared list, and
 * Take joins that list and empties it, so an assertion made through Take sees only what happened
 * since the last one. Callbacks that belong to the loop need Step or Run first.
 */
namespace Veltrane.Tests.Engine.Scenes;

public sealed class SceneTests : WorldTest
{
    private readonly List<string> calls = [];

    [Fact]
    public void Callbacks_come_in_order_and_only_once_the_node_is_in_the_world()
    {
        var node = new Node("a", new Node("b").With(new Probe(calls))).With(new Probe(calls));
        Assert.Empty(calls);

        node.Spawn();
        Assert.Equal("a create, a enable, b create, b enable", Take());

        // Destroy only marks the node: it stays alive until the end of the next step, so it still
        // gets its start and update calls before disable and destroy, the parent ahead of the
        // child in each phase.
        node.Destroy();
        Assert.True(node.IsAlive());
        Step();
        Assert.Equal(
            "a start, b start, a fixed, b fixed, a update, b update, a late, b late, a disable, b disable, a destroy, b destroy",
            Take()
        );
        Assert.False(node.Children[0].IsAlive());
    }

    [Fact]
    public void A_component_under_a_hidden_node_is_created_when_first_shown_and_started_once()
    {
        var hidden = new Node("b") { Active = false }.With(new Probe(calls));
        new Node("a", hidden).Spawn();
        Step();
        Assert.Empty(calls);

        // Each showing lasts one step, so two rounds give two updates but one create and one
        // start.
        for (var showing = 0; showing < 2; showing++)
        {
            hidden.Active = true;
            Step();
            hidden.Active = false;
        }
        Assert.Single(calls, "b create");
        Assert.Single(calls, "b start");
        Assert.Equal(2, calls.Count(call => call == "b update"));
    }

    [Fact]
    public void An_exception_in_one_callback_is_reported_and_the_step_goes_on()
    {
        new Node("a").With(new Probe(calls)).Spawn();
        World.Post(() => throw new InvalidOperationException("boom"));

        // The late call is already noted when Step throws, so the exception surfaces only after
        // the rest of the step has run.
        Assert.Throws<InvalidOperationException>(() => Step());

        Assert.Contains("a late", calls);
        Assert.Contains(Host.Logged, line => line.Message.Contains("boom"));
    }

    [Fact]
    public void Switching_a_node_off_ends_its_routines_but_not_its_timed_calls()
    {
        // The probe gets a list of its own, which keeps its lifecycle notes out of calls.
        var probe = new Node("a").Spawn().Add(new Probe([]));
        probe.StartRoutine(Tick());
        probe.CallEvery(0, 1, () => calls.Add("call"));
        // A routine runs up to its first yield inside StartRoutine, while a timed call waits for a
        // step even with a delay of 0.
        Assert.Equal("tick", Take());

        Run(0.5f);
        Assert.Equal("call, tick", Take());

        probe.Node.Active = false;
        probe.Node.Active = true;
        // The next call is due at 1 s, inside the span from 0.5 to 1.5 s. Showing the node again
        // does not bring its routine back, so no tick follows.
        Run(1);
        Assert.Equal("call", Take());

        // Destroying the node is what ends its timed calls; two more would otherwise fall due
        // here.
        probe.Node.DestroyNow();
        Run(2);
        Assert.Empty(calls);

        IEnumerable<Wait> Tick()
        {
            while (true)
            {
                calls.Add("tick");
                yield return Wait.Seconds(0.5f);
            }
        }
    }

    [Fact]
    public void Reparenting_keeps_the_place_turn_and_size_on_screen()
    {
        var parent = new Node
        {
            LocalPosition = new(3, 1, 0),
            LocalAngles = new(0, 0, 90),
            LocalScale = new(2),
        }.Spawn();
        var node = new Node { LocalPosition = new(3, 5, -1), LocalAngles = new(0, 0, 30) }.Spawn();

        node.SetParent(parent);

        // The node lies (0, 4, -1) from its parent. Turned back by 90 degrees that is (4, 0, -1),
        // and divided by the scale of 2 it is (2, 0, -0.5). The turn is 30 - 90 = -60, which reads
        // as 300.
        Assert.True(Vector3.Distance(new(2, 0, -0.5f), node.LocalPosition) < 1e-4f);
        Assert.True(Vector3.Distance(new(3, 5, -1), node.Position) < 1e-4f);
        Assert.Equal(300, node.LocalAngles.Z, 2);
        Assert.Equal(Vector3.One, node.WorldScale);
    }

    [Fact]
    public void Anchored_nodes_follow_their_parent_s_size()
    {
        // The corner sits 10 inside the top right of the sheet, whose right edge is the panel's. A
        // panel of 200 by 100 puts it at 100 - 10 and 50 - 10; one of 400 by 300 at 200 - 10 and
        // 150 - 10.
        var corner = new Node { AnchoredPosition = new(-10, -10) }.Anchor(1, 1);
        var sheet = new Node("sheet", corner).Stretch(left: 20);
        var panel = new Node("panel", sheet) { Size = new(200, 100) }.Spawn();
        Assert.Equal(new Vector3(90, 40, 0), corner.Position);

        panel.Size = new(400, 300);

        Assert.Equal(new Vector2(380, 300), sheet.Size);
        Assert.Equal(new Vector3(190, 140, 0), corner.Position);
    }

    private string Take()
    {
        var taken = string.Join(", ", calls);
        calls.Clear();
        return taken;
    }

    private sealed class Probe(List<string> calls) : Component
    {
        protected override void OnCreate() => Note("create");

        protected override void OnEnable() => Note("enable");

        protected override void OnStart() => Note("start");

        protected override void OnFixedStep() => Note("fixed");

        protected override void OnUpdate() => Note("update");

        protected override void OnLateUpdate() => Note("late");

        protected override void OnDisable() => Note("disable");

        protected override void OnDestroy() => Note("destroy");

        private void Note(string call) => calls.Add($"{Node.Name} {call}");
    }
}
