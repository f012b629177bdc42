using Veltrane.Game.Battle;

namespace Veltrane.Game.Guides;

/// <summary>Lifts the card that the player is to tap above the mask, in a shining frame.</summary>
internal sealed class CardHighlight
{
    private const string Template = "pkEffect_tishi_liubian";
    private const int AboveTheCards = 30200;

    private CardTemplate? shown;
    private Node? effect;

    public void Show(CardTemplate card)
    {
        shown = card;
        card.SetLayer(GameLayerType.GuideCard);
        PoolManager.Instance.GetPrefab(
            Template,
            card.Node,
            PrefabType.Effect,
            frame =>
            {
                if (shown != card || effect != null)
                {
                    PoolManager.Instance.RetrunPrefab(frame);
                    return;
                }
                (effect, frame.LocalPosition) = (frame, Vector3.Zero);
                frame.SetLayerDeep((int)GameLayerType.GuideCard);

                // The card that it was last on has lifted it in its flight, and the pool keeps that.
                frame.Require<SetRenderSortOrder>().SetSortOrder(0);
            }
        );
    }

    public void Hide()
    {
        if (effect.IsAlive())
            PoolManager.Instance.RetrunPrefab(effect);
        (shown, effect) = (null, null);

        // The card that the step lifted on the pile must not cover the one that now flies onto it.
        foreach (var covered in BattleFieldRecycle.Cards.Where(card => card != BattleCenter.CurRecycleCard()))
            covered.RefreshLayer();
    }

    [Template(Template, PrefabType.Effect)]
    private static Node Build() =>
        new(
            "",
            new Node("Frame").With(new SpriteRenderer("Guide/CardFrame", AboveTheCards)).Pulsing(0.04f),
            Kit.Twinkles(130, 170).Set<ParticleEmitter>(sparkles => sparkles.SortOrder = AboveTheCards)
        );
}
