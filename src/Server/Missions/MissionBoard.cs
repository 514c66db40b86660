/*
 * Builds the list of missions that are set for the player at this moment, out of the game's
 * tables, the clock and the player's own state. It keeps no progress: each mission gets a number
 * made of its category, the day it is set from and its code, and Missions looks up under that
 * number what was already done. A new day, week or event gives a new number, so counting begins
 * again by itself. All joins the four sources, and each turns rows into missions through Set,
 * except the songs, which build theirs directly.
 */
using System.Text.Json;

namespace Lumora.Server;

/// <summary>Which missions are set for the player now, of all kinds.</summary>
public sealed class MissionBoard(Call call)
{
    /// <summary>Missions of the week have codes from here on, those of the day lower ones.</summary>
    private const short FirstOfWeek = 101;

    /// <summary>
    /// Day 0 of the numbers. Another date would shift them all, and progress kept under the old
    /// ones would no longer be found.
    /// </summary>
    private static readonly DateOnly Begin = new(2026, 1, 1);

    /// <summary>The day of missions changes at two in the morning.</summary>
    public DateOnly Day => MissionDayOf(call.Time.Now);

    /// <summary>What has come today to those whose missions open day by day; they know of the first ones.</summary>
    public IEnumerable<OpenMission> Opened => OfEvents().Where(it => it.Info is
    {
        // Group 1 is there from the start and so is not told. Group 3 of a player who started on
        // the 10th comes on the 12th.
        category: MISSION_CATEGORY_TYPE.Newbie or MISSION_CATEGORY_TYPE.Comeback,
        groupCode: > 1,
    } && MissionDayOf(it.Info.startedAt).AddDays(it.Info.groupCode - 1) == Day);

    /// <summary>
    /// Built anew at each reading, with fresh Info objects, so Missions may change the status of
    /// one without touching a later list.
    /// </summary>
    public IEnumerable<OpenMission> All => [.. OfDayAndWeek(), .. OfEvents(), .. OfPasses(), .. OfSongs()];

    /// <summary>Names a mission and the time for which it is set: yesterday's never pays for today's.</summary>
    public static int NumberOf(MISSION_CATEGORY_TYPE category, DateOnly since, short code) =>
        (((since.DayNumber - Begin.DayNumber) * (int)MISSION_CATEGORY_TYPE.Max + (int)category) << 15) + code;

    /// <summary>What stands in such a number.</summary>
    public static short CodeOf(long number) => (short)(number & short.MaxValue);

    /// <summary>
    /// The day was multiplied by Max, so the mask leaves only the category. This holds as long as
    /// Max is a power of two and codes are not negative.
    /// </summary>
    public static MISSION_CATEGORY_TYPE CategoryOf(long number) => (MISSION_CATEGORY_TYPE)((number >> 15) & ((int)MISSION_CATEGORY_TYPE.Max - 1));

    /// <summary>
    /// 01:59 on the 10th still belongs to the 9th.
    /// </summary>
    private static DateOnly MissionDayOf(long time) => ServerTime.DayOf(time - 2 * ServerTime.Hour);

    private IEnumerable<OpenMission> OfDayAndWeek()
    {
        ILookup<bool, MissionData> rows = call.World.Rows<MissionData>().ToLookup(static it => it.code < FirstOfWeek);
        DateOnly week = ServerTime.WeekOf(Day);
        // The turn grows by one a day or one a week, so each period moves on to the next row.
        return InTurn(rows[true], MISSION_CATEGORY_TYPE.Daily, Day, Day.DayNumber)
            .Concat(InTurn(rows[false], MISSION_CATEGORY_TYPE.Weekly, week, week.DayNumber / 7));
    }

    /// <summary>
    /// Those with the same place in the list take turns. Where one asks for the group 0, the groups with a song that everybody can play take turns, too.
    /// </summary>
    private IEnumerable<OpenMission> InTurn(IEnumerable<MissionData> rows, MISSION_CATEGORY_TYPE category, DateOnly since, int turn)
    {
        int[] groups = [.. call.World.OpenSongs.Where(it => call.World.TakesPart(it, since)).Select(static it => it.group).Distinct().Order()];
        return rows.Where(it => call.World.TakesPart(it, since)).GroupBy(static it => it.index).Select(place =>
        {
            // With three rows in one place, turn 10 takes the second (10 % 3 = 1) and turn 11 the
            // third.
            OpenMission mission = Set(place.ElementAt(turn % place.Count()), category, since);
            Dictionary<string, int> asked = mission.Conditions;
            if (asked.TryGetValue("group", out int group) && group == 0)
            {
                asked["group"] = groups[turn % groups.Length];
                // Conditions prefers this script to that of the row, and it is kept with the
                // progress, so the chosen group stays with the mission.
                mission.Info.conditionScript = JsonSerializer.SerializeToElement(asked);
            }
            return mission;
        });
    }

