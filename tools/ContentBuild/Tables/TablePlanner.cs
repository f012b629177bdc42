namespace Veltrane.ContentBuild.Tables;

/// <summary>Makes one table of "name.tsv" and the files in the folder "name".</summary>
internal static class TablePlanner
{
    public const string Bundle = "form";

    // The one table that is a list of keys and values, without a header.
    private const string Constants = "constConfigInfo";

    public static void AddTo(Plan plan)
    {
        foreach (
            var table in plan.Files("tables", "*.tsv")
                .GroupBy(file => plan.NameOf(file, "tables").Split('/')[0], file => file.FullName)
        )
        {
            var origin = table.First();
            plan.Try(
                origin,
                () => plan.AddText(Bundle, AssetPaths.Table(table.Key), origin, TextOf(table.Key, [.. table]))
            );
        }
    }

    private static string TextOf(string name, List<string> files)
    {
        if (name != Constants)
            return Sheet.Join(files.ConvertAll(Sheet.Read)).ToTableText();

        var lines = files.SelectMany(file => Sheet.Lines(file, File.ReadAllText(file))).ToList();
        Sheet.RefuseRepeatedKeys(lines);
        return Sheet.ToTableText(lines.Select(line => line.Cells));
    }
}
