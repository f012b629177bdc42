namespace Veltrane.Game.Look;

/// <summary>
/// The usual entrance and exit: the panel fades while its body pops, and takes no clicks meanwhile. A panel that has
/// exited without being removed waits at scale zero.
/// </summary>
public static class PanelAnimation
{
    public const float EnterSeconds = 0.3f;
    public const float ExitSeconds = 0.18f;

    private const string MachineName = "Panel";
    private const string Shown = "Shown";
    private const string Enter = "Enter";
    private const string Exit = "Exit";
    private const string Hidden = "Hidden";

    /// <summary>Gives a panel's root the animation, and returns the root.</summary>
    /// <param name="body">The descendant that pops; without one the panel only fades.</param>
    public static Node AddTo(Node root, Node? body = null)
    {
        root.GetOrAdd<CanvasGroup>();
        var rest = Pose(new Clip(Shown, 0), usable: true, (0, 1));
        var enter = Pose(new Clip(Enter, EnterSeconds), usable: false, (0, 0), (0.15f, 1)).Scale("", (0, 1));
        var exit = Pose(new Clip(Exit, ExitSeconds), usable: false, (0, 1), (ExitSeconds, 0));
        var hidden = Pose(new Clip(Hidden, 0), usable: true, (0, 1)).Scale("", (0, 0));
        if (body != null)
        {
            var path = body.Path[(root.Path.Length + 1)..];
            rest.Scale(path, (0, 1));
            enter.Scale(path, (0, 0.7f), (EnterSeconds, 1, Ease.OutBack));
            exit.Scale(path, (0, 1), (ExitSeconds, 0.8f, Ease.InBack));
            hidden.Scale(path, (0, 1));
        }

        var machine = new StateMachine(MachineName)
            .FromAny(Enter, Asked(UIAniState.Enter))
            .FromAny(Exit, Asked(UIAniState.Exit));
        machine.Add(Shown, rest);
        machine.Add(Enter, enter, new CommonGa_Open()).Then(Shown);
        machine.Add(Exit, exit, new CommonGa_Close()).Then(Hidden);
        machine.Add(Hidden, hidden);
        return root.With(new Animator(machine));
    }

    /// <summary>Breaks off an exit that is asked for or under way, so that it cannot hide the panel afterwards.</summary>
    internal static void CancelExit(Node root)
    {
        if (root.Get<Animator>() is not { Machine.Name: MachineName } animator)
            return;

        if (animator.IsIn(Exit) || animator.GetInt(UIAniChangeManager.Parameter) == (int)UIAniState.Exit)
        {
            animator.Set(UIAniChangeManager.Parameter, 0);
            animator.Play(Shown);
        }
    }

    private static When Asked(UIAniState state) => new(UIAniChangeManager.Parameter, (int)state, Consumes: true);

    private static Clip Pose(Clip clip, bool usable, params CurveKey[] opacity) =>
        clip.Track(
            "",
            (root, alpha) =>
            {
                var group = root.Require<CanvasGroup>();
                (group.Alpha, group.Interactable) = (alpha, usable);
            },
            opacity
        );
}
