namespace Veltrane.Game.Shop;

/// <summary>Gives a perk's entrance one shake soon after it appears. The entrance is made with <see cref="Wobble.Around"/>.</summary>
public sealed class TalentTip : Component
{
    protected override void OnEnable()
    {
        if (Node.Get<Animator>() is { } animator)
            StartRoutine(Shake(animator));
    }

    private static IEnumerable<Wait> Shake(Animator animator)
    {
        yield return Wait.Seconds(1);
        animator.Play(Wobble.Shaking);
        yield return Wait.Seconds(2);
        animator.Play(Wobble.Still);
    }
}
