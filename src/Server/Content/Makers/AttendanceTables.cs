/*
 * Builds an attendance row for each day of a leap year, and a row for each calendar step in each
 * month. Make joins two sources by date: the calendar's rewards and the birthdays of artists that
 * have a profile image. It looks those artists up in the draft, so they must be added before it
 * runs.
 */
namespace Lumora.Server;

/// <summary>The calendar of the month: all days of a leap year, and what days in a row bring in each month.</summary>
public static class AttendanceTables
{
    private const int Months = 12, LeapYear = 2024;
    private const short Cake = 246;
    private const string Last = "last", OfBirthday = "birthday";

    /// <summary>
    /// 29 February becomes 229 and 31 December 1231, so codes rise with the date and fit a short.
    /// </summary>
    public static short CodeOf(DateOnly day) => (short)((day.Month * 100) + day.Day);

    public static void Make(WorldDraft world)
    {
        Dictionary<string, SourceRow> days = SourceTable.ReadBy<string>("calendar", "day");
        HashSet<int> shown = [.. world.Rows<ArtistData>().Where(static it => it.isProfileImage).Select(static it => it.code32)];
        // Skipping five characters leaves the month and day, so 2001-03-14 becomes 03-14, the form
        // in which the loop below looks birthdays up.
        ILookup<string, int> birthdays = SourceTable.Read("artists").Where(it => shown.Contains(it.Number<int>("code")))
            .ToLookup(static it => it.Text("birthday")[5..], static it => it.Number<int>("code"));
        for (DateOnly day = new(LeapYear, 1, 1); day.Year == LeapYear; day = day.AddDays(1))
        {
            string date = day.ToString("MM-dd", CultureInfo.InvariantCulture);
            // In most years the last one of February is the 28th.
            bool isLast = day.AddDays(1).Day == 1 || day.Day == DateTime.DaysInMonth(world.Today.Year, day.Month);
            int[] artists = [.. birthdays[date]];
            // A row for the exact date wins over "last", and "last" over the plain day number.
            // Outside leap years both 28 and 29 February count as last.
            Goods[] rewards = RewardsOf(days.ContainsKey(date) ? date : isLast ? Last : $"{day.Day}");
            world.Add(new AttendanceData
            {
                code = CodeOf(day),
                months = (short)day.Month,
                days = (short)day.Day,
                rewards = artists.Length > 0 ? Goods.Together([.. RewardsOf(OfBirthday), .. rewards]) : rewards,
                headerIconType = artists.Length > 0 ? AttendanceData.Birthday : rewards.Length > 1 ? AttendanceData.GiftBox : null,
                birthday = artists.Length > 0 ? Cake : null,
                birthdayName = artists,
            });
        }
        // The place counts from zero, so the third step in May has code 502.
        foreach ((int place, SourceRow step) in SourceTable.Read("calendar-steps").Index())
            world.Add(Enumerable.Range(1, Months).Select(month => new AttendanceConsecutiveData
            {
                code = (short)((month * 100) + place),
                months = (short)month,
                consecutive = step.Number<short>("days"),
                reward = step.Goods("reward"),
            }));

        Goods[] RewardsOf(string day) => days.TryGetValue(day, out SourceRow? row) ? row.AllGoods("rewards") : throw SourceTable.Lacks("calendar", "day", day);
    }
}
