namespace Lumora.Studio;

/// <summary>A tone that a difficulty picks to be played.</summary>
/// <param name="IsPitched">Drums have no pitch to follow.</param>
/// <param name="IsDouble">Both hands play it.</param>
public sealed record Cue(Tone Tone, string Track, bool IsPitched, bool IsDouble);
