namespace Lumora.Server;

/// <summary>The server's time, which can begin elsewhere than the machine's. Days, weeks and months are those of UTC+9.</summary>
public sealed class ServerTime(DateTimeOffset? start = null) : TimeProvider
{
    /// <summary>In milliseconds, as times travel.</summary>
    public const long Minute = 60_000, Hour = 60 * Minute, Day = 24 * Hour;

    private const int FirstYear = 2026;

    private static readonly TimeSpan Zone = TimeSpan.FromHours(9);

    private readonly TimeSpan moved = start is { } from ? from - System.GetUtcNow() : TimeSpan.Zero;

    /// <summary>Reads a time of UTC+9 such as 2026-12-26T14:00.</summary>
    public static DateTimeOffset? Parse(string text) =>
        DateTime.TryParse(text, CultureInfo.InvariantCulture, out DateTime time) ? new(DateTime.SpecifyKind(time, DateTimeKind.Unspecified), Zone) : null;

    /// <summary>A machine that has lost its time stands in 1970 or 2000, and the game's world was not made for that: then it is its first year.</summary>
    public override DateTimeOffset GetUtcNow()
    {
        DateTimeOffset now = System.GetUtcNow() + moved;
        return now.Year < FirstYear ? now.AddYears(FirstYear - now.Year) : now;
    }

    /// <summary>Milliseconds since 1970, as times travel.</summary>
    public long Now => GetUtcNow().ToUnixTimeMilliseconds();

    public DateOnly Today => DayOf(Now);

    /// <summary>The Monday of this week.</summary>
    public DateOnly Week => WeekOf(Today);

    /// <summary>The first day of this month.</summary>
    public DateOnly Month => Today.AddDays(1 - Today.Day);

    /// <summary>When something was last done. What lies more than a day ahead was done while the clock was wrong, and holds nothing up.</summary>
    public long Past(long moment) => moment - Now > Day ? 0 : moment;

    /// <summary>Whether something is current.</summary>
    public bool IsWithin(ITiming window) => (window.timeStartAt ?? 0) <= Now && Now < (window.timeEndAt ?? long.MaxValue);

    /// <summary>The day of a moment.</summary>
    public static DateOnly DayOf(long time) => DateOnly.FromDateTime(DateTimeOffset.FromUnixTimeMilliseconds(time).ToOffset(Zone).DateTime);

    /// <summary>The Monday of a day's week.</summary>
    public static DateOnly WeekOf(DateOnly day) => day.AddDays(-(((int)day.DayOfWeek + 6) % 7));

    /// <summary>When a day begins, in milliseconds since 1970.</summary>
    public static long Start(DateOnly day) => new DateTimeOffset(day.ToDateTime(TimeOnly.MinValue), Zone).ToUnixTimeMilliseconds();
}
