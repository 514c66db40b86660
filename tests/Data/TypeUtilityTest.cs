/*
 * Checks how CsvToJson turns comma-separated text into JSON by a list of columns, comparing whole
 * strings so that spaces and line breaks count too.
 */
using Info = com.vexmoor.project.app.util.TypeUtility.CsvToJsonParseInfo;
using TYPE = com.vexmoor.project.app.util.TypeUtility.CsvToJsonParseInfo.TYPE;

namespace Lumora.Tests.Data;

public class TypeUtilityTest
{
    private static readonly Info[] Columns = [new("code", TYPE.Plain), new("value", TYPE.String)];

    /// <summary>
    /// The arguments 1, 1 skip the heading line and the first cell of each row, here x. A blank
    /// line ends the reading, so x,9,c is missing from the second result.
    /// </summary>
    [Theory]
    [InlineData("x,7,abc", "[{\"code\": 7,\"value\": \"abc\"}]")]
    [InlineData("x,7,\nx,,b\n\nx,9,c", "[{\"code\": 7},{\"value\": \"b\"}]")]
    [InlineData("x,,", "[{}]")]
    [InlineData("", "[]")]
    [InlineData(null, null)]
    public void Rows_become_objects_without_their_empty_cells(string? rows, string? json) =>
        Assert.Equal(json, (rows is null ? null : "heading\n" + rows).CsvToJson(Columns, false, 1, 1));

    [Fact]
    public void Indented_text_stands_on_lines_of_its_own()
    {
        Assert.Equal("[\n    {\n        \"code\": 7,\n        \"value\": \"abc\"\n    }\n]\n", "7,abc".CsvToJson(Columns, true, 0, 0));
        // ArrayOpen and ArrayClose take no cell, so these five columns use up just the three cells
        // 1, 2 and 3.
        Info[] nested = [new("a", TYPE.ArrayOpen), new("", TYPE.Plain), new("", TYPE.Plain), new("", TYPE.ArrayClose), new("b", TYPE.Plain)];
        Assert.Equal("[{\"a\": [1,2],\"b\": 3}]", "1,2,3".CsvToJson(nested, false, 0, 0));
    }

    [Fact]
    public void A_short_row_is_an_error()
    {
        // The row has one cell, and the column at index 1 finds nothing to read.
        InvalidDataException fault = Assert.Throws<InvalidDataException>(() => "7".CsvToJson(Columns, false, 0, 0));
        Assert.Equal("Field count must match header count. row.Count:1, dataColumn:1", fault.Message);
    }
}
