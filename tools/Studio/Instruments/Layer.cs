namespace Lumora.Studio;

public enum Wave
{
    Sine, Triangle, Saw, Square, Metal, Noise, String,
}

public enum FilterKind
{
    None, Low, High, Band,
}

/// <summary>One of the sounds that an instrument is layered from: a wave, its loudness, its filter.</summary>
public sealed record Layer
{
    public Wave Wave { get; private set; }
    public double Level { get; private set; } = 1;

    /// <summary>Multiple of the tone's frequency.</summary>
    public double Ratio { get; private set; } = 1;

    /// <summary>A frequency of its own, whatever the tone; drums have it.</summary>
    public double Hertz { get; private set; }

    public int Voices { get; private set; } = 1;

    /// <summary>Cents between the outermost voices.</summary>
    public double Detune { get; private set; } = 14;

    public double Width { get; private set; } = 0.7;

    /// <summary>Seconds by which the layer comes later than the tone.</summary>
    public double After { get; private set; }

    /// <summary>How far above its pitch (semitones) a tone begins, and seconds until it is there.</summary>
    public double Bend { get; private set; }
    public double BendTime { get; private set; } = 0.03;

    public double VibratoRate { get; private set; }
    public double VibratoDepth { get; private set; }
    public double VibratoDelay { get; private set; }

    /// <summary>Frequency modulation: the modulator's multiple, its depth, and seconds until the depth has faded.</summary>
    public double FmRatio { get; private set; }
    public double FmDepth { get; private set; }
    public double FmFade { get; private set; }

    /// <summary>A string's ringing time in seconds and its brightness, 0 to 1.</summary>
    public double Ring { get; private set; } = 3;
    public double Bright { get; private set; } = 0.5;

    public Envelope Amp { get; private set; } = new(0.002, 0.3, 0.8, 0.1);

    public FilterKind Filter { get; private set; }
    public double Cutoff { get; private set; }
    public double Resonance { get; private set; } = 0.7;

    /// <summary>Octaves that the filter opens with its own envelope.</summary>
    public double Sweep { get; private set; }
    public Envelope SweepShape { get; private set; } = new(0.001, 0.2, 0, 0.2);

    /// <summary>How much the cutoff follows the tone, 0 to 1.</summary>
    public double Follow { get; private set; }

    /// <summary>Vowels that the tones sing in turn; empty for none.</summary>
    public string Vowels { get; private set; } = "";

    /// <summary>Takes one setting from the line; false when the word is none.</summary>
    public bool Read(string word, SourceLine line)
    {
        switch (word)
        {
            case "amp": Amp = Envelope.Read(line); break;
            case "level": Level = line.Number("the level", 0, 100); break;
            case "ratio": Ratio = line.Number("the ratio", 0.01, 100); break;
            case "hertz": Hertz = line.Number("the frequency", 10, 20000); break;
            case "voices": Voices = line.Whole("the voices", 1, 16); break;
            case "detune": Detune = line.Number("the detuning", 0, 1200); break;
            case "width": Width = line.Number("the width", 0, 1); break;
            case "after": After = line.Number("the time", 0, 60); break;
            case "ring": Ring = line.Number("the ringing time", 0.01, 60); break;
            case "bright": Bright = line.Number("the brightness", 0, 1); break;
            case "follow": Follow = line.Number("the following", 0, 1); break;
            case "vowels": Vowels = line.Word("the vowels"); break;
            case "low": ReadFilter(FilterKind.Low, line); break;
            case "high": ReadFilter(FilterKind.High, line); break;
            case "band": ReadFilter(FilterKind.Band, line); break;
            case "bend":
                Bend = line.Number("the bend in semitones", -96, 96);
                BendTime = line.Number("the bend's time", 0.001, 60);
                break;
            case "vibrato":
                VibratoRate = line.Number("the vibrato's rate", 0, 50);
                VibratoDepth = line.Number("the vibrato's depth", 0, 24);
                VibratoDelay = line.Number("the vibrato's delay", 0, 60);
                break;
            case "fm":
                FmRatio = line.Number("the modulator's ratio", 0, 100);
                FmDepth = line.Number("the modulator's depth", 0, 100);
                FmFade = line.Number("the modulator's fading time", 0.001, 60);
                break;
            case "sweep":
                Sweep = line.Number("the sweep in octaves", -12, 12);
                SweepShape = Envelope.Read(line);
                break;
            default: return false;
        }
        return true;
    }

    public Layer As(Wave wave) => this with { Wave = wave };

    private void ReadFilter(FilterKind kind, SourceLine line)
    {
        Filter = kind;
        Cutoff = line.Number("the cutoff", 10, 22000);
        Resonance = line.Number("the resonance", 0.3, 40);
    }
}
