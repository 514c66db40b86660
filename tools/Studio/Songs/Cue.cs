namespace Lumora.Studio;

/// <summary>A tone that a difficulty picks to be played.</summary>
/// <param name="IsDouble">Both hands play it.</param>
public sealed record Cue(Tone Tone, Track Track, bool IsDouble);
