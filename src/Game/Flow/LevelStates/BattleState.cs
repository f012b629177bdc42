/*
 * Gives the states of a level a common course: entering records the state first and then runs
 * Enter, and leaving runs Exit. A waiting state listens for CardRunFinish between the two and asks
 * for its next condition once nothing moves. Ask only writes the condition, and the machine moves
 * when it can.
 */
namespace Veltrane.Game.Flow;

/// <summary>A phase of a level. It records itself as the game's state when it is entered.</summary>
public abstract class BattleState(EGameFsmState? recorded) : StateBehaviour
{
    /// <summary>
    /// False for a state that records nothing, since no recorded state equals null.
    /// </summary>
    protected bool IsCurrent => GameMain.CurGameFsmState == recorded;

    public sealed override void OnEnter(Animator animator, State state)
    {
        if (recorded != null)
            GameMain.ChangeFsmState(recorded.Value);
        Enter();
    }

    public override void OnExit(Animator animator, State state) => Exit();

    protected static void Ask(EGameFsmCondition condition) => GameMain.Instance.ChangeFsmCondition(condition);

    protected virtual void Enter() { }

    protected virtual void Exit() { }

    protected void Raise(EGameEvet happening) => EventListenerManager.Trigger(happening, this);
}

/// <summary>A phase that lasts until certain cards have come to rest.</summary>
public abstract class WaitingState(EGameFsmState recorded, EGameFsmCondition next = EGameFsmCondition.Operation)
    : BattleState(recorded)
{
    protected abstract bool IsMoving { get; }

    /// <summary>
    /// An override must call this base method, or CardRunFinish does not reach the state.
    /// </summary>
    protected override void Enter() => EventListenerManager.Register(EGameEvet.CardRunFinish, CardRunFinish);

    protected override void Exit() => EventListenerManager.Remove(EGameEvet.CardRunFinish, CardRunFinish);

    protected void GoOnIfStill()
    {
        if (IsCurrent && !IsMoving)
            Ask(next);
    }

    private void CardRunFinish(object? sender, EventArgs? args) => GoOnIfStill();
}
