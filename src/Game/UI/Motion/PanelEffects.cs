namespace Veltrane.Game.UI;

/// <summary>Pooled effects inside panels.</summary>
public static class PanelEffects
{
    /// <summary>Plays an effect on the middle of a node. One that arrives after its panel has closed is dropped.</summary>
    public static void PlayEffect(this Node place, string effect) =>
        PoolManager.Instance.GetPrefab(
            effect,
            place,
            PrefabType.Effect,
            node =>
            {
                if (!place.ActiveInTree)
                    PoolManager.Instance.RetrunPrefab(node);
            }
        );
}
