/*
 * Checks the step profiler and the text of error reports. The profiler reads its time from Clock,
 * which the constructor ties to a field, so Measure can make a step last an exact time by moving
 * that field between Ready and Check. Next closes a row of the timeline, and the CSV table and the
 * latency ranking are then built from the closed rows.
 */
namespace Lumora.Tests.Shell;

public sealed class DeveloperTest : EngineTest
{
    private double now = 10;

    public DeveloperTest()
    {
        Clock.SetSource(() => now);
        MiniProfiler.ResetEnvironment();
    }

    private void Measure(MiniProfilerGroup group, int index, int ms)
    {
        group.Ready(index);
        // The extra microsecond keeps a sum such as 10.003 from falling just short of 3 ms when it
        // is cut to whole milliseconds.
        now += ms / 1000.0 + 1e-6;
        group.Check(index);
    }

    [Fact]
    public void A_profiler_adds_up_each_step_and_ranks_the_longest()
    {
        MiniProfilerGroup group = new();
        // A group that has not been opened yields the word null instead of failing.
        Assert.Equal("null", group.ToCsv([], true));
        string load = "load", draw = "draw";
        group.Open("frames", [load, draw, "never"], [4, 4, 4], 2);
        Assert.Equal(1, group.FindIndex(draw));
        Measure(group, 0, 3);
        Measure(group, 0, 4);
        group.Next();
        Measure(group, 0, 1);
        Measure(group, 1, 9);
        group.Next();
        Measure(group, 1, 7);
        group.Next();
        group.Pause = true;
        // A paused group does not count rows, so the number stays at 3.
        group.Next();
        Assert.Equal(3, group.TimelineNo);
        group.Pause = false;
        Measure(group, 1, 5);
        group.Next();

        // A step below the least time leaves a gap, and the last one has no row yet.
        string[] lines = group.ToCsv(group.BuildTimeline()!, true).Split("\r\n");
        Assert.Matches("^\"frames_.*\",NO.0,\"load\",1,NO.1,\"draw\",3$", lines[0]);
        // Each row holds its number and then start, length and count for each step. Row 0 adds 3
        // and 4 ms to 7 in 2 calls; row 1 starts draw at 8, after the 1 ms of load that is left
        // blank; row 2 starts at 8 + 9 = 17.
        Assert.Equal(["0,0,7,2,,,", "1,,,,8,9,1", "2,,,,17,7,1", ""], lines[1..]);

        // The longest comes first, and of the two with 7 ms the earlier one leads.
        Assert.Equal("""
            LATENCY_REPORT
            RANK:0, TAG:draw, LATENCY:9, {P:1, I:0, N:1, T:8, L:9, C:1}
            RANK:1, TAG:load, LATENCY:7, {P:0, I:0, N:0, T:0, L:7, C:2}
            RANK:2, TAG:draw, LATENCY:7, {P:1, I:1, N:2, T:17, L:7, C:1}

            """.ReplaceLineEndings("\r\n"), group.ToLatencyReportText(group.BuildLatencyReport(5)));
        Assert.Contains("PROFILER:2\r\nTAG:never, COUNT:0\r\nEND", group.ToString());
    }

    [Fact]
    public void An_error_report_names_the_version_the_scene_and_the_lines_of_the_fault()
    {
        DebugControl.Open();
        string report = DebugControl.GetErrorComment("it broke", "first\n\nlast", LogLevel.Error);
        Assert.Contains("* version:lumora-3.4.4.", report);
        Assert.Contains("* scene:None\r\n", report);
        // The empty line of the stack is dropped but still counted, so "last" keeps the number 2.
        Assert.Contains("* callstack:\r\n    [0] first\r\n    [2] last\r\n", report);
        Assert.DoesNotContain("?", report);
        DebugControl.Close();
    }
}
