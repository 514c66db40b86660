/*
 * Makes the events and their missions from two sources grouped by kind. Make walks Kinds: a kind
 * without times gets one event with a fixed code and no period, the others one event for each
 * round near today. AddMissions then turns the kind's rows into groups and missions, and DetailOf
 * finds or adds the condition that each mission refers to. Songs must be in the draft before this
 * runs, as conditions may name them.
 */
using System.Collections.Immutable;

namespace Lumora.Server;

/// <summary>The events, each with the time when it runs, and their missions.</summary>
public static class EventTables
{
    private const short Newcomers = 1, ThoseWhoComeBack = 2;

    /// <summary>The first mission of each event, and the first of what missions ask for here.</summary>
    private const short MissionsOfEvent = 1000, FirstDetail = 1000;

    /// <summary>The kinds of events in the sources, in the order of the game's list.</summary>
    private static readonly ImmutableArray<(string Name, EventManagementType Type, Recurrence? Times)> Kinds =
    [
        ("newcomers", EventManagementType.NEWBIE, null),
        ("return", EventManagementType.COMEBACK, null),
        ("festival", EventManagementType.COLLECT, Recurrence.StarFestival),
        ("missions", EventManagementType.MISSION, Recurrence.MissionEvent),
        ("season", EventManagementType.STARPASS, Recurrence.MainSeason),
        ("short season", EventManagementType.STARPASS, Recurrence.ShortSeason),
    ];

    public static void Make(WorldDraft world)
    {
        ILookup<string, SourceRow> events = SourceTable.Read("events").ToLookup(static row => row.OneOf("kind", [.. Kinds.Select(static it => it.Name)]));
        ILookup<string, SourceRow> missions = SourceTable.Read("event-missions")
            .ToLookup(static row => row.OneOf("event", [.. Kinds.Select(static it => it.Name)]));
        foreach ((int index, (string name, EventManagementType type, Recurrence? times)) in Kinds.Index())
        {
            SourceRow[] choice = [.. events[name]];
            // Each kind must have at least one row, or the whole making stops here.
            if (choice.Length == 0)
                throw SourceTable.Lacks("events", "kind", name);
            if (times is null)
            {
                SourceRow row = choice.Only("kind");
                // Only two kinds have no times. A third one would fall to the code of those who
                // come back and clash with it.
                short code = type == EventManagementType.NEWBIE ? Newcomers : ThoseWhoComeBack;
                world.Add(ToEvent(world, row, code, type, index));
                // Missions of newcomers are numbered from 1000, those of players who come back
                // from 2000.
                AddMissions(world, missions[name], row, code, (short)(code * MissionsOfEvent));
            }
            else
                foreach (Recurrence.Round round in times.Near(world.Today))
                {
                    SourceRow row = Recurrence.InTurn(choice, round, world);
                    EventManagementData running = ToEvent(world, row, round.Code, type, index);
                    (running.timeStartAt, running.timeEndAt) = (round.Start, round.End);
                    // Collecting ends one day before the event itself does.
                    if (type == EventManagementType.COLLECT)
                        running.eventItemEndAt = round.End - ServerTime.Day;
                    world.Add(running);
                    // Even rounds number their missions from 3000, odd ones from 4000, so two
                    // rounds in a row don't clash. All kinds with times share these two blocks, so
                    // their missions need different codes in the source.
                    AddMissions(world, missions[name], row, round.Code, (short)((ThoseWhoComeBack + 1 + round.Index % 2) * MissionsOfEvent));
                }
        }
    }

    /// <summary>The number of the event that runs now or comes next; null for a kind that doesn't come again.</summary>
    public static short? CodeOf(string kind, DateOnly today) => Kinds.FirstOrDefault(it => it.Name == kind).Times?.Near(today)[0].Code;

