/*
 * Converts between Unix counts, DateTime and ticks by way of one base time and fixed factors.
 * Nothing here looks at DateTime.Kind, so a time passed in must already be on the UTC+9 clock; a
 * UTC time would come out nine hours too early.
 */
namespace Ext;

/// <summary>
/// Turns the server's time counts into calendar times and back. The game's days are those of UTC+9, so a calendar
/// time here is the wall clock of that zone.
/// </summary>
public static class TimeExtension
{
    /// <summary>
    /// Unix time 0 on that clock, so 54,000 seconds, 15 hours, give midnight of 2 January 1970.
    /// </summary>
    private static readonly DateTime UnixBaseTime = new(1970, 1, 1, 9, 0, 0);

    public static DateTime MsToDateTime(this long ms) => UnixBaseTime.AddMilliseconds(ms);
    public static DateTime SecToDateTime(this long sec) => UnixBaseTime.AddSeconds(sec);
    public static DateTime UsToDateTime(this long us) => UnixBaseTime.AddTicks(UsToDateTimeTick(us));

    public static long DateTimeToUnixTimeMs(this DateTime thiz) => DateTimeTickToMs((thiz - UnixBaseTime).Ticks);
    public static long DateTimeToUnixTimeSec(this DateTime thiz) => DateTimeTickToSec((thiz - UnixBaseTime).Ticks);
    public static long DateTimeToUnixTimeUs(this DateTime thiz) => DateTimeTickToUs((thiz - UnixBaseTime).Ticks);

    /// <summary>
    /// Whole-number division cuts toward zero: 1,999 ms are 1 second, and -1,500 ms are -1.
    /// </summary>
    public static long DateTimeTickToMs(this long tick) => tick / TimeSpan.TicksPerMillisecond;
    public static long DateTimeTickToSec(this long tick) => tick / TimeSpan.TicksPerSecond;
    public static long DateTimeTickToUs(this long tick) => tick / TimeSpan.TicksPerMicrosecond;

    public static long MsToDateTimeTick(this long ms) => ms * TimeSpan.TicksPerMillisecond;
    public static long MsToUs(this long ms) => ms * 1_000;
    public static long MsToSec(this long ms) => ms / 1_000;

    /// <summary>
    /// These ticks are a length of time, not DateTime.Ticks, which count from the year 1.
    /// </summary>
    public static long SecToDateTimeTick(this long sec) => sec * TimeSpan.TicksPerSecond;
    public static long SecToUs(this long sec) => sec * 1_000_000;
    public static long SecToMs(this long sec) => sec * 1_000;

    public static long UsToDateTimeTick(this long us) => us * TimeSpan.TicksPerMicrosecond;
    public static long UsToMs(this long us) => us / 1_000;
    public static long UsToSec(this long us) => us / 1_000_000;
}
