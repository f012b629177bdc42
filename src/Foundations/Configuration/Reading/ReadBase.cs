namespace Veltrane.Game.Configuration;

/// <summary>
/// Parses tab-separated text. A table has a header line whose names bind its columns to the row class's members, an
/// integer id first on each row, and comments that start with "#". A sheet has a key and a value on each line.
/// </summary>
public class ReadBase : DravikSingletion<ReadForm>
{
    /// <exception cref="TableFormatException">The text is no table of these rows.</exception>
    public static Dictionary<int, TRow> GetDicData<TRow>(string name, string text)
        where TRow : new() => DeserializeStringToObjects<TRow>(name, GetLineData(name, text));

    /// <summary>Cuts a table into lines of cells, without the lines whose first cell is empty.</summary>
    public static List<string[]> GetLineData(string name, string text) =>
        text.Contains("\r\n")
            ? Cut(text)
            : throw new TableFormatException($@"配置表：{name} 换行符 不是 \r\n 请修改！");

    public static Dictionary<int, TRow> DeserializeStringToObjects<TRow>(string name, List<string[]> lines)
        where TRow : new()
    {
        var header = HeaderOf(name, lines);
        var columns = Array.ConvertAll(header, column => Bind(name, typeof(TRow), column));
        var rows = new Dictionary<int, TRow>();
        var (lastId, lastColumn) = (0, "");
        Action<CellFault> log = fault => fault.Log($"表名：{name}\tID：{lastId}\t 列:{lastColumn}\t");
        foreach (var cells in lines.Skip(1).Where(cells => !IsComment(cells)))
        {
            if (!int.TryParse(cells[0], out var id))
                throw new TableFormatException($"{Place()}首列 必须为 int 类型 并保持唯一性！");
            lastId = id;
            try
            {
                if (!rows.TryAdd(id, ReadRow(cells)))
                    throw new FormatException($"The id {id} is used twice.");
            }
            catch (Exception fault) when (CellParser.IsBadValue(fault))
            {
                throw new TableFormatException($"{Place()}      数据出错！ {fault.Message}", fault);
            }
        }
        return rows;

        string Place() => $"表名： {name}      读{lastColumn} 列       ID：   {lastId}";

        TRow ReadRow(string[] cells)
        {
            if (cells.Length > header.Length)
                throw new FormatException("The row has more cells than the header has names.");
            var row = new TRow();
            for (var i = 0; i < cells.Length; i++)
            {
                lastColumn = header[i];
                columns[i]?.Take(row, cells[i], log);
            }
            return row;
        }
    }

    /// <summary>Reads a sheet in the order of its class's fields. A bad value stops the reading there.</summary>
    public static TSheet DeserializeStringToClass<TSheet>(string name, List<string[]> lines)
        where TSheet : class, new()
    {
        var sheet = new TSheet();
        foreach (var field in CellParser.FieldsOf(typeof(TSheet)))
        {
            if (lines.Find(cells => cells[0] == field.Name) is not { } line)
                continue;
            try
            {
                var value = line.ElementAtOrDefault(1) ?? throw new FormatException("The key has no value.");
                field.SetValue(
                    sheet,
                    CellParser.IsComposite(field.Name)
                        ? CellParser.Composite(field.FieldType, value, fault => fault.Log($"key：{field.Name}"))
                        : CellParser.Scalar(field.FieldType, value)
                );
            }
            catch (Exception fault) when (CellParser.IsBadValue(fault))
            {
                Log.Error(fault.Message);
                Log.Error($"表名：{name}， 读取：{field.Name}行 数据出错");
                break;
            }
        }
        return sheet;
    }

    /// <summary>Sorts a table's lines into header lines and raw rows by id, for a caller that parses rows on demand.</summary>
    public static void SplitData(string name, string text, List<string[]> header, Dictionary<int, string[]> rows)
    {
        var lines = GetLineData(name, text);
        header.Add(HeaderOf(name, lines));
        header.AddRange(lines.Skip(1).Take(1).Where(IsComment));
        foreach (var cells in lines.Skip(1))
        {
            if (int.TryParse(cells[0], out var id))
                rows[id] = cells;
        }
    }

    protected static List<string[]> Cut(string text) =>
        [.. text.Replace("\n", "").Split('\r').Select(line => line.Split('\t')).Where(cells => cells[0].Length > 0)];

    private static string[] HeaderOf(string name, List<string[]> lines) =>
        lines.FirstOrDefault() ?? throw new TableFormatException($"The table {name} has no header.");

    private static bool IsComment(string[] cells) => cells[0].StartsWith('#');

    private static TableColumn? Bind(string table, Type rowType, string header) =>
        TableColumn.Find(rowType, header) is var column && (column == null || column.Name == header)
            ? column
            : throw new TableFormatException(
                $"各位仁兄注意了,配置表<{table}>列名:<{header}>与程序字段名:<{column.Name}> 大小写不一致(数组首字母需大写)，速度修改！！！！！"
            );
}
