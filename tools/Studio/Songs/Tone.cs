namespace Lumora.Studio;

/// <summary>One sounding note of a track. Beats count from the song's start.</summary>
/// <param name="Glides">Where the tone slides to other pitches without a new attack.</param>
public sealed record Tone(double Beat, double Length, double Pitch, double Velocity, IReadOnlyList<Glide> Glides)
{
    public double End => Beat + Length;

    /// <summary>The beat in the source, before the swing moved it.</summary>
    public double Written { get; init; }

    /// <summary>How many tones the track has played in this section before this one.</summary>
    public int Index { get; init; }

    /// <summary>Seconds after the beat: the strings of a strummed chord come one by one.</summary>
    public double Late { get; init; }
}

public readonly record struct Glide(double Beat, double Pitch);
