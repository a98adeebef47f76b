/*
 * Checks that tables of named rows survive a trip through CSV and JSON, merge as told and turn
 * their text into numbers. Rows go in through AddRow, InsertRow or an import, and come out through
 * an export, GetRows or TryGetValue. The last test does the same with typed skill rows in place of
 * plain columns.
 */
using System.Linq;
using Dunefall.Game.Inventory.Attributes;
using Dunefall.Game.Inventory.Skills;
using Dunefall.Game.Remote.Tables;
using Xunit;

namespace Dunefall.Game.Tests.Remote;

public sealed class TableDataTests
{
    /// <summary>
    /// xUnit creates the class anew for each test case, so every case starts with an empty table;
    /// the check that GetRow("a") is null needs that.
    /// </summary>
    readonly TableData table = new();

    [Fact]
    public void A_spreadsheet_reads_back_as_it_was_written()
    {
        table.AddRow("a", new("x", "1"), new("y", "2"));
        // Row b has no x, so its line is "b,,3", and the JSON comparison shows that the empty cell
        // adds nothing on the way back.
        table.AddRow("b", new TableData.ColumnKeyValue("y", "3"));
        string[] lines = table.ExportCSV()!;
        Assert.Equal(["Name,x,y", "a,1,2", "b,,3"], lines);
        var copy = new TableData();
        copy.ImportCSV(string.Join("\r\n", lines));
        Assert.Equal(table.ExportJSON(), copy.ExportJSON());
        Assert.Equal(lines, copy.ExportCSV());
        Assert.Null(new TableData().ExportCSV());
        Assert.Equal("{}", new TableData().ExportJSON());
    }

    /// <summary>
    /// Row a exists with 1, so AddOnly leaves it at 1 and UpdateOnly skips the new row b. Row b
    /// names x twice, and the later value, 2, wins.
    /// </summary>
    [Theory]
    [InlineData(InsertType.AddOnly, "a 1, b 2")]
    [InlineData(InsertType.UpdateOnly, "a 5")]
    [InlineData(InsertType.AddOrUpdate, "a 5, b 2")]
    public void A_row_is_added_or_changed_as_the_insert_type_says(InsertType how, string expected)
    {
        table.AddRow("a", new TableData.ColumnKeyValue("x", "1"));
        table.InsertRow(new TableData.Row("a", ("x", 5)), how);
        table.InsertRow(new TableData.Row("b", ("x", 1), ("x", 2)), how);
        Assert.Equal(expected,
            string.Join(", ", table.GetRows().Select(static row => $"{row.RowKey} {row.TryGetValue("x", 0)}")));
    }

    [Fact]
    public void Values_of_a_table_are_read_the_same_way_in_every_language()
    {
        // The comma in "1,500.5" groups thousands and the spaces around -7 are ignored. Column
        // names are case-sensitive: "Speed" isn't found, so the fallback 3 is returned.
        var row = new TableData.Row("a", ("speed", 0.5f), ("big", "1,500.5"), ("flag", true), ("count", " -7 "));
        Assert.Equal(
            (0.5f, 1500.5f, true, -7, 3),
            (row.TryGetValue("speed", 0f), row.TryGetValue("big", 0f), row.TryGetValue("flag", false),
                row.TryGetValue("count", 0), row.TryGetValue("Speed", 3)));
        Assert.True(row.TryGetValue("speed", out string? text) && text == "0.5");
        Assert.Null(table.GetRow("a"));
    }

    [Fact]
    public void Skills_keep_their_levels_in_the_table()
    {
        var skills = new TableDataSkillType();
        // ImportJSON replaces the rows instead of merging them, so this one must be gone
        // afterwards.
        skills.AddRow("Old", new SkillsRowData { name = "Old" });
        skills.ImportJSON(
            """
            {"_list": [
              {"name": "Fire", "magnitude": [{"_magnitudes": [{"_magnitude": 300, "_value": 2.5}]}]},
              {"name": "Ice", "magnitude": []}
            ]}
            """);
        Assert.Equal(["Fire", "Ice"], skills.GetRows().Select(static row => row.name));
        Assert.False(skills.HasRow("Old"));
        Assert.Equal(2.5f, skills.GetRow("Fire")!.magnitude[0].Find(VariableMagnitude.Damage));
        var copy = new TableDataSkillType();
        copy.ImportJSON(skills.ExportJSON());
        Assert.Equal(skills.ExportJSON(), copy.ExportJSON());
    }
}
