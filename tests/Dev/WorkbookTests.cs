/*
 * Tests the workshop's exports and its odd jobs on files in a temporary folder. Export chooses the
 * format by the path's extension: a workbook is made from the fields of Row and replaces what was
 * there, a text file is made from its properties and goes beside an older one. The odd jobs work
 * on a copy of a content file and on a small source file.
 */
using System.ComponentModel;
using NPOI.HSSF.UserModel;
using NPOI.SS.UserModel;
using Veltrane.Dev.SelfTests;
using Veltrane.Dev.Support;
using Veltrane.Dev.Workbooks;

namespace Veltrane.Tests.Dev;

public sealed class WorkbookTests : IDisposable
{
    private readonly TemporaryFolder folder = new();

    public void Dispose() => folder.Dispose();

    [Fact]
    public void A_workbook_has_the_fields_and_replaces_a_longer_one()
    {
        EXCEL_ExportHelper.Export([.. Enumerable.Repeat(new Row(), 500)], PathOf("run.xlsx"));
        Assert.True(EXCEL_ExportHelper.Export([new Row()], PathOf("run.xlsx")));
        Assert.False(EXCEL_ExportHelper.Export([new Row()], PathOf("run.XLS")));

        using var file = File.OpenRead(PathOf("run.xlsx"));
        // HSSFWorkbook reads the older binary format, which is what Export writes under the .xlsx
        // name.
        using var workbook = new HSSFWorkbook(file);
        var sheet = workbook.GetSheetAt(0);
        // Row numbers start at 0, so 1 means a header and one row: nothing is left of the 500
        // written before.
        Assert.Equal(1, sheet.LastRowNum);
        Assert.Equal(["甲", "Day", "Nothing"], sheet.GetRow(0).Select(cell => cell.StringCellValue));
        Assert.Equal("The number of cards", sheet.GetRow(0).GetCell(0).CellComment.String.String);
        // The enum is written as text, and the null list leaves a blank cell rather than none.
        Assert.Equal(
            [CellType.Numeric, CellType.String, CellType.Blank],
            sheet.GetRow(1).Select(cell => cell.CellType)
        );
    }

    [Fact]
    public void A_text_file_has_the_properties_and_never_replaces_another()
    {
        // An empty list still writes the header. The second export finds run.csv taken and goes to
        // run_1.csv.
        EXCEL_ExportHelper.Export<Row>([], PathOf("run.csv"));
        EXCEL_ExportHelper.Export([new Row()], PathOf("run.csv"));

        Assert.Equal("Stars,", File.ReadAllText(PathOf("run.csv")));
        Assert.Equal("Stars,\r\n3,'", File.ReadAllText(PathOf("run_1.csv")));
    }

    [Journey]
    public void The_odd_jobs_leave_alone_what_is_not_theirs_to_change(Player player)
    {
        player.LoadSave();
        var map = Directory
            .GetFiles(Repository.PathOf("artifacts/content/Bundle"), "*", SearchOption.AllDirectories)
            .First(path =>
                Path.GetFileName(path).StartsWith(ABUtility.AssetBundleMapFileName, StringComparison.OrdinalIgnoreCase)
            );
        File.Copy(map, PathOf("map"));
        // Only the first line is a string field without a value, so it alone may gain one.
        File.WriteAllText(PathOf("A.cs"), "public string a;\npublic string b = c;\npublic string D { get; }");

        SelfTest.AssetBundleMapABToJson(PathOf("map"));
        SelfTest.SetDfaultValueForSource(folder.Path);

        // The job must write its JSON beside the map and leave the map itself as it was, byte for
        // byte.
        Assert.Equal(File.ReadAllBytes(map), File.ReadAllBytes(PathOf("map")));
        Assert.Contains("assetBundleBuilds", File.ReadAllText(PathOf("map.json")));
        Assert.Equal(
            "public string a = \"\";\npublic string b = c;\npublic string D { get; }",
            File.ReadAllText(PathOf("A.cs"))
        );
    }

    private string PathOf(string name) => Path.Combine(folder.Path, name);

    /// <summary>
    /// Has a member for each case: a renamed and described field, an enum, a null, an ignored field
    /// and a property, which only the text file shows.
    /// </summary>
    public sealed class Row
    {
        [ChineseName("甲"), Description("The number of cards")]
        public long Count = 7;
        public DayOfWeek Day = DayOfWeek.Monday;
        public List<int>? Nothing;

        [ExcelIgnore]
        public int Hidden = 1;

        public int Stars { get; } = 3;
    }
}
