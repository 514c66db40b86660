namespace Lumora.Server;

/// <summary>
/// Days, weeks, months and seasons, which begin anew when the player is first seen in them. A clock can be wrong for a
/// while: none begins twice, and none that lies before all those of late.
/// </summary>
public static class Period
{
    private const int Remembered = 4;

    /// <param name="seen">Those in which the player was seen of late; the present one becomes the last.</param>
    /// <param name="now">The present one: its first day, its number or its name.</param>
    /// <param name="over">The one before it.</param>
    /// <returns>True once for each.</returns>
    public static bool Turn<T>(List<T> seen, T now, out T? over) where T : IComparable<T>
    {
        bool begins = Begins(seen, now);
        over = seen.Where(it => it.CompareTo(now) < 0).Order().LastOrDefault();
        Remember(seen, now);
        return begins;
    }

    /// <summary>Puts the present one last, and forgets what was long ago.</summary>
    internal static void Remember<T>(List<T> seen, T now)
    {
        seen.Remove(now);
        seen.Add(now);
        if (seen.Count > Remembered)
            seen.RemoveAt(0);
    }

    /// <summary>Whether the player has not been seen in the present one.</summary>
    public static bool Begins<T>(List<T> seen, T now) where T : IComparable<T> => seen.Count == 0 || (!seen.Contains(now) && now.CompareTo(seen.Min()!) > 0);
}

/// <summary>
/// What a player has in one period, and has anew in the next. The old one is handed over, so that what it has earned can
/// be sent. Where the clock leads back to one that was seen of late, that is found again as it was.
/// </summary>
/// <typeparam name="T">What is kept; a new one is empty.</typeparam>
public sealed class Period<T> where T : class, new()
{
    /// <summary>The first day.</summary>
    public DateOnly Start;
    public T Value = new();
    public List<DateOnly> Seen = [];

    /// <summary>What the player had in the others of those.</summary>
    public Dictionary<DateOnly, T> Others = [];

    /// <param name="start">The first day of the present one.</param>
    /// <param name="over">Gets what was there until now.</param>
    public T At(DateOnly start, Action<T>? over = null)
    {
        if (start == Start)
            return Value;
        // One that lies before all others goes on with what there is.
        if (!Period.Turn(Seen, start, out _) && !Others.ContainsKey(start))
            return Value;
        (DateOnly last, T before) = (Start, Value);
        Value = Others.Remove(start, out T? known) ? known : new();
        Start = start;
        if (last == default)
            return Value;
        Others[last] = before;
        foreach (DateOnly old in Others.Keys.Except(Seen))
            Others.Remove(old);
        if (last < start)
            over?.Invoke(before);
        return Value;
    }
}
