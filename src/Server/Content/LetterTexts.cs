using System.Text.RegularExpressions;

namespace Lumora.Server;

/// <summary>
/// The texts of letters. Players keep letters for longer than a source keeps a line, or every word of it: the world goes on knowing what was sent.
/// </summary>
public static partial class LetterTexts
{
    /// <param name="world">Gets the texts that its sources have no more.</param>
    /// <param name="file">Where they are kept.</param>
    public static void Keep(WorldDraft world, string file)
    {
        Dictionary<int, LocaleData> known = KeptFile.Read<int, LocaleData>(file);
        world.Add(known.Values.Where(it => !world.Texts.Has(it.code32)));
        int count = known.Count;
        foreach (LocaleData text in CodesOf(world).Select(static it => (long)it).Select(world.Find<LocaleData>).OfType<LocaleData>())
            known.TryAdd(text.code32, text);
        if (known.Count > count)
            KeptFile.Write(file, known);
    }

    /// <summary>Letters name them in their texts, and offers of cards become letters.</summary>
    private static IEnumerable<int> CodesOf(WorldDraft world) =>
    [
        .. world.Rows<MailTables.Letter>().SelectMany(static it => Codes().Matches(Json.Write(it.Message)))
            .Select(static it => int.Parse(it.Groups[1].ValueSpan, CultureInfo.InvariantCulture)),
        .. world.Rows<EventSelectCardData>().SelectMany(static it => new[] { it.name, it.description ?? it.name }),
        .. world.Rows<PointRewardData>().SelectMany(static it => new[] { it.rewardName, it.description }),
    ];

    [GeneratedRegex(Message.CODE + @"(\d{10})")]
    private static partial Regex Codes();
}
