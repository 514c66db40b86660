namespace Lumora;

/// <summary>A word that players cannot write to each other.</summary>
public sealed class WordFilterData : IAsset
{
    public string keyword = "";

    /// <summary>Puts stars in the place of such words.</summary>
    public static string Mask(string text, IEnumerable<WordFilterData> words) => words.Where(static it => it.keyword.Length > 0)
        .Aggregate(text, static (it, word) => it.Replace(word.keyword, new('*', word.keyword.Length), StringComparison.Ordinal));
}
