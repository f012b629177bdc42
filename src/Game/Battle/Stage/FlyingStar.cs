/*
 * Flies a star from a card to the HUD's star bar, and launches nothing when there is no HUD.
 * Launch works out start, end and wait; Fly then lets the star pop up, wait, and turn while it
 * moves.
 */
namespace Veltrane.Game.Battle;

/// <summary>A star that flies from a leftover card to the HUD's star bar.</summary>
public static class FlyingStar
{
    private const string TemplateName = "GameStar";
    private const float FlightTime = 1.2f;
    private const float Scatter = 0.3f;

    /// <summary>Sends off a card's <paramref name="index"/>-th star. The later ones start further out, and later.</summary>
    public static void Launch(Vector3 card, int index)
    {
        if (BattleCenter.uiBattelPanel is not { } hud)
            return;

        // Index 0 starts exactly one unit above the card. Index 2 may start up to 0.6 further left
        // and up to 0.6 lower.
        var start = card + new Vector3(-Rng.Range(0f, index) * Scatter, 1 - Rng.Range(0f, index) * Scatter, 0);
        var end = hud.GetstarSliderBattlePos() with { Z = start.Z };
        var wait = Rng.Range(0.06f, 0.12f) * ConstConfig.mData.successAnimationCD * 2 * index;
        BoardEffects.Place(TemplateName, PrefabType.Item, start, GameLayerType.UI, Fly);

        void Fly(Node star)
        {
            star.LocalScale = Vector3.Zero;
            star.ScaleTo(1.2f, 0.25f).Eased(Ease.OutBack);
            star.RotateBy(new(0, 0, -360), FlightTime).After(wait);
            // The path bends through a point half a unit to the right of the midpoint.
            star.MoveAlong([(start + end) / 2 + Vector3.UnitX * 0.5f, end], FlightTime)
                .Eased(Ease.InSine)
                .After(wait)
                .OnStart(() => AudioManager.PlaySound("getStar"))
                .OnComplete(() =>
                {
                    // The HUD may have gone during the flight, so only a live one is animated; the
                    // star returns to the pool either way.
                    if (hud.IsLive)
                        hud.PlayStarSliderAnim();
                    PoolManager.Instance.RetrunPrefab(star);
                });
        }
    }

    [Template(TemplateName, PrefabType.Item)]
    private static Node Build() =>
        new Node().With(BoardEffects.Wake(), new SpriteRenderer("Icons/Star", 1) { Size = new(0.45f) });
}
