namespace Lumora;

/// <summary>Sees to it that the selected song can be played.</summary>
public static class InstallMusicAssist
{
    /// <param name="callback">Hears whether all of its files are here.</param>
    public static Flow<bool> Open(Action<bool>? callback = null) =>
        InstallFlow.Open(static () => GameControl.SelectedMusic is { } music ? Plan(music) : null, callback);

    private static InstallPlan? Plan(MusicControl.Data music)
    {
        if (music.IsInstalledAll)
        {
            // What is played stays longest.
            foreach (WWWFile.DownloadPath file in (ReadOnlySpan<WWWFile.DownloadPath>)[music.ImagePath, music.SoundDownloadPath])
                AssetControl.SetLastWriteTime(file, Clock.UtcNow);
            return null;
        }
        // In some regions songs are only streamed, just before the play.
        return NetworkControl.CheckDownloadable
            ? null : new(music.Files, size => ViewControl.Ask("Custom/Popup_Download_Confirm", InstallPlan.Fill(new DownloadConfirmPopup.Params
        {
            type = DownloadConfirmPopup.TYPE.Music,
            downloadSize = InstallPlan.TellSize(size),
            albumPath = music.AlbumImagePath,
            groupName = music.DisplayGroupName,
            musicName = music.MusicName,
            bgColor = music.AlbumColorBg,
            nameColor = music.AlbumColorFont,
            tipDelayTime = 0.1f,
            tipDisplayTerm = ViewControl.LoadingTipTerm,
            delegateTipMessage = ViewControl.GetLoadingTip,
        })));
    }
}
