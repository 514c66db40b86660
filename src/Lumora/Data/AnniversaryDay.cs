namespace Lumora;

/// <summary>The yearly return of a day.</summary>
public static class AnniversaryDay
{
    /// <summary>The return that is being celebrated; <see cref="DateTime.MinValue"/> when there is none.</summary>
    /// <param name="now">The time of the server; without one there is nothing to celebrate.</param>
    /// <param name="day">The first time. 29 February returns in leap years only.</param>
    /// <param name="days">So long before and after it the celebration lasts.</param>
    public static DateTime Find(DateTime now, DateTime day, int days)
    {
        if (now == DateTime.MinValue)
            return now;
        foreach (int year in (ReadOnlySpan<int>)[now.Year, now.Year - 1, now.Year + 1])
        {
            if (day is { Month: 2, Day: 29 } && !DateTime.IsLeapYear(year))
                continue;
            DateTime candidate = day.AddYears(year - day.Year);
            if (candidate.AddDays(-days) <= now && now < candidate.AddDays(days + 1).AddSeconds(-1))
                return candidate;
        }
        return DateTime.MinValue;
    }

    /// <summary>From when to when a found day is celebrated, in words.</summary>
    public static string Period(DateTime found, int days) => found == DateTime.MinValue ? ""
        : TimeControl.Period(TimeControl.ShortDate(found.AddDays(-days)), TimeControl.ShortDate(found.AddDays(days)));
}
