namespace Lumora;

/// <summary>Plays a piece of the selected song again and again.</summary>
public sealed class MusicPreviewAssist
{
    private MusicControl.Data? musicData;
    private short previewMusicCode = -1;
    private string previewPath = "";
    private MiniAudioCS? previewHandle;
    private float fadeSeconds, fadeFrom;
    private double fadeStart;

    /// <summary>The song that plays goes on.</summary>
    public void PlayPreview(MusicControl.Data? music)
    {
        musicData = music;
        if (music is null || music.Code == previewMusicCode)
            return;
        StopPreview();
        musicData = music;
        previewMusicCode = music.Code;
        previewPath = WWWFile.DownloadPath.GetFileInstalledUri(music.SoundPreviewDownloadPath, true) ?? "";
        previewHandle = BgmPlayer.Play(previewPath, loop: true, volume: 1, isStreaming: true, useBaseFolder: false, isPreview: true);
    }

    /// <summary>Plays the last song again.</summary>
    public void PlayPreview() => PlayPreview(musicData);

    public void StopPreview()
    {
        fadeSeconds = 0;
        previewMusicCode = -1;
        if (previewHandle is null)
            return;
        BgmPlayer.Stop(previewPath);
        BgmPlayer.ClearPreviewPath();
        previewHandle = null;
        previewPath = "";
    }

    /// <param name="length">In seconds.</param>
    public void StopPreviewWithFadeOut(float length)
    {
        if (previewHandle is null || fadeSeconds > 0)
            return;
        fadeFrom = MiniAudioCS.GetVolume(previewHandle.Handle);
        (fadeStart, fadeSeconds) = (Clock.RealTime, length);
        if (fadeFrom <= 0)
            StopPreview();
    }

    /// <summary>Once a frame.</summary>
    public void UpdateStopPreviewVolume()
    {
        if (previewHandle is null || fadeSeconds <= 0)
            return;
        float left = 1 - (float)(Clock.RealTime - fadeStart) / fadeSeconds;
        if (left > 0)
            MiniAudioCS.SetVolume(previewHandle.Handle, fadeFrom * left);
        else
            StopPreview();
    }
}
