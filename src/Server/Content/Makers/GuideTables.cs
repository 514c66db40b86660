/*
 * Turns the rows of the source "guide" into help entries, first help, help for tabs and help for
 * popups. Make reads the rows once and goes through them by entry, by topic word and by popup
 * number, so one row can serve in several places. Entries carry their pages as JSON, topics become
 * texts full of picture addresses, and popups get extra resources for their pictures. The results
 * go into the given WorldDraft, and AddressOf builds the picture addresses for each of these ways.
 */
using System.Text.RegularExpressions;

namespace Lumora.Server;

/// <summary>The guide. First help, help in popups and the help scene show pages of it.</summary>
public static partial class GuideTables
{
    /// <summary>The texts with the names of the groups follow it.</summary>
    private const int GroupNames = 31016000;

    /// <summary>Pictures that help in popups names have codes from here on.</summary>
    private const short Pictures = 2000;

    public static void Make(WorldDraft world)
    {
        List<SourceRow> rows = SourceTable.Read("guide");
        foreach (IGrouping<GuideType, SourceRow> entry in rows.GroupBy(static row => row.Choice<GuideType>("entry")))
        {
            SourceRow first = entry.First();
            int title = world.Texts.Add(first.Text("title"));
            // AddEntry calls the lambda once for each of its three languages, so each run hands
            // the texts of the pages to world.Texts again. Only the picture addresses depend on
            // the language.
            AddEntry(world, (short)entry.Key, first.Choice<GuideGroup>("group"), title,
                language => Json.Write(entry.Select(row => PageOf(world, row, language)).ToArray()));
        }
        // This entry has no pages: its contents are an empty JSON array, and the name of its group
        // is its title, too.
        AddEntry(world, short.MaxValue, GuideGroup.Questions, GroupNames + (int)GuideGroup.Questions, static _ => "[]");

        AddTopics<FirstHelp>(world, rows, "first");
        AddTopics<HelpTab>(world, rows, "tab");
        foreach (IGrouping<short, SourceRow> help in rows.Where(static row => row.Has("popup")).GroupBy(static row => row.Number<short>("popup")))
            AddPopupHelp(world, help.Key, [.. help]);
    }

    /// <summary>
    /// The index is the number of HelpData rows so far, so the order of the calls is the order of
    /// the entries.
    /// </summary>
    private static void AddEntry(WorldDraft world, short code, GuideGroup group, int title, Func<Language, string> pages) => world.Add(new HelpData
    {
        code = code,
        index = (short)world.Rows<HelpData>().Count,
        group = (short)group,
        groupName = GroupNames + (int)group,
        tabTitle = title,
        contentTitle = title,
        contentsJP = pages(Language.jaJP),
        contentsTW = pages(Language.zhTW),
        contentsKR = pages(Language.koKR),
    });

    private static GuidePage PageOf(WorldDraft world, SourceRow row, Language language) => new()
    {
        image = AddressOf(row, $"{language}"),
        description = world.Texts.Add(row.Text("text")),
        marks = [.. new[] { "1", "2", "3" }.Where(row.Has).Select(number => MarkOf(world, row, number))],
    };

    private static string AddressOf(SourceRow row, string language) => $"zr/image/guide/{language}/{row.Text("picture")}.i.bytes{AddressBook.Shipped}";

    private static GuidePage.Mark MarkOf(WorldDraft world, SourceRow row, string number)
    {
        // "420 300 500 350 Start" gives a line from 420, 300 to 500, 350 with a name; "420 300
        // Start" leaves toX and toY at 0, as At does for a group that did not match.
        if (MarkPattern().Match(row.Text(number)) is not { Success: true } mark)
            throw row.Wrong(number, "no place such as \"420 300\", with that of a line's end and a name if there are any");
        return new() { x = At(1), y = At(2), toX = At(3), toY = At(4), name = mark.Groups[5].Value is { Length: > 0 } name ? world.Texts.Add(name) : 0 };

        int At(int group) => mark.Groups[group].Success ? int.Parse(mark.Groups[group].ValueSpan, CultureInfo.InvariantCulture) : 0;
    }

    /// <summary>The game looks a topic's pictures up under consecutive codes.</summary>
    private static void AddTopics<Topic>(WorldDraft world, List<SourceRow> rows, string column) where Topic : struct, Enum
    {
        // Holds the next code of each topic, beginning with the number of its enum value: a topic
        // of value 500 on three pages gets 500, 501 and 502. Values must lie further apart than a
        // topic has pages.
        Dictionary<Topic, int> next = [];
        foreach (SourceRow row in rows)
            foreach (string word in row.Words(column))
            {
                if (!Enum.TryParse(word, out Topic topic))
                    throw row.Wrong(column, $"none of {string.Join(", ", Enum.GetNames<Topic>())}");
                int code = next.GetValueOrDefault(topic, Convert.ToInt32(topic, CultureInfo.InvariantCulture));
                next[topic] = code + 1;
                world.Texts.Add(code, string.Join('|', Enum.GetNames<Language>().Select(language => AddressOf(row, language))));
            }
    }

    private static void AddPopupHelp(WorldDraft world, short code, SourceRow[] pages)
    {
        // Popup 3 has its pictures from 2030 on, its second page 2031. That leaves room for ten
        // pages before the codes of popup 4 begin.
        short picture = (short)(Pictures + 10 * code);
        // The language stays open as "{0}" in these addresses, so one resource serves all
        // languages.
        world.Add(pages.Select((row, page) => new ExtraResourceData { code = (short)(picture + page), url = AddressOf(row, "{0}") }));
        world.Add(new PopupHelpData
        {
            code = code,
            titleLocale = world.Texts.Add(pages[0].Text("title")),
            Image1 = [.. pages.Select((_, page) => (short)(picture + page))],
            Image2 = new short[pages.Length],
            description = [.. pages.Select(row => world.Texts.Add(row.Text("text")))],
        });
    }

    /// <summary>
    /// A name has to begin with something other than a digit. So "420 300 500" does not match: a
    /// single third number is neither a line's end nor a name.
    /// </summary>
    [GeneratedRegex(@"^(\d+) (\d+)(?: (\d+) (\d+))?(?: (\D.*))?$")]
    private static partial Regex MarkPattern();
}
