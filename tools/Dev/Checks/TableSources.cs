/*
 * Checks the tab-separated sources of the tables before they are built. Check finds the row type
 * of a table through reflection and sends its files to CheckTable, while the constants, which have
 * a name and a value per line instead of a header, go to CheckConstants. Both resolve names with
 * ColumnOf and pass cells to CheckRow, which fills a fresh row by the game's own column code.
 * FaultOf then adds the stricter rules for a single cell. Problems gather in the shared Findings,
 * whose count CheckRow also reads.
 */
using System.Reflection;
using System.Text.RegularExpressions;
using Veltrane.Game.Battle;

namespace Veltrane.Dev.Checks;

/// <summary>
/// Reads the tables' sources as the game does, but without its patience: what a running game skips, cuts short or takes
/// for nothing is a mistake here, named with its file, line and column and with what was expected.
/// </summary>
public sealed partial class TableSources(Findings findings)
{
    private const string Constants = "constConfigInfo";

    /// <summary>Reads every table, the constants and the levels' difficulty templates.</summary>
    public void Check(string content)
    {
        // The constants are left out here because their lines have another shape; CheckConstants
        // takes them below.
        foreach (var table in GameTypes.All)
            if (table.GetCustomAttribute<FormAttribute>() is { Name: not Constants and var name })
                foreach (var file in FilesOf(name))
                    CheckTable(name, file, File.ReadAllLines(file), RowOf(table));
        CheckConstants([.. FilesOf(Constants)]);
        foreach (var file in Files("levels").Concat(Files("editor")))
            CheckTable("templates", file, File.ReadAllLines(file), typeof(FLevelGameDataVariant));

        // A table may be one file, a folder of files, or both. Paths that do not exist drop out,
        // so a table without any source gives no finding here.
        IEnumerable<string> FilesOf(string table) =>
            Files($"tables/{table}").Prepend(Path.Combine(content, $"tables/{table}.tsv")).Where(File.Exists);

        IEnumerable<string> Files(string folder) =>
            Path.Combine(content, folder) is var path && Directory.Exists(path)
                ? Directory.EnumerateFiles(path, "*.tsv", SearchOption.AllDirectories)
                : [];
    }

    public void CheckTable(string table, string file, string[] lines, Type rowType)
    {
        // The first line that is neither blank nor a comment is the header. A file without one has
        // nothing to check.
        if (Lines(file, lines).ToList() is not [var (place, header), .. var rows])
            return;
        findings.Require(header.Distinct().Count() == header.Length, place, "a column stands there twice");
        // The columns are resolved once for the header, so an unknown one is reported once and not
        // again for its rows. It stays in the list as null to keep the cells in step.
        var columns = header.Select((name, at) => ColumnOf(place, name, isId: at == 0, rowType)).ToList();
        foreach (var (where, cells) in rows)
        {
            // The length is tested first, because Zip would silently drop the surplus cells or
            // columns.
            if (cells.Length != header.Length)
                findings.Add(where, $"expected {header.Length} cells, as in the header, not {cells.Length}");
            else if (!int.TryParse(cells[0], out _))
                findings.Add(where, $"column {header[0]}: expected a whole number, not \"{cells[0]}\"");
            else
                CheckRow(table, $"{where}: row {cells[0]}", rowType, columns.Zip(cells));
        }
    }

    private void CheckConstants(string[] files)
    {
        // The lines of the files are joined before the search for absent constants, so a constant
        // may stand in any of them.
        var lines = files.SelectMany(file => Lines(file, File.ReadAllLines(file))).ToList();
        foreach (var (where, cells) in lines)
        {
            // A line without a second cell counts as one with an empty value, and what follows the
            // second cell is not read.
            if (ColumnOf(where, cells[0], isId: false, typeof(ConstConfigData)) is { } constant)
                CheckRow(Constants, where, typeof(ConstConfigData), [(constant, cells.ElementAtOrDefault(1) ?? "")]);
        }
        foreach (var constant in typeof(ConstConfigData).GetFields().Where(ReadFields.Contains))
            findings.Require(
                lines.Exists(line => line.Cells[0] == constant.Name),
                $"table {Constants}",
                $"expected a line for {constant.Name}, which the game reads"
            );
    }

    /// <summary>
    /// The index is taken before blank lines and comments are filtered out, so the number is the
    /// one an editor shows. Trim serves only the test; the cells keep their spaces.
    /// </summary>
    private static IEnumerable<(string Where, string[] Cells)> Lines(string file, string[] lines) =>
        from line in lines.Index()
        where line.Item.Trim() != "" && !line.Item.StartsWith('#')
        select ($"{Path.GetRelativePath(Repository.Root, file)}({line.Index + 1})", line.Item.Split('\t'));

    /// <summary>The class of a table's rows, from the base that it shares with the others.</summary>
    private static Type RowOf(Type table) =>
        table.BaseType is { IsGenericType: true } parent && parent.GetGenericTypeDefinition() == typeof(Table<,>)
            ? parent.GenericTypeArguments[1]
        : table.BaseType is { } other && other != typeof(object) ? RowOf(other)
        : typeof(StageInfoData);

    /// <summary>
    /// Returns null for an unknown column, whose cells CheckRow then skips. A column that is found
    /// under another spelling is reported but still returned, so its cells are checked too. The
    /// first column may be an "id" that the row type lacks, and "name" may go unread.
    /// </summary>
    private TableColumn? ColumnOf(string where, string name, bool isId, Type rowType)
    {
        var column = TableColumn.Find(rowType, name);
        if (column != null && column.Name != name)
            findings.Add(where, $"column {name}: its name is written {column.Name}");
        else if (column == null && !(isId && name == "id"))
            findings.Add(where, $"column {name}: the game knows no such column");
        else if (!isId && name != "name" && rowType.GetField(name) is { } field && !ReadFields.Contains(field))
            findings.Add(where, $"column {name}: nothing in the game reads it");
        return column;
    }

