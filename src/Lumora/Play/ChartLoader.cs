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
        IngameLoadingDatas datas = new()
        {
            LoadedContext = context,
            LoadedSequencer = new(),
            LoadedSequenceInfo = context.Info!.Value,
            LoadedTempo = context.GetTempo(0)!.Value,
        };
        int count = datas.LoadedSequenceInfo.eventCount;
        datas.LoadedSequencer.Open(context, 0, count);
        datas.LoadedNotes = new(count);
        datas.LoadedBottomNotes = new(count);
        datas.LoadedLongNotes = new(Math.Max(4, count / 2));
        for (int id = 0; id < count; id++)
        {
            SEQEvent raw = context.GetEvent(id)!.Value;
            bool isPlayNote = IngameView.IsLane(datas.LoadedSequenceInfo.type, raw.channelId);
            if (isPlayNote)
                datas.LoadedPlayNoteCount++;
            datas.LoadedNotes.Add(new Note(context, raw, isPlayNote, IngameView.DefaultNoteSyncSec, IngameView.DefaultCalibrationSec));
        }
        foreach (Note note in datas.LoadedNotes)
            if (note.IsLongStart)
                LongNoteInfo.Create(note, datas.LoadedNotes);

        datas.LoadedScore = new ScoreData(datas.LoadedPlayNoteCount, memberCount: 1, (int)difficulty, startGradeBonus: 0, extraThemeBonus: 0);
        datas.LoadedFeverTable = new IngameView.FeverTableData(datas.LoadedPlayNoteCount);
        return datas;
    }

    /// <summary>The song lies beside the chart; a name that leads elsewhere is not followed.</summary>
    private static MiniAudioCS? OpenSong(SeqContext context, string chart)
    {
        if (context.GetObject(1)?.data is not { } name || Path.GetFileName(name) != name)
            return null;
        string song = Path.Combine(Path.GetDirectoryName(Path.GetFullPath(chart))!, name);
        return File.Exists(song) ? MiniAudioCS.OpenOneshot("file://" + song, streaming: false) : null;
    }
}
