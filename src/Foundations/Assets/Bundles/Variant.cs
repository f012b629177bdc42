/*
 * Swaps a bundle path that carries a variant for the registered bundle of the same base name whose
 * variant comes earliest in the active list; with no list, no bundles or no match, the path comes
 * back unchanged.
 */
namespace Veltrane.Game.Assets;

/// <summary>Chooses among the variants of a bundle ("ui/atlas.hd", "ui/atlas.sd") by order of preference.</summary>
public sealed class Variant
{
    /// <summary>
    /// Larger than any index, so MinBy takes such a bundle only when no candidate is active.
    /// </summary>
    private const int NotActive = int.MaxValue - 1;

    private string[]? bundles;
    private string[]? active;

    public void Init(string[]? allAssetBundlesWithVariant, string[]? activeVariants) =>
        (bundles, active) = (allAssetBundlesWithVariant, activeVariants);

    public void SetVariants(string[]? activeVariants) => active = activeVariants;

    public string RemapVariantPath(string assetBundlePath)
    {
        if (active is not { Length: > 0 } || bundles is null || Utility.GetVariant(assetBundlePath).Length == 0)
            return assetBundlePath;

        var basePath = assetBundlePath.Split('.')[0];
        if (bundles.Where(bundle => bundle.Split('.')[0] == basePath).MinBy(Rank) is not { } best)
            return assetBundlePath;

        if (Rank(best) == NotActive)
            Log.Warning($"Ambigious asset bundle variant chosen because there was no matching active variant: {best}");
        return best;
    }

    /// <summary>
    /// With "hd", "sd" active, "ui/atlas.sd" ranks 1 and "ui/atlas.en" ranks NotActive.
    /// </summary>
    private int Rank(string bundle) =>
        Array.IndexOf(active!, bundle.Split('.').ElementAtOrDefault(1)) is >= 0 and var rank ? rank : NotActive;
}
