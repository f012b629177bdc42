namespace Veltrane.Engine.Drawing;

/// <summary>Tweens and clip tracks for what is drawn. A tween's target is the component, not its node.</summary>
public static class VisualMotion
{
    public static Tween FadeTo(this Visual visual, float alpha, float duration) =>
        Tween.To(() => visual.Alpha, value => visual.Alpha = value, alpha, duration, visual);

    public static Tween FadeTo(this AlphaGroup group, float alpha, float duration) =>
        Tween.To(() => group.Alpha, value => group.Alpha = value, alpha, duration, group);

    public static Tween ColorTo(this Visual visual, Color color, float duration) =>
        Tween.To(() => visual.Color, value => visual.Color = value, color, duration, visual);

    public static Tween FillTo(this Image image, float amount, float duration) =>
        Tween.To(() => image.FillAmount, value => image.FillAmount = value, amount, duration, image);

    /// <summary>Uncovers the label's text a character at a time.</summary>
    public static Tween TypeOut(this Label label, float duration)
    {
        label.VisibleCharacters = 0;
        return Tween
            .Progress(
                duration,
                t => label.VisibleCharacters = t < 1 ? (int)(t * label.CharacterCount) : int.MaxValue,
                label
            )
            .Eased(Ease.Linear);
    }

    /// <summary>Fades a node and everything under it, through its alpha group; it gets one if it has none.</summary>
    public static Clip Fade(this Clip clip, string path, params CurveKey[] keys) =>
        clip.Track(
            path,
            static (node, alpha) => (node.Get<AlphaGroup>() ?? node.Add<CanvasGroup>()).Alpha = alpha,
            keys
        );

    /// <summary>Blends the colour of a node's visual: a key of 0 is <paramref name="from"/> and 1 is <paramref name="to"/>.</summary>
    public static Clip Tint(this Clip clip, string path, Color from, Color to, params CurveKey[] keys) =>
        clip.Track(path, (node, t) => node.Require<Visual>().Color = Color.Lerp(from, to, t), keys);

    public static Clip Fill(this Clip clip, string path, params CurveKey[] keys) =>
        clip.Track(path, static (node, amount) => node.Require<Image>().FillAmount = amount, keys);
}
