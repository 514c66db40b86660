namespace Lumora;

/// <summary>A song with its score, or a place that still waits for one. In the hub a press leads to the song.</summary>
public sealed class LeagueRecordSlot : Component
{
    public Image cover = null!;
    public Text? title;
    public Text score = null!;

    /// <summary>What is seen of a song, and of none.</summary>
    public SceneObject[] filled = [], empty = [];

    private short music;

    /// <param name="record">Songs that nobody knows count as none.</param>
    /// <param name="canGo">A press leads to the song.</param>
    public void Show(RecordInfo record, bool canGo)
    {
        MusicControl.Data? song = record.Score < 0 ? null : MusicControl.GetData(record.MusicID);
        music = song?.Code ?? RecordInfo.None.MusicID;
        Object.Get<Button>()!.Interactable = canGo && song is not null;
        foreach (SceneObject it in filled)
            it.SetActive(song is not null);
        foreach (SceneObject it in empty)
            it.SetActive(song is null);
        title?.Value = song?.MusicName ?? "";
        DeliveredPicture.On(cover).Show(song?.AlbumImagePath);
        if (song is not null)
            score.SetNumber(record.Score, "#,0");
    }

    // Called by the layout.
    private void OnPress() => Object.GetInParents<ISongGuide>()?.GoToSong(music);
}
