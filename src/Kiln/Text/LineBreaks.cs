using System.Buffers;

namespace Kiln;

/// <summary>
/// Where a line may end: between any two Japanese or Chinese characters as far as punctuation allows it, in Korean
/// and in western text at blanks only.
/// </summary>
internal static class LineBreaks
{
    private static readonly SearchValues<char> NeverFirst = SearchValues.Create(
        "、。，．・：；？！゛゜ヽヾゝゞ々〻ー’”）〕］｝〉》」』】〙〗〟｠»‐゠–〜～…‥％‰℃°′″￠"
        + "ぁぃぅぇぉっゃゅょゎゕゖァィゥェォッャュョヮヵヶ"
        + "ㇰㇱㇲㇳㇴㇵㇶㇷㇸㇹㇺㇻㇼㇽㇾㇿ｡｣､･ｧｨｩｪｫｬｭｮｯｰﾞﾟ!),.:;?]}%");

    private static readonly SearchValues<char> NeverLast = SearchValues.Create("‘“（〔［｛〈《「『【〘〖〝｟«｢￥＄￡＃([{$#");

    private static readonly SearchValues<char> SentenceEnds = SearchValues.Create("、。，！？");

    // These stand in pairs, as one long stroke or row of dots.
    private static readonly SearchValues<char> Pairs = SearchValues.Create("…‥—―");

    public static bool IsBlank(int character) => character is ' ' or '\t' or 0x3000 or 0x200B or >= 0x2000 and <= 0x2006 or >= 0x2008 and <= 0x200A;

    public static bool IsAllowed(int before, int after, LineEnd end) => IsAllowed(before, after) && end switch
    {
        LineEnd.Sentence => In(SentenceEnds, before),
        // In Japanese a word begins with another writing than the ending of the one before it.
        LineEnd.Phrase => IsBlank(before) || In(SentenceEnds, before) || IsHiragana(before) && !IsHiragana(after),
        LineEnd.Word => !(IsKatakana(before) && IsKatakana(after)),
        _ => true,
    };

    /// <summary>It has kana, which Chinese does without.</summary>
    public static bool IsJapanese(ReadOnlySpan<char> text) => text.ContainsAnyInRange('\u3041', '\u30FF');

    private static bool IsAllowed(int before, int after)
    {
        if (IsBlank(after))
            return false;
        if (IsBlank(before))
            return true;
        if (In(NeverFirst, after) || In(NeverLast, before) || before == after && In(Pairs, before))
            return false;
        return before is '-' or 0xAD && !IsDigit(after) || IsIdeographic(before) || IsIdeographic(after);
    }

    private static bool In(SearchValues<char> set, int character) => character <= char.MaxValue && set.Contains((char)character);

    private static bool IsHiragana(int character) => character is >= 0x3041 and <= 0x309F;

    private static bool IsKatakana(int character) => character is >= 0x30A1 and <= 0x30FA or 'ー';

    private static bool IsDigit(int character) => character is >= '0' and <= '9';

    /// <summary>Japanese and Chinese writing and emoji; Korean syllables are not: they form words.</summary>
    private static bool IsIdeographic(int character) => character is >= 0x2E80 and <= 0x312F or >= 0x3190 and <= 0xA4CF
        or >= 0xF900 and <= 0xFAFF or >= 0xFE30 and <= 0xFE4F or >= 0xFF00 and <= 0xFF9F or >= 0x1F000 and <= 0x3FFFF;
}