    private void CheckRow(
        string table,
        string where,
        Type rowType,
        IEnumerable<(TableColumn? Column, string Cell)> cells
    )
    {
        // One row takes the cells in turn, so that InitData below can work from the values
        // together.
        var row = Activator.CreateInstance(rowType)!;
        // Findings holds the problems of earlier rows as well, so only a change in this count
        // tells that the present row has a fault.
        var problems = findings.Problems.Count;
        foreach (var (column, cell) in cells)
        {
            if (column != null && FaultOf($"{table}.{column.Name}", column, cell, row) is { } fault)
                findings.Add($"{where}, column {column.Name}", fault);
        }
        try
        {
            // Derived values are worked out only from a row without faults; otherwise one bad cell
            // could be reported a second time as a failure of InitData.
            if (findings.Problems.Count == problems && row is IDerivingRow deriving)
                deriving.InitData();
        }
        catch (Exception fault) when (CellParser.IsBadValue(fault))
        {
            findings.Add(where, fault.Message);
        }
    }

    private static string? FaultOf(string name, TableColumn column, string cell, object row)
    {
        List<string> faults = [];
        try
        {
            // Take reports some faults through the callback and throws for others; both end up in
            // the same list.
            column.Take(row, cell, fault => faults.Add($"expected {Kind(fault.Expected)}, not \"{fault.Text}\""));
        }
        catch (Exception fault) when (CellParser.IsBadValue(fault))
        {
            faults.Add($"expected {Kind(column.Type)}, not \"{cell}\"");
        }
        // A composite cell is measured entry by entry and may be empty, unless Filled names its
        // column.
        if (CellParser.IsComposite(column.Name))
            faults.AddRange(MissingParts(column.Type, cell));
        else if (cell == "" && column.Type != typeof(string))
            faults.Add($"expected {Kind(column.Type)} (0 for none), not an empty cell");
        if (cell == "" && Filled().IsMatch(name))
            faults.Add("expected some entries, not an empty cell");
        // "05" and "1,05" are caught, while "0" and "0.5" pass.
        if (LeadingZero().IsMatch(cell))
            faults.Add($"expected no number that starts with 0, not \"{cell}\"");
        if (BelowZero().IsMatch(cell) && !Signed().IsMatch(name))
            faults.Add($"expected nothing below zero, not \"{cell}\"");
        // One mistake often trips several tests. Only the first is reported, so the order of the
        // tests decides which message is seen.
        return faults.FirstOrDefault();
    }

    /// <summary>A list ends at an empty entry, and an entry cut short leaves its last values at zero.</summary>
    private static IEnumerable<string> MissingParts(Type type, string cell)
    {
        var elementType = type.IsGenericType ? type.GenericTypeArguments[0] : type;
        // The two weight limits are fields of an entry but are not counted among the values that a
        // cell must supply.
        var parts = CellParser
            .FieldsOf(elementType)
            .Count(field => field.Name is not (nameof(WeightedEntry.MinWeight) or nameof(WeightedEntry.MaxWeight)));
        // One semicolon at the end is allowed: "1,2;3,4;" gives two entries. An empty cell gives
        // none and so no fault.
        var entries = cell.Replace("\"", "").Split(';');
        // With three parts, "5,1,10;6,1" faults on "6,1". The test for an empty entry is needed
        // for types of one part, as splitting "" also yields one piece.
        return from entry in entries[^1] == "" ? entries[..^1] : entries
            where entry.Split(',').Length != parts || entry == ""
            select $"expected {parts} value{(parts == 1 ? "" : "s")} between semicolons, not \"{entry}\"";
    }

    /// <summary>
    /// GetTypeCode accepts null, and the first arm catches that case. An enum has the code of its
    /// underlying number, so it is described as a number too.
    /// </summary>
    private static string Kind(Type? type) =>
        Type.GetTypeCode(type) switch
        {
            _ when type == null => "no further value (a comma starts one; decimals take a point)",
            TypeCode.Boolean => "True or False",
            TypeCode.Single or TypeCode.Double => "a number, with a point before its decimals",
            TypeCode.Byte => "a whole number from 0 to 255",
            TypeCode.Object => "a single entry",
            _ => "a whole number",
        };

    [GeneratedRegex(@"(^|[;,:|])0\d")]
    private static partial Regex LeadingZero();

    /// <summary>
    /// The minus must open an entry and the number must fill it: "3;-2" matches, "5-2" does not.
    /// </summary>
    [GeneratedRegex(@"(^|[;,:|\[])\s*-\s*[\d.]+\s*(?=$|[;,|}\]])")]
    private static partial Regex BelowZero();

    /// <summary>Lists without which there is nothing to win or to pay. Only the last reward video has a fixed prize.</summary>
    [GeneratedRegex(@"(?<!^rv_Reward)\.(RewardPro|SpinPro|ItemBuyInfo|Price)$")]
    private static partial Regex Filled();

    /// <summary>The columns in which a number below zero has a meaning.</summary>
    [GeneratedRegex(
        @"^(CloudMessage\.msgType|DifficultyScoreRule\.b|challengeTask\.Content|gameFestivalActivity\.buyCount"
            + @"|guideLibraryForm\.nextID|licensingGapProb\.licensingGap|SpinMapReward\.reward|stageReward2\.levelCondition)$"
    )]
    private static partial Regex Signed();
}
