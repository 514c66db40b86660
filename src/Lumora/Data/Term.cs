using System.Globalization;

namespace Lumora;

/// <summary>
/// A window of time, both ends included. Each bound is shifted by a number of seconds, so that displays can open
/// a little late and close a little early.
/// </summary>
public sealed class Term
{
    private DateTime startAt = DateTime.MinValue, endAt = DateTime.MaxValue;

    /// <summary>A bound that is <see cref="SystemExtension.DateNone"/> leaves its side open.</summary>
    public Term(DateTime startAt, DateTime endAt, int clientStartOffsetSeconds, int clientEndOffsetSeconds) =>
        Set(startAt, endAt, clientStartOffsetSeconds, clientEndOffsetSeconds);

    public Term(long startAt, long endAt, int clientStartOffsetSeconds, int clientEndOffsetSeconds) =>
        Set(startAt, endAt, clientStartOffsetSeconds, clientEndOffsetSeconds);

    public Term(long? startAt, long? endAt, int clientStartOffsetSeconds, int clientEndOffsetSeconds) =>
        Set(startAt, endAt, clientStartOffsetSeconds, clientEndOffsetSeconds);

    public DateTime StartAt => startAt;

    public DateTime EndAt => endAt;

    /// <summary>In seconds, whatever its name says.</summary>
    public int ClientStartOffsetMinute { get; private set; }

    /// <summary>In seconds, whatever its name says.</summary>
    public int ClientEndOffsetMinute { get; private set; }

    /// <summary>At least one side has an end.</summary>
    public bool IsValid => startAt != DateTime.MinValue || endAt != DateTime.MaxValue;

    public void Set(DateTime start, DateTime end, int clientStartOffsetSeconds, int clientEndOffsetSeconds)
    {
        startAt = start == SystemExtension.DateNone ? DateTime.MinValue : Shift(start, clientStartOffsetSeconds);
        endAt = end == SystemExtension.DateNone ? DateTime.MaxValue : Shift(end, clientEndOffsetSeconds);
        ClientStartOffsetMinute = clientStartOffsetSeconds;
        ClientEndOffsetMinute = clientEndOffsetSeconds;
    }

    public void Set(long start, long end, int clientStartOffsetSeconds, int clientEndOffsetSeconds) =>
        Set(start.MsToDateTime(), end.MsToDateTime(), clientStartOffsetSeconds, clientEndOffsetSeconds);

    public void Set(long? start, long? end, int clientStartOffsetSeconds, int clientEndOffsetSeconds) =>
        Set(start?.MsToDateTime() ?? SystemExtension.DateNone, end?.MsToDateTime() ?? SystemExtension.DateNone, clientStartOffsetSeconds,
            clientEndOffsetSeconds);

    public bool IsFuture(DateTime moment) => moment < startAt;

    public bool IsOld(DateTime moment) => moment > endAt;

    public bool Contains(DateTime moment) => !IsFuture(moment) && !IsOld(moment);

    public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"{{startAt:{startAt}, endAt:{endAt}}}");

    // An event without an end may come with the last date that there is.
    private static DateTime Shift(DateTime bound, int seconds)
    {
        long ticks = bound.Ticks + seconds * TimeSpan.TicksPerSecond;
        return new(Math.Clamp(ticks, DateTime.MinValue.Ticks, DateTime.MaxValue.Ticks));
    }
}
