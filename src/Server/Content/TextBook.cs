namespace Lumora.Server;

/// <summary>All texts of the world by their codes: those of the game, and those that the sources bring along.</summary>
public sealed class TextBook
{
    /// <summary>Texts without a code of their own have codes from here on; those of the game are lower.</summary>
    public const int First = 1_000_000_000;

    private readonly Dictionary<int, LocaleData> texts = [];

    public IEnumerable<LocaleData> Rows => texts.Values;

    /// <summary>Gives a text a code, which stays the same as long as the text does.</summary>
    /// <param name="text">In Japanese, Chinese and Korean, with upright strokes between them; a single one serves for all.</param>
    /// <exception cref="FormatException">There are two languages, or more than three.</exception>
    public int Add(string text)
    {
        LocaleData row = Read(text);
        int code = First + (int)(Hash(text) % First);
        while (texts.TryGetValue(code, out LocaleData? other) && (other.jaJP, other.zhTW, other.koKR) != (row.jaJP, row.zhTW, row.koKR))
            code++;
        return Add(code, row);
    }

    /// <summary>Puts a text under a code that the game knows.</summary>
    /// <exception cref="FormatException">There are two languages, or more than three.</exception>
    public int Add(int code, string text) => Add(code, Read(text));

    /// <summary>Takes the place of an earlier text with that code.</summary>
    public int Add(int code, LocaleData row)
    {
        row.code32 = code;
        texts[code] = row;
        return code;
    }

    public bool Has(int code) => texts.ContainsKey(code);

    private static LocaleData Read(string text) => text.Replace("\\n", "\n", StringComparison.Ordinal).Split('|', StringSplitOptions.TrimEntries) switch
    {
        [var all] => new() { jaJP = all, zhTW = all, koKR = all },
        [var japanese, var chinese, var korean] => new() { jaJP = japanese, zhTW = chinese, koKR = korean },
        _ => throw new FormatException("a text stands in one language or in three"),
    };

    private static uint Hash(string text)
    {
        uint hash = 2166136261;
        foreach (char letter in text)
            hash = (hash ^ letter) * 16777619;
        return hash;
    }
}
