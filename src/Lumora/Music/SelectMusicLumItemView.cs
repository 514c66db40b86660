namespace Lumora;

/// <summary>A day of the league in the row of songs.</summary>
public sealed class SelectMusicLumItemView : SelectMusicTile
{
    public sealed class Params
    {
        /// <summary>0 for today, negative for days that are over.</summary>
        public int dayInterval;
        public required AlbumLumItemView.Params itemParams;

        /// <summary>Another song is asked for.</summary>
        public Action? changeCallback;
    }

    public AlbumLumItemView[] albums = [];
    public AlbumLockView[] locks = [];

    /// <summary>Only today's song can be changed.</summary>
    public SceneObject changeMusic = null!;

    private Params? shown;

    public void Refresh(Params p)
    {
        shown = p;
        bool isToCome = p.dayInterval > 0;
        foreach (AlbumLumItemView album in albums)
        {
            album.Object.SetActive(!isToCome);
            if (!isToCome)
                album.Refresh(p.itemParams);
        }
        foreach (AlbumLockView day in locks)
        {
            day.Object.SetActive(isToCome);
            day.Refresh(p.itemParams.index + 1, p.itemParams.addScore);
        }
        changeMusic.SetActive(p.dayInterval == 0);
    }

    /// <summary>Called by the layout.</summary>
    private void OnChangeMusic() => shown?.changeCallback?.Invoke();
}
