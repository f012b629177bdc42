/*
 * Gathers the problems that the checks report, and looks up the names of assets, sounds and texts
 * for them. One instance is handed to each check of a run; the Require methods add a problem when
 * their test fails and let the check go on.
 */
namespace Veltrane.Dev.Checks;

/// <summary>What the checks found wrong, and the tests of a name that most of them need.</summary>
public sealed class Findings
{
    /// <summary>
    /// Being a sorted set, it lists the problems in the same order whichever check ran first, and
    /// keeps a repeated one once.
    /// </summary>
    private readonly SortedSet<string> problems = new(StringComparer.Ordinal);
    /// <summary>
    /// A lookup allows several folders to hold the same file name, and answers a name it lacks with
    /// false.
    /// </summary>
    private readonly ILookup<string, string> pathsByFileName = ShippedAssets.Paths.ToLookup(path =>
        Path.GetFileName(path)
    );

    public IReadOnlyCollection<string> Problems => problems;

    public void Add(string where, string problem) => problems.Add($"{where}: {problem}");

    public void Require(bool holds, string where, string problem)
    {
        if (!holds)
            Add(where, problem);
    }

    public void RequireAsset(string where, string path) =>
        Require(ShippedAssets.Exists(path), where, $"there is no {path}");

    /// <param name="name">"Folder/name", or a bare name that may lie in any folder.</param>
    public void RequireSprite(string where, string name) =>
        Require(
            name.Contains('/') ? ShippedAssets.Exists(AssetPaths.Art(name)) : pathsByFileName.Contains(name + ".png"),
            where,
            $"there is no sprite {name}"
        );

    public void RequireSound(string where, string name) =>
        Require(AudioDataGroup.ResolveData(name) is not null, where, $"there is no sound {name}");

    /// <summary>
    /// Accepts either a bare prefab name without its ending or the full path of an asset.
    /// </summary>
    public void RequireTemplate(string where, string name) =>
        Require(
            pathsByFileName.Contains(name + ".prefab") || ShippedAssets.Exists(name),
            where,
            $"there is no template {name}"
        );

    public void RequireText(string where, string key) =>
        Require(LanguageC.mLanguages.ContainsKey(key), where, $"there is no text {key}");
}
