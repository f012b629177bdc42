/*
 * Builds its table from the references that AssetManager and BundleManager keep. Rows picks the
 * assets or the bundles by the chosen tab, and RowsOf and ClientRows turn one entry into a row
 * with its dependencies and clients below it. Whether an entry is open is stored on the asset,
 * bundle or reference itself, so a bundle opened in one place is open wherever it has an arrow.
 * The controls change a field through Show, which redraws at once, and TakeSnapshot writes both
 * tables to a text file, whatever is open or closed.
 */
namespace Veltrane.Game.Debugging;

/// <summary>Lists the live assets or bundles with their clients, the latest changes first and in green.</summary>
public sealed class DebugWindow : AssetView
{
    private const int NewReferenceLimitInMilliseconds = 5000;
    private const int Step = 10;

    /// <summary>
    /// The order matters: the place of a tab is the number that Rows tests, with 0 for the assets.
    /// </summary>
    private static readonly string[] _tabs = [nameof(AssetRef), nameof(BundleRef)];

    private int _selectedTab;
    private bool _showReference = true;

    protected override float[] Columns => [0.34f, 0.5f, 0.04f, 0.12f];

    private static IReadOnlyList<AssetRef> Assets => AssetManager.GetAssetRefList() ?? [];

    private static IReadOnlyList<BundleRef> Bundles => BundleManager.Instance.GetBundleRefList();

    /// <summary>Writes both tables to a file under <paramref name="workingFolder"/>, and answers its path.</summary>
    public string TakeSnapshot(string workingFolder = ".")
    {
        List<string> lines = ["AssetSnapshot"];
        foreach (var asset in Assets.OrderByDescending(asset => asset.assetPath))
        {
            lines.Add($"{Path.GetFileNameWithoutExtension(asset.assetPath)} {asset.assetPath}");
            AddTree(asset.bundleRef, "\t", withClients: false);
            AddClients(asset.reference, "");
        }
        lines.Add("BundleSnapshot");
        foreach (var bundle in Bundles.OrderByDescending(bundle => bundle.filePath))
        {
            lines.Add($"{bundle.path} {bundle.filePath}");
            AddTree(bundle, "", withClients: true);
        }

        // Windows takes no colons in a file's name.
        var folder = Directory.CreateDirectory(Path.Combine(workingFolder, "Snapshot"));
        // Replace works on the name before it joins the folder, so a drive's colon stays. 14:05:09
        // becomes 14-05-09, and a second snapshot within that second overwrites the first.
        var file = Path.Combine(folder.FullName, $"{Clock.LocalNow:u}.txt".Replace(':', '-'));
        File.WriteAllLines(file, lines);
        return file;

        // Calls itself for the dependencies with one more tab, so the depth can be read from the
        // indent. A bundle shared by two parents is written under both. The dependencies must hold
        // no cycle, or the calls would not end.
        void AddTree(BundleRef? bundle, string indent, bool withClients)
        {
            if (bundle == null)
                return;
            lines.Add($"{indent}{bundle.path}\t{bundle.filePath}\t{bundle.reference.refCount}");
            if (withClients)
                AddClients(bundle.reference, indent);
            Array.ForEach(bundle.dependencies, dependency => AddTree(dependency, indent + "\t", withClients));
        }

        // The filter ignores the client: the checkbox keeps the whole list or drops it, in the
        // file as in the table.
        void AddClients(Reference held, string indent) =>
            lines.AddRange(
                held.references.Where(_ => _showReference)
                    .Select(client => $"{indent}\t{client.type}\t{client.path}\t1")
            );
    }

    protected override IEnumerable<AssetViewRow> Rows() =>
        _selectedTab == 0
            ? Assets.OrderByDescending(asset => asset.reference.referenceTime).SelectMany(RowsOf)
            : Bundles
                .OrderByDescending(bundle => bundle.reference.referenceTime)
                .SelectMany(bundle => Lit(bundle.reference, RowsOf(bundle, 0, hasToggle: true, withClients: true)));

