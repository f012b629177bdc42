/*
 * Sets the preloader's four lists side by side, so the files in a row merely share a position. The
 * Test button requests the asset bundle map file with priority and logs the outcome.
 */
namespace Veltrane.Game.Debugging;

/// <summary>Shows the lists of the <see cref="PreloadManager"/>, and asks it for a file out of turn.</summary>
public sealed class PreloadManagerDebugWindow : AssetView
{
    protected override float[] Columns => [0.25f, 0.25f, 0.25f, 0.25f];

    protected override IEnumerable<AssetViewRow> Rows()
    {
        var manager = PreloadManager.Instance;
        IReadOnlyList<Preloader>[] lists = [manager.Waiting, manager.Priority, manager.Running, manager.Complete];
        yield return new(["Waiting", "Priority", "Running", "Complete"]);
        // Runs to the longest list and fills the gaps with empty text, so the columns stay in
        // line: three files waiting and one complete make three rows, the last two empty under
        // Complete.
        for (var row = 0; row < lists.Max(files => files.Count); row++)
            yield return new([.. lists.Select(files => files.ElementAtOrDefault(row)?.FilePath ?? "")]);
    }

    private static void Test() => PreloadManager.Instance.RequestPriority(ABUtility.AssetBundleMapFileName, OnComplete);

    private static void OnComplete(bool success, string filePath) =>
        Log.Warning($"PreloadManagerDebugWindow: Request {filePath} {success}");

    [Template(nameof(PreloadManagerDebugWindow), PrefabType.UI, UiType = UiType.FullTop, MatchType = UIMatchType.TAuto)]
    private static Node Build() =>
        Frame<PreloadManagerDebugWindow>("PreloadManager Debug", _ => [Control(nameof(Test), Test)]);
}
