namespace Lumora;

/// <summary>Tells every so many updates that it is time.</summary>
public sealed class CountTiming(int count, int start)
{
    public int Count { get; } = count;
    public int Current { get; private set; } = start;
    public bool IsTiming { get; private set; }

    public bool UpdateTiming() => IsTiming = ++Current % Count == 0;

    public void Reset() => Current = 0;
}
