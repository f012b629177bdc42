namespace Veltrane.Game.Guides;

/// <summary>Darkens the screen and swallows taps, but for one round hole that closes in on what to tap.</summary>
public sealed class pkGuideMask : BaseUI
{
    private const float StartRadius = 800;
    private const float CloseInSeconds = 0.5f;

    private Tween? closingIn;

    /// <param name="param">One <see cref="GuideMaskParam"/>, or nothing for a mask without a hole.</param>
    public override void Init(params object?[] param)
    {
        var (veil, filter) = (Node.Require<HoleMask>(), Node.Require<EventPenetrate>());
        closingIn?.Kill(complete: true);
        filter.Clear();
        veil.Radius = 0;
        if (param is not [GuideMaskParam { maskType: GuideMaskType.Circl } hole])
            return;

        filter.SetTarget(hole.screenPos, hole.screenSizeDelta, hole.dailyTime);
        UIManager.Instance.ShowScreenMask();
        closingIn = CloseIn(veil, hole).OnStart(UIManager.Instance.HideScreenMask);
    }

    /// <summary>Shrinks a veil's hole from wider than the screen down to what it highlights.</summary>
    /// <param name="frame">The margin and the rounded corners of a hole that follows its target; a circle without it.</param>
    public static Tween CloseIn(HoleMask veil, GuideMaskParam hole, float? frame = null)
    {
        var diameter = Math.Max(hole.sizeDelta.X, hole.sizeDelta.Y);
        var (size, corner) = frame is { } margin
            ? (hole.sizeDelta + new Vector2(margin), margin)
            : (new Vector2(diameter), diameter / 2);
        (veil.Center, veil.Radius) = (hole.retPos, StartRadius);
        return Tween.Value(0, 1, CloseInSeconds, Shrink);

        void Shrink(float share)
        {
            veil.HoleSize = Vector2.Lerp(new Vector2(2 * StartRadius), size, share);
            veil.CornerRadius = float.Lerp(StartRadius, corner, share);
        }
    }

    [Template(nameof(pkGuideMask), PrefabType.UI, UiType = UiType.Cell)]
    private static Node Build() => new Node().Stretch().With(new HoleMask(), new EventPenetrate(), new pkGuideMask());
}
