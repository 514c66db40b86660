namespace Lumora;

// Lanes, look-ahead and tempo sections.
public partial class IngameView
{
    public enum DIFFICULT_MODE
    {
        Easy,
        Normal,
        Hard,
    }

    /// <summary>Lane layout of a chart.</summary>
    public enum MODE
    {
        Unknown = -1,
        _4K = 104,
        _7K = 107,
        _13K = 113,
    }

    /// <summary>A tempo section, placed so that notes of it move at the speed of the present one.</summary>
    public sealed class TempoInfo
    {
        public required int TempoId { get; init; }
        public required double TickEnd { get; init; }
        public required double BeatPerMinute { get; init; }
        public double CalculatedStartTick { get; set; }
    }

    /// <summary>The channel of the event that starts the song.</summary>
    public const int MUSIC_START_ID = 31;

    private int nowTempoId = -1;
    private double viewSec;

    public DIFFICULT_MODE Difficult { get; private set; }

    /// <summary>Ticks from coming into view to the judgement line.</summary>
    public int ViewDuration { get; private set; }

    /// <summary>Seconds of one hold tick.</summary>
    public float ComboDivision { get; private set; } = 1f;

    public float Speed { get; private set; } = 1f;
    public SEQTempo Tempo { get; private set; }
    public List<TempoInfo> DynamicTempos { get; } = [];
    public bool IsMultiTempo => DynamicTempos.Count > 1;

    /// <summary>How much later notes are drawn than the chart says.</summary>
    public static float NoteSyncSec => Setting.NoteSync * 0.04f + DefaultNoteSyncSec;

    public static float DefaultNoteSyncSec => 0.08f;

    /// <summary>How much later they are judged.</summary>
    public static float CalibrationSec => Setting.Calibration + DefaultCalibrationSec;

    public static float DefaultCalibrationSec => 0.1f;

    /// <summary>Channels from one lane to the next for a chart's type.</summary>
    public static int ChannelStrideOf(int chartType) => (MODE)chartType switch
    {
        MODE._13K => 1,
        MODE._7K => 2,
        _ => 4,
    };

    public static bool IsLane(int chartType, int channel) =>
        channel is >= 0 and <= Note.NOTES_CHANNEL_MAX_COUNT && channel % ChannelStrideOf(chartType) == 0;

    public void SetDifficult(DIFFICULT_MODE difficult) => Difficult = difficult;

    /// <summary>Works all times out again after a change of the settings.</summary>
    public void ResyncNotes()
    {
        foreach (Note note in Notes)
            note.Resync(Context!, NoteSyncSec, CalibrationSec);
    }

    public TempoInfo? GetDynamicTempo(int aId) => aId >= 0 && aId < DynamicTempos.Count ? DynamicTempos[aId] : null;

    private void LoadTrackInfo(int chartType)
    {
        Field.SetLanes(ChannelStrideOf(chartType));
        LaneKeys = PlayKeys.For(Field.TrackRects.Length);
        for (int i = 0; i < Tracks.Length; i++)
            Tracks[i].Set(IsLane(chartType, i) ? TrackInfo.TRACK_STATE.Idle : TrackInfo.TRACK_STATE.None, null);
    }

    private void SetNoteSpeed()
    {
        double seconds = Difficult switch
        {
            DIFFICULT_MODE.Hard => 3.5,
            DIFFICULT_MODE.Normal => 4.25,
            _ => 5.0,
        };
        if (GameControl.IsFoolHardOn)
            seconds /= 1.5;
        viewSec = seconds / Speed;
        ViewDuration = (int)(Tempo.tickPerSec * viewSec);
        ComboDivision = (float)(Tempo.secPerBeat / 6.0);
    }

    private void MakeTempoList()
    {
        DynamicTempos.Clear();
        for (int id = 0; Sequencer?.GetTempoContext(id) is { } tempo; id++)
            DynamicTempos.Add(new() { TempoId = id, TickEnd = tempo.tickEnd, BeatPerMinute = tempo.beatPerMinute,
                CalculatedStartTick = tempo.calculatedStartTick });
        nowTempoId = -1;
    }

    private void MappingBPMToNotes()
    {
        int id = 0;
        foreach (Note note in Notes)
        {
            // Notes come by tick, but those at the very end may be drawn past the last section.
            while (id < DynamicTempos.Count - 1 && DynamicTempos[id].TickEnd < note.Tick)
                id++;
            note.tempoId = id;
        }
    }

    private void UpdateTempo()
    {
        if (Sequencer!.TempoId == nowTempoId)
            return;
        nowTempoId = Sequencer.TempoId;
        Tempo = Sequencer.GetTempo()!.Value;
        SetNoteSpeed();
        CalculateEndTick_Push();
    }

    /// <summary>Lays the later sections out at the speed of the present one.</summary>
    private void CalculateEndTick_Push()
    {
        TempoInfo now = DynamicTempos[nowTempoId];
        double start = now.TickEnd, end = now.TickEnd;
        for (int i = nowTempoId + 1; i < DynamicTempos.Count; i++)
        {
            TempoInfo later = DynamicTempos[i];
            later.CalculatedStartTick = start;
            start += now.BeatPerMinute / later.BeatPerMinute * (later.TickEnd - end);
            end = later.TickEnd;
        }
    }

    /// <summary>How far a note has come: 0 where notes come into view, 1 on the judgement line.</summary>
    /// <param name="tick">The note's drawn or judged tick.</param>
    /// <param name="tempoId">The tempo section that holds it.</param>
    /// <param name="viewTop">The tick that comes into view now.</param>
    private float ProgressOf(int tick, int tempoId, double viewTop)
    {
        double at = tick;
        if (IsMultiTempo && tempoId != nowTempoId)
        {
            TempoInfo section = DynamicTempos[tempoId];
            double scale = DynamicTempos[nowTempoId].BeatPerMinute / section.BeatPerMinute;
            at = tempoId < nowTempoId
                ? section.TickEnd - scale * (section.TickEnd - tick)
                : section.CalculatedStartTick + scale * (tick - DynamicTempos[tempoId - 1].TickEnd);
        }
        return (float)((viewTop - at) / ViewDuration);
    }
}
