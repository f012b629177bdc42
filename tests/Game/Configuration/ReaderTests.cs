/*
 * Checks how table text becomes rows: which lines and cells are skipped, which keep a default and
 * which make the reader refuse the table. Most tests parse into the nested Row type, whose fields
 * cover the kinds of cell. TableText builds the input from lines with spaces between the cells.
 * Three readers are covered, and they differ in strictness: whole tables throw at once, constant
 * sheets stop and log, and level tables throw only when the bad row is requested.
 */
namespace Veltrane.Tests.Game.Configuration;

public class ReaderTests : WorldTest
{
    [Fact]
    public void Columns_bind_by_name_and_rows_keep_the_file_order()
    {
        // The header's note column has no field and is ignored. Comment lines, blank lines and
        // lines with an empty first cell yield no row.
        var rows = TableText.Rows<Row>(
            "id on note rate name count",
            "#id a comment",
            "7 TRUE ignored 1.5 Ann 3",
            "",
            " dropped",
            "2     ",
            "5"
        );

        Assert.Equal([7, 2, 5], rows.Keys);
        Assert.Equal((true, 1.5f, "Ann", 3), (rows[7].on, rows[7].rate, rows[7].name, rows[7].count));
        // An empty cell sets a string to "" but leaves a number at its default; row 5 lacks the
        // cells altogether and keeps both defaults.
        Assert.Equal(("", 9), (rows[2].name, rows[2].count));
        Assert.Equal("unnamed", rows[5].name);
    }

    /// <summary>
    /// An empty entry, a part that does not convert and a surplus part each count as a fault, and
    /// later entries are dropped even if they are good. A single trailing semicolon is no fault.
    /// </summary>
    [Theory]
    [InlineData("1,2;3,4", "1:2 3:4")]
    [InlineData("\"1,2;\"", "1:2")]
    [InlineData("1;", "1:0")]
    [InlineData("", "")]
    [InlineData("1,2", "1:2")]
    [InlineData("1,2;;3,4", "1:2")]
    [InlineData("1,2;3,x;5,6", "1:2")]
    [InlineData("1,2;3,4,5", "1:2")]
    public void A_list_cell_keeps_the_entries_before_its_first_fault(string cell, string expected) =>
        Assert.Equal(expected, string.Join(' ', TableText.Rows<Row>("id Items", $"1 {cell}")[1].Items));

    /// <summary>
    /// Unlike a list entry, a single element survives a bad part, which stays at 0, and a surplus
    /// part is ignored.
    /// </summary>
    [Theory]
    [InlineData("1,2", "1:2")]
    [InlineData("x,2", "0:2")]
    [InlineData("1,2,3", "1:2")]
    [InlineData("", "0:0")]
    public void An_element_cell_keeps_the_parts_that_convert(string cell, string expected) =>
        Assert.Equal(expected, TableText.Rows<Row>("id Item", $"1 {cell}")[1].Item.ToString());

    /// <summary>
    /// Bare line feeds are refused. An unreadable id is located by the last good one, here 4. A
    /// column that differs from a field only in case is refused, although a wholly unknown column
    /// is allowed.
    /// </summary>
    [Theory]
    [InlineData("id count\n1 2\n", "换行符")]
    [InlineData("\r\n", "no header")]
    [InlineData("id count\r\n4 2\r\nx 2", "4首列")]
    [InlineData("id Count\r\n1 2", "列名:<Count>与程序字段名:<count>")]
    [InlineData("id count\r\n4 two", "读count 列       ID：   4")]
    [InlineData("id count\r\n4 99999999999", "读count 列")]
    [InlineData("id rate\r\n4 1,5", "读rate 列")]
    [InlineData("id Item\r\n1 1,2;", "读Item 列")]
    [InlineData("id count\r\n1 2 3", "more cells")]
    [InlineData("id count\r\n1 2\r\n1 3", "used twice")]
    public void A_malformed_table_is_refused_with_its_name_and_the_place(string text, string place)
    {
        var fault = Assert.Throws<TableFormatException>(() => ReadBase.GetDicData<Row>("prices", TableText.Of(text)));

        Assert.Contains("prices", fault.Message);
        Assert.Contains(place, fault.Message);
    }

    [Fact]
    public void A_sheet_takes_a_keys_first_line_and_stops_at_a_bad_value()
    {
        // The first id line wins and the commented count keeps its default. The empty rate cannot
        // be read, so reading stops there and the later "on" line has no effect.
        var text = TableText.Of("name Ann", "id 1 a note", "id 2", "#count 4", "rate ", "on True");

        var sheet = ReadForm._readConstFormByString<Row>("sheet", text);

        Assert.Equal((1, 9, "Ann", false), (sheet.id, sheet.count, sheet.name, sheet.on));
        Assert.Contains(Host.Logged, line => line.Message.Contains("读取：rate行"));
    }

    [Fact]
    public void Level_rows_are_parsed_only_when_asked_for()
    {
        LevelInfoTable<Row>.SetText("levels", TableText.Of("id wild", "#id price", "1 10", "2 bad", "1 20", "4 40"));

        // Id 4 has a row too, yet the count is 2, as for an unbroken run of ids from 1.
        Assert.Equal(2, LevelInfoTable<Row>.GetMapLevelCount());
        // Here a repeated id replaces the earlier line, where a whole table would be refused.
        Assert.Equal(20, LevelInfoTable<Row>.GetDataById(1)?.wild);
        Assert.Same(LevelInfoTable<Row>.GetDataById(1), LevelInfoTable<Row>.GetDataById(1));
        Assert.Null(LevelInfoTable<Row>.GetDataById(3));
        // The bad row 2 did not disturb the calls above; it throws only now.
        Assert.Throws<TableFormatException>(() => LevelInfoTable<Row>.GetDataById(2));
    }

    public sealed class Row
    {
        public int id;
        /// <summary>
        /// This default and the next differ from 0 and "", so a kept default can be told from a
        /// value that was read.
        /// </summary>
        public int count = 9;
        public string name = "unnamed";
        public float rate;
        public bool on;
        public GeneralItemData Item = new();
        public List<GeneralItemData> Items = [];
    }
}