    /// <summary>
    /// One client added within the last 5000 ms lights the whole group, so an open entry's
    /// dependencies turn green with it even if their own clients are old.
    /// </summary>
    private static IEnumerable<AssetViewRow> Lit(Reference held, IEnumerable<AssetViewRow> rows)
    {
        var isFresh = held.references.Exists(client =>
            (Clock.LocalNow - client.time).TotalMilliseconds < NewReferenceLimitInMilliseconds
        );
        return rows.Select(row => row with { IsFresh = isFresh });
    }

    private IEnumerable<AssetViewRow> RowsOf(AssetRef asset)
    {
        string[] cells = [Path.GetFileNameWithoutExtension(asset.assetPath), asset.assetPath, $"{asset.refCount}"];
        List<AssetViewRow> rows = [new(cells, Toggle: () => asset.toggle = !asset.toggle, IsOpen: asset.toggle)];
        if (asset is { toggle: true, bundleRef: { } bundle })
            rows.AddRange(RowsOf(bundle, Step, hasToggle: true, withClients: false));
        if (asset.toggle)
            rows.AddRange(ClientRows(asset.reference, 0));
        return Lit(asset.reference, rows);
    }

    private IEnumerable<AssetViewRow> RowsOf(BundleRef bundle, int indent, bool hasToggle, bool withClients)
    {
        string[] cells =
        [
            bundle.path,
            bundle.filePath,
            $"{bundle.reference.refCount}",
            bundle.IsLoaded ? "Loaded" : "Loading",
        ];
        var row = new AssetViewRow(
            cells,
            indent,
            Toggle: hasToggle ? () => bundle.toggle = !bundle.toggle : null,
            IsOpen: bundle.toggle
        );
        // A row without an arrow can't be opened by hand, so its dependencies are listed whatever
        // its toggle says.
        if (hasToggle && !bundle.toggle)
            return [row];
        // The larger step follows a row with an arrow. An opened asset puts its bundle at 10, that
        // bundle's dependencies at 10 + 30 = 40, and theirs at 50.
        var deeper = indent + (hasToggle ? 3 * Step : Step);
        return
        [
            row,
            .. bundle.dependencies.SelectMany(dependency => RowsOf(dependency, deeper, hasToggle: false, withClients)),
            .. withClients ? ClientRows(bundle.reference, indent) : [],
        ];
    }

    private IEnumerable<AssetViewRow> ClientRows(Reference held, int indent)
    {
        if (!_showReference)
            yield break;
        yield return new(
            ["reference"],
            indent,
            Toggle: () => held.toggleReferences = !held.toggleReferences,
            IsOpen: held.toggleReferences
        );
        // The four cells line up with those of a bundle: the 1 falls under the reference count and
        // the time under the load state.
        foreach (var client in held.references.Where(_ => held.toggleReferences))
            yield return new([client.type, client.path, "1", $"{client.time:HH:mm:ss fff}"], indent + 5 * Step);
    }

    [Template(nameof(DebugWindow), PrefabType.UI, UiType = UiType.FullTop, MatchType = UIMatchType.TAuto)]
    private static Node Build() =>
        Frame<DebugWindow>(
            "AssetPipeline Debug",
            view =>
                [
                    Tabs(tab => view.Show(() => view._selectedTab = tab)),
                    Kit.Checkbox(shows => view.Show(() => view._showReference = shows))
                        .Named("Show Reference")
                        .Set<Toggle>(toggle => toggle.SetSilently(view._showReference)),
                    Kit.Value("Show Reference", TextLook.Light.Sized(20)),
                    Control(nameof(TakeSnapshot), view.ReportSnapshot),
                ]
        );

    /// <summary>With names in place of text keys.</summary>
    private static Node Tabs(Action<int> chosen)
    {
        // Kit.Tabs gets an empty caption for each name, and the labels are filled in afterwards,
        // in the same order.
        var tabs = Kit.Tabs(_tabs.Select(_ => ""), chosen, tabWidth: 150);
        foreach (var (tab, name) in tabs.Children.Zip(_tabs))
            tab.Named(name).Set<Label>(label => label.Text = name);
        return tabs;
    }

    private void Show(Action change)
    {
        change();
        Refresh();
    }

    /// <summary>
    /// The file is written first, as its path is the text of the tip.
    /// </summary>
    private void ReportSnapshot() => OpenPanelMangr.OpenGameTextTip(nameof(GameTextTip), Node, TakeSnapshot());
}
