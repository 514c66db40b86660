/*
 * Keeps one MiniProfiler for each tag and moves them along a common timeline. After Open, a caller
 * puts Ready and Check around its code, with the index that FindIndex gives, and calls Next at the
 * end of each step. Ready hands TimelineNo on, so entries with the same number in different
 * profilers belong to the same step. BuildTimeline and BuildLatencyReport gather the kept entries;
 * ToCsv and ToLatencyReportText turn them into text and take the tags from the group, so they must
 * run before Close.
 */
using System.Globalization;
using System.Text;

/// <summary>Several profilers that go through the same steps, and the reports about them.</summary>
public sealed class MiniProfilerGroup
{
    /// <param name="dataIndex">Place of the entry in its profiler.</param>
    public sealed record LatencyReport(int profilerIndex, int dataIndex, MiniProfiler.Data data)
    {
        public override string ToString() => $"P:{profilerIndex}, I:{dataIndex}, {data}";
    }

    private MiniProfiler[]? profilers;

    public object? GroupTag { get; private set; }

    public DateTime StartDate { get; private set; }

    public int Count => profilers?.Length ?? 0;

    public bool IsOpened => profilers is not null;

    /// <summary>Number of the present step.</summary>
    public int TimelineNo { get; private set; }

    /// <summary>Nothing is measured, and no step ends.</summary>
    public bool Pause { get; set; }

    /// <summary>
    /// Throws while the group is closed; Count is 0 then, which keeps the loops here away from it.
    /// </summary>
    public MiniProfiler this[int index] => profilers![index];

    /// <param name="capacities">For each tag how many steps can be kept.</param>
    public void Open(object? groupTag, object[] tags, int[] capacities, uint leastLatencyMs)
    {
        Close();
        (GroupTag, StartDate, TimelineNo, Pause) = (groupTag, Clock.UtcNow, 0, false);
        profilers = [.. tags.Select(static _ => new MiniProfiler())];
        // Needs a capacity for each tag; a shorter array throws when the group already counts as
        // open.
        for (int i = 0; i < tags.Length; i++)
            this[i].Open(tags[i], capacities[i], leastLatencyMs);
    }

    public void Close()
    {
        // Must run before the field is cleared, as Count and the indexer both read it.
        for (int i = 0; i < Count; i++)
            this[i].Close();
        profilers = null;
        GroupTag = null;
    }

    /// <summary>The profiler of that very object, -1 for none.</summary>
    public int FindIndex(object tag)
    {
        for (int i = 0; i < Count; i++)
            if (ReferenceEquals(this[i].Tag, tag))
                return i;
        return -1;
    }

    public void Ready(int index)
    {
        if (IsOpened && !Pause)
            this[index].Ready(TimelineNo);
    }

    public void Check(int index)
    {
        // A pause that falls between Ready and Check drops that stretch from the step.
        if (IsOpened && !Pause)
            this[index].Check();
    }

    /// <summary>The step ends.</summary>
    public void Next()
    {
        if (!IsOpened || Pause)
            return;
        // A profiler that was not started in this step keeps no entry for it, yet the number below
        // rises for the whole group, so later entries still line up.
        for (int i = 0; i < Count; i++)
            if (this[i].IsWriting)
                this[i].Next();
        TimelineNo++;
    }

    public void SetLeastLatencyAll(uint leastLatencyMs)
    {
        // The limit is tested when a step ends: the present step falls under the new one, while
        // entries already kept stay.
        for (int i = 0; i < Count; i++)
            this[i].LeastLatencyMs = leastLatencyMs;
    }

    public StringBuilder Print(StringBuilder text)
    {
        PrintHeader(text);
        for (int i = 0; i < Count; i++)
            PrintProfiler(text, i);
        return PrintTail(text);
    }

    public StringBuilder PrintHeader(StringBuilder text) => text.Append(CultureInfo.InvariantCulture, $"GROUPTAG:{GroupTag}, DATE:{StartDate}\r\n");

    public StringBuilder PrintProfiler(StringBuilder text, int index) => this[index].Print(text.Append($"PROFILER:{index}\r\n"));

    public StringBuilder PrintTail(StringBuilder text) => text.Append("END\r\n");

    public override string ToString() => Print(new()).ToString();

    /// <summary>A row for each step before the last, with an entry for each profiler; null where none has measured anything.</summary>
    public List<MiniProfiler.Data[]?>? BuildTimeline()
    {
        if (Count == 0)
            return null;
        // Last numbers of 4 and 2 give rows for steps 0 to 3. Before a step has begun this is -1,
        // and the timeline comes out empty.
        int rows = Enumerable.Range(0, Count).Max(i => this[i].LastNo);
        List<MiniProfiler.Data[]?> timeline = [];
        // For each profiler, the place of its first entry not yet in a row. Numbers within a
        // profiler only rise, so one pass forward is enough.
        int[] next = new int[Count];
        for (int no = 0; no < rows; no++)
        {
            MiniProfiler.Data[]? row = null;
            // The row is made at its first entry; its other places keep the default, whose
            // callCount of 0 makes IsDone false.
            for (int i = 0; i < Count; i++)
                if (next[i] < this[i].Count && this[i][next[i]].no == no)
                    (row ??= new MiniProfiler.Data[Count])[i] = this[i][next[i]++];
            timeline.Add(row);
        }
        return timeline;
    }

    /// <param name="isEraseEmptyColumns">Leaves out profilers without an entry.</param>
    public string ToCsv(List<MiniProfiler.Data[]?> timeline, bool isEraseEmptyColumns)
    {
        if (Count == 0)
            return "null";
        int[] columns = [.. Enumerable.Range(0, Count).Where(i => !isEraseEmptyColumns || timeline.Any(row => row?[i].IsDone == true))];
        StringBuilder text = new();
        text.Append(CultureInfo.InvariantCulture, $"\"{GroupTag}_{StartDate}\"");
        foreach (int column in columns)
            text.Append($",NO.{column},\"{this[column].Tag}\",{this[column].Count}");
        text.Append("\r\n");
        for (int no = 0; no < timeline.Count; no++)
        {
            text.Append(no);
            // Three cells for each profiler, as in the heading; empty ones keep the later columns
            // in place.
            foreach (int column in columns)
                text.Append(timeline[no]?[column] is { IsDone: true } it ? $",{it.timeMs},{it.latencyMs},{it.callCount}" : ",,,");
            text.Append("\r\n");
        }
        return text.ToString();
    }

    /// <summary>Every step that took longer than the given time, the longest first.</summary>
    public List<LatencyReport> BuildLatencyReport(uint cutLineMs)
    {
        List<LatencyReport> report = [];
        for (int i = 0; i < Count; i++)
            for (int k = 0; k < this[i].Count; k++)
                if (this[i][k] is { IsDone: true } data && data.latencyMs > cutLineMs)
                    report.Add(new(i, k, data));
        // Equal times go by step, then by profiler. So 20 ms in step 5, 30 ms in step 9 and 20 ms
        // in step 3 come out as steps 9, 3, 5.
        report.Sort(static (a, b) => (b.data.latencyMs, a.data.no, a.profilerIndex).CompareTo((a.data.latencyMs, b.data.no, b.profilerIndex)));
        return report;
    }

    public string ToLatencyReportText(List<LatencyReport> report) => "LATENCY_REPORT\r\n" + string.Concat(report.Select((it, i) =>
        $"RANK:{i}, TAG:{this[it.profilerIndex].Tag}, LATENCY:{it.data.latencyMs}, {{{it}}}\r\n"));
}
