namespace Lumora.Studio;

/// <summary>A song as it is played, from a source that people write.</summary>
public sealed class Song(string file)
{
    public string File { get; } = file;
    public int Code { get; set; }
    public string Title { get; set; } = "";
    public string Group { get; set; } = "";
    public string Emblem { get; set; } = "";
    public double Tempo { get; set; } = 120;
    public int Beats { get; set; } = 4;

    /// <summary>Into how many even parts a beat falls. Held notes are let go on them.</summary>
    public int Parts { get; set; } = 4;

    /// <summary>The pitch of the first degree, 60 for middle C.</summary>
    public int Key { get; set; } = 60;

    /// <summary>Which notes swing, eighths or sixteenths, and where in its pair the second one comes: 0.5 is straight.</summary>
    public int SwingNote { get; set; } = 16;
    public double Swing { get; set; } = 0.5;

    /// <summary>Seconds that the hall rings.</summary>
    public double Room { get; set; } = 1.8;

    /// <summary>It begins again without a seam and has no charts.</summary>
    public bool IsLoop { get; set; }

    /// <summary>The section that is heard when the song is chosen.</summary>
    public string Preview { get; set; } = "";
    public double PreviewBeat { get; set; }

    public Timeline Timeline { get; } = new();
    /// <summary>The chords of each bar; they share it evenly.</summary>
    public List<Chord[]> Chords { get; } = [];
    public List<Track> Tracks { get; } = [];

    /// <summary>The picked tones of each difficulty, in the order of their beats.</summary>
    public List<Cue>[] Cues { get; } = [[], [], []];

    public double Seconds => Timeline.SecondAt(Timeline.EndBeat);

    public Chord ChordAt(double beat)
    {
        Bar bar = Timeline.BarAt(beat);
        Chord[] inBar = Chords[Timeline.NumberAt(beat) - 1];
        return inBar[Math.Min((int)((beat - bar.Beat) * inBar.Length / bar.Beats + 1e-6), inBar.Length - 1)];
    }
}
