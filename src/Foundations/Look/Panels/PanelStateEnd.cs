namespace Veltrane.Game.Look;

/// <summary>
/// Reports the end of a panel's animation state. The waiting actions are shared by all panels: the first state of
/// the kind to end runs every one of them, in order.
/// </summary>
public abstract class PanelStateEnd<TSelf> : StateBehaviour
    where TSelf : PanelStateEnd<TSelf>
{
    private static Action? finishAction;

    public static void AddAction(Action? action) => finishAction += action;

    public static void RemoveAction(Action? action) => finishAction -= action;

    public static void RemoveAllAction() => finishAction = null;

    public override void OnExit(Animator animator, State state)
    {
        // Emptied first, so that what these actions open or close waits for its own animation.
        var waiting = finishAction;
        finishAction = null;
        foreach (var action in Delegate.EnumerateInvocationList(waiting))
            Guard.Run(action);
    }
}

/// <summary>Sits on a panel's enter state.</summary>
public sealed class CommonGa_Open : PanelStateEnd<CommonGa_Open>;

/// <summary>Sits on a panel's exit state.</summary>
public sealed class CommonGa_Close : PanelStateEnd<CommonGa_Close>;
