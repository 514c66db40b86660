namespace Lumora;

/// <summary>The words that players may not write.</summary>
public static class WordFilterControl
{
    /// <summary>Puts stars in the place of such words.</summary>
    public static string Mask(string text) => WordFilterData.Mask(text, Storage<short, WordFilterData>.Values);
}