    /// <summary>
    /// Leaves the period unset; Make fills it in for rounds. The index is the place in Kinds, so
    /// reordering that list reorders the events.
    /// </summary>
    private static EventManagementData ToEvent(WorldDraft world, SourceRow row, short code, EventManagementType type, int index)
    {
        string picture = row.Text("picture");
        // A name with parts divided by | gives one main picture for each part, in the same order.
        return new()
        {
            code = code,
            eventCode = code,
            eventType = type,
            eventNameLocale = world.Texts.Add(row.Text("name")),
            helpDescLocale = world.Texts.Add(row.Text("help")),
            eventImageMain = [.. row.Text("name").Split('|', StringSplitOptions.TrimEntries)
                .Select(name => world.Addresses.Picture($"event/{picture}/{name}"))],
            eventImageHead = world.Addresses.InAllLanguages($"header/{picture}"),
            eventImageTail = row.Has("closing") ? world.Addresses.InAllLanguages($"closing/{row.Text("closing")}") : null,
            index = (short)index,
        };
    }

    /// <summary>A line with nothing but a name begins a group.</summary>
    private static void AddMissions(WorldDraft world, IEnumerable<SourceRow> rows, SourceRow running, short eventCode, short first)
    {
        // A heading has index 0 in its new group and its missions count on from 1. Heading,
        // mission, mission, heading gives group and index 1/0, 1/1, 1/2, 2/0. Missions before any
        // heading stay in group 0.
        short group = 0, index = 0;
        foreach (SourceRow row in rows)
        {
            // Headings need a code as well: row 12 of the newcomers becomes 1012.
            EventMissionData mission = new() { code = (short)(first + row.CodeBelow(MissionsOfEvent)), eventCode = eventCode };
            if (row.Has("asks"))
            {
                mission.titleLocale = world.Texts.Add(row.Text("name"));
                mission.descLocale = world.Texts.Add(row.Text("task"));
                mission.conditionCode = DetailOf(world, row, running);
                mission.value = row.Count("times");
                mission.reward = row.Goods("reward");
                mission.itemName = world.Texts.Add(row.Text("item"));
                mission.uri = row.Text("link");
            }
            else
            {
                (group, index) = (++group, 0);
                mission.tabTitleLocale = world.Texts.Add(row.Text("name"));
            }
            (mission.groupCode, mission.index) = (group, index++);
            world.Add(mission);
        }
    }

    /// <summary>What a mission asks for; the song and its group are those of the event.</summary>
    private static short DetailOf(WorldDraft world, SourceRow row, SourceRow running)
    {
        // The first word is the kind of mission, the second, if there is one, the difficulty. Case
        // doesn't matter; an unknown word stops the making.
        string[] words = row.Words("asks");
        if (!Enum.TryParse(words[0], ignoreCase: true, out MissionType type))
            throw row.Wrong("asks", "which is no kind of mission");
        Dictionary<string, int> script = [];
        if (running.Has("song"))
        {
            // One that was taken out leaves its place to the first that is open to everybody.
            MusicData song = world.FindSong(running.Number<short>("song")) ?? world.OpenSongs.First();
            // Only these four kinds depend on the event's song. Other missions ignore it, even
            // when the event has one.
            if (type is MissionType.MUSIC_CLEAR or MissionType.MUSIC_CLEAR_NONE_DIFFICULT)
                script.Add("music", song.code);
            else if (type is MissionType.ARTIST_CLEAR or MissionType.ARTIST_CLEAR_NONE_DIFFICULT)
                script.Add("group", song.group);
        }
        if (words.Length > 1)
            script.Add("difficult", Enum.TryParse(words[1], ignoreCase: true, out Difficult difficulty)
                ? (int)difficulty : throw row.Wrong("asks", "with no such difficulty"));
        // Conditions are compared as text, so entries must be added in a fixed order: song or
        // group first, difficulty last. Without entries the text is empty.
        string text = script.Count > 0 ? Json.Write(script) : "";
        IReadOnlyList<MissionDetailData> known = world.Rows<MissionDetailData>();
        // Missions that ask for the same thing share one row, even across events.
        if (known.FirstOrDefault(it => it.type == type && it.conditionScript == text) is { } same)
            return same.code;
        // The count before adding gives the next number: 1000, then 1001. This holds only while
        // rows are never removed and no others are added with codes of their own.
        MissionDetailData detail = new() { code = (short)(FirstDetail + known.Count), type = type, conditionScript = text };
        world.Add(detail);
        return detail.code;
    }
}
