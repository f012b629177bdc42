using System.Reflection;

namespace Veltrane.Game.Battle;

/// <summary>Names the state of the card's machine that a <see cref="CardState"/> sits on.</summary>
public sealed class CardStateAttribute(ECardAnimationType state) : KindAttribute<ECardAnimationType>(state);

/// <summary>What a card does in one state. The state lasts until another is asked for, unless it ends with its clip.</summary>
public abstract class CardState : StateBehaviour
{
    /// <summary>The motion of the card's body in this state.</summary>
    public virtual Clip? Clip => null;

    public virtual bool EndsWithClip => false;

    protected CardTemplate Card { get; private set; } = null!;

    /// <summary>What <see cref="CardTemplate.CurFsmState"/> says while the card is here.</summary>
    protected virtual ECardAnimationType Recorded => GetType().GetCustomAttribute<CardStateAttribute>()!.Key;

    public sealed override void OnEnter(Animator animator, State state)
    {
        Card = animator.Node.Require<CardTemplate>();
        Card.CurFsmState = Recorded;
        Card.YinYingRoot.Active = true;
        Enter();
    }

    public sealed override void OnExit(Animator animator, State state) => Exit();

    protected virtual void Enter() { }

    protected virtual void Exit() { }

    protected void Raise(EGameEvet happening) => EventListenerManager.Trigger(happening, Card);

    protected void Rest() => Card.ChangeFsmState(ECardAnimationType.ShowIdle);
}

/// <summary>A state in which an effect holds its card.</summary>
public abstract class CardEffectState : CardState;

/// <summary>Hands the card to its effect, which ends the state with "ShowIdle". Without that effect it ends at once.</summary>
public abstract class CardEffectState<TEffect> : CardEffectState
    where TEffect : AdditionalEffectContollerBasic
{
    protected abstract void HandOver(TEffect effect);

    protected sealed override void Enter()
    {
        if (Card.CurEffect is TEffect effect)
            HandOver(effect);
        else
            Rest();
    }
}
