/*
 * Makes the attendance calendars and their daily presents from two sources grouped by kind. Make
 * first adds the welcome presents and the playtime row, then walks Kinds: a kind without times
 * gets one calendar, the others one for each round near today. Add completes each calendar and,
 * except for playtime, adds a row for each of its days. The game's settings must already be in the
 * draft, because Add looks up the gift box icon there.
 */
using System.Collections.Immutable;

namespace Lumora.Server;

/// <summary>The calendars of events, of new players and of those who come back, and what the time played brings.</summary>
public static class CalendarTables
{
    private const string Time = "time", Welcome = "welcome";
    private const short TimeCode = 1, WelcomeCode = 1;

    /// <summary>The days of one calendar have codes of one hundred.</summary>
    private const int CodesOfCalendar = 100;

    /// <summary>The kinds in the sources. Those without a time of their own run always: the server knows for whom.</summary>
    private static readonly ImmutableArray<(string Name, AttendanceType Type, Recurrence? Times)> Kinds =
    [
        ("newcomers", AttendanceType.NEWBIE, null),
        ("return", AttendanceType.COMEBACK, null),
        (Time, AttendanceType.PLAYTIME, null),
        ("week", AttendanceType.NONE, Recurrence.CalendarOfWeek),
    ];

    public static void Make(WorldDraft world)
    {
        string[] names = [.. Kinds.Select(static it => it.Name)];
        ILookup<string, SourceRow> calendars = SourceTable.Read("calendars").ToLookup(row => row.OneOf("kind", names));
        // Sorting comes before grouping because a lookup keeps the order of its input: the
        // presents of each calendar then come out by rising "at".
        ILookup<string, SourceRow> presents = SourceTable.Read("presents").OrderBy(static row => row.Number<short>("at"))
            .ToLookup(row => row.OneOf("calendar", [Welcome, .. names]));
        world.Add(new ComebackAttendanceData { code = WelcomeCode, rewards = [.. presents[Welcome].Select(static row => row.Goods("presents"))] });
        PlaytimeAttendanceData time = new() { code = TimeCode, rewards = [.. presents[Time].Select(static row => row.Goods("presents"))] };
        // Minutes and rewards come from the same sequence, so one index names both the time to
        // reach and what it brings.
        foreach ((int step, SourceRow row) in presents[Time].Index())
            time.minutes[step] = row.Number<short>("at");
        world.Add(time);
        foreach ((int place, (string name, AttendanceType type, Recurrence? times)) in Kinds.Index())
        {
            SourceRow[] choice = [.. calendars[name]];
            if (choice.Length == 0)
                throw SourceTable.Lacks("calendars", "kind", name);
            // Kinds without times take their place plus one as code: 1, 2 and 3. For "week" the
            // place is 3, so even rounds number their days from 301 and odd ones from 401. A kind
            // added after it would have place 4 and share codes with the odd rounds.
            if (times is null)
                Add(world, choice.Only("kind"), new() { code = (short)(place + 1), attendanceType = type, timeStartAt = 0 }, presents[name], place);
            else
                // The present one and the next never share a code.
                foreach (Recurrence.Round round in times.Near(world.Today))
                    Add(world, Recurrence.InTurn(choice, round, world), new() { code = round.Code, attendanceType = type, timeStartAt = round.Start,
                        timeEndAt = round.End }, presents[name], place + round.Index % 2);
        }
    }

    private static void Add(WorldDraft world, SourceRow row, AttendanceManagementData calendar, IEnumerable<SourceRow> presents, int place)
    {
        calendar.attendanceTitleLocale = world.Texts.Add(row.Text("name"));
        calendar.attendanceDescripLocale = world.Texts.Add(row.Text("line"));
        calendar.description = world.Texts.Add(row.Text("help"));
        world.Add(calendar);
        // The presents for time played are already in the row that Make added, so this calendar
        // only points to it and gets no days.
        if (calendar.attendanceType == AttendanceType.PLAYTIME)
        {
            calendar.playtimeAttendanceCode = TimeCode;
            return;
        }
        // The calendar's own code is its group, and the day rows below carry the same number; that
        // is what ties them together.
        calendar.attendanceGroup = calendar.code;
        short box = (short)world.Find<GameConfigData>((int)GameConfig.ICON_EVENT_GIFT_BOX_CODE)!.integerValue!;
        foreach (SourceRow present in presents)
        {
            // Day 7 of the calendar at place 1 gets code 107. Days must stay below 100, or they
            // run into the codes of the next place.
            short day = present.Number<short>("at");
            Goods[] rewards = present.AllGoods("presents");
            world.Add(new EventAttendanceData
            {
                code = (short)(place * CodesOfCalendar + day),
                attendanceGroup = calendar.code,
                days = day,
                headerIcon = rewards.Length > 1 ? box : null,
                rewards = rewards,
            });
        }
    }
}
