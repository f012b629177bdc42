/*
 * Plays a burst where the tokens start, then sends them one by one to the HUD counter. CreateItem
 * gives each token its own random delay, BoardToken.Place supplies the node, and Fly moves it and
 * hands it back to the pool. The counter's position is read once, before the delays, so all the
 * tokens head for the same point.
 */
using Veltrane.Game.Battle;

namespace Veltrane.Game.Activities;

/// <summary>Flies the tokens of a merged card to the activity's counter.</summary>
public static class CreateFlyEff
{
    public static void CreateItem(int itemId, int count, Vector3 start)
    {
        var collection = CardElementCollectSystem.Instance;
        BoardEffects.Play(
            count < collection.GetActivityIdCount() ? BoardEffects.CollectBurst : BoardEffects.BigCollectBurst,
            start
        );

        var target = collection.GetFlyPosition().XY();
        foreach (var k in Enumerable.Range(0, count))
        {
            // The spread grows with the count: one token starts within 0.12 sideways, three within
            // 0.36.
            var scattered = start + new Vector3(Rng.Range(-0.12f, 0.12f), Rng.Range(-0.1f, 0.1f), 0) * count;
            MainTaskProcessor.DoDelayedAction(
                Rng.Range(0.1f, 0.5f),
                () => BoardToken.Place(itemId, scattered, token => Fly(token, target, hasTrail: k == 0))
            );
        }
    }

    private static void Fly(Node token, Vector2 target, bool hasTrail)
    {
        // The trail comes through a callback, so OnUpdate skips it while it is still null.
        Node? trail = null;
        if (hasTrail)
            BoardEffects.Place(
                BoardEffects.CollectTrail,
                PrefabType.Effect,
                token.Position,
                GameLayerType.UI,
                placed => trail = placed
            );

        token
            .MoveTo(target, Rng.Range(0.8f, 1f))
            .Eased(Ease.Linear)
            .After(Rng.Range(0.1f, 0.2f))
            .OnUpdate(() => trail?.Position = token.Position)
            .OnComplete(() =>
            {
                PoolManager.Instance.RetrunPrefab(trail);
                PoolManager.Instance.RetrunPrefab(token);
                AudioManager.PlaySound("GetGInger");
            });
    }
}
