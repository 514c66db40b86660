namespace Lumora.Studio;

/// <summary>One moment at which the player acts, before it is clear where and with which hand.</summary>
/// <param name="Pitch">Null for drums.</param>
/// <param name="EndBeat">When a held note is let go; null for a tap.</param>
public sealed record Stroke(double Beat, double Second, double? Pitch, string Track, bool IsDouble, double? EndBeat, double EndSecond,
    IReadOnlyList<Glide> Glides)
{
    /// <summary>The hand that it is for, 0 left or 1 right; null for whichever is nearer.</summary>
    public int? Hand { get; init; }

    public bool IsHeld => EndBeat is not null;
}
