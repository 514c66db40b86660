using System.Text;

/// <summary>Measures how long one stretch of code takes in each step, mostly a frame. Measuring allocates nothing.</summary>
public sealed class MiniProfiler
{
    /// <param name="no">Number of the step.</param>
    /// <param name="timeMs">When the stretch first began in that step, from the reset on.</param>
    /// <param name="latencyMs">What it took in all.</param>
    /// <param name="callCount">How often it ran.</param>
    public readonly record struct Data(int no, uint timeMs, uint latencyMs, int callCount)
    {
        public bool IsDone => callCount > 0;

        public override string ToString() => $"N:{no}, T:{timeMs}, L:{latencyMs}, C:{callCount}{(IsDone ? "" : ", TEMP")}";
    }

    private FixedValueArray<Data>? timeSliced;
    private Data writeBuffer;
    private uint startMs;

    public static ulong ResetTimeMs { get; private set; }

    /// <summary>What is measured.</summary>
    public object? Tag { get; private set; }

    /// <summary>Shorter steps are not kept.</summary>
    public uint LeastLatencyMs { get; set; }

    public int Count => timeSliced?.Count ?? 0;

    public bool IsOpened => timeSliced is not null;

    /// <summary>The present step has begun.</summary>
    public bool IsWriting { get; private set; }

    /// <summary>The present step has measured something.</summary>
    public bool IsChecked { get; private set; }

    /// <summary>Number of the step that began last.</summary>
    public int LastNo { get; private set; } = -1;

    public Data this[int index] => timeSliced![index];

    /// <summary>Times count from now on.</summary>
    public static void ResetEnvironment() => ResetTimeMs = seq.seq_platform_time_ms();

    public static uint GetTimeMs() => (uint)(seq.seq_platform_time_ms() - ResetTimeMs);

    /// <param name="capacity">How many steps it can keep; one more is an error.</param>
    public void Open(object? tag, int capacity, uint leastLatencyMs)
    {
        timeSliced = new(capacity);
        (Tag, LeastLatencyMs, LastNo) = (tag, leastLatencyMs, -1);
        writeBuffer = default;
        IsWriting = IsChecked = false;
    }

    public void Close()
    {
        Tag = null;
        timeSliced = null;
    }

    /// <summary>The stretch begins.</summary>
    /// <param name="no">Number of the step; a step that is not above the last one takes the next number.</param>
    public void Ready(int no)
    {
        if (!IsOpened)
            return;
        startMs = GetTimeMs();
        if (IsWriting)
            return;
        IsWriting = true;
        LastNo = Math.Max(no, LastNo + 1);
        writeBuffer = new(LastNo, startMs, 0, 0);
    }

    /// <summary>The stretch ends.</summary>
    public void Check()
    {
        if (!IsOpened || !IsWriting)
            return;
        IsChecked = true;
        writeBuffer = writeBuffer with { latencyMs = writeBuffer.latencyMs + GetTimeMs() - startMs, callCount = writeBuffer.callCount + 1 };
    }

    /// <summary>The step ends.</summary>
    public void Next()
    {
        if (writeBuffer.IsDone && writeBuffer.latencyMs >= LeastLatencyMs)
            timeSliced?.Add(writeBuffer);
        writeBuffer = default;
        IsWriting = IsChecked = false;
    }

    public StringBuilder Print(StringBuilder text)
    {
        PrintHeader(text);
        for (int i = 0; i < Count; i++)
            PrintLine(text, i);
        return text;
    }

    public StringBuilder PrintHeader(StringBuilder text) => text.Append($"TAG:{(IsOpened ? Tag : "null")}, COUNT:{Count}\r\n");

    public StringBuilder PrintLine(StringBuilder text, int index) => text.Append($"IDX:{index}, {(this[index].IsDone ? this[index] : "null")}\r\n");

    public override string ToString() => Print(new()).ToString();
}
