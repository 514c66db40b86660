namespace Lumora.Studio;

/// <summary>What happens to an instrument's sound on its way into the mix. A song may set its own for a track.</summary>
public sealed record Channel
{
    /// <summary>In decibels.</summary>
    public double Level { get; private set; }

    /// <summary>-1 left to 1 right.</summary>
    public double Pan { get; private set; }

    /// <summary>0 mono, 1 as made, up to 2.</summary>
    public double Width { get; private set; } = 1;

    public double Drive { get; private set; }
    public double LowCut { get; private set; }
    public double HighCut { get; private set; }
    public double Chorus { get; private set; }

    /// <summary>Share that is sent to the room that all tracks stand in.</summary>
    public double Room { get; private set; }

    /// <summary>How far the kick pushes this track down, 0 to 1.</summary>
    public double Pump { get; private set; }

    public double EchoBeats { get; private set; }
    public double EchoFeedback { get; private set; }
    public double EchoLevel { get; private set; }

    /// <summary>The octave in which degree 1 of the key lies; 4 has middle C.</summary>
    public int Octave { get; private set; } = 4;

    /// <summary>Share of a tone's length for which it is held; above 1 it rings on under the next ones, as with a pedal.</summary>
    public double Gate { get; private set; } = 0.94;

    /// <summary>Multiplies the resonances of a singer's vowels: below 1 the voice is darker, above 1 brighter.</summary>
    public double Mouth { get; private set; } = 1;

    /// <summary>Seconds between the strings of a chord.</summary>
    public double Strum { get; private set; }

    /// <summary>Takes one setting from the line; false when the word is none.</summary>
    public bool Read(string word, SourceLine line)
    {
        switch (word)
        {
            case "level": Level = line.Number("the level", -60, 24); break;
            case "pan": Pan = line.Number("the pan", -1, 1); break;
            case "width": Width = line.Number("the width", 0, 2); break;
            case "drive": Drive = line.Number("the drive", 0, 100); break;
            case "lowcut": LowCut = line.Number("the low cut", 0, 20000); break;
            case "highcut": HighCut = line.Number("the high cut", 0, 20000); break;
            case "chorus": Chorus = line.Number("the chorus", 0, 1); break;
            case "room": Room = line.Number("the room", 0, 2); break;
            case "pump": Pump = line.Number("the pump", 0, 1); break;
            case "octave": Octave = line.Whole("the octave", 0, 9); break;
            case "gate": Gate = line.Number("the gate", 0.01, 16); break;
            case "mouth": Mouth = line.Number("the mouth", 0.5, 2); break;
            case "strum": Strum = line.Number("the strum", 0, 0.1); break;
            case "echo":
                EchoBeats = line.Number("the echo's time in beats", 0.01, 8);
                EchoFeedback = line.Number("the echo's feedback", 0, 0.9);
                EchoLevel = line.Number("the echo's level", 0, 1);
                break;
            default: return false;
        }
        return true;
    }

    public Channel Copy() => this with { };
}
