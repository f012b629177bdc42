namespace Veltrane.Game.Rewards;

/// <summary>The stars that have not been spent on the star chest. It sparkles when they change.</summary>
public sealed class pkUIBtnStar() : BalanceButton(commonRewardType.star)
{
    private ParticleEmitter sparkle = null!;

    public static Node Build()
    {
        var stars = new pkUIBtnStar();
        return Kit.Pill("Icons/Star", width: 160)
            .AddChildren(Kit.SparkleBurst(40).At(Edge.Left, 28).Into(out stars.sparkle))
            .With(stars);
    }

    protected override void OnChanged(object? sender, EventArgs? args)
    {
        base.OnChanged(sender, args);
        sparkle.Play();
    }
}
