/*
 * Checks the events that come round by date: that they follow each other without gaps, and that
 * the news and missions made for them fit. The first test asks the Recurrence objects directly,
 * day by day over two months. The others draft a world for one fixed day and compare its event
 * rows with the rows that refer to them by eventCode.
 */
using Lumora.Server;

namespace Lumora.Tests.ServerSide;

public class EventTablesTest
{
    [Fact]
    public void Something_of_each_kind_runs_every_day_and_keeps_its_number_and_time()
    {
        // The order matters for the slices below: the first three must run without a break, the
        // last two are the seasons.
        Recurrence[] all = [Recurrence.StarFestival, Recurrence.MissionEvent, Recurrence.MainSeason, Recurrence.ShortSeason];
        Dictionary<short, Recurrence.Round> known = [];
        // Goes through 62 days, over the turn of the year and of two months.
        for (DateOnly day = new(2026, 12, 20); day < new DateOnly(2027, 2, 20); day = day.AddDays(1))
        {
            long now = ServerTime.Start(day), week = now + (long)TimeSpan.FromDays(7).TotalMilliseconds;
            Recurrence.Round[][] near = [.. all.Select(it => it.Near(day))];
            // A round is remembered when its code is first seen and compared with that on later
            // days, so a code must keep the same round whichever day it is asked from.
            Assert.All(near.SelectMany(static it => it), round => Assert.Equal(known.TryAdd(round.Code, round) ? round : known[round.Code], round));
            // The first round must be the running one, and the second must start at the very
            // moment the first ends. The end itself no longer belongs to a round.
            Assert.All(near[..3], rounds => Assert.True(rounds[0].Start <= now && now < rounds[0].End && rounds[0].End == rounds[1].Start));
            // At least one of the two seasons must have a full week left, so a short one has to
            // bridge the end of a main one.
            Assert.Contains(near[2..], rounds => rounds[0].Start <= now && rounds[0].End >= week);
        }
    }

    [Fact]
    public void News_about_an_event_end_with_it()
    {
        WorldDraft world = GameWorld.Draft("http://here/", new DateOnly(2026, 12, 23));
        EventManagementData running = world.Rows<EventManagementData>().First(static it => it.eventType == EventManagementType.MISSION);
        // EndsWith keeps the codes apart: a search for "eventCode=1" anywhere in the uri would
        // also find "eventCode=12".
        News[] news = [.. world.Rows<News>().Where(it => it.uri!.EndsWith($"eventCode={running.eventCode}"))];
        Assert.Equal(Enum.GetValues<Language>().Length, news.Length);
        Assert.All(news, it => Assert.Equal((running.timeStartAt, running.timeEndAt), (it.timeStartAt, it.timeEndAt)));
    }

    [Fact]
    public void Missions_of_an_event_stand_in_groups_without_gaps_and_ask_for_its_song()
    {
        WorldDraft world = GameWorld.Draft("http://here/", new DateOnly(2026, 12, 23));
        foreach (EventManagementData running in world.Rows<EventManagementData>()
            .Where(static it => it.eventType is EventManagementType.MISSION or EventManagementType.NEWBIE or EventManagementType.COMEBACK))
        {
            EventMissionData[][] groups = [.. world.Rows<EventMissionData>().Where(it => it.eventCode == running.eventCode).GroupBy(static it => it.groupCode)
                .Select(static it => it.ToArray())];
            // GroupBy keeps the order of first appearance, so this checks the order as well as the
            // gaps: three groups must come as 1, 2, 3.
            Assert.Equal(Enumerable.Range(1, groups.Length), groups.Select(static it => (int)it[0].groupCode));
            Assert.All(groups, static group => Assert.NotNull(group[0].tabTitleLocale));
            // An event of kind MISSION must end with a group of a single mission, and the other
            // two kinds must not.
            Assert.Equal(running.eventType == EventManagementType.MISSION, groups[^1].Length == 1);
            Assert.All(groups.SelectMany(static it => it).Where(static it => it.value > 0),
                mission => Assert.NotNull(world.Find<MissionDetailData>(mission.conditionCode)));
        }
        // The script is compared as text, so the order of its keys and the lack of spaces count
        // too.
        Assert.Contains(world.Rows<MissionDetailData>(),
            static it => it is { type: MissionType.MUSIC_CLEAR, conditionScript: "{\"music\":1001,\"difficult\":2}" });
    }
}
