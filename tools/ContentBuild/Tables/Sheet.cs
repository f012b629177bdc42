/*
 * Parses tables, joins them and writes them out again. Read goes through Parse to Lines, which
 * gives each row the file and line it came from; that origin lasts through Join, so that errors
 * can point to it. Rows may be shorter than the header, and Cell fills the gaps with empty text.
 */
namespace Veltrane.ContentBuild.Tables;

/// <summary>Tab-separated text: a header and rows keyed by their first cell. Blank lines and "#" lines don't count.</summary>
public sealed record Sheet(string[] Header, List<Sheet.Row> Rows)
{
    public sealed record Row(string Origin, string[] Cells);

    public static Sheet Read(string path)
    {
        // Join looks cells up by header name and would silently drop those beyond the header, so a
        // filled one is refused here. Empty ones, as from trailing tabs, may stay.
        var sheet = Parse(path, File.ReadAllText(path));
        return sheet.Rows.Find(row => row.Cells.Skip(sheet.Header.Length).Any(cell => cell.Length > 0)) is { } wide
            ? throw new ContentException(
                wide.Origin,
                $"The row has more cells than the header's {sheet.Header.Length}."
            )
            : sheet;
    }

    public static Sheet Parse(string origin, string text) =>
        Lines(origin, text) is [var header, .. var rows]
            ? new Sheet(header.Cells, rows)
            : throw new ContentException(origin, "The header line is missing.");

    /// <summary>
    /// Lines are numbered before any are left out, so origins match the file. A line that starts
    /// with a tab has an empty key and is left out too.
    /// </summary>
    public static List<Row> Lines(string origin, string text) =>
        [
            .. text.Split('\n')
                .Select((line, index) => new Row($"{origin}({index + 1})", line.TrimEnd('\r').Split('\t')))
                .Where(row => row.Cells[0].Length > 0 && !row.Cells[0].StartsWith('#')),
        ];

    /// <summary>The rows of all sheets in order, their cells matched by column name.</summary>
    public static Sheet Join(IReadOnlyList<Sheet> sheets)
    {
        // The first sheet names the key column, and the others follow in order of first
        // appearance. Headers "key a b" and "key b c" give "key a b c", and a row "x 1 2" of the
        // second becomes x, empty, 1, 2.
        string[] header = [sheets[0].Header[0], .. sheets.SelectMany(sheet => sheet.Header.Skip(1)).Distinct()];
        List<Row> rows =
        [
            .. from sheet in sheets
            from row in sheet.Rows
            select row with
            {
                Cells = [row.Cells[0], .. header.Skip(1).Select(column => sheet.Cell(row, column))],
            },
        ];
        RefuseRepeatedKeys(rows);
        return new Sheet(header, rows);
    }

    public static void RefuseRepeatedKeys(IEnumerable<Row> rows)
    {
        Dictionary<string, Row> seen = [];
        foreach (var row in rows)
            if (!seen.TryAdd(row.Cells[0], row))
                throw new ContentException(
                    row.Origin,
                    $"{row.Cells[0]} is already used at {seen[row.Cells[0]].Origin}. Give this row one of its own."
                );
    }

    /// <summary>The lines as the game's table reader wants them.</summary>
    public static string ToTableText(IEnumerable<string[]> lines) =>
        string.Concat(lines.Select(cells => string.Join('\t', cells) + "\r\n"));

    public string ToTableText() => ToTableText(Rows.Select(row => row.Cells).Prepend(Header));

    /// <summary>
    /// A column that the sheet lacks has index -1, which, like a cell past the row's end, gives
    /// empty text.
    /// </summary>
    public string Cell(Row row, string column) => row.Cells.ElementAtOrDefault(Array.LastIndexOf(Header, column)) ?? "";
}
