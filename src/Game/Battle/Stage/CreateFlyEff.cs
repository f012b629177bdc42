/*
 * Turns a badge into a burst and a swarm of item models that fly to the collection counter.
 * CreateItem plays the burst and starts each model after a random delay; Fly moves the model and
 * reports its landing through a callback. The badge's own node stays out of the pool until the
 * last landing has been counted.
 */
namespace Veltrane.Game.Battle;

/// <summary>Sits on the collectable badge of a merged card, and flies its items to the activity's counter.</summary>
public sealed class CreateFlyEff : Component
{
    private static readonly Vector3 BurstOffset = new(0.34f, -0.7f, 0);

    /// <summary>The badge goes back to the pool when the last item has arrived.</summary>
    public void CreateItem(int count, FItemData? item)
    {
        var start = Node.Position;
        BoardEffects.Play(
            count < BattleActivities.CollectingActivities ? BoardEffects.CollectBurst : BoardEffects.BigCollectBurst,
            start + BurstOffset
        );
        if (item == null)
            return;

        // Aims at the counter less the offset of the badge's icon, or at the counter itself when
        // there is no icon. Z stays that of the badge, so the flight keeps its depth.
        var target = (BattleActivities.CollectCounterPosition - (Node.Find("icon")?.LocalPosition ?? Vector3.Zero)) with
        {
            Z = start.Z,
        };
        var flying = count;
        foreach (var k in Enumerable.Range(0, count))
        {
            // The scatter widens with the count: one item starts within 0.12 units sideways of the
            // badge, three within 0.36.
            var scattered = start + new Vector3(Rng.Range(-0.12f, 0.12f), Rng.Range(-0.1f, 0.1f), 0) * count;
            MainTaskProcessor.DoDelayedAction(
                Rng.Range(0.1f, 0.5f),
                () =>
                    BoardEffects.Place(
                        item.modelPath,
                        PrefabType.Item,
                        scattered,
                        GameLayerType.UI,
                        model => Fly(model, target, hasTrail: k == 0, Arrived)
                    )
            );
        }

        void Arrived()
        {
            if (--flying == 0)
                PoolManager.Instance.RetrunPrefab(Node);
        }
    }

    private static void Fly(Node model, Vector3 target, bool hasTrail, Action arrived)
    {
        // Stays null for every model but the first, and until the pool hands the trail over, so
        // the update step below has to allow for null.
        Node? trail = null;
        if (hasTrail)
            BoardEffects.Place(
                BoardEffects.CollectTrail,
                PrefabType.Effect,
                model.Position,
                GameLayerType.UI,
                placed => trail = placed
            );

        model
            .MoveTo(target, Rng.Range(0.8f, 1f))
            .Eased(Ease.Linear)
            .After(Rng.Range(0.1f, 0.2f))
            .OnUpdate(() => trail?.Position = model.Position)
            .OnComplete(() =>
            {
                PoolManager.Instance.RetrunPrefab(trail);
                PoolManager.Instance.RetrunPrefab(model);
                AudioManager.PlaySound("GetGInger");
                arrived();
            });
    }
}
