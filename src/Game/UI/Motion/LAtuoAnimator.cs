namespace Veltrane.Game.UI;

/// <summary>An effect whose state machine plays on a trigger, and which <see cref="AniFsm_Finish"/> returns to its pool.</summary>
public sealed class LAtuoAnimator : Component
{
    public const string Trigger = "Trigger";

    public void PlayAni() => Get<Animator>()?.Fire(Trigger);

    public void DelayReturn() => PoolManager.Instance.RetrunPrefab(Node);
}

/// <summary>Sits on the last state of a self-returning effect.</summary>
public sealed class AniFsm_Finish : StateBehaviour
{
    public override void OnExit(Animator animator, State state) => animator.Get<LAtuoAnimator>()?.DelayReturn();
}
