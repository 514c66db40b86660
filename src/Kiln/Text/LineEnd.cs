namespace Kiln;

/// <summary>Where lines may end, the more natural places last.</summary>
internal enum LineEnd
{
    Anywhere,

    /// <summary>Words in katakana stay whole.</summary>
    Word,
    Phrase,
    Sentence,
}
