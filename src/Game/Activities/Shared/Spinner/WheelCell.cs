namespace Veltrane.Game.Activities;

/// <summary>
/// What one sector of a wheel shows, with its top towards the rim. There is room for 130 across at y = 40, and for 70 at
/// y = -50.
/// </summary>
public abstract class WheelCell : Component
{
    /// <summary>The wheel has stopped on this sector.</summary>
    public void Cheer() =>
        Tween.Sequence().Then(Node.ScaleTo(1.2f, 0.15f)).Then(Node.ScaleTo(1, 0.4f).Eased(Ease.OutBack));
}

/// <summary>A sector that stays empty until the wheel's opening show brings it in. The last one is the big prize.</summary>
public abstract class RevealedCell : WheelCell
{
    public const float ShowSeconds = 2.9f;

    private const float SecondsApart = 0.15f;
    private const float BigPrizeDelay = 1.4f;

    private Image BigRewardBg = null!;
    private Node TweenPoint = null!;
    private ParticleEmitter sweep = null!;
    private Node twinkles = null!;

    public void PlayShowTween(int index)
    {
        var show = Tween.Sequence();
        if (index == WheelSpinner.SectorCount - 1)
        {
            show.Wait(BigPrizeDelay)
                .Then(BigRewardBg.FadeTo(1, 0.5f).Eased(Ease.OutBack))
                .Then(() => Announce("big_reward"))
                .Wait(0.5f)
                .Then(TweenPoint.ScaleTo(1, 0.5f).Eased(Ease.OutBack))
                .Then(() => twinkles.Active = true);
        }
        else
        {
            show.Wait(index * SecondsApart)
                .Then(() => Announce("small_reward1"))
                .Wait(0.3f)
                .Then(TweenPoint.ScaleTo(1, 0.4f).Eased(Ease.OutBack));
        }
        show.For(this);
    }

    public void PlaySaoGuang() => sweep.Play();

    /// <summary>Hides the content for the next show. Call it whenever the cell is filled.</summary>
    protected void Conceal()
    {
        Tween.KillAll(this);
        (BigRewardBg.Alpha, TweenPoint.LocalScale, twinkles.Active) = (0, Vector3.Zero, false);
    }

    protected Node Assemble(params Node[] content) =>
        Kit.Box(
                0,
                0,
                Kit.Picture("UITurntableAtlas/BigRewardBg").At(0, -35).Into(out BigRewardBg),
                Kit.Box(0, 0, content).Named("TweenPoint").Into(out TweenPoint),
                Kit.SparkleBurst(60).Into(out sweep).Set<ParticleEmitter>(sparks => sparks.PlayOnEnable = false),
                Kit.Twinkles(100, 130).Hidden().Into(out twinkles)
            )
            .Named(GetType().Name)
            .With(this);

    protected override void OnDisable() => Tween.KillAll(this);

    private void Announce(string sound)
    {
        AudioManager.PlaySound(sound);
        PlaySaoGuang();
    }
}
