/*
 * Checks tweens on one spawned node by running the loop for set times and then reading the node
 * and the list of calls. Creating a tween changes nothing yet; its values and callbacks come with
 * Step and Run, at 60 steps a second. Most of the time spans are chosen to stop just before or
 * after an event.
 */
namespace Veltrane.Tests.Engine.Tweens;

public sealed class TweenTests : WorldTest
{
    private readonly Node node = new Node().Spawn();
    private readonly List<string> calls = [];

    [Fact]
    public void A_tween_reads_its_start_after_its_delay_and_ends_on_time()
    {
        node.MoveXTo(10, 1).Eased(Ease.Linear).After(0.5f).OnComplete(() => calls.Add("done"));
        // The node moves after the tween was made. At 1 s half of the tween has run, and 7 is
        // halfway from 4 to 10, so the start was read after the delay.
        node.Position = new(4, 0, 0);

        Run(1);
        Assert.Equal(7, node.Position.X, 2);
        // The end is due at 1.5 s, which is 30 steps on: 29 leave it unfinished and one more
        // completes it.
        Step(29);
        Assert.Empty(calls);
        Step();
        Assert.Equal(["done"], calls);
        Assert.Equal(10, node.Position.X);
    }

    [Fact]
    public void A_tween_of_a_destroyed_target_changes_nothing_but_still_completes()
    {
        // Completion must not depend on the target, or whatever a caller hangs on it would be lost
        // with the node.
        node.ScaleTo(3, 1).OnComplete(() => calls.Add("credited"));
        node.DestroyNow();

        Run(1);

        Assert.Equal(Vector3.One, node.LocalScale);
        Assert.Equal(["credited"], calls);
    }

    [Theory]
    [InlineData(false, 0, 0)]
    [InlineData(true, 5, 1)]
    public void Killing_by_target_completes_only_when_asked(bool complete, float x, int completions)
    {
        node.MoveXTo(5, 1).OnComplete(() => calls.Add("done"));

        node.KillTweens(complete);
        Run(2);

        Assert.Equal((x, completions), (node.Position.X, calls.Count));
    }

    [Fact]
    public void A_sequence_runs_its_parts_in_turn_in_every_loop_and_stops_when_killed()
    {
        var sequence = Tween
            .Sequence()
            .Then(() => calls.Add("begin"))
            .Then(node.MoveXTo(1, 0.5f))
            .With(node.MoveYTo(2, 0.25f))
            .Wait(0.5f)
            .Then(() => calls.Add($"{node.Position.X},{node.Position.Y}"))
            .Loop();
        Assert.Empty(calls);

        // A loop lasts 1 s, 0.5 for the moves side by side and 0.5 of waiting. After 2.25 s two
        // loops are whole and the third has only begun.
        Run(2.25f);
        sequence.Kill();
        Run(2);

        Assert.Equal(["begin", "1,2", "begin", "1,2", "begin"], calls);
    }

    [Fact]
    public void A_kept_path_passes_its_waypoints_and_can_be_played_back_to_its_start()
    {
        // Without Keep the tween could not be replayed 0.5 s after its end. Index 0 is the first
        // waypoint, not the start, and the way back reports neither waypoints nor completion
        // again.
        var flight = node.MoveAlong([new(2, 2, 0), new(5, 0, 0)], 1, onWaypoint: index => calls.Add($"{index}"))
            .Keep()
            .OnComplete(() => calls.Add("done"));
        Run(1.5f);
        Assert.Equal(new Vector3(5, 0, 0), node.Position);

        flight.PlayBackwards();
        Run(1.1f);

        Assert.Equal(Vector3.Zero, node.Position);
        Assert.Equal(["0", "1", "done"], calls);
    }

    [Fact]
    public void Only_unscaled_tweens_run_while_the_clock_stands()
    {
        // At scale 0 no scaled time passes, so even a delay of 0 does not fire.
        Clock.Scale = 0;
        Tween.Delay(0, () => calls.Add("scaled"));
        Tween.Delay(0.1f, () => calls.Add("unscaled")).Unscaled();

        Run(1);

        Assert.Equal(["unscaled"], calls);
    }

    [Fact]
    public void Every_ease_is_continuous_from_0_to_1()
    {
        foreach (var ease in Enum.GetValues<Ease>())
            for (var i = 0; i < 1000; i++)
                Assert.True(MathF.Abs(ease.At((i + 1) / 1000f) - ease.At(i / 1000f)) < 0.05f, $"{ease} jumps at {i}");
    }
}
