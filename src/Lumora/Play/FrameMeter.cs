using System.Collections;
using System.Diagnostics;

namespace Lumora;

/// <summary>Measures the frames of a running song, from the first update to the drawn picture.</summary>
[RunOrder(int.MinValue)]
public sealed class FrameMeter : Component
{
    /// <summary>Buffers grow and code is compiled in these.</summary>
    private const int WarmUp = 60;

    private readonly List<double> times = new(60 * 60 * 10);
    private long begin;
    private long bytesBefore;
    private long bytes;
    private int frames;

    public long AllocatedPerFrame => times.Count == 0 ? 0 : bytes / times.Count;

    /// <summary>Milliseconds that this part of all frames stays below: 0.5 gives the median.</summary>
    public double TimeBelow(double part)
    {
        if (times.Count == 0)
            return 0;
        times.Sort();
        return times[Math.Min((int)(times.Count * part), times.Count - 1)];
    }

    protected override void Start() => StartTask(Measure());

    protected override void Update()
    {
        begin = Stopwatch.GetTimestamp();
        bytesBefore = GC.GetAllocatedBytesForCurrentThread();
    }

    private IEnumerator Measure()
    {
        while (true)
        {
            yield return Until.EndOfFrame;
            if (IngameView.Instance?.State != IngameView.STATE.Running || ++frames <= WarmUp)
                continue;
            bytes += GC.GetAllocatedBytesForCurrentThread() - bytesBefore;
            times.Add(Stopwatch.GetElapsedTime(begin).TotalMilliseconds);
        }
    }
}
