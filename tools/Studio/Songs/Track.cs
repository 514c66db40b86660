namespace Lumora.Studio;

/// <summary>One player of the band: an instrument with its own place in the mix, and all that it plays.</summary>
public sealed record Track(string Name, Instrument Instrument)
{
    public List<Tone> Tones { get; } = [];

    /// <summary>The hand that its notes are for, 0 left or 1 right; null for whichever is nearer.</summary>
    public int? Hand { get; init; }

    /// <summary>It plays more than one pitch; drums don't.</summary>
    public bool IsMelodic => Tones.Exists(it => it.Pitch != Tones[0].Pitch);

    public bool IsSung => Instrument.Layers.Any(static it => it.Vowels.Length > 0);
}