    private IEnumerable<OpenMission> OfEvents()
    {
        SpecialDays days = new(call);
        // A goal of 0 would count as reached at the first fitting deed.
        ILookup<short, EventMissionData> missions = call.World.Rows<EventMissionData>().Where(static it => it.value > 0).ToLookup(static it => it.eventCode);
        foreach (EventManagementData running in call.World.Current<EventManagementData>())
        {
            (MISSION_CATEGORY_TYPE category, long start, long end) = running.eventType switch
            {
                EventManagementType.MISSION => (MISSION_CATEGORY_TYPE.Event, running.timeStartAt ?? 0, running.timeEndAt ?? 0),
                EventManagementType.NEWBIE when days.Type == AttendanceType.NEWBIE => (MISSION_CATEGORY_TYPE.Newbie, days.Start, days.End),
                EventManagementType.COMEBACK when days.Type == AttendanceType.COMEBACK => (MISSION_CATEGORY_TYPE.Comeback, days.Start, days.End),
                _ => default,
            };
            // The event is of another kind, or meant for newcomers or returners while this player
            // is not one.
            if (category == default)
                continue;
            DateOnly since = ServerTime.DayOf(start);
            // Counted in mission days, unlike since: whoever starts at 01:00 gets group 2 at 02:00
            // the same day.
            int daysSince = Day.DayNumber - MissionDayOf(start).DayNumber;
            foreach (EventMissionData row in missions[running.eventCode])
            {
                OpenMission mission = Set(row, category, since, row.priorMission);
                (mission.Info.eventCode, mission.Info.groupCode, mission.Info.startedAt, mission.Info.endedAt) = (row.eventCode, row.groupCode, start, end);
                // The groups of such players are days.
                if (category != MISSION_CATEGORY_TYPE.Event && row.groupCode > daysSince + 1)
                    mission.Info.status = MISSION_RESULT_TPYE.Lock;
                yield return mission;
            }
        }
    }

    /// <summary>Those of a week stay until the pass ends.</summary>
    private IEnumerable<OpenMission> OfPasses()
    {
        foreach (StarPassData pass in call.World.Current<StarPassData>())
        {
            DateOnly start = ServerTime.DayOf(pass.timeStartAt ?? 0), today = call.Time.Today;
            foreach (PassMissionData row in call.World.Rows<PassMissionData>().Where(it => it.starPassID == pass.code))
            {
                bool isDaily = row.weeklymissionType == 0;
                // Weekly type 1 opens with the pass, type 3 after 14 days. Daily rows match the
                // day of the week, where Sunday is 0.
                if (isDaily ? row.dailyMissionType != (short)today.DayOfWeek : today < start.AddDays(7 * (row.weeklymissionType - 1)))
                    continue;
                // Numbered by today, a daily one starts afresh each day; numbered by the start, a
                // weekly one keeps its progress for the whole pass.
                OpenMission mission = isDaily ? Set(row, MISSION_CATEGORY_TYPE.StarPass_Daily, today) : Set(row, MISSION_CATEGORY_TYPE.StarPass_Weekly, start);
                mission.Info.starPassID = pass.code;
                yield return mission with { Reward = mission.Reward! with { Code = pass.code } };
            }
        }
    }

    /// <summary>They open pictures and movies about songs.</summary>
    private IEnumerable<OpenMission> OfSongs() =>
        from row in call.World.Current<MusicContentsData>()
        where row.conditionCode is not null
        select new OpenMission(new()
        {
            code = row.code,
            category = MISSION_CATEGORY_TYPE.MusicContent,
            progressId = NumberOf(MISSION_CATEGORY_TYPE.MusicContent, Begin, row.code),
            status = call.Player.Contents.Open.Contains(row.code) ? MISSION_RESULT_TPYE.Complete : MISSION_RESULT_TPYE.Progress,
            startedAt = row.timeStartAt ?? 0,
            endedAt = row.timeEndAt ?? 0,
        }, Find(row.conditionCode!.Value), row.value ?? 1, Reward: null);

    /// <summary>
    /// A prior mission is taken to have the same category and day, so its number can be worked out
    /// here. Missions lifts the lock once that one is claimed.
    /// </summary>
    private OpenMission Set(MissionAsset row, MISSION_CATEGORY_TYPE category, DateOnly since, short? prior = null) => new(new()
    {
        code = row.code,
        category = category,
        progressId = NumberOf(category, since, row.code),
        status = prior is null ? MISSION_RESULT_TPYE.Progress : MISSION_RESULT_TPYE.Lock,
        createdAt = ServerTime.Start(since),
    }, Find(row.conditionCode), row.value, row.reward, prior is { } first ? NumberOf(category, since, first) : 0);

    private MissionDetailData Find(short condition) => call.World.Find<MissionDetailData>(condition)
        ?? throw new InvalidDataException($"A mission asks for {condition}, which no row of MissionDetailData is");
}
