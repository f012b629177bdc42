/*
 * Lists one row for each of LoadManager's workers, busy or idle, under a header that is itself a
 * row. Rows pairs a worker with a running loader by the digit that ends the loader's thread name,
 * and CellsOf turns that loader's counters into text.
 */
namespace Veltrane.Game.Debugging;

/// <summary>Shows what each worker of the <see cref="LoadManager"/> is fetching.</summary>
public sealed class LoadManagerDebugWindow : AssetView
{
    private static readonly string[] Units = ["B", "KB", "MB", "GB", "TB", "PB", "EB"];

    protected override float[] Columns => [0.26f, 0.08f, 0.07f, 0.09f, 0.11f, 0.09f, 0.06f, 0.24f];

    protected override IEnumerable<AssetViewRow> Rows()
    {
        yield return new(["Name", "Speed", "Graph", "Progress", "Downloaded", "Total", "Retry", "URL"]);
        var running = LoadManager.Instance.Running;
        // A single digit is compared, so the match holds for worker numbers 0 to 9.
        for (var worker = 0; worker < LoadManager.WorkerCount; worker++)
            yield return new(
                Array.Find(running, loader => loader.ThreadName.EndsWith((char)('0' + worker))) is { } busy
                    ? CellsOf(busy)
                    : [$"Loader{worker}", "Idle"]
            );
    }

    private static string[] CellsOf(Loader loader)
    {
        // The logarithm gives the power of 1024: a speed of 1536 gives 1, shown as 1.5KB. Zero is
        // kept out, as its logarithm is negative infinity.
        var unit = loader.Speed > 0 ? (int)Math.Log(loader.Speed, 1024) : 0;
        return
        [
            loader.ThreadName,
            $"{loader.Speed / Math.Pow(1024, unit):f1}{Units[unit]}",
            "Graph",
            $"{loader.Progress * 100:f3}%",
            $"{loader.LoadedBytes}",
            $"{loader.TotalBytes}",
            $"{loader.Attempts - 1}",
            loader.remote,
        ];
    }

    [Template(nameof(LoadManagerDebugWindow), PrefabType.UI, UiType = UiType.FullTop, MatchType = UIMatchType.TAuto)]
    private static Node Build() => Frame<LoadManagerDebugWindow>("LoadManager Debug", _ => []);
}
