namespace Lumora.Server;

/// <summary>
/// When something was done of late that can be done again after a while. The clock can be wrong: what was done more than a day
/// ahead of now holds nothing up, and going back brings nothing.
/// </summary>
public sealed class Moments
{
    public List<long> Times = [];

    /// <summary>The last one; 0 for none. Where the clock leads back to before all of them, the wait begins now.</summary>
    public long Last(long now)
    {
        if (Times.Count > 0 && Times.TrueForAll(it => it > now + ServerTime.Day))
            Add(now);
        return Times.Where(it => it <= now + ServerTime.Day).DefaultIfEmpty().Max();
    }

    public void Add(long now) => Period.Remember(Times, now);
}
