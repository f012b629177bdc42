namespace Veltrane.Game.Activities;

/// <summary>A band that unfolds across the screen while a few words slide through it, as when a bet changes.</summary>
public sealed class BetBanner : Component
{
    private const float ComesFrom = -560;
    private const float GoesTo = 540;

    private Node band = null!;
    private Label text = null!;

    public bool TipShow { get; private set; }

    public static Node Build()
    {
        var banner = new BetBanner();
        return Kit.Box(
                0,
                0,
                Kit.Plate("UITurntableAtlas/Banner", Screen.DesignSize.X, 130)
                    .AddChildren(
                        Kit.Value("", TextLook.Prize)
                            .Sized(900, 90)
                            .At(0, 0)
                            .Named("DoubleTipsText")
                            .Into(out banner.text)
                    )
                    .Named("DoubleTips")
                    .Hidden()
                    .Into(out banner.band)
            )
            .Floating()
            .With(banner);
    }

    /// <summary>The bet that a press of the bet button leads to: the next up to three, or back to one.</summary>
    /// <returns>Null when the tokens cover no raised bet at all, so that the button should say so.</returns>
    public static int? NextBet(int bet, int tokens, int cost) =>
        bet >= 3 ? 1
        : tokens >= cost * (bet + 1) ? bet + 1
        : tokens < cost * 2 ? null
        : 1;

    /// <summary>The highest bet up to the present one that the tokens still cover, so that none are left over.</summary>
    public static int CoveredBet(int bet, int tokens, int cost) => Math.Clamp(tokens / cost, 1, bet);

    /// <summary>Announces a bet of one to three.</summary>
    public void ShowBet(int bet) => Show($"DICEMAP_WIN{bet}");

    /// <summary>Ignored while the banner shows.</summary>
    /// <param name="pace">The seconds of each move.</param>
    /// <param name="stay">The seconds after which the words leave.</param>
    public void Show(string key, float pace = 0.3f, float stay = 1)
    {
        if (TipShow)
            return;
        Tween.KillAll(this);
        text.SetKey(key);
        (TipShow, band.Active, band.LocalScale) = (true, true, new Vector3(1, 0, 1));
        (text.Alpha, text.Node.LocalPosition) = (0, new Vector3(ComesFrom, 0, 0));
        Tween
            .Sequence()
            .Then(band.ScaleTo(1, pace))
            .Then(text.FadeTo(1, pace))
            .With(text.Node.MoveLocalXTo(0, pace))
            .At(stay, text.FadeTo(0, pace))
            .At(stay, text.Node.MoveLocalXTo(GoesTo, pace))
            .At(stay + pace, () => TipShow = false)
            .At(stay + pace * 2 / 3, band.ScaleTo(new Vector3(1, 0, 1), pace))
            .Then(() => band.Active = false)
            .For(this);
    }

    protected override void OnDisable()
    {
        Tween.KillAll(this);
        TipShow = band.Active = false;
    }
}
