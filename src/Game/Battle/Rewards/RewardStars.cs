/*
 * Launch schedules 10 to 14 stars at random delays, and SendOne takes each from the pool, flies it
 * to the star bar and returns it. The stars carry no points; BattleStarScore announces the score
 * on its own timer.
 */
namespace Veltrane.Game.Battle;

/// <summary>The swarm of stars that carries a combo reward's score to the star bar.</summary>
internal static class RewardStars
{
    private const string TemplateName = "GameStars";
    private const int Fewest = 10;
    private const int Most = 14;
    private const float Size = 0.7f;

    public static void Launch()
    {
        for (var i = 0; i < Rng.Range(Fewest, Most + 1); i++)
        {
            var delay = Rng.Range(0.1f, 0.5f);
            DebugEx.Log($"createtime=== {delay}");
            BattleCenter.Delay(delay, SendOne);
        }
    }

    /// <summary>
    /// Runs after a delay, by which time the HUD may be gone; then no star is taken from the pool.
    /// </summary>
    private static void SendOne()
    {
        if (BattleCenter.uiBattelPanel is not { } hud)
            return;

        // One sign serves both ends, so a star that starts in the upper half of the swarm also
        // lands in the upper half.
        var side = Rng.Range(0, 100) > 50 ? -1 : 1;
        var height = side * Rng.Range(0.05f, 0.2f);
        var start = UIBattelPanel.GetCoinPosUIPosa().WithZ() + new Vector3(-Rng.Range(0.1f, 0.5f), height - 0.3f, 0);
        var end =
            hud.GetstarSliderBattlePos().XY() + side * new Vector2(Rng.Range(0.05f, 0.1f), Rng.Range(0.005f, 0.05f));
        BoardEffects.Place(TemplateName, PrefabType.Item, start, GameLayerType.UI, Fly);

        void Fly(Node star)
        {
            // A star fresh from the template has full size, so it must be shrunk before it can
            // grow.
            star.LocalScale = Vector3.Zero;
            // A star arrives 1.7 to 2.7 seconds after Launch: delay 0.1 to 0.5, growth 0.2, wait
            // 0.2 to 0.5 and flight 1.2 to 1.5.
            Tween
                .Sequence()
                .Then(star.ScaleTo(Size, 0.2f))
                .Wait(Rng.Range(0.2f, 0.5f))
                .Then(star.MoveAlong([new(0, height + 1.8f, 0), end.WithZ()], Rng.Range(1.2f, 1.5f)).Eased(Ease.InSine))
                .Then(star.ScaleTo(0, 0.3f))
                .Then(() => PoolManager.Instance.RetrunPrefab(star));
        }
    }

    [Template(TemplateName, PrefabType.Item)]
    private static Node Build() => new Node().With(new SpriteRenderer("Icons/Star", 1) { Size = new(0.55f) });
}
