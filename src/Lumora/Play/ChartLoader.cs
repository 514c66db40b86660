namespace Lumora;

/// <summary>
/// Opens a chart and makes of it what a play of its own needs: song, notes, chains and score, without cards and with
/// the settings of a new player.
/// </summary>
public static class ChartLoader
{
    /// <exception cref="InvalidOperationException">The chart cannot be opened.</exception>
    public static IngameLoadingDatas Load(string path, IngameView.DIFFICULT_MODE difficulty)
    {
        var context = new SeqContext();
        context.Open(path);
        IngameLoadingDatas datas = Load(context, difficulty);
        datas.LoadedAudio = OpenSong(context, path);
        return datas;
    }

    /// <summary>The chart goes over to the play, which closes it.</summary>
    public static IngameLoadingDatas Load(SeqContext context, IngameView.DIFFICULT_MODE difficulty)
    {
        IngameLoadingDatas datas = new() { LoadedContext = context };
        MakeNotes(datas, IngameView.DefaultNoteSyncSec, IngameView.DefaultCalibrationSec);
        MakeScore(datas, memberCount: 1, (int)difficulty, gradeBonus: 0, themeBonus: 0);
        return datas;
    }

    /// <summary>Makes sequencer, notes and chains of the chart that was opened.</summary>
    /// <param name="datas">Holds the chart and gets the rest.</param>
    /// <param name="noteSyncSec">How much later notes are drawn than the chart says.</param>
    /// <param name="calibrationSec">How much later they are judged.</param>
    public static void MakeNotes(IngameLoadingDatas datas, float noteSyncSec, float calibrationSec)
    {
        SeqContext context = datas.LoadedContext!;
        datas.LoadedSequenceInfo = context.Info!.Value;
        datas.LoadedTempo = context.GetTempo(0)!.Value;
        int count = datas.LoadedSequenceInfo.eventCount;
        datas.LoadedSequencer = new();
        datas.LoadedSequencer.Open(context, 0, count);
        datas.LoadedNotes = new(count);
        datas.LoadedBottomNotes = new(count);
        datas.LoadedLongNotes = new(Math.Max(4, count / 2));
        datas.LoadedPlayNoteCount = 0;
        for (int id = 0; id < count; id++)
        {
            SEQEvent raw = context.GetEvent(id)!.Value;
            bool isPlayNote = IngameView.IsLane(datas.LoadedSequenceInfo.type, raw.channelId);
            if (isPlayNote)
                datas.LoadedPlayNoteCount++;
            datas.LoadedNotes.Add(new Note(context, raw, isPlayNote, noteSyncSec, calibrationSec));
        }
        foreach (Note note in datas.LoadedNotes)
            if (note.IsLongStart)
                LongNoteInfo.Create(note, datas.LoadedNotes);
    }

    /// <param name="datas">Holds the notes and gets score and fever.</param>
    /// <param name="memberCount">Members of the artist group.</param>
    /// <param name="difficulty">0 easy, 1 normal, 2 hard.</param>
    /// <param name="gradeBonus">What the grades of the deck's cards are worth.</param>
    /// <param name="themeBonus">The same for their themes.</param>
    public static void MakeScore(IngameLoadingDatas datas, int memberCount, int difficulty, int gradeBonus, int themeBonus)
    {
        datas.LoadedScore = new ScoreData(datas.LoadedPlayNoteCount, memberCount, difficulty, gradeBonus, themeBonus);
        datas.LoadedFeverTable = new IngameView.FeverTableData(datas.LoadedPlayNoteCount);
    }

    /// <summary>The song lies beside the chart; a name that leads elsewhere is not followed.</summary>
    private static MiniAudioCS? OpenSong(SeqContext context, string chart)
    {
        if (context.GetObject(1)?.data is not { } name)
            return null;
        string song = Path.Combine(Path.GetDirectoryName(Path.GetFullPath(chart))!, name);
        if (Path.GetFileName(name) == name && File.Exists(song))
            return MiniAudioCS.OpenOneshot("file://" + song, streaming: false);
        Log.Warning($"There is no song {name} beside the chart: it is played in silence");
        return null;
    }
}
