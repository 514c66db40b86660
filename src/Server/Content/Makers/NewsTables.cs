/*
 * Turns the rows of the source "news" into News, UpdateNoticeInfo and Line, one of them for each
 * row and language. Make drops rows about songs that are gone, picks one daily page for today, and
 * sends each remaining row to ToNews, ToUpdate or ToLine by its place. The position of a row among
 * those kept is the base of its codes, so the order in the source matters. Words and ImageOf
 * supply the texts and pictures in the language asked for.
 */
namespace Lumora.Server;

/// <summary>What the game tells its players, once for each language. These are no tables: the game asks for them anew and again.</summary>
public static class NewsTables
{
    /// <summary>A line that runs over the menus.</summary>
    public sealed record Line(Language Language, SimpleNotice Notice);

    private const short LineMinutes = 10;

    /// <summary>What stands in links for the number of what comes again.</summary>
    private static readonly (string Name, Recurrence Times)[] Numbers = [("{missions}", Recurrence.MissionEvent), ("{calendar}", Recurrence.CalendarOfWeek)];

    private static readonly string[] Places = ["notice", "event", "lobby", "daily", "update", "line"], Badges = ["", "new", "popular", "deadline"];

    public static void Make(WorldDraft world)
    {
        // Positions are counted after this filter, so a song that goes moves the codes of all rows
        // behind its own.
        SourceRow[] rows = [.. SourceTable.Read("news").Where(it => !IsAboutGoneSong(world, it))];
        SourceRow[] daily = Array.FindAll(rows, static it => it.Text("place") == "daily");
        // A page that was added today changes nothing today.
        SourceRow[] known = Array.FindAll(daily, it => (it.Time("from", world) ?? 0) < ServerTime.Start(world.Today));
        // The number of the day walks through the pages in turn and begins again after the last:
        // with 3 pages, day 739000 takes index 1. If no page is known yet, this is null and no
        // daily page is shown.
        SourceRow? ofToday = known.Length > 0 ? known[world.Today.DayNumber % known.Length] : null;
        // Past midnight a game hears of the next one while it has the addresses of today.
        foreach (SourceRow row in daily)
            foreach (Language language in Enum.GetValues<Language>())
                ImageOf(world, row, language);
        // Index comes before Where, so the daily pages left out still count, and the other rows
        // keep their codes whichever page today has.
        foreach ((int index, SourceRow row) in rows.Index().Where(it => !daily.Contains(it.Item) || it.Item == ofToday))
            foreach (Language language in Enum.GetValues<Language>())
            {
                string place = row.OneOf("place", Places);
                if (place == "update")
                    world.Add(ToUpdate(world, row, index, language));
                else if (place == "line")
                    world.Add(new Line(language, ToLine(world, row, index, language)));
                else
                    world.Add(ToNews(world, row, index, language));
            }
    }

    private static News ToNews(WorldDraft world, SourceRow row, int index, Language language)
    {
        string badge = row.OneOf("badge", Badges);
        string link = row.Text("link");
        // ending may later be filled from a recurrence, while end keeps only what the source says:
        // endAtuse depends on that difference.
        long? start = row.Time("from", world), end = row.Time("until", world), ending = end;
        foreach ((string name, Recurrence times) in Numbers.Where(it => link.Contains(it.Name, StringComparison.Ordinal)))
        {
            // A game that stays open asks for newer news once these are over.
            Recurrence.Round round = times.Near(world.Today)[0];
            // Times in the source win over those of the round. If a link has both names, the first
            // round fills the gaps and the second finds none.
            link = link.Replace(name, round.Code.ToString(CultureInfo.InvariantCulture), StringComparison.Ordinal);
            (start, ending) = (start ?? round.Start, end ?? round.End);
        }
        // Each row has ten numbers for its languages: row 12 with language value 2 gets the
        // ObjectID 123.
        return new()
        {
            ObjectID = index * 10 + (int)language + 1,
            targetLanguage = language,
            image = ImageOf(world, row, language),
            uri = link,
            index = (short)index,
            textColor = row.Text("colour"),
            bannerLocate = (short)(IsInLobby(row) ? 1 : 0),
            bannerPosition = (short)(row.Text("place") == "event" ? 1 : 0),
            endAtuse = end is not null,
            newIconUse = badge == "new",
            popularIconUse = badge == "popular",
            deadlineIconUse = badge == "deadline",
            timeStartAt = start,
            timeEndAt = ending,
        };
    }

    /// <summary>Nobody hears of a song that was taken out.</summary>
    private static bool IsAboutGoneSong(WorldDraft world, SourceRow row) => row.Text("picture").Split('/') is ["cover", .. var songs]
        && songs.Any(song => world.FindSong(long.Parse(song, CultureInfo.InvariantCulture)) is null);

    /// <summary>
    /// A daily page counts as a lobby banner in its picture as well as in bannerLocate.
    /// </summary>
    private static bool IsInLobby(SourceRow row) => row.Text("place") is "lobby" or "daily";

    /// <summary>
    /// The words are part of the address, so languages with different texts get different pictures.
    /// Lobby pictures take tag, title and line, the others only the title.
    /// </summary>
    private static string ImageOf(WorldDraft world, SourceRow row, Language language) => world.Addresses.Picture(IsInLobby(row)
        ? $"news/{row.Text("picture")}/{Words(row, "tag", language)}/{Words(row, "title", language)}/{Words(row, "line", language)}"
        : $"event/{row.Text("picture")}/{Words(row, "title", language)}");

    /// <summary>
    /// The code differs by language as in ToNews, but without the 1 added there: row 12 with
    /// language value 2 gets 122.
    /// </summary>
    private static UpdateNoticeInfo ToUpdate(WorldDraft world, SourceRow row, int index, Language language) => new()
    {
        code = (short)(index * 10 + (int)language),
        targetLanguage = language,
        index = (short)index,
        image = world.Addresses.Picture($"page/{row.Text("picture")}"),
        title = Words(row, "title", language),
        description = Words(row, "line", language),
        timeStartAt = row.Time("from", world),
        timeEndAt = row.Time("until", world),
    };

    /// <summary>
    /// The code is the same in all languages, as Line names the language beside it. Both comment
    /// fields therefore hold the words of that one language.
    /// </summary>
    private static SimpleNotice ToLine(WorldDraft world, SourceRow row, int index, Language language) => new()
    {
        code = (short)index,
        commentKR = Words(row, "line", language),
        commentEN = Words(row, "line", language),
        intervalTime = LineMinutes,
        isEnable = true,
        timeStartAt = row.Time("from", world),
        timeEndAt = row.Time("until", world),
    };

    /// <summary>
    /// A text without "|" serves all languages. Otherwise the parts stand in the order of the
    /// Language values, and there must be one for each value, or the index runs past the end. A
    /// written \n becomes a line break.
    /// </summary>
    private static string Words(SourceRow row, string column, Language language)
        => row.Text(column).Split('|')[row.Text(column).Contains('|') ? (int)language : 0].Trim().Replace("\\n", "\n", StringComparison.Ordinal);
}
