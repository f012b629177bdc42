/*
 * Turns the even progress of a tween into eased progress. Easing.At splits an ease into a family
 * and one of three forms, so from InSine on the enum must stay in groups of three, ordered in,
 * out, in-out.
 */
namespace Veltrane.Engine.Tweens;

/// <summary>How progress is spread over a tween's time. <see cref="Unset"/> stands for the default, OutQuad.</summary>
public enum Ease
{
    Unset,
    Linear,
    InSine,
    OutSine,
    InOutSine,
    InQuad,
    OutQuad,
    InOutQuad,
    InCubic,
    OutCubic,
    InOutCubic,
    InQuart,
    OutQuart,
    InOutQuart,
    InQuint,
    OutQuint,
    InOutQuint,
    InExpo,
    OutExpo,
    InOutExpo,
    InCirc,
    OutCirc,
    InOutCirc,
    InElastic,
    OutElastic,
    InOutElastic,
    InBack,
    OutBack,
    InOutBack,
    InBounce,
    OutBounce,
    InOutBounce,
}

/// <summary>Evaluates eases. Each family is written once, as its "in" form, and mirrored for the other two.</summary>
public static class Easing
{
    /// <summary>
    /// Sets how far the Back family first swings the wrong way: with this value InBack dips to
    /// about -0.1.
    /// </summary>
    private const float Overshoot = 1.70158f;

    public static float At(this Ease ease, float t)
    {
        // Makes both ends exact whatever the formulas give there; InExpo at 0 would yield about
        // 0.001.
        if (t <= 0 || t >= 1 || ease == Ease.Linear)
            return Math.Clamp(t, 0, 1);
        if (ease == Ease.Unset)
            ease = Ease.OutQuad;

        // InOutCubic lies 8 places after InSine: 8 % 3 gives form 2, and going back 2 places gives
        // InCubic.
        var form = (ease - Ease.InSine) % 3;
        var family = ease - form;
        return form switch
        {
            0 => In(family, t),
            1 => 1 - In(family, 1 - t),
            _ => t < 0.5f ? In(family, 2 * t) / 2 : 1 - In(family, 2 - 2 * t) / 2,
        };
    }

    private static float In(Ease family, float t) =>
        family switch
        {
            Ease.InSine => 1 - MathF.Cos(t * MathF.PI / 2),
            Ease.InQuad => t * t,
            Ease.InCubic => t * t * t,
            Ease.InQuart => t * t * t * t,
            Ease.InQuint => t * t * t * t * t,
            Ease.InExpo => MathF.Pow(2, 10 * (t - 1)),
            Ease.InCirc => 1 - MathF.Sqrt(1 - t * t),
            Ease.InElastic => -MathF.Pow(2, 10 * (t - 1)) * MathF.Sin((t - 1.075f) * MathF.Tau / 0.3f),
            Ease.InBack => t * t * ((Overshoot + 1) * t - Overshoot),
            _ => 1 - Bounce(1 - t),
        };

    /// <summary>
    /// This is the "out" form, which In mirrors. The parabolas meet at height 1 where x is 1, 2 and
    /// 2.5: at x = 2, 0.5 * 0.5 + 0.75 = 1.
    /// </summary>
    private static float Bounce(float t)
    {
        var x = t * 2.75f;
        var (top, height) = x switch
        {
            < 1 => (0f, 0f),
            < 2 => (1.5f, 0.75f),
            < 2.5f => (2.25f, 0.9375f),
            _ => (2.625f, 0.984375f),
        };
        return (x - top) * (x - top) + height;
    }
}
