/*
 * Runs ChartRun as a whole, from a chart file to its exit code and the JSON report it prints. Run
 * catches the printed text and parses it; the tests then read the counts and the list of notes, or
 * the logged errors when the run fails.
 */
using System.Text.Json;

namespace Lumora.Tests.Play;

public class ChartRunTest : PlayTest
{
    private static (int Code, JsonElement Result) Run(string chart, IngameView.DIFFICULT_MODE difficulty, bool auto, string? touches = null)
    {
        // Console.Out belongs to the whole process, so it is put back even if the run throws.
        TextWriter output = Console.Out;
        var printed = new StringWriter();
        Console.SetOut(printed);
        try
        {
            int code = ChartRun.Run(new() { Chart = chart, Difficulty = difficulty, Auto = auto, Touches = touches, App = new() { Headless = true } });
            // A failed run need not print JSON, so nothing is parsed then and the result is an
            // empty element that must not be read.
            return (code, code == 0 ? JsonDocument.Parse(printed.ToString()).RootElement : default);
        }
        finally
        {
            Console.SetOut(output);
        }
    }

    [Fact]
    public void Plays_a_chart_by_itself_and_reports()
    {
        // The 400 singles are a twelfth of a second apart on the even channels 0 to 12. The last
        // is at 3 + 399 / 12 = 36.25, before the long notes at 37. With their five points that
        // makes 405 notes.
        string singles = string.Join('\n', Enumerable.Range(0, 400).Select(i => FormattableString.Invariant($"{3 + i / 12.0:0.000} {i * 2 % 14} 0")));
        (int code, JsonElement result) =
            Run(Chart(singles + "\n37 4 11\n38 4 12\n39 4 13\n37.5 8 21\n38 8 22", type: 107, end: 42), IngameView.DIFFICULT_MODE.Hard, auto: true);

        Assert.Equal(0, code);
        Assert.Equal("clear", result.GetProperty("end").GetString());
        // Nobody holds the two long notes: they are let go and pressed again.
        Assert.Equal((402, 3, 0, 405), (Count("superPerfect"), Count("good"), Count("miss"), Count("maxCombo")));
        Assert.Equal(100, Count("life"));
        Assert.Equal(0, Count("allocatedPerFrame"));
        JsonElement[] notes = [.. result.GetProperty("notes").EnumerateArray()];
        Assert.Equal(Enumerable.Range(1, 405), notes.Select(it => it.GetProperty("id").GetInt32()));
        Assert.Equal("SuperPerfect", notes[0].GetProperty("judge").GetString());
        // The 3 seconds of the chart come out as about 3.09 in the play.
        Assert.InRange(notes[0].GetProperty("sec").GetDouble(), 3.08, 3.1);

        int Count(string name) => result.GetProperty(name).GetInt32();
    }

    [Theory]
    [InlineData(IngameView.DIFFICULT_MODE.Easy, 10)]
    [InlineData(IngameView.DIFFICULT_MODE.Normal, 5)]
    [InlineData(IngameView.DIFFICULT_MODE.Hard, 4)]
    public void Ends_when_life_is_gone(IngameView.DIFFICULT_MODE difficulty, int misses)
    {
        // With nobody touching, each note is a miss. Twenty are more than any mode bears, so the
        // end must come from the life and not from the chart.
        string notes = string.Join('\n', Enumerable.Range(0, 20).Select(i => $"{3 + i} 4 0"));
        (_, JsonElement result) = Run(Chart(notes), difficulty, auto: false);
        Assert.Equal("gameover", result.GetProperty("end").GetString());
        Assert.Equal((misses, 0, 0), (result.GetProperty("miss").GetInt32(), result.GetProperty("life").GetInt32(), result.GetProperty("score").GetInt32()));
        // Those that the play never came to are listed too.
        Assert.Equal(20, result.GetProperty("notes").GetArrayLength());
    }

    [Fact]
    public void Says_what_is_wrong_with_its_files()
    {
        string chart = Chart("3 4 0");
        string touches = chart + ".touches";
        File.WriteAllText(touches, "3.1 1 began 4 0\n\n3.2 1 fell 4 0");
        Assert.Equal(1, Run(chart, 0, auto: false, touches).Code);
        Assert.Contains(Errors, it => it.Contains("Line 3 is not a touch: 3.2 1 fell 4 0"));
        // A chart that does not exist ends with code 1 too, and the log carries the number of the
        // error.
        Assert.Equal(1, Run(chart + ".none", 0, auto: false).Code);
        Assert.Contains(Errors, it => it.Contains("(-308)"));
    }
}
