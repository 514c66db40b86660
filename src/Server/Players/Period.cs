namespace Lumora.Server;

/// <summary>Days, weeks, months and seasons, which begin anew when the player is first seen in them.</summary>
public static class Period
{
    /// <param name="seen">The period that the player was last seen in; becomes the present one.</param>
    /// <param name="now">The present one: its first day, its number or its name.</param>
    /// <param name="over">The one that has ended.</param>
    /// <returns>True once for each that has ended.</returns>
    public static bool Turn<T>(ref T? seen, T now, out T? over)
    {
        (over, seen) = (seen, now);
        return !EqualityComparer<T>.Default.Equals(over, default) && !EqualityComparer<T>.Default.Equals(over, now);
    }
}

/// <summary>
/// What a player has in one period, and has anew in the next. The old one is handed over once, so that what it has earned
/// can be sent.
/// </summary>
/// <typeparam name="T">What is kept; a new one is empty.</typeparam>
public sealed class Period<T> where T : class, new()
{
    /// <summary>The first day.</summary>
    public DateOnly Start;
    public T Value = new();

    /// <param name="start">The first day of the present one.</param>
    /// <param name="over">Gets what was there until now.</param>
    public T At(DateOnly start, Action<T>? over = null)
    {
        T before = Value;
        if (Start != start)
            Value = new();
        if (Period.Turn(ref Start, start, out _))
            over?.Invoke(before);
        return Value;
    }
}
