/*
 * Holds the poses of a shell and the state machine that plays them. StageRewardItem calls
 * ChangeCondition, which writes the pose's number to the Animator on the same node, and the
 * transitions made in NewAnimator compare that number to choose the next clip. The paths run from
 * start through Open to over, or from start through quit to move.
 */
namespace Veltrane.Game.Map;

/// <summary>The poses of a shell.</summary>
public enum StageRewardCondition
{
    /// <summary>
    /// The numbers are what the Animator stores and compares, so GetCondition can cast them back.
    /// </summary>
    start = 0,
    idle = 1,

    /// <summary>Opened by the player, with a reward.</summary>
    Open = 2,

    /// <summary>Open, with nothing or with a reward that was missed.</summary>
    quit = 3,

    /// <summary>Sinking out of sight.</summary>
    move = 4,

    /// <summary>Collected.</summary>
    over = 10,
}

/// <summary>Sets the pose of the shell that it is on.</summary>
public sealed class stageRewardController : Component
{
    private const string Parameter = "Condition";

    public void ChangeCondition(StageRewardCondition condition) =>
        Node.Require<Animator>().Set(Parameter, (int)condition);

    public StageRewardCondition GetCondition() => (StageRewardCondition)Node.Require<Animator>().GetInt(Parameter);

    internal static Animator NewAnimator()
    {
        var machine = new StateMachine();
        // The first keys also undo what the other clips leave behind: the open picture, the faded
        // face and the lowered position. The shell rests for 1.8 seconds of each loop and then
        // shakes.
        var shut = new Clip("start", 2.4f, loop: true)
            .Active("Face/Shut", (0, true))
            .Active("Face/Open", (0, false))
            .Fade("Face", (0, 1))
            .Y("Face", (0, 0))
            .Turn("Face/Shut", (0, 0), (1.8f, 0), (1.95f, 4), (2.1f, -4), (2.25f, 2), (2.4f, 0));
        machine.Add("start", shut).To("Open", Is(StageRewardCondition.Open)).To("quit", Is(StageRewardCondition.quit));
        machine.Add("Open", Opening("Open", Color.White)).To("over", Is(StageRewardCondition.over));
        machine.Add("quit", Opening("quit", Palette.Grey)).To("move", Is(StageRewardCondition.move));
        // Neither move nor over has a way out, so a later change to over leaves a sunken shell as
        // it is.
        machine.Add("move", new Clip("move", 0.5f).Fade("Face", (0, 1), (0.5f, 0)).Y("Face", (0, 0), (0.5f, -60)));
        machine.Add("over", new Clip("over", 0.4f).Fade("Face", (0, 1), (0.4f, 0)));
        return new Animator(machine);
    }

    private static When Is(StageRewardCondition condition) => When.Is(Parameter, (int)condition);

    /// <summary>
    /// Swaps the pictures at once and then unfolds the open one. The shade tells the two openings
    /// apart: white leaves the colours as they are, grey dims a shell that pays nothing. The icon
    /// stays at zero size for the first 0.1 seconds.
    /// </summary>
    private static Clip Opening(string name, Color shade) =>
        new Clip(name, 0.5f)
            .Active("Face/Shut", (0, false))
            .Active("Face/Open", (0, true))
            .Tint("Face/Open", Color.White, shade, (0, 0), (0.5f, 1))
            .ScaleY("Face/Open", (0, 0.55f), (0.3f, 1, Ease.OutBack))
            .Scale("Face/Open/Icon", (0, 0), (0.1f, 0), (0.5f, 1, Ease.OutBack));
}
