/*
 * Moves a card along a route out of play and can run the same motion backwards. The constructor
 * records the card's pose; from then on one progress value between 0 and 1 determines position,
 * angle, size and opacity, which Pose sets together. Fly drives it up to 1, FlyBack down from the
 * last value, and Settle puts it at 0 at once. Create a flight before the card is moved, or it
 * will return to the wrong place.
 */
namespace Veltrane.Game.Battle;

/// <summary>A card's way out of play, which an undo can fly backwards.</summary>
public sealed class CardFlight
{
    private const float Overshoot = 3;
    private const float OvershootDip = 15;
    private const float TurnTime = 0.5f;
    private const float FadeTime = 0.2f;

    private readonly CardTemplate _card;
    private readonly Route _route;
    private readonly Curve _easing;
    private readonly (Vector3 Angles, Vector3 Scale) _rest;
    private float _progress;

    public CardFlight(CardTemplate card, Vector3[] waypoints, float duration, Curve easing)
    {
        (_card, _easing, Duration) = (card, easing, duration);
        _route = new Route(card.Node.Position, waypoints, PathShape.CatmullRom);
        _rest = (card.Node.LocalAngles, card.Node.LocalScale);
        // A default: object initialisers run after the constructor, so Through can replace it.
        FadeStart = duration - FadeTime;
    }

    public float Duration { get; }

    /// <summary>Degrees a second.</summary>
    public float Spin { get; init; }

    public float FadeStart { get; init; }

    /// <summary>The share of its size that the card has left at the end.</summary>
    public float EndScale { get; init; } = 1;

    private static CardStepBombConfig Settings => CardTweenConfig.Instance.CardStepBombConfig;

    /// <summary>Spins over the target and on beyond it, slightly downwards.</summary>
    public static CardFlight Through(CardTemplate card, CardTemplate target, bool fadesOverTarget = false)
    {
        var (over, isLeftward, reach) = Aim(card, target);
        // Points 195 degrees for a leftward flight or -15 for a rightward one, 3 units long: about
        // 2.9 sideways and 0.8 down.
        var onward = Geometry.Direction(isLeftward ? 180 + OvershootDip : -OvershootDip).WithZ() * Overshoot;
        var duration = reach + Overshoot / Settings.FlyUpSpeed;
        return new(card, [over, over + onward], duration, Settings.Rising)
        {
            Spin = SpinFor(isLeftward),
            FadeStart = fadesOverTarget ? reach : duration - FadeTime,
        };
    }

    /// <summary>Spins straight into the target, and dwindles there.</summary>
    public static CardFlight Into(CardTemplate card, CardTemplate target)
    {
        var (over, isLeftward, reach) = Aim(card, target);
        var moveTime = reach + Overshoot / Settings.FlyUpSpeed;
        var duration = moveTime + FadeTime;
        // At a FlyUpSpeed of 10 and a distance of 5, the move takes 0.8 s of a 1 s flight. The
        // curve reaches 1 at 0.8 and stays there, so the card fades over the target in the last
        // 0.2 s.
        return new(card, [over], duration, new Curve((0, 0), (moveTime / duration, 1, Ease.OutQuad), (1, 1)))
        {
            Spin = SpinFor(isLeftward),
            EndScale = 0.15f,
        };
    }

    public void Fly(Action arrived) =>
        Run(0, 1)
            .OnComplete(() =>
            {
                _card.Hide();
                // Opacity is restored once the card is hidden, or it would be invisible when next
                // displayed.
                _card.SortOrder.AlphaScale = 1;
                arrived();
            });

    /// <summary>Returns from wherever the card has got to.</summary>
    public void FlyBack()
    {
        _card.Display();
        // Takes the full Duration even from halfway.
        Run(_progress, 0);
    }

    /// <summary>Ends the flight where it began.</summary>
    public void Settle()
    {
        // A tween still running would overwrite the pose set next.
        _card.Node.KillTweens();
        Pose(0);
        _card.SortOrder.AlphaScale = 1;
        _card.SortOrder.ResetSortOrderInPlayTween();
    }

    private static (Vector3 Over, bool IsLeftward, float Reach) Aim(CardTemplate card, CardTemplate target)
    {
        var from = card.Node.Position;
        var over = target.Node.Position with { Z = from.Z };
        return (over, over.X <= from.X, Vector3.Distance(from, over) / Settings.FlyUpSpeed);
    }

    private static float SpinFor(bool isLeftward) => (isLeftward ? 360 : -360) / TurnTime;

    private Tween Run(float from, float to)
    {
        _card.Node.KillTweens();
        _card.SortOrder.SetSortOrderInPlayTween();
        Pose(from);
        // Linear, since Pose applies the easing to the route itself; spin and fade go by plain
        // time.
        return Tween.Value(from, to, Duration, Pose).Eased(Ease.Linear).For(_card.Node);
    }

    private void Pose(float progress)
    {
        _progress = progress;
        var time = progress * Duration;
        _card.Node.Position = _route.At(_easing.At(progress * _easing.EndTime));
        _card.Node.LocalAngles = _rest.Angles + Vector3.UnitZ * Spin * time;
        // Squared, so the card shrinks late: with an EndScale of 0.15 it still has 0.46 of its
        // size at progress 0.8.
        _card.Node.LocalScale = _rest.Scale * float.Lerp(1, EndScale, progress * progress);
        _card.SortOrder.AlphaScale = Math.Clamp(1 - (time - FadeStart) / FadeTime, 0, 1);
    }
}
