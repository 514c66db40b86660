namespace Lumora;

/// <summary>A word that players cannot write to each other.</summary>
public sealed class WordFilterData : IAsset
{
    public string keyword = "";

    /// <summary>Longer words hold it by chance: it counts only where no letter of its own script stands beside it.</summary>
    public bool isWhole;

    /// <summary>Puts stars in the place of such words.</summary>
    public static string Mask(string text, IEnumerable<WordFilterData> words)
        => words.Where(static it => it.keyword.Length > 0).Aggregate(text, static (it, word) => word.MaskIn(it));

    private string MaskIn(string text)
    {
        for (int at = 0; (at = text.IndexOf(keyword, at, StringComparison.Ordinal)) >= 0; at += keyword.Length)
        {
            int end = at + keyword.Length;
            if (!isWhole || !(at > 0 && AreAlike(text[at - 1], text[at])) && !(end < text.Length && AreAlike(text[end - 1], text[end])))
                text = $"{text[..at]}{new string('*', keyword.Length)}{text[end..]}";
        }
        return text;
    }

    private static bool AreAlike(char one, char other) => char.IsAsciiLetter(one) && char.IsAsciiLetter(other) || IsKatakana(one) && IsKatakana(other);

    private static bool IsKatakana(char it) => it is >= 'ァ' and <= 'ヺ' or 'ー';
}
