/*
 * Turns a list of records into a table by reflection, with one column per member and one row per
 * record after the titles. Export picks the writer by extension, matched by case, so ".CSV" gives
 * false. The spreadsheet writer reads public fields and replaces an existing file, while the text
 * writer reads public properties and takes a free name instead. Both get their titles from TitleOf
 * and their texts from TextOf, so a record type must offer fields for one form and properties for
 * the other.
 */
using System.ComponentModel;
using System.Globalization;
using System.Reflection;
using NPOI.HSSF.UserModel;
using NPOI.SS.UserModel;

namespace Veltrane.Dev.Workbooks;

/// <summary>The title of a member's column.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class ChineseName(string name) : Attribute
{
    public string Name => name;
}

/// <summary>Leaves a field out of the workbook.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class ExcelIgnore : Attribute;

/// <summary>Writes a list of records for a spreadsheet program, in the form that the file's extension names.</summary>
public static class EXCEL_ExportHelper
{
    /// <returns>Whether the file was written.</returns>
    public static bool Export<T>(IReadOnlyList<T> source, string saveFileName) =>
        Path.GetExtension(saveFileName) switch
        {
            ".csv" => CSV_EXPORT.Export(source, saveFileName),
            ".xls" or ".xlsx" => EXCEL_EXPORT.Export(source, saveFileName),
            _ => false,
        };

    private static string TitleOf(MemberInfo member) => member.GetCustomAttribute<ChineseName>()?.Name ?? member.Name;

    /// <summary>
    /// The invariant culture writes a half as 0.5 on a machine whose own culture would write a
    /// comma.
    /// </summary>
    private static string TextOf(object value) => Convert.ToString(value, CultureInfo.InvariantCulture)!;

    /// <summary>
    /// The public fields, in the old binary format whatever the extension. A field's description is the note on its title.
    /// File errors reach the caller.
    /// </summary>
    private static class EXCEL_EXPORT
    {
        public static bool Export<T>(IReadOnlyList<T> source, string saveFileName)
        {
            // Reflection promises no order of members. Sorting by metadata token, which follows
            // the declarations within one class, keeps the columns in place.
            var columns = typeof(T)
                .GetFields(BindingFlags.Public | BindingFlags.Instance)
                .Where(field => !field.IsDefined(typeof(ExcelIgnore)))
                .OrderBy(field => field.MetadataToken)
                .ToList();
            using var workbook = new HSSFWorkbook();
            var sheet = workbook.CreateSheet("Sheet1");
            // The titles come first because Annotate fetches their cells from row 0; record 0 then
            // goes to row 1.
            Fill(sheet.CreateRow(0), columns.Select(TitleOf));
            foreach (var (place, field) in columns.Index())
                if (field.GetCustomAttribute<DescriptionAttribute>() is { Description: var note })
                    Annotate(sheet, place, note);
            foreach (var (index, record) in source.Index())
                Fill(sheet.CreateRow(index + 1), columns.Select(field => field.GetValue(record)));

            // Opening the file empties an existing one, so this waits until the sheet is filled.
            // If reading a record throws, the old file is still whole.
            using var file = new FileStream(saveFileName, FileMode.Create, FileAccess.ReadWrite, FileShare.ReadWrite);
            workbook.Write(file);
            return true;
        }

        private static void Annotate(ISheet sheet, int column, string note)
        {
            const int Columns = 3,
                Rows = 2;
            // The note's box starts in the row below the titles: for column 2 it reaches from
            // column 2, row 1 to column 5, row 3.
            var comment = sheet
                .CreateDrawingPatriarch()
                .CreateCellComment(new HSSFClientAnchor(0, 0, 0, 0, column, 1, column + Columns, 1 + Rows));
            comment.String = new HSSFRichTextString(note);
            sheet.GetRow(0).GetCell(column).CellComment = comment;
        }

        private static void Fill(IRow row, IEnumerable<object?> values)
        {
            foreach (var (column, value) in values.Index())
            {
                var cell = row.CreateCell(column);
                // These four types become numeric cells, which hold a double, so a long beyond
                // 2^53 can lose its last digits. Other values, such as a decimal or an enum,
                // become text, and null leaves the cell blank.
                if (value is int or long or float or double)
                    cell.SetCellValue(Convert.ToDouble(value, CultureInfo.InvariantCulture));
                else if (value != null)
                    cell.SetCellValue(TextOf(value));
            }
        }
    }

    /// <summary>The public properties, under a name that is still free. A null value fails the export.</summary>
    private static class CSV_EXPORT
    {
        public static bool Export<T>(IReadOnlyList<T> source, string savePath)
        {
            var columns = typeof(T)
                .GetProperties(BindingFlags.Public | BindingFlags.Instance)
                .OrderBy(property => property.MetadataToken)
                .ToList();
            // The values are read before the file is opened, so a property that throws reaches the
            // caller and creates no file.
            var rows = source.Select(record => columns.ConvertAll(column => column.GetValue(record))).ToList();
            try
            {
                using var file = new StreamWriter(FreeName(savePath));
                if (rows.Exists(row => row.Contains(null)))
                    return false;
                var header = string.Concat(columns.Select(column => $"{TitleOf(column)},"));
                var lines = rows.Select(row => string.Concat(row.Select(value => $"{TextOf(value!)},'")));
                // The line break stands only between lines, and an empty source gives the titles
                // alone.
                file.Write(string.Join("\r\n", lines.Prepend(header)));
                return true;
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                // Only trouble with the file becomes false; other exceptions pass through.
                return false;
            }
        }

        private static string FreeName(string path)
        {
            // Each try starts from the given path, so suffixes don't pile up: with a.csv and
            // a_1.csv present, the result is a_2.csv.
            var free = path;
            for (var counter = 1; File.Exists(free); counter++)
                free = $"{Path.ChangeExtension(path, null)}_{counter}{Path.GetExtension(path)}";
            return free;
        }
    }
}
