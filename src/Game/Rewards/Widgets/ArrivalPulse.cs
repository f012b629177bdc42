/*
 * Plays the reaction to an arrival: pooled sparks are requested at one node while another node
 * swells and shrinks back.
 */
namespace Veltrane.Game.Rewards;

/// <summary>How a counter or a button answers when something flies into it: it swells and throws sparks.</summary>
public static class ArrivalPulse
{
    public const string Effect = "EFF_UI_FanKui_01";

    private const float Swell = 1.2f;
    private const float HalfSeconds = 0.15f;

    public static void Play(Node target, Node sparksAt, float sparkScale)
    {
        PoolManager.Instance.GetPrefab(
            Effect,
            sparksAt,
            PrefabType.Effect,
            sparks =>
            {
                sparks.Scaled(sparkScale).SetLayerDeep(sparksAt.Layer);
                // The target may be hidden by the time the prefab is delivered, so the sparks go
                // straight back to the pool.
                if (!sparksAt.ActiveInTree)
                    PoolManager.Instance.RetrunPrefab(sparks);
            }
        );
        // Arrivals can overlap. Without the reset, a hit in mid-swell would take the enlarged
        // scale as its resting size. The two yoyo loops go up to 1.2 and back to 1 in 0.3 s.
        target.KillTweens();
        target.LocalScale = Vector3.One;
        target.ScaleTo(Swell, HalfSeconds).Loop(2, LoopMode.Yoyo);
    }

    [Template(Effect, PrefabType.Effect)]
    private static Node Build() =>
        new(Effect, Kit.SparkleBurst(36).Set<ParticleEmitter>(sparks => (sparks.Burst, sparks.Size) = (8, (10, 20))));
}
