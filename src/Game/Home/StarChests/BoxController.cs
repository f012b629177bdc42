/*
 * Draws the star chest and moves it between four looks. Build gives each condition a state with
 * its own clip, and ChangeCondition writes the condition's number into the animator, whose
 * transitions compare against it.
 */
namespace Veltrane.Game.Home;

/// <summary>What the star chest is doing.</summary>
public enum EBoxCondition
{
    stop = 1,
    Idel = 2,
    jump = 3,
    Open = 4,
}

/// <summary>The star chest's picture, which moves as its condition says.</summary>
public sealed class BoxController : Component
{
    /// <summary>
    /// Sets the length of the hopping clip and also how long pkUINewStarBoxPanel waits before
    /// opening the chest, so both change together.
    /// </summary>
    public const float JumpSeconds = 3.3f;

    private const string Condition = "Condition";

    public static Node Build(float size)
    {
        var machine = new StateMachine();
        (EBoxCondition Condition, Clip Clip)[] looks =
        [
            (EBoxCondition.stop, ChestArt.Still("Stop")),
            (EBoxCondition.Idel, ChestArt.Eager("Idle")),
            (EBoxCondition.jump, ChestArt.Hopping("Jump", JumpSeconds)),
            (EBoxCondition.Open, ChestArt.Opening("Open")),
        ];
        foreach (var look in looks)
        {
            var state = machine.Add(look.Clip.Name, look.Clip);
            // Links each state directly to the other three, twelve transitions in all, so a
            // condition can follow any other without a step between.
            foreach (var other in looks.Where(other => other != look))
                state.To(other.Clip.Name, When.Is(Condition, (int)other.Condition));
        }
        return ChestArt.Build("star", size).With(new Animator(machine), new BoxController());
    }

    public void ChangeCondition(EBoxCondition condition) => Node.Require<Animator>().Set(Condition, (int)condition);
}
