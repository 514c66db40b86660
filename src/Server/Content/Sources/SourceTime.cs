namespace Lumora.Server;

/// <summary>
/// Moments as the sources write them: a date; the latest of a day that comes each year, as "04-09", or "04-09+3" for three days after it; or one that moves
/// with the day, the week (from Monday) or the month, as "today-3", "week+1", "month", or "sunday" for that of this week. "first+1" is the day after the
/// player's first. The time of day, in UTC+9, may follow.
/// </summary>
public static class SourceTime
{
    /// <param name="text">What the source says.</param>
    /// <param name="today">The day on which it is read.</param>
    /// <param name="first">The first one of whoever plays here.</param>
    /// <param name="time">In milliseconds since 1970.</param>
    public static bool TryParse(string text, DateOnly today, DateOnly first, out long time)
    {
        string[] words = text.Split(' ');
        TimeOnly hour = default;
        time = 0;
        if (words.Length > 2 || !TryParseDay(words[0], today, first, out DateOnly day)
            || (words.Length == 2 && !TimeOnly.TryParseExact(words[1], "HH:mm", CultureInfo.InvariantCulture, DateTimeStyles.None, out hour)))
            return false;
        time = ServerTime.Start(day) + (long)hour.ToTimeSpan().TotalMilliseconds;
        return true;
    }

    private static bool TryParseDay(string word, DateOnly today, DateOnly first, out DateOnly day)
    {
        int sign = word.IndexOfAny(['+', '-']), steps = 0;
        if (word.Split('+') is [{ Length: 5 } yearly, .. var later]
            && DateOnly.TryParseExact($"{today.Year}-{yearly}", "yyyy-MM-dd", CultureInfo.InvariantCulture, DateTimeStyles.None, out day))
        {
            day = (day > today ? day.AddYears(-1) : day).AddDays(later is [var days] && int.TryParse(days, out steps) ? steps : 0);
            return true;
        }
        if (char.IsDigit(word.FirstOrDefault()))
            return DateOnly.TryParseExact(word, "yyyy-MM-dd", CultureInfo.InvariantCulture, DateTimeStyles.None, out day);
        day = today;
        if (sign >= 0 && !int.TryParse(word.AsSpan(sign), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out steps))
            return false;
        switch (sign < 0 ? word : word[..sign])
        {
            case "today":
                day = today.AddDays(steps);
                return true;
            case "first":
                day = first.AddDays(steps);
                return true;
            case "week":
                day = ServerTime.WeekOf(today).AddDays(7 * steps);
                return true;
            case "month":
                day = today.AddDays(1 - today.Day).AddMonths(steps);
                return true;
            case var name when Enum.TryParse(name, ignoreCase: true, out DayOfWeek weekday):
                day = ServerTime.WeekOf(today).AddDays(7 * steps + ((int)weekday + 6) % 7);
                return true;
            default:
                return false;
        }
    }
}
