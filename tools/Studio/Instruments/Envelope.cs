namespace Lumora.Studio;

/// <summary>How a value rises and falls with a tone: times in seconds until 1 % is left, <paramref name="Sustain"/> from 0 to 1.</summary>
public readonly record struct Envelope(double Attack, double Decay, double Sustain, double Release)
{
    public static Envelope Read(SourceLine line) => new(
        line.Number("the attack", 0, 60), line.Number("the decay", 0, 60), line.Number("the sustain", 0, 1), line.Number("the release", 0, 60));
}
