/*
 * Checks how an animator moves between its states, when their behaviours are told, and what
 * becomes of a pose when a clip is cut short. The constructor builds a machine with a resting
 * state, a half-second clip that returns to it and a state reachable from anywhere. Witness writes
 * each entry and exit into the shared list of calls, which the tests compare in order.
 */
namespace Veltrane.Tests.Engine.Animation;

public sealed class AnimatorTests : WorldTest
{
    private readonly List<string> calls = [];
    private readonly Animator animator;

    public AnimatorTests()
    {
        var shake = new Clip("Shake", 0.5f)
            .X("Body", (0, 0), (0.25f, 8), (0.5f, 0))
            .Event(0.25f, _ => calls.Add("peak"));
        var machine = new StateMachine().FromAny("Gone", When.Is("State", 9));
        machine.Add("Idle", new Witness(calls)).To("Shake", When.Fired("Shake"));
        machine.Add("Shake", shake, new Witness(calls)).Then("Idle");
        machine.Add("Gone", new Witness(calls));
        animator = new Node("card", new Node("Body")).Spawn().Add(new Animator(machine));
        // The first step enters Idle; that call is cleared so each test starts with an empty list.
        Step();
        calls.Clear();
    }

    [Fact]
    public void A_transition_waits_for_the_next_evaluation_and_a_trigger_is_used_up()
    {
        animator.Fire("Shake");
        // Firing only notes the trigger; nothing changes state until the next step.
        Assert.Empty(calls);

        // Two seconds are four times the clip's length, so a trigger that was not used up would
        // show as a second Shake.
        Run(2);

        Assert.Equal(["exit Idle", "enter Shake", "peak", "exit Shake", "enter Idle"], calls);
    }

    [Fact]
    public void A_parameter_that_keeps_its_value_enters_its_state_once_and_settles_the_clip_it_cuts_short()
    {
        animator.Play("Shake");
        Run(0.2f);
        Assert.NotEqual(0, animator.Node.Child("Body").LocalPosition.X);

        animator.Set("State", 9);
        // State stays 9 throughout, so the condition still holds on later steps, yet Gone may be
        // entered only once.
        Run(1);

        Assert.Single(calls, "enter Gone");
        Assert.Equal(0, animator.Node.Child("Body").LocalPosition.X);
    }

    [Fact]
    public void A_node_that_was_switched_off_starts_afresh()
    {
        animator.Set("State", 9);
        Step();

        animator.Node.Active = false;
        animator.Node.Active = true;
        // If State were still 9, these steps would lead back to Gone, so staying in Idle shows
        // that the parameters were reset too.
        Step(2);

        Assert.True(animator.IsIn("Idle"));
        Assert.DoesNotContain("exit Gone", calls);
    }

    [Fact]
    public void A_character_that_is_switched_off_in_mid_clip_keeps_no_half_pose()
    {
        var cheer = new Clip("Cheer", 0.5f).Scale("Body", (0, 1), (0.25f, 2), (0.5f, 1));
        var tortoise = new Node("tortoise", new Node("Body")).Spawn().With(new ClipPlayer(cheer));
        Run(0.2f);
        Assert.NotEqual(Vector3.One, tortoise.Child("Body").LocalScale);

        // No step follows, so switching off must itself put the scale back.
        tortoise.Active = false;

        Assert.Equal(Vector3.One, tortoise.Child("Body").LocalScale);
    }

    private sealed class Witness(List<string> calls) : StateBehaviour
    {
        public override void OnEnter(Animator animator, State state) => calls.Add($"enter {state.Name}");

        public override void OnExit(Animator animator, State state) => calls.Add($"exit {state.Name}");
    }
}
